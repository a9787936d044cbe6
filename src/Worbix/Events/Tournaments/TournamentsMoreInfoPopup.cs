/*
 * Shows both groups of tournament rules in a popup. The scrim and the button close it by popping
 * the navigation, and each time it is enabled, that is tracked.
 */
namespace Worbix.Events;

public sealed class TournamentsMoreInfoPopup : ScreenBase
{
    public TournamentsMoreInfoPopup() => this.With(
        Scrim(ClosePopup),
        Popup(
            Crest(Icons.Event, Tone.Gold),
            Heading(Localize("TOURNAMENT_MENU_CELL_TITLE")),
            TournamentRules.Playing(),
            TournamentRules.Winning(),
            Buttons(PrimaryButton(Localize("REWARDED_BOOSTER_TUTORIAL_POPUP_CONFIRM"), ClosePopup))));

    public void ClosePopup() => Navigation.Pop();

    protected override void OnEnabled() => Tracking.TrackTournamentMoreInfoPopupShown();
}
