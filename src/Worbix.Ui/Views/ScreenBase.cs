namespace Worbix.Ui;

/// <summary>The base of whatever stands on the screen: it knows its way to all other screens.</summary>
public abstract class ScreenBase : BehaviourBase
{
    /// <summary>Takes the player to screens and back.</summary>
    protected ViewNavigationManager Navigation => field ??= Locator.Get<ViewNavigationManager>();

    /// <summary>Opens screens by their type or name.</summary>
    protected InstantiatedViews Views => field ??= Locator.Get<InstantiatedViews>();

    /// <summary>The component that the navigation knows this screen by.</summary>
    public RectViewController Controller => field ??= Get<RectViewController>()!;

    /// <summary>
    /// For whatever a screen shows that can change by itself, such as prices, names and what is on today: done before the screen is shown,
    /// and again whenever <see cref="Backend.Changed"/> is raised while it is on the screen.
    /// </summary>
    protected void ShowAndFollow(Action show)
    {
        Controller.OnWillShow += show;
        this.FollowChanges(show);
    }

    /// <summary>
    /// Wraps what follows an answer, so that it only happens if the player still waits for it here. Wrap it before asking: who
    /// leaves and comes back doesn't wait any more.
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

    /// <summary>For answers that are awaited: tells, whenever it is called, whether the player has stayed on this screen since.</summary>
    protected Func<bool> Stay()
    {
        var visit = Controller.Visit;
        return () => this.IsAlive() && Controller.Visit == visit && Navigation.IsOnScreen(Controller);
    }
}
