using Worbix.Account;
using Worbix.Help;

namespace Worbix;

/// <summary>
/// Opened with "--showcase", the game shows everything it has. What only a publisher can bring has stand-ins here. What players don't get for other
/// reasons is in the group "Quiet" of the server's settings, and the server turns on every switch there.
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
