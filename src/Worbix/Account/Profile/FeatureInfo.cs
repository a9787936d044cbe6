using SkiaSharp;

namespace Worbix.Account;

/// <summary>The texts and the picture that show a feature when the player gets it.</summary>
public sealed class FeatureInfo
{
    public GameFeature feature { get; init; } = GameFeature.Unknown;

    /// <summary>The title, the subtitle and the description are keys of translated texts.</summary>
    public string title { get; init; } = "";

    public string subtitle { get; init; } = "";

    public string description { get; init; } = "";

    public Sprite? icon { get; init; }

    public Sprite? background { get; init; }

    public SKColor colorText { get; init; }

    /// <summary>True if the feature is an amount of coins, chips or ink.</summary>
    public bool IsCurrency { get; init; }
}

public static class FeatureInfos
{
    /// <summary>Returns the texts and the picture of a feature. A feature without a picture is shown as <see cref="GameFeature.Unknown"/>.</summary>
    public static FeatureInfo GetFeatureInfoForFeature(this GameConfigurationMethodsExtended _, GameFeature feature) =>
        FeatureInfoData.Instance.featureInfo.Find(info => info.feature == feature) ?? new FeatureInfo();
}

public sealed class FeatureInfoData
{
    public static FeatureInfoData Instance { get; } = new()
    {
        featureInfo =
        [
            Info(GameFeature.TeamPlay, Icons.Teams, Tone.Sky),
            // Tournaments unlock "Events" on the home screen, so they have its name and picture here.
            Info(GameFeature.Tournaments, Icons.Event, Tone.Gold, "FEATURE_EVENTS_NAME"),
            Info(GameFeature.StatsPack1, Icons.Statistics, Tone.Good),
            Info(GameFeature.AvatarPack1, Icons.Smile, Tone.Accent),
            Info(GameFeature.WidgetWordCount, Icons.Words, Tone.Good),
            Info(GameFeature.WidgetSpeedometer1, Icons.Speed, Tone.Good),
            Info(GameFeature.WidgetEqualizerSpeedometer, Icons.Equalizer, Tone.Good),
            Info(GameFeature.WidgetGhostScore, Icons.Person, Tone.Good),
            Chips(GameFeature.ChipsPack1),
            Chips(GameFeature.ChipsPack2),
            Chips(GameFeature.ChipsPack3),
            Chips(GameFeature.ChipsPack4),
            Chips(GameFeature.ChipsPack5),
            Coins(GameFeature.WorbixCoinStack1_V2),
            Coins(GameFeature.WorbixCoinStack2_V2),
            Coins(GameFeature.WorbixCoinStack3_V2),
            Coins(GameFeature.WorbixCoinStack4_V2),
        ],
    };

    public List<FeatureInfo> featureInfo { get; init; } = [];

    private static FeatureInfo Info(GameFeature feature, Sprite icon, Tone tone, string? title = null) => new()
    {
        feature = feature,
        title = title ?? $"FEATURE_{feature}",
        subtitle = $"FEATURE_{feature}_SUBTITLE",
        description = $"FEATURE_{feature}_DESCRIPTION",
        icon = Awards.Emblem(icon, tone),
        colorText = tone.Label,
    };

    private static FeatureInfo Chips(GameFeature feature) => Money(feature, InlineSprites.Chip, "CHIPS", Tone.Sky);

    private static FeatureInfo Coins(GameFeature feature) => Money(feature, InlineSprites.Coin, "COINS", Tone.Gold);

    private static FeatureInfo Money(GameFeature feature, Sprite icon, string name, Tone tone) => new()
    {
        feature = feature,
        title = $"FEATURE_{name}",
        subtitle = $"FEATURE_{name}_SUBTITLE",
        description = $"FEATURE_{name}_DESCRIPTION",
        icon = icon,
        colorText = tone.Label,
        IsCurrency = true,
    };
}
