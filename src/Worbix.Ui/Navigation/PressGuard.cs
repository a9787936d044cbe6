namespace Worbix.Ui;

/// <summary>Covers all screens and modals. It blocks all presses while one screen replaces another, and after the player has logged out.</summary>
public sealed class PressGuard : BehaviourBase, IPointerDown
{
    private NavigationManager? _navigation;

    bool IPointerListener.IsListening => _navigation is { } navigation && (!navigation.IsAlive() || navigation.IsChangingViews);

    /// <summary>Before the login, there is no navigation, and the field stays null.</summary>
    protected override void OnCreated() => _navigation = Locator.FindReference<ViewNavigationManager>();

    void IPointerDown.PointerDown(PointerEvent pointer)
    {
    }
}
