/*
 * Turns a happening from the server into a campaign that can be asked which games to promote,
 * where, and with which pictures and texts. The public constructor parses the happening's JSON and
 * passes a filter on to the private one, which hands the collections to the primary constructor
 * and then fills GameCreatives. Most questions go through GameCreatives, from the game to the unit
 * type and then to the placement or locale. Contradictions such as a duplicate game throw during
 * construction, while a lookup that finds nothing later gives null or an empty sequence.
 */
using Worbix.Client.Rooms;
using Worbix.Wire;

namespace Worbix.Ads.CrossPromo;

/// <summary>The forms of an advertisement for another game.</summary>
public enum UnitType
{
    /// <summary>
    /// Show in CrossPromoApi compares this name with the names of the container's children, and the
    /// tracking events carry it too.
    /// </summary>
    Interstitial,
    Banner,
    Grid,
}

/// <summary>A campaign for other games: which games, where, how often, until when, and with which pictures and texts.</summary>
public interface ICampaignData
{
    DateTime EndTimeUtc { get; }

    string UniqueId { get; }

    string Name { get; }

    /// <summary>How often each game should be promoted, as a part of all promotions: 0.5 means every second time.</summary>
    OrderedDictionary<GameId, float> CrossPromoteTo { get; }

    IReadOnlyDictionary<UnitType, IReadOnlyDictionary<string, PlacementData>> UnitTypeToPlacements { get; }

    OrderedDictionary<GameId, GameCreativeData> GameCreatives { get; }

    /// <summary>Returns the assets that match the predicate, from all games that may be shown at one of the placements.</summary>
    List<AssetData> FindAssets(UnitType unitType, IEnumerable<string> placementIds, Func<AssetData, bool> predicate);

    bool HasFinished();

    PlacementData? GetPlacement(UnitType unitType, string placementId);

    AssetData? GetAsset(GameId gameId, UnitType unitType, Locale locale);

    IEnumerable<GameId> GetGameIdsForPlacement(UnitType unitType, string placementId);

    bool HasAsset(GameId gameId, UnitType unitType, Locale locale);

    string? GetUserAttributionUrl(GameId gameId, UnitType unitType);
}

