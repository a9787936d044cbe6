namespace Worbix.Ui;

/// <summary>The base class of screens and their parts. It gives access to the navigation and to all other screens.</summary>
public abstract class ScreenBase : BehaviourBase
{
    protected ViewNavigationManager Navigation => field ??= Locator.Get<ViewNavigationManager>();

    protected InstantiatedViews Views => field ??= Locator.Get<InstantiatedViews>();

    /// <summary>The component that represents this screen in the navigation.</summary>
    public RectViewController Controller => field ??= Get<RectViewController>()!;

    /// <summary>
    /// Runs an action that shows changing data, such as prices, names and the offers of the day. The action runs before the screen is shown, and
    /// again whenever <see cref="Backend.Changed"/> is raised while the screen is visible.
    /// </summary>
    protected void ShowAndFollow(Action show)
    {
        Controller.OnWillShow += show;
        this.FollowChanges(show);
    }

    /// <summary>
    /// Wraps an action. The new action does nothing if the player has left this screen in the meantime. Call this before sending a request, and use
    /// the new action to handle the answer.
    /// </summary>
    protected Action<T> WhileHere<T>(Action<T> follow)
    {
        var isHere = Stay();
        return answer =>
        {
            if (isHere())
            {
                follow(answer);
            }
        };
    }

    /// <inheritdoc cref="WhileHere{T}"/>
    protected Action WhileHere(Action follow)
    {
        var isHere = Stay();
        return () =>
        {
            if (isHere())
            {
                follow();
            }
        };
    }

    /// <inheritdoc cref="NavigationManager.Stay"/>
    protected Func<bool> Stay() => Navigation.Stay(Controller);
}
