using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Worbix.Client;

/// <summary>The part of the player's state that other players can't see.</summary>
public sealed class PrivateUserState : GrowingUserState
{
    [JsonProperty("m_Campaigns")]
    public List<CampaignUserState> Campaigns { get; private set; } = [];

    [JsonProperty("m_BundleUserStates")]
    public List<BundleUserState> BundleUserStates { get; private set; } = [];

    [JsonProperty("m_ChipsRewards")]
    public ChipsRewardUserState ChipsRewards { get; private set; } = new();

    [JsonProperty("m_NonPayersCoinRewardsUserState")]
    public NonPayersCoinRewardsUserState NonPayersCoinRewards { get; private set; } = new();

    [JsonProperty("m_BoostersUserState")]
    public BoostersUserState Boosters { get => field ??= new BoostersUserState(); private set; } = new();

    [JsonProperty("m_AccountAskForEmailUserState")]
    public AskForEmailUserState AskForEmailUserState { get; private set; } = new();

    [JsonProperty("progress")]
    public ProgressUserState Progress { get => field ??= new ProgressUserState(); private set; } = new();

    /// <summary>The old name of <see cref="Campaigns"/>. Data that was stored earlier may still contain it.</summary>
    [JsonProperty("campaigns")]
    private List<CampaignUserState> OldCampaigns
    {
        set => Campaigns = value;
    }

    public void AddCampaign(CampaignUserState campaignUserState) => Campaigns.Add(campaignUserState);

    public void AddBundle(BundleUserState bundleUserState) => BundleUserStates.Add(bundleUserState);

    public void ResetCampaigns() => Campaigns.Clear();

    public void ResetBundleUserStates() => BundleUserStates.Clear();

    public void Reset()
    {
        ResetCampaigns();
        ResetBundleUserStates();
    }
}

/// <summary>Keeps the fields that only a newer version of the game knows. Otherwise, an older version on a second device would delete them.</summary>
public abstract class GrowingUserState
{
    [JsonExtensionData]
    private readonly Dictionary<string, JToken> _newerFields = [];
}

/// <summary>The state of the chips that players get for watching videos, or for free after some time.</summary>
public sealed class ChipsRewardUserState : GrowingUserState
{
    public int m_WatchedVideos { get; set; }

    /// <summary>The time at which the player's free chips began to build up. Null while the player has enough chips.</summary>
    public DateTimeOffset? m_AutoRefillStartTime { get; set; }
}

/// <summary>Counts the videos that a player who has never paid has watched or skipped. The player gets coins for watching them.</summary>
public sealed class NonPayersCoinRewardsUserState : GrowingUserState, IDated
{
    /// <summary>The number of videos that the player has watched in the current period.</summary>
    public int m_AccumulatedVideos { get; set; }

    public int m_SkippedCounter { get; set; }

    /// <summary>The time of the first video that <see cref="m_AccumulatedVideos"/> counts, despite the name, which stored data uses.</summary>
    public DateTimeOffset? m_LastClaimTime { get; set; }

    /// <summary>The time at which the player had skipped too many videos.</summary>
    public DateTimeOffset? m_SkippedReachedTime { get; set; }

    public DateTimeOffset? m_LastDisplayTime { get; set; }

    DateTimeOffset? IDated.ChangedAt => m_LastDisplayTime;
}
