using Worbix.Account;
using Worbix.Help;

namespace Worbix;

/// <summary>
/// When the game is opened with "--showcase", it also shows the features that players don't get. This class adds examples of what only a publisher
/// has, such as a store and web pages. All other hidden features have a switch in the group "Quiet" of the server's settings, and the server turns on
/// all these switches.
/// </summary>
public static class Showcase
{
    private const string Page = "https://example.com/worbix";

    public static void Open()
    {
        Outside.IsShowcase = true;
        Outside.Consent = new HouseConsent();
        Outside.Store = new HouseStore();

        // The publisher's own addresses stay.
        var pages = TovCenterSettings.SocialSettings;
        TovCenterSettings.SocialSettings = new TovCenterSocialSettings
        {
            TwitterProfileAddress = Choose(pages.TwitterProfileAddress, Page),
            FacebookProfileAddress = Choose(pages.FacebookProfileAddress, Page),
            WebsiteAddress = Choose(pages.WebsiteAddress, Page),
        };
        TovCenterSettings.SupportEmailAddress = Choose(TovCenterSettings.SupportEmailAddress, "help@example.com");
        AppStoreLinks.AndroidFreeUrl = Choose(AppStoreLinks.AndroidFreeUrl, Page);
    }

    private static string Choose(string own, string example) => own.Length > 0 ? own : example;
}
