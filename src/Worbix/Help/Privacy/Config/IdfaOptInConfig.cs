namespace Worbix.Help;

/// <summary>How the player is asked whether advertisers may recognise the device.</summary>
public enum IdfaPopupType
{
    /// <summary>The operating system's permission dialog, with the game's explanation around it.</summary>
    Plate,

    /// <summary>A screen with the game's explanation, then the operating system's permission dialog.</summary>
    CustomPopup,

    OnlyNative,
}

/// <summary>The server's settings for asking whether advertisers may recognise the device, with the texts and colours of the screens.</summary>
public sealed class IdfaOptInConfig
{
    public const string Key = "CoreIdfaOptInConfig";
    public const string DefaultTitleKey = "tracking_title";
    public const string DefaultDescAKey = "tracking_description_a";
    public const string DefaultDescBKey = "tracking_description_b";
    public const string DefaultBtnOkKey = "ok";
    public const string OnlyEnableForNewUsersKey = "OnlyEnableForNewUsers";
    public const string OnlyOpenNativePopupKey = "OnlyOpenNativePopup";
    public const string PopupTypeKey = "IdfaPopupType";

    public bool enabled { get; set; }
    public bool onlyEnableForNewUsers { get; set; } = true;
    public bool onlyOpenNativePopup { get; set; }
    public bool usePlate { get; set; }
    public FanIdfaBypassConfig fanIdfaBypass { get; set; } = new();
    public ColorConfig overlay { get; set; } = new() { color = ColorConfig.Write(TovPalette.DarkBlue) };
    public ColorConfig logo { get; set; } = new() { color = ColorConfig.Write(TovPalette.LightBlue) };
    public TextConfig title { get; set; } = new() { color = ColorConfig.Write(TovPalette.Pink) };
    public MultipleParagraphsConfig description { get; set; } = new() { color = ColorConfig.Write(TovPalette.LightBlue) };

    public ButtonConfig buttonOk { get; set; } = new()
    {
        color = ColorConfig.Write(TovPalette.DarkBlue), backgroundColor = ColorConfig.Write(TovPalette.LightBlue),
    };

    public IdfaPlateConfig plateConfig { get; set; } = new();

    public IdfaPopupType GetPopupType() =>
        onlyOpenNativePopup ? IdfaPopupType.OnlyNative : usePlate ? IdfaPopupType.Plate : IdfaPopupType.CustomPopup;
}

public sealed class IdfaPlateConfig
{
    public const string DefaultPlateTitleKey = "tracking_plate_title";
    public const string DefaultPlateDescKey = "tracking_plate_description";

    public TextConfig plateTitle { get; set; } = new() { color = ColorConfig.Write(TovPalette.Pink) };
    public TextConfig plateDescription { get; set; } = new() { color = ColorConfig.Write(TovPalette.White) };
    public EnableColorConfig plateArrow { get; set; } = new() { color = ColorConfig.Write(TovPalette.White), enabled = true };
}

/// <summary>On iOS versions up to <see cref="maxIos"/>, one advertising network may recognise the device without asking the player.</summary>
public sealed class FanIdfaBypassConfig
{
    public const string DefaultMaxIosVersion = "14.4";
    public const string FanIdfaBypassEnabledKey = "FanIdfaBypassEnabled";
    public const string FanIdfaBypassMaxIosVersionKey = "FanIdfaBypassMaxIosVersion";

    public bool enabled { get; set; }
    public VersionConfig maxIos { get; set; } = new(DefaultMaxIosVersion);
}
