/*
 * Holds what is needed to promote one game, sorted by form of advertisement and then by language.
 * GameCreativeData looks up the CreativeData of a unit type, which in turn looks up the AssetData
 * of a locale. A missing unit type or locale is an ordinary case: it gives null, false or an empty
 * sequence, not an exception.
 */
namespace Worbix.Ads.CrossPromo;

/// <summary>The pictures, texts and links that promote a game.</summary>
public sealed record GameCreativeData(GameId GameId, IReadOnlyDictionary<UnitType, CreativeData> Creatives)
{
    public IEnumerable<string> GetEligiblePlacements(UnitType unitType) => Creatives.GetValueOrDefault(unitType)?.PlacementIds ?? [];

    /// <summary>
    /// A placement that two unit types share comes twice: [a, b] and [b] give a, b, b.
    /// </summary>
    public IEnumerable<string> GetAllEligiblePlacements() => Creatives.Values.SelectMany(static creative => creative.PlacementIds);

    public string? GetUserAttributionUrl(UnitType unitType) => Creatives.GetValueOrDefault(unitType)?.AdjustUrl;

    public bool HasAsset(UnitType unitType, Locale locale) => TryGetAsset(unitType, locale) is not null;

    /// <summary>
    /// Doesn't fall back to the default language; a caller that wants it must ask again with
    /// Locale.Default.
    /// </summary>
    public AssetData? TryGetAsset(UnitType unitType, Locale locale) => Creatives.GetValueOrDefault(unitType)?.GetAsset(locale);

    public IEnumerable<AssetData> FindAssets(UnitType unitType, Func<AssetData, bool> predicate) =>
        Creatives.GetValueOrDefault(unitType)?.FindAssets(predicate) ?? [];

    public IEnumerable<AssetData> FindAssets(Func<AssetData, bool> predicate) =>
        Creatives.Values.SelectMany(creative => creative.FindAssets(predicate));
}

/// <param name="PlacementIds">The placements where the game may be shown.</param>
/// <param name="AdjustUrl">Where the player gets the game.</param>
public sealed record CreativeData(string[] PlacementIds, string? AdjustUrl, IReadOnlyDictionary<Locale, AssetData> Assets)
{
    /// <summary>
    /// Lazy: the predicate runs when the result is enumerated, and again on each new enumeration.
    /// </summary>
    public IEnumerable<AssetData> FindAssets(Func<AssetData, bool> predicate) => Assets.Values.Where(predicate);

    /// <summary>Null if there is no asset in exactly this language.</summary>
    public AssetData? GetAsset(Locale locale) => Assets.GetValueOrDefault(locale);

    public bool HasAsset(Locale locale) => Assets.ContainsKey(locale);
}

/// <summary>The pictures and texts in one language.</summary>
public sealed record AssetData(
    Locale Locale, string? OverlayImageUrl, string? CreativeImageUrl, string? TitleText, string? DescriptionText, string? CtaText)
{
    /// <summary>
    /// Leaves both picture addresses null. Three strings after the locale choose this constructor,
    /// two the one for pictures.
    /// </summary>
    public AssetData(Locale locale, string? titleText, string? descriptionText, string? ctaText)
        : this(locale, null, null, titleText, descriptionText, ctaText)
    {
    }

    public AssetData(Locale locale, string? overlayImageUrl, string? creativeImageUrl)
        : this(locale, overlayImageUrl, creativeImageUrl, null, null, null)
    {
    }

    public bool IsDefault => Locale.Equals(Locale.Default);

    /// <summary>
    /// Leaves out the texts, so an asset made from texts alone prints two empty pairs of quotes.
    /// </summary>
    public override string ToString() => $"OverlayImageUrl: '{OverlayImageUrl}', CreativeImageUrl: '{CreativeImageUrl}'";
}
