using Worbix.Wire;

namespace Worbix.Ui;

/// <summary>The player's choice. It is stored by name.</summary>
public enum ScreenRotationSetting
{
    PortraitOnly,
    LandscapeOnly,
    AutoRotate,
}

/// <summary>For which windows the server lets the game lie on its side: width by height, both bounds included.</summary>
public sealed record LandscapeModeSettings(bool isEnabled, float minimumAspect, float maximumAspect);

/// <summary>Whether screens stand upright or lie on their side.</summary>
public static class OrientationHelper
{
    private const string RotationSetting = "RotationSetting";
    private const string ServerSetting = "LandscapeMode";
    private const float MIN_4_BY_3 = 0.7f;
    private const float MAX_4_BY_3 = 1.4f;

    /// <summary>The window has another size.</summary>
    public static event Action OnAspectRatioChange
    {
        add => Host.Current.Screen.Resized += value;
        remove => Host.Current.Screen.Resized -= value;
    }

    public static bool IsLandscape => Screen.IsLandscape;

    public static bool IsTablet => Screen.Size.X / Screen.Size.Y is > MIN_4_BY_3 and < MAX_4_BY_3;

    /// <summary>Whether the player may choose at all.</summary>
    public static bool IsLandscapeEnabled
    {
        get
        {
            var aspect = Screen.PixelWidth / (float)Screen.PixelHeight;
            return OstrevelSettings is { isEnabled: true } settings && aspect >= settings.minimumAspect && aspect <= settings.maximumAspect;
        }
    }

    /// <summary>Null while the server has said nothing.</summary>
    public static LandscapeModeSettings? OstrevelSettings =>
        Backend.Settings.GetSetting<LandscapeModeSettings?>(ServerSetting, Json.Read<LandscapeModeSettings>, null);

    private static Engine.Screen Screen => Host.Current.Screen;

    /// <summary>For the desktop, whose windows have any shape: until the player chooses, who widens his window gets the wide layout.</summary>
    public static void FollowWindowAtFirst()
    {
        if (!Preferences.Has(RotationSetting))
        {
            SetRotationSetting(ScreenRotationSetting.AutoRotate);
        }
    }

    /// <summary>Applies what was chosen in an earlier run.</summary>
    public static void InitOrientation() => SetRotationSetting(GetRotationSetting());

    /// <summary>Screens stand upright when the server no longer offers anything else. What was chosen waits for the next offer.</summary>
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
