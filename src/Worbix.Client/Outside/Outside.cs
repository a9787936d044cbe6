namespace Worbix.Client;

/// <summary>
/// The services that the game uses from other companies or from the device. The default implementations are for the desktop. Tests and other
/// platforms can replace them. Services that show something to the player are in the project Worbix.
/// </summary>
public static class Outside
{
    static Outside()
    {
        Reset();
        Host.Resetting += Reset;
    }

    /// <summary>
    /// True to simulate the services that need a publisher: adverts, a social network, e-mail and other games. So all screens of the game can be
    /// shown. If this is false, the game doesn't offer these services.
    /// </summary>
    public static bool IsShowcase { get; set; }

    /// <summary>True if the game server can send e-mails. Otherwise, players don't need to enter an e-mail address.</summary>
    public static bool SendsEmail => IsShowcase || DeploymentSettings.Current.SendsEmail;

    public static PlatformAchievements Achievements { get; set; } = null!;

    public static Attribution Attribution { get; set; } = null!;

    public static Calls Calls { get; set; } = null!;

    public static Consent Consent { get; set; } = null!;

    public static CrashLog CrashReports { get; set; } = null!;

    public static DataCollection DataCollection { get; set; } = null!;

    public static DynamicLinks DynamicLinks { get; set; } = null!;

    public static PlatformNotifications Notifications { get; set; } = null!;

    public static IPlatformUtils OtherGames { get; set; } = null!;

    public static PlatformPermissions Permissions { get; set; } = null!;

    public static PushMessages PushMessages { get; set; } = null!;

    public static ITrackingUtils TrackingPermission { get; set; } = null!;

    private static void Reset()
    {
        IsShowcase = false;
        Achievements = new PlatformAchievements();
        Attribution = new Attribution();
        Calls = new Calls();
        Consent = new Consent();
        CrashReports = new CrashLog();
        DataCollection = new DataCollection();
        DynamicLinks = new DynamicLinks();
        Notifications = new PlatformNotifications();
        OtherGames = new StubPlatformUtils();
        Permissions = new PlatformPermissions();
        PushMessages = new PushMessages();
        TrackingPermission = new TrackingUtilsStub();
    }
}
