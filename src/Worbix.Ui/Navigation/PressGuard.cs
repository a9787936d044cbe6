namespace Worbix.Ui;

/// <summary>Lies over screens and modals, and takes the presses while one gives way to another, or all to the next player's.</summary>
public sealed class PressGuard : BehaviourBase, IPointerDown
{
    private NavigationManager? _navigation;

    bool IPointerListener.IsListening => _navigation is { } navigation && (!navigation.IsAlive() || navigation.IsChangingViews);

    /// <summary>The scene before the login has no navigation.</summary>
    protected override void OnCreated() => _navigation = Locator.FindReference<ViewNavigationManager>();

    void IPointerDown.PointerDown(PointerEvent pointer)
    {
    }
}
