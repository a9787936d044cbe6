namespace Worbix.Ui;

/// <summary>The base of everything on the screen. It can open all other screens.</summary>
public abstract class ScreenBase : BehaviourBase
{
    /// <summary>Takes the player to screens and back.</summary>
    protected ViewNavigationManager Navigation => field ??= Locator.Get<ViewNavigationManager>();

    /// <summary>Opens screens by their type or name.</summary>
    protected InstantiatedViews Views => field ??= Locator.Get<InstantiatedViews>();

    /// <summary>The component that the navigation knows this screen by.</summary>
    public RectViewController Controller => field ??= Get<RectViewController>()!;

    /// <summary>
    /// Shows what can change by itself, such as prices, names and the offers of the day. The action runs before the screen is shown, and
    /// again whenever <see cref="Backend.Changed"/> is raised while the screen is visible.
    /// </summary>
    protected void ShowAndFollow(Action show)
    {
        Controller.OnWillShow += show;
        this.FollowChanges(show);
    }

    /// <summary>
    /// Wraps an action that handles an answer. It runs only if the player has stayed on this screen since the wrapping, so wrap it before
    /// sending the request.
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

    /// <summary>Returns a function that tells whether the player has stayed on this screen since this call. For answers that are awaited.</summary>
    protected Func<bool> Stay()
    {
        var visit = Controller.Visit;
        return () => this.IsAlive() && Controller.Visit == visit && Navigation.IsOnScreen(Controller);
    }
}
