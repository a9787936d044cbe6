namespace Worbix.Ui;

/// <summary>The base of whatever stands on the screen: it knows its way to all other screens.</summary>
public abstract class ScreenBase : BehaviourBase
{
    /// <summary>Takes the player to screens and back.</summary>
    protected ViewNavigationManager Navigation => field ??= Locate<ViewNavigationManager>();

    /// <summary>Opens screens by their type or name.</summary>
    protected InstantiatedViews Views => field ??= Locate<InstantiatedViews>();

    /// <summary>The component that the navigation knows this screen by.</summary>
    public RectViewController Controller => field ??= Get<RectViewController>()!;

    private static T Locate<T>() where T : Component
    {
        Locator.LocateFirst(out T found);
        return found;
    }
}
