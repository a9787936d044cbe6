namespace Worbix.Help;

public interface IHelpCenter
{
    /// <param name="cifDictionary">Facts about the player for the support service. The centre adds more facts.</param>
    void Open(Language language, Dictionary<string, object>? cifDictionary);

    void Close();

    event Action? OnOpened;

    event Action? OnClosed;
}

/// <summary>The help browser. The game doesn't open it directly, but calls the support service, which shows its own help or this browser.</summary>
public sealed class HelpCenterWrapper : AbstractViewWrapper, IHelpCenter
{
    public HelpCenterWrapper()
    {
        var (navBar, preloader) = (new NavBarElement(), new PreloaderElement());
        Navigation = new NavigationController(navBar, preloader);
        this.With(Screen(
            Scroll(0, new Insets(Metrics.Margin, 12, Metrics.Margin, 96), Navigation.Grow()).Fill(top: 192).ReachesItsFoot(),
            navBar.AlongTop(192).WideAcross(top: 0, height: 192),
            preloader.AlongBottom(92, 82, Metrics.Margin).Hidden()));
    }

    public NavigationController Navigation { get; }

    public ElementSource ElementSource { get; } = new();

    public void Open(Language language, Dictionary<string, object>? cifDictionary)
    {
        var support = TovCenter.Instance!.HelpshiftApi;
        support.SetLanguage(language);
        support.ShowFAQs(cifDictionary);
    }

    /// <summary>The categories may differ between languages. So each language has its own list of categories, with its own id.</summary>
    public void ShowCategories() => Navigation.Push<HelpCenterMainViewController>(
        new HelpCenterViewModel(1 + (int)Localisation.GetCurrentLanguage(), Localisation.GetString("help_topics"), null));

    protected internal override void GoBack() => Navigation.Pop();
}
