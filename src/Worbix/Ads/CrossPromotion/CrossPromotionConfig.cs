using Newtonsoft.Json;

namespace Worbix.Ads.CrossPromo;

/// <summary>The texts and pictures that promote another game. Pictures that are null are left out.</summary>
public sealed class CrossPromotionConfig
{
    public required string GameName { get; init; }

    public required int ApplicationId { get; init; }

    public required string TagLineTag { get; init; }

    public required string TagLinePopupTag { get; init; }

    public Sprite? GameIconSprite { get; init; }

    public Sprite? CellBackgroundSprite { get; init; }

    public Sprite? HeaderSprite { get; init; }

    public Sprite? TileableBackdropSprite { get; init; }

    public Sprite? LeftSideBackdropSprite { get; init; }

    public Sprite? RightSideBackdropSprite { get; init; }

    public Sprite? PopupCloseButtonSprite { get; init; }

    public Sprite? PopupBackdropSprite { get; init; }

    public Sprite? PopupButtonSprite { get; init; }

    public bool GradientEnabled { get; init; }

    public Sprite? GradientSprite { get; init; }

    /// <summary>The name of the popup that advertises the other game.</summary>
    public string PopupPrefabName { get; init; } = nameof(CrossPromotionPopup);

    /// <summary>The server's settings for the promoted game.</summary>
    public CrossPromotionOstrevelData? OstrevelData { get; set; }
}

public sealed record CrossPromotionConfigList(IReadOnlyList<CrossPromotionConfig> CrossPromotionConfigs);

/// <summary>The remote setting "CrossPromotionSetting_V2": which other games are advertised, and to which players.</summary>
public sealed record CrossPromotionSetting([property: JsonProperty("dataList")] List<CrossPromotionOstrevelData>? DataList);

/// <summary>Which players see the promotion of a game, and where they get the game.</summary>
/// <param name="TessaryTags">Players with one of these tags see the promotion.</param>
public sealed record CrossPromotionOstrevelData(
    [property: JsonProperty("applicationId")] int ApplicationId,
    [property: JsonProperty("tessaryTags")] List<string>? TessaryTags,
    [property: JsonProperty("iOSEnabled")] bool iOSEnabled,
    [property: JsonProperty("androidEnabled")] bool AndroidEnabled,
    [property: JsonProperty("iOSURL")] string? iOSURL,
    [property: JsonProperty("androidURL")] string? AndroidURL)
{
    public bool Enabled() => AndroidEnabled;
}
