namespace Worbix.Round;

/// <summary>Opens the next page of an explanation. On the last page, closes the explanation.</summary>
public sealed class NextButtonController : BehaviourBase
{
    private readonly Button _button;

    public NextButtonController() => this.With(_button = PrimaryButton("", OnNextClicked).Fill());

    public event Action? OnNext;

    public void SetNext() => _button.Face.Text = Localize("Next");

    public void SetClose() => _button.Face.Text = Localize("TUTORIAL_BUTTON_CLOSE");

    public void OnNextClicked() => OnNext?.Invoke();

    protected override void OnEnabled() => SetNext();
}
