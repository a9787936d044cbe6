/*
 * Lays out a fixed screen with logo, version and up to three buttons. Open pushes the screen, and
 * the buttons call the other public methods, which open the licences or a web address from
 * GameLinks.
 */
using Worbix.Help;

namespace Worbix.Account;

/// <summary>Shows the game's version, and links to the people behind the game.</summary>
public sealed class AboutController : ScreenBase
{
    public AboutController()
    {
        // Homepage and Facebook buttons exist only if their address has text at this moment. The
        // addresses are checked once, in the constructor, so an address that is set later brings
        // no button.
        var screen = StillScreen(
            LoginViewController.Logo().WideHigher(130),
            Title(Localize("ABOUT_VERSION", App.Version)).AlongTop(70, 791, Metrics.Margin).WideHigher(130),
            Column(Metrics.Gap,
                Button(Localize("ABOUT_LICENCES"), OpenLicences).Sized(height: Metrics.ButtonHeight),
                GameLinks.Homepage.Length > 0 ? Button(Localize("ABOUT_HOMEPAGE"), OpenHomepage, Icons.Home).Sized(height: Metrics.ButtonHeight) : null,
                GameLinks.FacebookPage.Length > 0 ? Button(Localize("ABOUT_FACEBOOK"), OpenFacebookPage, Icons.Like).Sized(height: Metrics.ButtonHeight) : null)
                .At(96, 1240, 888, 432).WideHigher(240));
        screen.Glow = 620;
        this.With(screen);
    }

    public void Open() => Navigation.Push(Controller);

    public void OpenLicences() => TovCenter.Licenses.Open(WorbixTovCenter.GameLanguage);

    public void OpenHomepage() => Links.Open(GameLinks.Homepage);

    public void OpenFacebookPage() => Links.Open(GameLinks.FacebookPage);
}
