using Newtonsoft.Json;
using Worbix.Client.Rooms;
using Reward = Worbix.Client.Rooms.Reward;

namespace Worbix.Client;

/// <summary>Decides where a bundle is offered, to which players, and how often.</summary>
[JsonObject(ItemRequired = Required.AllowNull, NamingStrategyType = typeof(MemberNames))]
public sealed class ProductBundleFilter
{
    public int MinimumPlayerLevel { get; init; }

    public BundleBehaviour BundleBehaviour { get; init; }

    public BundleAvailability BundleAvailability { get; init; }

    public BundleTagsFilterMode TagsFilterMode { get; init; }

    /// <summary>The groups of players to whom the bundle is offered.</summary>
    public IReadOnlyList<string>? TessaryTags { get; init; }

    /// <summary>False if the player already owns every avatar in the rewards. True if the rewards contain no avatar.</summary>
    public static bool HasAvailableAvatar(IReadOnlyList<Reward> rewards)
    {
        var avatars = rewards.Where(static reward => EventUtils.RewardToType(reward) == EventUtils.RewardType.Avatar).ToArray();
        return avatars.Length == 0 || !avatars.All(static avatar => Backend.Player.HasInventory(avatar.Id));
    }

    public bool IsAvailable(int playerLevelCap, BundleBehaviour currentBundlePlace, SegmentationPersistedData segmentationData, string bundleId) =>
        IsPlayerLevelReached(playerLevelCap)
        && IsBundleHasFlag(currentBundlePlace)
        && CanBundleBeBought(bundleId)
        && (currentBundlePlace != BundleBehaviour.PopUp || IsBundleAvailableForPopup(bundleId))
        && IsTessaryTagsMatch(segmentationData);

    public bool IsPlayerLevelReached(int level) => level >= MinimumPlayerLevel;

    public bool IsBundleHasFlag(BundleBehaviour behaviour) => (BundleBehaviour & behaviour) != 0;

    public bool CanBundleBeBought(string bundleId) =>
        BundleAvailability != BundleAvailability.Once || NonPayerBundleHelper.GetState(bundleId) is not { PurchaseCount: > 0 };

    /// <summary>False if a popup has already offered the bundle today, and the settings allow this only once a day.</summary>
    public static bool IsBundleAvailableForPopup(string bundleId) =>
        !NonPayerBundleHelper.IsCheckedDaily || !NonPayerBundleHelper.IsToday(PrivateUserStatePersistedData.Instance.GetLasDisplayedTimeInPopup(bundleId));

    public bool IsTessaryTagsMatch(SegmentationPersistedData segmentationData) => IsTagFilterSatisfied(GetAllTagOccurrences(segmentationData));

    /// <summary>The tags that both the player and the bundle have.</summary>
    public IReadOnlyList<string> GetAllTagOccurrences(SegmentationPersistedData segmentationData) =>
        [.. (TessaryTags ?? []).Distinct().Where(segmentationData.ContainsTag)];

    public bool IsTagFilterSatisfied(IReadOnlyList<string> tagsCoincidences) => TagsFilterMode switch
    {
        BundleTagsFilterMode.Any => tagsCoincidences.Count > 0,
        BundleTagsFilterMode.All => (TessaryTags ?? []).All(tagsCoincidences.Contains),
        _ => true,
    };

    public bool IsNonPayerBundle(IReadOnlyList<string> sleepersTags) => TessaryTags?.Any(sleepersTags.Contains) == true;
}

/// <summary>The places where a bundle may be offered.</summary>
[Flags]
public enum BundleBehaviour
{
    All = -1,
    None = 0,
    Store = 1,
    PopUp = 2,
}

public enum BundleAvailability
{
    Once = 1,
    Unlimited,
}

/// <summary>Decides how many of the bundle's tags the player must have.</summary>
public enum BundleTagsFilterMode
{
    None,
    Any,
    All,
}
