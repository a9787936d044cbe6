using SkiaSharp;

namespace Worbix.Services;

/// <summary>How a feature is shown when the player gets it.</summary>
public sealed class FeatureInfo
{
    public GameFeature feature { get; init; } = GameFeature.Unknown;

    /// <summary>Keys of its texts.</summary>
    public string title { get; init; } = "";

    public string subtitle { get; init; } = "";

    public string description { get; init; } = "";

    public Sprite? icon { get; init; }

    public Sprite? background { get; init; }

    public SKColor colorText { get; init; }

    /// <summary>The feature is an amount of coins, chips or ink.</summary>
    public bool IsCurrency { get; init; }
}

public sealed class FeatureInfoData
{
    public List<FeatureInfo> featureInfo { get; init; } = [];
}
