/*
 * Works out whether a placement can show a promotion now, and for which game.
 * GetPlacementStatusAndAssets checks the campaign and the placement, lets
 * GetNextGameIdForPlacement pick a game, and then looks for that game's pictures. After a
 * promotion, UpdateShown raises the counts of the placement and of the game, and these counts
 * steer the next choice. Init should come before the first count, because it replaces the
 * statistics held in memory. Without a Campaign nothing is chosen or counted.
 */
namespace Worbix.Ads.CrossPromo;

public enum PlacementStatus
{
    /// <summary>
    /// Covers a missing or finished campaign, a placement that the campaign doesn't have, and a
    /// chosen game that lacks one of its two pictures.
    /// </summary>
    Unknown,
    NotActive,

    /// <summary>The placement has been shown often enough for now.</summary>
    Capped,

    /// <summary>The placement was shown only a short while ago.</summary>
    Paced,
    Ready,
}

public interface ICrossPromoModel
{
    ICampaignData? Campaign { get; set; }

    void Init(string persistencePath);

    void ResetPlacementStatistics(IPlacementData placement);
}

/// <summary>Chooses the game that is shown next, and remembers which games were shown.</summary>
public sealed class CrossPromoModel : ICrossPromoModel
{
    private const string CrossPromoStatisticsKey = "CrossPromoStatistics";

    /// <summary>
    /// Lets Save work before Init, though counts made until then are dropped when Init loads the
    /// stored ones.
    /// </summary>
    private IPersistence _persistence = new MemoryPersistence();
    private CrossPromoStatistics _statistics = new();

    public ICampaignData? Campaign { get; set; }

    /// <param name="persistencePath">A path below the folder of the player's data.</param>
    public void Init(string persistencePath) =>
        Init(new FilePersistence(Path.Combine(App.DataPath, persistencePath), Skylance.SharedKey, durable: false));

    public void Init(IPersistence filePersistence)
    {
        _persistence = filePersistence;
        _statistics = filePersistence.Get<CrossPromoStatistics>(CrossPromoStatisticsKey) ?? new CrossPromoStatistics();
    }

    /// <summary>The addresses of the pictures for the player's language, and of the pictures without a language.</summary>
    public HashSet<string> GetAssetsUrlsForPlacements(IEnumerable<string> placementIds, Locale locale) =>
    [
        .. (Campaign?.FindAssets(UnitType.Interstitial, placementIds, asset => asset.IsDefault || asset.Locale.Equals(locale)) ?? [])
            .SelectMany(static asset => new[] { asset.CreativeImageUrl, asset.OverlayImageUrl }).OfType<string>(),
    ];

    public (PlacementStatus Status, GameId GameId, AssetData? Asset) GetPlacementStatusAndAssets(UnitType unitType, string placementId, Locale locale)
    {
        if (Campaign is not { } campaign || campaign.HasFinished() || campaign.GetPlacement(unitType, placementId) is not { } placement)
        {
            return None(PlacementStatus.Unknown);
        }
        if (!placement.IsActive)
        {
            return None(PlacementStatus.NotActive);
        }
        var now = WallClock.UtcNow;
        // Null if the placement has not been shown in this campaign, so IsPaced and IsCapped must
        // accept null.
        var statistics = TryGetPlacementStatistics(unitType, placementId);
        if (placement.IsPaced(statistics, now))
        {
            return None(PlacementStatus.Paced);
        }
        // Pacing is tested first, so a placement that is both paced and capped reports Paced.
        // IsCapped also receives this model, the object that can reset the placement's count.
        if (placement.IsCapped(statistics, now, this))
        {
            return None(PlacementStatus.Capped);
        }
        var game = GetNextGameIdForPlacement(unitType, placementId, locale);
        // Both pictures are required. If one is missing, the status is Unknown but the result
        // still names the chosen game, unlike the earlier exits, which return GameId.Unknown.
        return campaign.GetAsset(game, unitType, locale) is { CreativeImageUrl: not (null or ""), OverlayImageUrl: not (null or "") } asset
            ? asset.WithPlacementStatus(PlacementStatus.Ready, game)
            : (PlacementStatus.Unknown, game, null);

        static (PlacementStatus, GameId, AssetData?) None(PlacementStatus status) => (status, GameId.Unknown, null);
    }

