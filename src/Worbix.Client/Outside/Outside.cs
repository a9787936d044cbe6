namespace Worbix.Client;

/// <summary>
/// The services outside the game, each with its implementation for the desktop. Tests and other platforms can replace them. Services
/// that show something to the player are in the game's own project.
/// </summary>
public static class Outside
{
    static Outside()
    {
        Reset();
        Host.Resetting += Reset;
    }

    /// <summary>
    /// Whether stand-ins play the services that only a publisher can bring: adverts, a social network, mail, other games. Then all of the game
    /// can be seen. Otherwise these services are absent, and no screen offers them.
    /// </summary>
    public static bool IsShowcase { get; set; }

    /// <summary>Whether the game server can write to players. Only then does an email address help them.</summary>
    public static bool SendsEmail => IsShowcase || DeploymentSettings.Current.SendsEmail;

    public static IPlatformAchievements Achievements { get; set; } = null!;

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

    public static ITrackingUtils TrackingPermission { get; set; } = null!;

    private static void Reset()
    {
        IsShowcase = false;
        Achievements = new NoPlatformAchievements();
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
        TrackingPermission = new TrackingUtilsStub();
    }
}
