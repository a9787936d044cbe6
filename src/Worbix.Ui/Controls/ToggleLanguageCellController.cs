using Worbix.Words;

namespace Worbix.Ui;

/// <summary>A language in the list where the player chooses the board's language. The current language is highlighted.</summary>
public sealed class ToggleLanguageCellController : BehaviourBase
{
    private const float FadedFlag = 0.5f;

    private readonly Picture _flagImage = new Picture().At(36, 30, 72, 48);
    private readonly Label _languageText = Kit.Name().Fill(left: 136, right: 36);
    private readonly ListLine _line;

    public ToggleLanguageCellController() =>
        this.Sized(height: 108).With(_line = Kit.ListLine(_flagImage, _languageText).Fill());

    public bool IsFirst { init => _line.IsFirst = value; }

    /// <param name="onToggleChanged">Called at every press, even on the current language.</param>
    public void Initialise(int languageId, Sprite flagIcon, Action<int> onToggleChanged)
    {
        var isCurrent = languageId == FilePersistantManager.GetCurrentLanguage();
        _flagImage.Sprite = flagIcon;
        _flagImage.Object.GetOrAdd<Group>().Alpha = isCurrent ? 1 : FadedFlag;
        _languageText.Text = BoardConstants.GetLanguageStringForIndex(languageId);
        _line.IsLive = isCurrent;
        _line.OnClick(() => onToggleChanged(languageId));
    }
}
