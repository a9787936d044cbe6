using Worbix.Shop;

namespace Worbix.Spare;

/// <summary>Darkens the screen behind a popup. The popup decides what happens when the player presses the dark area.</summary>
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

    public void Dismiss() => Locator.Get<ModalNavigationController>().Pop();
}

/// <summary>Closes a popup of the shop when the player presses beside it.</summary>
public sealed class GradientBackgroundActivator : ScreenBase
{
    public required GradientBGScript gradient { get; init; }

    protected override void OnCreated()
    {
        var view = Controller;
        view.OnWillShow += gradient.Initialize;
        view.OnShown += Listen;
        view.OnWillHide += Ignore;
    }

    public void ClosePopup() => Navigation.Pop();

    private void Listen() => gradient.button.Clicked += ClosePopup;

    private void Ignore() => gradient.button.Clicked -= ClosePopup;
}