/// <summary>
/// Stores the collections as they are, without copying them. The private constructor relies on this
/// when it adds to GameCreatives afterwards.
/// </summary>
public sealed class CampaignData(
    string uniqueId, string name, OrderedDictionary<GameId, float> crossPromoteTo,
    IReadOnlyDictionary<UnitType, IReadOnlyDictionary<string, PlacementData>> unitTypeToPlacements,
    OrderedDictionary<GameId, GameCreativeData> gameCreatives, DateTime endTimeUtc) : ICampaignData
{
    /// <summary>Leaves out the games that the player already has. Throws if the server's data contradicts itself.</summary>
    public CampaignData(HappeningData happeningData, ICrossPromoUtils crossPromoUtils)
        : this(happeningData, Read(happeningData), gameId => gameId != GameId.Unknown && !crossPromoUtils.CanOpenApplication(gameId.GetAndroidAppId()))
    {
    }

    /// <summary>
    /// Uses one filter for both the priorities and the creatives, so a game that the player has is
    /// missing from both. Only interstitials are read from the happening; the other unit types get
    /// no entry.
    /// </summary>
    private CampaignData(HappeningData happening, HCampaign campaign, Func<GameId, bool> isPromoted)
        : this(
            happening.Id ?? "",
            happening.Name ?? "",
            GetPriorities(campaign.CrossPromoteTo.Where(game => isPromoted(game.GameId))),
            new Dictionary<UnitType, IReadOnlyDictionary<string, PlacementData>>
            {
                [UnitType.Interstitial] = campaign.AvailablePlacements.InterstitialData
                    .ToDictionary(static placement => placement.PlacementId, static placement => new PlacementData(UnitType.Interstitial, placement)),
            },
            [],
            happening.EndTimeUtc)
    {
        // The chained constructor has already run, so GameCreatives is the empty collection from
        // above and can be filled here.
        foreach (var game in campaign.CampaignCreatives.Games.Where(game => isPromoted(game.GameId)))
        {
            var creative = game.InterstitialCreatives;
            // Each locale may occur once per game, because ToDictionary throws on a second one.
            var assets = creative.LocalisedAssets.ToDictionary(static asset => asset.Locale, asset => new AssetData(
                asset.Locale, FindUrl(asset.OverlayImage), FindUrl(asset.CreativeImage),
                asset.CreativeTitle, asset.CreativeDescription, asset.CreativeCta));
            GameCreatives.Add(game.GameId, new GameCreativeData(game.GameId, new Dictionary<UnitType, CreativeData>
            {
                [UnitType.Interstitial] = new(creative.Placements, creative.AdjustUrl, assets),
            }));
        }

        // The campaign names its pictures as resources of the happening, and this turns a name
        // into an address. A missing name stays null, so an asset can lack a picture.
        string? FindUrl(string? resource) => resource is null ? null : happening.TryGetResourceAssetUrl(resource);
    }

    public DateTime EndTimeUtc { get; } = endTimeUtc;

    public string UniqueId { get; } = uniqueId;

    public string Name { get; } = name;

    /// <summary>
    /// Keeps the shuffled order from GetPriorities, so the order of the games means nothing beyond
    /// chance.
    /// </summary>
    public OrderedDictionary<GameId, float> CrossPromoteTo { get; } = crossPromoteTo;

    public IReadOnlyDictionary<UnitType, IReadOnlyDictionary<string, PlacementData>> UnitTypeToPlacements { get; } = unitTypeToPlacements;

    public OrderedDictionary<GameId, GameCreativeData> GameCreatives { get; } = gameCreatives;

    /// <summary>
    /// The end belongs to the time after the campaign: at exactly EndTimeUtc it has finished.
    /// </summary>
    public bool HasFinished() => EndTimeUtc <= WallClock.UtcNow;

    /// <summary>
    /// Null if either step finds nothing. For a campaign read from the server, a Banner or Grid
    /// always gives null, because only Interstitial has an entry.
    /// </summary>
    public PlacementData? GetPlacement(UnitType unitType, string placementId) =>
        UnitTypeToPlacements.GetValueOrDefault(unitType)?.GetValueOrDefault(placementId);

    public IEnumerable<PlacementData> FindPlacements(UnitType unitType, Func<PlacementData, bool> predicate) =>
        UnitTypeToPlacements.GetValueOrDefault(unitType)?.Values.Where(predicate) ?? [];

    /// <summary>
    /// The game's own creatives decide where it may appear, not UnitTypeToPlacements. The games
    /// come in the order of the server's creatives, not in the shuffled order of the priorities.
    /// </summary>
    public IEnumerable<GameId> GetGameIdsForPlacement(UnitType unitType, string placementId) =>
        GameCreatives.Where(game => game.Value.GetEligiblePlacements(unitType).Contains(placementId)).Select(static game => game.Key);

    public bool HasAsset(GameId gameId, UnitType unitType, Locale locale) => GetAsset(gameId, unitType, locale) is not null;

    public AssetData? GetAsset(GameId gameId, UnitType unitType, Locale locale) =>
        GameCreatives.GetValueOrDefault(gameId)?.TryGetAsset(unitType, locale);

    public string? GetUserAttributionUrl(GameId gameId, UnitType unitType) =>
        GameCreatives.GetValueOrDefault(gameId)?.GetUserAttributionUrl(unitType);

    public List<AssetData> FindAssets(UnitType unitType, IEnumerable<string> placementIds, Func<AssetData, bool> predicate) =>
        [.. GameCreatives.Keys.SelectMany(game => FindAssets(game, unitType, placementIds, predicate))];

    /// <summary>
    /// One shared placement is enough. The game then contributes all of its assets that match the
    /// predicate, not just those for that placement.
    /// </summary>
    public IEnumerable<AssetData> FindAssets(GameId gameId, UnitType unitType, IEnumerable<string> placementIds, Func<AssetData, bool> predicate) =>
        GameCreatives.GetValueOrDefault(gameId) is { } game && game.GetEligiblePlacements(unitType).Intersect(placementIds).Any()
            ? game.FindAssets(unitType, predicate)
            : [];

    /// <summary>
    /// A happening of another type is refused before its JSON is read. JSON that holds no campaign
    /// gives an empty one instead of null.
    /// </summary>
    private static HCampaign Read(HappeningData happening) => happening.BaseType == HappeningBaseType.CrossPromotion
        ? Json.Read<HappeningCrossPromoData>(DeploymentSettings.Expand(happening.CustomJson) ?? "")?.Campaign ?? new HCampaign()
        : throw new ArgumentException("Can not create a CrossPromo CampaignData from a HappeningData that is not of type CrossPromotion!");

    /// <summary>The order is random, so that games with the same priority are promoted equally often.</summary>
    private static OrderedDictionary<GameId, float> GetPriorities(IEnumerable<HCrossPromoteTo> games)
    {
        var priorities = new OrderedDictionary<GameId, float>();
        foreach (var game in games.Shuffle())
        {
            // Add throws if the server lists a game twice. Two games with priority 0.5 each keep
            // their values, and only their order changes from one campaign object to the next.
            priorities.Add(game.GameId, game.Priority);
        }
        return priorities;
    }
}
