using Worbix.Scenes;
using Worbix.Words;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;
using static Worbix.Words.BoardConstants;

namespace Worbix.Lobby;

/// <summary>Where the player chooses the language that he plays in, whatever the one he reads.</summary>
public sealed class LanguagePickerViewController : BehaviourBase
{
    private readonly Stack _list = Column(0);
    private readonly ScrollView scrollView;
    private readonly List<Language> m_OrderedLanguages = [];
    private RectViewController s_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private bool m_IsShown;

    public LanguagePickerViewController()
    {
        _list.Object.Add(new Card());
        scrollView = Scroll(0, new Insets(Metrics.Margin, Metrics.Gap), _list);
        this.Fill().With(Screen(scrollView.Fill(top: WorbixHeaderController.Height)));
    }

    /// <summary>The button that names the language, on the screen that the player comes from.</summary>
    public LanguageButtonController? m_languageButtonController { get; set; }

    public void Open() => m_NavigationManager.Push(s_ViewController);

    /// <summary>A language was pressed. Nothing counts while the screen comes or goes.</summary>
    public void ToggleLanguage(int languageId)
    {
        if (m_IsShown)
        {
            SetLanguage(languageId);
            CloseView();
        }
    }

    public void SetLanguage(int languageId) => LocalizationManager.SetLanguage(languageId);

    public void CloseView()
    {
        m_languageButtonController?.UpdateLanguage(callbackEnabled: true);
        m_NavigationManager.Pop();
    }

    /// <summary>Where a language stands in the list.</summary>
    public int GetLanguageIndexById(int languageId) => m_OrderedLanguages.IndexOf((Language)languageId) is >= 0 and var index
        ? index
        : throw new ArgumentOutOfRangeException(nameof(languageId), languageId, "Language Name was not found in the collection");

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        s_ViewController = Get<RectViewController>()!;
        s_ViewController.OnWillShow += OnWillShow;
        s_ViewController.OnShown += OnShown;
        s_ViewController.OnHidden += OnHide;
    }

    private void OnWillShow()
    {
        Clear();
        // Texts are compared letter by letter, which would put the Turkish İ behind Z.
        m_OrderedLanguages.AddRange(Enum.GetValues<Language>().OrderBy(
            static language => BoardConstants.GetLanguageStringForIndex((int)language).Replace('İ', 'I'), StringComparer.CurrentCulture));
        foreach (var language in m_OrderedLanguages)
        {
            var row = new ToggleLanguageCellController { IsFirst = language == m_OrderedLanguages[0] };
            row.Initialise((int)language, SpriteManager.GetFlagFromLanguage((int)language), ToggleLanguage);
            _list.With(row);
        }
        m_IsShown = true;
    }

    private void OnShown() => scrollView.NormalisedPosition =
        new(0, 1 - GetLanguageIndexById(FilePersistantManager.GetCurrentLanguage()) / (float)m_OrderedLanguages.Count);

    private void OnHide()
    {
        m_IsShown = false;
        Clear();
    }

    private void Clear()
    {
        m_OrderedLanguages.Clear();
        foreach (var row in _list.Object.Children.ToArray())
        {
            row.DestroyNow();
        }
    }
}
