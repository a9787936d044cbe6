using Worbix.Wire;

namespace Worbix.Ui;

/// <summary>The layouts that the player allows. The setting is stored by its name, so the names must not change.</summary>
public enum ScreenRotationSetting
{
    PortraitOnly,
    LandscapeOnly,
    AutoRotate,
}

/// <summary>The server's settings for the wide layout. It is allowed if the window's width divided by its height is between the two limits.</summary>
public sealed record LandscapeModeSettings(bool isEnabled, float minimumAspect, float maximumAspect);

/// <summary>Chooses between the upright and the wide layout.</summary>
public static class OrientationHelper
{
    private const string RotationSetting = "RotationSetting";
    private const string ServerSetting = "LandscapeMode";
    private const float MIN_4_BY_3 = 0.7f;
    private const float MAX_4_BY_3 = 1.4f;

    /// <summary>Raised when the size of the window has changed.</summary>
    public static event Action OnAspectRatioChange
    {
        add => Host.Current.Screen.Resized += value;
        remove => Host.Current.Screen.Resized -= value;
    }

    public static bool IsLandscape => Screen.IsLandscape;

    public static bool IsTablet => Screen.Size.X / Screen.Size.Y is > MIN_4_BY_3 and < MAX_4_BY_3;

    /// <summary>True if the player can choose between the layouts.</summary>
    public static bool IsLandscapeEnabled
    {
        get
        {
            var aspect = Screen.PixelWidth / (float)Screen.PixelHeight;
            return OstrevelSettings is { isEnabled: true } settings && aspect >= settings.minimumAspect && aspect <= settings.maximumAspect;
        }
    }

    /// <summary>The server's settings for the wide layout. Null until the server has sent them.</summary>
    public static LandscapeModeSettings? OstrevelSettings =>
        Backend.Settings.GetSetting<LandscapeModeSettings?>(ServerSetting, Json.Read<LandscapeModeSettings>, null);

    private static Engine.Screen Screen => Host.Current.Screen;

    /// <summary>On the desktop, a wide window gets the wide layout until the player has chosen a layout.</summary>
    public static void FollowWindowAtFirst()
    {
        if (!Preferences.Has(RotationSetting))
        {
            SetRotationSetting(ScreenRotationSetting.AutoRotate);
        }
    }

    public static void InitOrientation() => SetRotationSetting(GetRotationSetting());

    /// <summary>While the server doesn't allow the wide layout, screens are upright. The player's choice stays stored for later.</summary>
    public static void FollowOffer()
    {
        if (OstrevelSettings is not { isEnabled: true })
        {
            SetAllowedOrientation(doPortrait: true, doLandscape: false);
        }
    }

    public static ScreenRotationSetting GetRotationSetting() =>
        Enum.TryParse(Preferences.GetText(RotationSetting), out ScreenRotationSetting setting) && Enum.IsDefined(setting)
            ? setting
            : ScreenRotationSetting.PortraitOnly;

    public static void SetRotationSetting(ScreenRotationSetting setting)
    {
        SetAllowedOrientation(setting != ScreenRotationSetting.LandscapeOnly, setting != ScreenRotationSetting.PortraitOnly);
        Preferences.SetText(RotationSetting, setting.ToString());
        Preferences.Save();
    }

    public static void SetAllowedOrientation(bool doPortrait, bool doLandscape) => Screen.Orientations =
        (doPortrait ? ScreenOrientations.Portrait : 0) | (doLandscape ? ScreenOrientations.Landscape : 0);
}
