namespace Worbix.Help;

/// <summary>A view with the bars of the help browser. It also shows that something is being loaded.</summary>
public abstract class NavigationViewController : ViewController
{
    private readonly PreloaderElement _preloaderElement;

    /// <param name="navBar">The bar and the preloader aren't children of this view, so they stay in place when the pages are scrolled.</param>
    protected NavigationViewController(NavBarElement navBar, PreloaderElement preloader)
    {
        (NavBar, _preloaderElement) = (navBar, preloader);
        this.With(new SearchElement(), LogoElement, FooterBar.Hidden());
    }

    public NavBarElement NavBar { get; }

    public LogoElement LogoElement { get; } = new LogoElement().Grow();

    public FooterBarElement FooterBar { get; } = new();

    public void ShowPreloader() => _preloaderElement.Show();

    public void ShowPreloader(PreloaderState state) => _preloaderElement.Show(state);

    public void ShowPreloader(string customLoadingText) => _preloaderElement.Show(customLoadingText);

    public void HidePreloader() => _preloaderElement.Hide();

    /// <summary>On the screen, new pages are between the search field and the logo. So they take the logo's place in the order.</summary>
    public int GetTopSiblingIndex() => LogoElement.Object.SiblingIndex;
}
