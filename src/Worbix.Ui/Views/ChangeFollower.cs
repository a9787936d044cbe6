using Worbix.Wire.Games;

namespace Worbix.Ui;

/// <summary>Updates its part of a screen whenever <see cref="Backend.Changed"/> is raised, as long as the part is visible.</summary>
internal sealed class ChangeFollower(Action show) : BehaviourBase
{
    private const float Pause = 0.1f;

    protected override void OnEnabled() => Backend.Changed += Follow;

    protected override void OnDisabled()
    {
        Backend.Changed -= Follow;
        CancelInvoke();
    }

    private void Follow()
    {
        CancelInvoke();
        if (Host.Current.Pointer.IsDown)
        {
            // The player is pressing something. If the buttons changed now, the player could press the wrong button.
            Invoke(Follow, Pause);
        }
        else if (this.IsOnScreen())
        {
            show();
        }
    }
}

/// <summary>Tells a part of a screen about changes of the player's team, team game or league, as long as the part is visible.</summary>
internal sealed class TeamFollower<T>(Action<Action<T?>> register, Action<Action<T?>> unregister, Action<T?> show) : BehaviourBase
{
    protected override void OnEnabled() => register(Follow);

    protected override void OnDisabled() => unregister(Follow);

    private void Follow(T? current)
    {
        if (this.IsOnScreen())
        {
            show(current);
        }
    }
}

public static class ChangeFollowing
{
    /// <summary>Runs an action on each <see cref="Backend.Changed"/> while this part is visible. During a press, the action waits.</summary>
    public static void FollowChanges(this Component part, Action show) => part.Object.Add(new ChangeFollower(show));

    /// <summary>
    /// Runs an action when this part becomes visible, and whenever the server then sends the player's team. If the part is a whole screen, the action
    /// doesn't run while the screen opens, because <see cref="ViewController.OnWillShow"/> prepares the screen.
    /// </summary>
    public static void FollowTeam(this Component part, Action<Team?> show) =>
        part.Object.Add(new TeamFollower<Team>(Backend.Teams.RegisterTeamListener, Backend.Teams.UnregisterTeamListener, show));

    public static void FollowTeamGame(this Component part, Action<Game?> show) =>
        part.Object.Add(new TeamFollower<Game>(Backend.Teams.RegisterTeamGameListener, Backend.Teams.UnregisterTeamGameListener, show));

    public static void FollowTeamLeague(this Component part, Action<TeamLeague?> show) =>
        part.Object.Add(new TeamFollower<TeamLeague>(Backend.Teams.RegisterTeamLeagueListener, Backend.Teams.UnregisterTeamLeagueListener, show));

    /// <summary>True if this part may be visible. False for a screen that hasn't opened yet, has closed, or is covered by another screen.</summary>
    internal static bool IsOnScreen(this Component part) =>
        part.Get<ViewController>() is not { } screen || Locator.Get<ViewNavigationManager>().IsOnScreen(screen);
}
