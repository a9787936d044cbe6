/*
 * Shows an event icon while AbstractGameController.isTournamentMode is set, reading the flag when
 * the component is enabled and not following later changes.
 */
using Worbix.Round;

namespace Worbix.Events;

/// <summary>Marks a round that counts for the tournament.</summary>
public sealed class TournamentIconController : BehaviourBase
{
    private readonly Icon _tournamentIconV2 = Kit.Icon(Icons.Event, Tone.Gold).Fill();

    public TournamentIconController() => this.Sized(72, 72).With(_tournamentIconV2);

    protected override void OnEnabled() => _tournamentIconV2.SetActive(AbstractGameController.isTournamentMode);
}
