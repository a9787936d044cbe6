/*
 * Asks which features are available and moves the rows for events and team play between the list
 * and the locked section. This happens when the component is enabled and after each refresh of the
 * player's progress, until it is disabled. Repeated calls are fine, because Show sets the parent
 * and the position anew each time.
 */
using Worbix.Events;

namespace Worbix.Lobby;

/// <summary>Puts the ways to play that the player has unlocked at the top of the list, and the locked ways to play into a second list.</summary>
public sealed class LockableController : BehaviourBase
{
    private IDisposable? _subscriptions;

    public required LockableCellController m_EventCell { get; init; }

    public required LockableCellController m_TeamPlayCell { get; init; }

    public required RandomOpponentCellController m_RandomOpponentCell { get; init; }

    public required Component m_Locked { get; init; }

    public required Carousel m_Carousel { get; init; }

    public void UpdateCells()
    {
        var features = Backend.Features;
        var hasEvents = features.IsFeatureAvailable(GameFeature.Tournaments);
        var hasTeamPlay = features.IsFeatureAvailable(GameFeature.TeamPlay);
        // Hidden only when both features are unlocked, as the section would then hold no rows.
        m_Locked.SetActive(!hasEvents || !hasTeamPlay);
        m_Carousel.SetActive(hasEvents);
        Show(m_EventCell, hasEvents, features.GetLevelForFeature(GameFeature.Tournaments));
        Show(m_TeamPlayCell, hasTeamPlay, features.GetLevelForFeature(GameFeature.TeamPlay));
    }

    protected override void OnEnabled()
    {
        // Each enabling makes a new subscription, and OnDisabled ends it. Without that,
        // UpdateCells would run several times per refresh.
        _subscriptions = Backend.Player.OnUserProgressRefreshed.Subscribe(_ => UpdateCells());
        UpdateCells();
    }

    protected override void OnDisabled() => _subscriptions?.Dispose();

    private void Show(LockableCellController cell, bool isUnlocked, int level)
    {
        cell.UpdateVisuals(isUnlocked, level);
        // Object is the list itself, because this component is added to the list's object.
        cell.Object.SetParent(isUnlocked ? Object : m_Locked.Object);
        cell.Object.MoveToFront();
        if (isUnlocked)
        {
            // The index is read after the moves above, since they can shift the random opponent's
            // row.
            cell.Object.SiblingIndex = m_RandomOpponentCell.Object.SiblingIndex;
        }
    }
}