    /// <summary>Returns the game that has been promoted least, compared with how often the campaign wants to promote it.</summary>
    public GameId GetNextGameIdForPlacement(UnitType unitType, string placementId, Locale locale)
    {
        if (Campaign is not { } campaign)
        {
            return GameId.Unknown;
        }
        var eligible = campaign.GetGameIdsForPlacement(unitType, placementId).ToArray();
        // A single eligible game is returned without a look at its assets or counts;
        // GetPlacementStatusAndAssets finds out afterwards whether its pictures exist.
        if (eligible is [var only])
        {
            return only;
        }
        var impressions = _statistics.GetOrCreateGamesImpressions(campaign);
        // The sum covers the whole campaign, not just this placement's games. The minimum of 1
        // prevents a division by zero before the first promotion; all shares are then 0, and the
        // game with the highest target wins.
        var total = Math.Max(1, impressions.Values.Sum());
        var candidates = campaign.CrossPromoteTo
            .Where(game => eligible.Contains(game.Key) && campaign.HasAsset(game.Key, unitType, locale)).ToArray();
        // Takes the game that is furthest below its target share. With targets A 0.5, B 0.3, C 0.2
        // and impressions 6, 2, 2, the differences are 0.1, -0.1 and 0, so B is next. On a tie the
        // first one wins. The lookup can't fail, because GetOrCreateGamesImpressions has added
        // each game of CrossPromoteTo.
        return candidates is [] ? GameId.Unknown : candidates.MinBy(game => (float)impressions[game.Key] / total - game.Value).Key;
    }

    public void UpdateShown(GameId gameId, UnitType unitType, string placementId, Locale locale)
    {
        if (Campaign?.GetPlacement(unitType, placementId) is { } placement)
        {
            AddOrUpdatePlacementStatistics(placement);
            AddOrUpdateGameStatistics(gameId);
        }
    }

    public void AddOrUpdatePlacementStatistics(IPlacementData placement)
    {
        if (Campaign is not { } campaign)
        {
            return;
        }
        if (TryGetPlacementStatistics(placement.UnitType, placement.PlacementId) is not { } statistics)
        {
            // Added only when the lookup found no equal entry, which keeps one entry per unit type
            // and placement id.
            _statistics.GetPlacementsStatistics(campaign).Add(statistics = new PlacementStatistics(placement));
        }
        statistics.LastShown = WallClock.UtcNow;
        statistics.Impressions++;
        Save();
    }

    public void AddOrUpdateGameStatistics(GameId shownGameId)
    {
        if (Campaign is not { } campaign)
        {
            return;
        }
        var impressions = _statistics.GetOrCreateGamesImpressions(campaign);
        // The default of 0 covers a game that is not in the campaign's CrossPromoteTo and so has
        // no entry yet.
        impressions[shownGameId] = impressions.GetValueOrDefault(shownGameId) + 1;
        Save();
    }

    /// <summary>
    /// Keeps the entry but gives it the values of one that was never shown. The counts of the games
    /// stay as they are.
    /// </summary>
    public void ResetPlacementStatistics(IPlacementData placement)
    {
        if (TryGetPlacementStatistics(placement.UnitType, placement.PlacementId) is { } statistics)
        {
            (statistics.Impressions, statistics.LastShown) = (0, DateTime.MinValue);
            Save();
        }
    }

    /// <summary>
    /// Null means either no campaign or no entry for the placement. The lookup also drops ended
    /// campaigns from memory and adds the current one; the next Save stores that.
    /// </summary>
    public PlacementStatistics? TryGetPlacementStatistics(UnitType unitType, string placementId) =>
        Campaign is { } campaign ? _statistics.TryGetPlacementStatistics(campaign, unitType, placementId) : null;

    private void Save() => _persistence.Put(CrossPromoStatisticsKey, _statistics);
}

public static class AssetDataExtensions
{
    public static (PlacementStatus Status, GameId GameId, AssetData? Asset) WithPlacementStatus(
        this AssetData? source, PlacementStatus status, GameId gameId) => (status, gameId, source);
}
