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
        else if (Get<ViewController>() is not { } screen || Locator.Get<ViewNavigationManager>().IsOnScreen(screen))
        {
            show();
        }
    }
}

public static class ChangeFollowing
{
    /// <summary>
    /// Runs an action whenever <see cref="Backend.Changed"/> is raised while this part is visible. While the player is pressing something, the action
    /// waits.
    /// </summary>
    public static void FollowChanges(this Component part, Action show) => part.Object.Add(new ChangeFollower(show));
}
