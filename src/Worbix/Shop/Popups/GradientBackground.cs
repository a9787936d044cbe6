namespace Worbix.Shop;

/// <summary>Darkens the screen behind a popup. What a press on it does is up to the popup.</summary>
public sealed class GradientBGScript : BehaviourBase
{
    public GradientBGScript()
    {
        var scrim = Kit.Scrim();
        button = scrim.Object.Add<Button>();
        this.Fill().With(scrim);
    }

    public Button button { get; }

    public void Initialize() => Box.Anchored = default;

    public void Dismiss()
    {
        Locator.LocateFirst(out ModalNavigationController popups);
        popups.Pop();
    }
}

/// <summary>Lets a press beside a popup of the shop close it. An order that has not begun is taken back.</summary>
public sealed class GradientBackgroundActivator : ScreenBase
{
    private PurchaseAssistant _purchaseAssistant = null!;

    public required GradientBGScript gradient { get; init; }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out _purchaseAssistant);
        var view = Controller;
        view.OnWillShow += gradient.Initialize;
        view.OnShown += Listen;
        view.OnWillHide += Ignore;
    }

    public void ClosePopup()
    {
        _purchaseAssistant.RemoveLastPurchaseOrderMade();
        Navigation.Pop();
    }

    private void Listen() => gradient.button.Clicked += ClosePopup;

    private void Ignore() => gradient.button.Clicked -= ClosePopup;
}
