namespace Worbix.Client;

/// <summary>Information about the installed program. Information that exists only on phones, such as a vendor's identifier, is empty.</summary>
public static class AppUtils
{
    public const string DEFAULT_STORE_NAME = "Store";
    public const string APP_STORE_NAME = "App Store";
    public const string FACEBOOK_STORE_NAME = "Facebook Store";
    public const string GOOGLE_PLAY_STORE_NAME = "Google Play";
    public const string AMAZON_STORE_NAME = "Amazon Appstore";
    public const string SAMSUMG_STORE_NAME = "Samsung Galaxy Apps";

    /// <summary>The platform whose campaigns are offered. Always a phone, because the server's settings name only phones as platforms.</summary>
    public static RuntimePlatform Platform => RuntimePlatform.Android;

    public static string GetVersion() => App.Version;

    public static string GetBundleVersion() => "-1";

    public static string GetVendorIdentifier() => "";

    public static string GetAdvertisingIdentifier() => "";

    /// <summary>Returns an id that is created once for each installation.</summary>
    public static string GetDeviceId() => new Utils(SkylanceConfig.Instance).GetDeviceId();

    /// <summary>Returns the desktop's language and country, for example "sv_SE".</summary>
    public static string GetPhoneLocale() => $"{App.Language}_{App.Country}";

    /// <summary>Opens another game. Returns false if that game isn't installed.</summary>
    public static bool OpenApp(string bundleIdOrUriScheme)
    {
        var isInstalled = false;
        Outside.OtherGames.TryOpenApplication(bundleIdOrUriScheme, canOpen => isInstalled = canOpen);
        return isInstalled;
    }
}

public static class GeniusUtils
{
    public static string GetBundleVersion() => AppUtils.GetBundleVersion();

    public static string GetVendorIdentifier() => AppUtils.GetVendorIdentifier();

    public static string GetAdvertisingIdentifier() => AppUtils.GetAdvertisingIdentifier();
}
