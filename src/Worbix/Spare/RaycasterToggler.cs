/*
 * Sets whether a layer blocks presses by looking at its children, once on creation and again after
 * each reported change. The subclasses supply the reports: one listens to alerts while it is
 * enabled, the other to both kinds of modal views from its start until it is destroyed. Their
 * handlers ignore what was shown or hidden and look at the children afresh.
 */
using Worbix.Shop;

namespace Worbix.Spare;

/// <summary>Lets a layer over the screen receive presses only while something is shown on it.</summary>
public class RaycasterToggler : ScreenBase
{
    protected override void OnCreated() => ChildrenChanged();

    /// <summary>
    /// One active child is enough to block; a layer without children lets presses through. The
    /// Group is added if the object has none.
    /// </summary>
    public void ChildrenChanged() => Object.GetOrAdd<Group>().BlocksPointer = Object.Children.Any(static child => child.IsActive);
}

public sealed class RaycasterTogglerAlerts : RaycasterToggler
{
    protected override void OnEnabled()
    {
        AlertViewManager.OnAlertShown += AlertShown;
        AlertViewManager.OnAlertHidden += ChildrenChanged;
    }

    protected override void OnDisabled()
    {
        AlertViewManager.OnAlertShown -= AlertShown;
        AlertViewManager.OnAlertHidden -= ChildrenChanged;
    }

    private void AlertShown(AlertViewNew alert) => ChildrenChanged();
}

public sealed class RaycasterTogglerModal : RaycasterToggler
{
    /// <summary>
    /// Looked up on first use and then kept, so OnDestroyed removes its handlers from the same
    /// object that OnStarted added them to.
    /// </summary>
    private ModalNavigationController ModalNavigationController => field ??= Locator.Get<ModalNavigationController>();

    protected override void OnStarted()
    {
        Navigation.OnModalShown += ModalChanged;
        Navigation.OnModalHidden += ModalChanged;
        ModalNavigationController.OnModalShown += PopupChanged;
        ModalNavigationController.OnModalHidden += PopupChanged;
    }

    protected override void OnDestroyed()
    {
        Navigation.OnModalShown -= ModalChanged;
        Navigation.OnModalHidden -= ModalChanged;
        ModalNavigationController.OnModalShown -= PopupChanged;
        ModalNavigationController.OnModalHidden -= PopupChanged;
    }

    private void ModalChanged(ViewController modal) => ChildrenChanged();

    private void PopupChanged(ModalViewScript popup) => ChildrenChanged();
}
