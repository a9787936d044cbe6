namespace Worbix.Client;

/// <summary>The shape and size of the screen, and data that an earlier version of the game left on the device.</summary>
public static class TOVUtils
{
    public enum CameraAspect
    {
        IPHONE5,
        IPAD,
        IPHONE4,
    }

    /// <summary>Returns the longer side of the screen divided by the shorter side, rounded to one decimal.</summary>
    public static float GetAspectValue()
    {
        var (width, height) = (Host.Current.Screen.PixelWidth, Host.Current.Screen.PixelHeight);
        return MathF.Round((float)Math.Max(width, height) / Math.Min(width, height), 1, MidpointRounding.ToEven);
    }

    public static bool IsSquareish() => GetAspectValue() <= 1.5f;

    public static bool IsIphone5() => GetAspectValue() >= 1.76f;

    public static bool IsiPhone4() => false;

    public static CameraAspect GetCameraAspect() => GetAspectValue() switch
    {
        1.3f => CameraAspect.IPAD,
        1.5f => CameraAspect.IPHONE4,
        _ => CameraAspect.IPHONE5,
    };

    /// <summary>Returns the length of the screen's diagonal in inches.</summary>
    public static float PhysicalScreenSize()
    {
        var screen = Host.Current.Screen;
        return MathF.Sqrt(screen.PixelWidth * screen.PixelWidth + screen.PixelHeight * screen.PixelHeight) / screen.Dpi;
    }

    public static bool IsTablet() => PhysicalScreenSize() >= 7;

    /// <summary>Returns a size between the two target sizes. The larger the screen, the larger the returned size.</summary>
    public static float TargetScreenSize(float minPhysicalSize, float maxPhysicalSize, float minTargetSize, float maxTargetSize)
    {
        var size = Math.Clamp(PhysicalScreenSize(), minPhysicalSize, maxPhysicalSize);
        return minTargetSize + (maxTargetSize - minTargetSize) * (size - minPhysicalSize) / (maxPhysicalSize - minPhysicalSize);
    }

    public static float TargetScreenWidth() => TargetScreenSize(7, 9, 640, 900);

    public static float TargetScreenHeight() => TargetScreenSize(7, 9, 1156, 1512);

    public static string GetPhoneLocale() => AppUtils.GetPhoneLocale();

    public static string GetDeviceId() => AppUtils.GetDeviceId();

    public static string GetDeviceToken() => "";

    /// <summary>Returns null, because the game has no advertising id.</summary>
    public static string? GetAdvertisingId() => null;

    public static bool IsInstalledFromAmazon() => false;

    public static bool IsInstalledFromSamsung() => false;

    public static int GetAndroidPreferenceInt(string key, int def) => LegacyPreferences.GetInt(key, def);

    public static bool GetAndroidPreferenceBool(string key, bool def) => LegacyPreferences.GetBool(key, def);

    public static long GetAndroidPreferenceLong(string key, long def) => LegacyPreferences.GetLong(key, def);

    public static string? GetAndroidPreferenceString(string key, string? def) => LegacyPreferences.GetText(key, def);
}

public static class ScreenUtils
{
    public static float GetAspectValue() => TOVUtils.GetAspectValue();

    public static bool IsSquareish() => TOVUtils.IsSquareish();

    public static bool IsRetina() => false;
}
