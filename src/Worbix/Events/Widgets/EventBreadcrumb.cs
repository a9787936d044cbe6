/*
 * Shows a badge with the count 1 while a reward is waiting, and 0 otherwise. Initialize stores
 * what to watch and evaluates it at once; later changes show up only when RefreshEvents is called
 * again.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Marks an event or a tournament in a list when the player has a reward to collect there.</summary>
public sealed class EventBreadcrumb : BehaviourBase, IInitializeViewPart<EventBreadcrumb.Mode, EventRoom?, EventData?>
{
    private readonly Badge _breadcrumb = Kit.Badge().Fill();
    private Mode _mode;
    private EventRoom? _room;
    private EventData? _data;

    public EventBreadcrumb() => this.Sized(58, 58).With(_breadcrumb);

    public enum Mode
    {
        None,
        Tournament,
        Events,
    }

    public void Initialize(Mode mode, EventRoom? room, EventData? data)
    {
        (_mode, _room, _data) = (mode, room, data);
        RefreshEvents(canRefresh: true);
    }

    /// <summary>
    /// With false, the badge is cleared without looking for rewards.
    /// </summary>
    public void RefreshEvents(bool canRefresh) => EnableControls(canRefresh && ShouldShowEventsBreadcrumb());

    public void EnableControls(bool enable) => _breadcrumb.Count = enable ? 1 : 0;

    /// <summary>
    /// Events needs both the room and its data, and a missing one means no badge. Tournament
    /// ignores both and only asks whether the tournament has finished.
    /// </summary>
    public bool ShouldShowEventsBreadcrumb() => _mode switch
    {
        Mode.Events => _room is { } room && _data is { } data
            && EventUtils.HasReward(Backend.Player.GetUserId(), room, data, includeAllStates: false),
        Mode.Tournament => TournamentHelper.IsTournamentFinished(),
        _ => false,
    };
}
