using Worbix.Scenes;
using Worbix.Words;
using static Worbix.Words.BoardConstants;

namespace Worbix.Lobby;

/// <summary>The screen on which the player chooses the language of the boards. The language of the game's texts doesn't matter here.</summary>
public sealed class LanguagePickerViewController : ScreenBase
{
    private readonly Stack _list = Column(0);
    private readonly ScrollView _scrollView;
    private readonly List<Language> _orderedLanguages = [];
    private bool _isShown;

    public LanguagePickerViewController()
    {
        _list.Object.Add(new Card());
        _scrollView = Scroll(0, new Insets(Metrics.Margin, Metrics.Gap), _list);
        this.Fill().With(Screen(_scrollView.Fill(top: WorbixHeaderController.Height)));
    }

    /// <summary>The button that names the language, on the screen that the player comes from.</summary>
    public LanguageButtonController? m_languageButtonController { get; set; }

    public void Open() => Navigation.Push(Controller);

    public void Open(LanguageButtonController from)
    {
        m_languageButtonController = from;
        Open();
    }

    /// <summary>Called when a language is pressed. Presses are ignored while the screen opens or closes.</summary>
    public void ToggleLanguage(int languageId)
    {
        if (_isShown)
        {
            SetLanguage(languageId);
            CloseView();
        }
    }

    public void SetLanguage(int languageId) => LocalizationManager.SetLanguage(languageId);

    public void CloseView()
    {
        m_languageButtonController?.UpdateLanguage(callbackEnabled: true);
        Navigation.Pop();
    }

    public int GetLanguageIndexById(int languageId) => _orderedLanguages.IndexOf((Language)languageId) is >= 0 and var index
        ? index
        : throw new ArgumentOutOfRangeException(nameof(languageId), languageId, "Language Name was not found in the collection");

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnShown += OnShown;
        Controller.OnHidden += OnHide;
    }

    private void OnWillShow()
    {
        Clear();
        // İ, ä and é are sorted like I, a and e. Otherwise, they would come after Z.
        _orderedLanguages.AddRange(Enum.GetValues<Language>().OrderBy(
            static language => BoardConstants.GetLanguageStringForIndex((int)language).Replace('İ', 'I').Replace('ä', 'a').Replace('é', 'e'),
            StringComparer.CurrentCulture));
        foreach (var language in _orderedLanguages)
        {
            var row = new ToggleLanguageCellController { IsFirst = language == _orderedLanguages[0] };
            row.Initialise((int)language, SpriteManager.GetFlagFromLanguage((int)language), ToggleLanguage);
            _list.With(row);
        }
        _isShown = true;
    }

    private void OnShown() => _scrollView.NormalisedPosition =
        new(0, 1 - GetLanguageIndexById(FilePersistantManager.GetCurrentLanguage()) / (float)_orderedLanguages.Count);

    private void OnHide()
    {
        _isShown = false;
        Clear();
    }

    private void Clear()
    {
        _orderedLanguages.Clear();
        _list.Clear();
    }
}
