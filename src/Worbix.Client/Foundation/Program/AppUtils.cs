namespace Worbix.Client;

/// <summary>Facts about the installed program. Facts that only phones have, such as a vendor's identifier, stay empty.</summary>
public static class AppUtils
{
    public const string DEFAULT_STORE_NAME = "Store";
    public const string APP_STORE_NAME = "App Store";
    public const string FACEBOOK_STORE_NAME = "Facebook Store";
    public const string GOOGLE_PLAY_STORE_NAME = "Google Play";
    public const string AMAZON_STORE_NAME = "Amazon Appstore";
    public const string SAMSUMG_STORE_NAME = "Samsung Galaxy Apps";

    /// <summary>The platform by which screens and campaigns are filtered. They are made for phones, so the desktop counts as a phone.</summary>
    public static RuntimePlatform Platform => RuntimePlatform.Android;

    public static string GetVersion() => App.Version;

    public static string GetBundleVersion() => "-1";

    public static string GetVendorIdentifier() => "";

    public static string GetAdvertisingIdentifier() => "";

    /// <summary>Made once for each installation.</summary>
    public static string GetDeviceId() => new Utils(SkylanceConfig.Instance).GetDeviceId();

    /// <summary>The desktop's language and country: "sv_SE".</summary>
    public static string GetPhoneLocale() => $"{App.Language}_{App.Country}";

    /// <summary>Brings another game to the front. False when that game isn't installed.</summary>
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
