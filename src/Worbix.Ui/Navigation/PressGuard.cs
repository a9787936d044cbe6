namespace Worbix.Ui;

/// <summary>Lies over screens and modals, and takes the presses while one gives way to another.</summary>
public sealed class PressGuard : BehaviourBase, IPointerDown
{
    private NavigationManager? _navigation;

    bool IPointerListener.IsListening => _navigation is { IsChangingViews: true };

    /// <summary>The scene before the login has no navigation.</summary>
    protected override void OnCreated() => _navigation = Locator.FindReference<ViewNavigationManager>();

    void IPointerDown.PointerDown(PointerEvent pointer)
    {
    }
}
