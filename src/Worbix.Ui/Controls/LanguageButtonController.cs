using Worbix.Words;

namespace Worbix.Ui;

public sealed class LanguageButtonController : BehaviourBase
{
    private readonly Button _button;

    public LanguageButtonController() => this.Sized(height: Metrics.Pressable).With(
        _button = Kit.Button("", () => Clicked?.Invoke(), Icons.Language).Fill());

    public event Action? Clicked;

    /// <summary>Raised with the index of the language that the player has chosen.</summary>
    public event Action<int>? m_languageUpdatedEvent;

    /// <param name="callbackEnabled">True if this also raises <see cref="m_languageUpdatedEvent"/>.</param>
    public void UpdateLanguage(bool callbackEnabled)
    {
        var language = FilePersistantManager.GetCurrentLanguage();
        _button.Face.Text = BoardConstants.GetLanguageStringForIndex(language);
        if (callbackEnabled)
        {
            m_languageUpdatedEvent?.Invoke(language);
        }
    }

    protected override void OnEnabled() => UpdateLanguage(callbackEnabled: false);
}
