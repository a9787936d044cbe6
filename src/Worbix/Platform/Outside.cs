/*
 * Holds one replaceable object for each outside service, so that callers reach a service through a
 * property here without choosing an implementation. The first use of the class runs the static
 * constructor, which fills the properties through Reset; after that, Host.Resetting fills them
 * again. A replacement therefore lasts only until the next reset, and has to be set again after
 * it.
 */
using Tov.Core.CrossPromo.Utils;
using TovCenterTool;

namespace Worbix.Platform;

/// <summary>The services outside the game, each with its desktop answer. Tests and other platforms put their own in place.</summary>
public static class Outside
{
    static Outside()
    {
        Reset();
        // A static constructor runs once, so this handler is added once and Reset runs once for
        // each Resetting event.
        Host.Resetting += Reset;
    }

    public static IPlatformAchievements Achievements { get; set; } = null!;

    public static IAdNetwork AdNetwork { get; set; } = null!;

    public static IAttribution Attribution { get; set; } = null!;

    public static ICalls Calls { get; set; } = null!;

    public static IConsent Consent { get; set; } = null!;

    public static ICrashReports CrashReports { get; set; } = null!;

    public static IDataCollection DataCollection { get; set; } = null!;

    public static IDynamicLinks DynamicLinks { get; set; } = null!;

    public static INotifications Notifications { get; set; } = null!;

    public static IPlatformUtils OtherGames { get; set; } = null!;

    public static IPermissions Permissions { get; set; } = null!;

    public static IPushMessages PushMessages { get; set; } = null!;

    public static ISharing Sharing { get; set; } = null!;

    public static ISocialNetwork SocialNetwork { get; set; } = null!;

    public static IStore Store { get; set; } = null!;

    public static ISupport Support { get; set; } = null!;

    public static ITrackingUtils TrackingPermission { get; set; } = null!;

    public static IWallpapers Wallpapers { get; set; } = null!;

    /// <summary>
    /// Makes new objects, so what a caller has kept from a property before a reset is no longer the
    /// current service. During the first run, each property is null until its line is reached, so a
    /// constructor called here must not read a property that is assigned further down.
    /// </summary>
    private static void Reset()
    {
        Achievements = new NoPlatformAchievements();
        AdNetwork = new HouseAds();
        Attribution = new NoAttribution();
        Calls = new NoCalls();
        Consent = new NoConsentNeeded();
        CrashReports = new CrashLog();
        DataCollection = new NoDataCollection();
        DynamicLinks = new NoDynamicLinks();
        Notifications = new DesktopNotifications();
        OtherGames = new StubPlatformUtils();
        Permissions = new DesktopPermissions();
        PushMessages = new NoPushMessages();
        Sharing = new ClipboardSharing();
        SocialNetwork = new DesktopSocialNetwork();
        Support = new InGameSupport();
        Store = new PlayStore();
        TrackingPermission = new TrackingUtilsStub();
        Wallpapers = new PictureFolder();
    }
}
