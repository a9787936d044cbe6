/*
 * Reads and changes the player's private state: video rewards, campaigns and bundles. Getters read
 * from the state that GetOrCreateNew returns, while setters pass a change to UpdateData, which is
 * inherited, as is GetOrCreateNew. The bundle changes share one path: Update makes sure that the
 * bundle has an entry, then applies the change to it inside UpdateData.
 */
namespace Worbix.Client;

/// <summary>The device's copy of the player's private state. <see cref="UserStateMethodsExtended.Send"/> sends changes to the server.</summary>
public sealed class PrivateUserStatePersistedData() : UserStatePersistedData<PrivateUserState>(UserStateType.PrivateClientOnlyReadWriteType)
{
    public static PrivateUserStatePersistedData Instance => OnePerGame<PrivateUserStatePersistedData>.Instance;

    private ChipsRewardUserState Chips => GetOrCreateNew().ChipsRewards;

    private NonPayersCoinRewardsUserState Coins => GetOrCreateNew().NonPayersCoinRewards;

    public int GetRewardedVideoCount() => Chips.m_WatchedVideos;

    public void IncrementRewardedVideosCounter() => UpdateData(static state => state.ChipsRewards.m_WatchedVideos++);

    public DateTimeOffset? GetAutoRefillTimeStamp() => Chips.m_AutoRefillStartTime;

    public void SetAutoRefillTimeStamp() => UpdateData(static state => state.ChipsRewards.m_AutoRefillStartTime = WallClock.Now);

    public void ClearAutRefillTimeStamp() => UpdateData(static state => state.ChipsRewards.m_AutoRefillStartTime = null);

    public DateTimeOffset? GetDateForFirstRewardInPeriod() => Coins.m_LastClaimTime;

    /// <summary>
    /// Overwrites a stored time without a check, so the caller must decide when a new period
    /// begins.
    /// </summary>
    public void SetDateForFirstRewardInPeriod() => UpdateData(static state => state.NonPayersCoinRewards.m_LastClaimTime = WallClock.UtcNow);

    public void IncrementNonPayerRewardedVideoCounter() => UpdateData(static state => state.NonPayersCoinRewards.m_AccumulatedVideos++);

    /// <summary>
    /// Resets only the count. The start of the period stays until SetDateForFirstRewardInPeriod
    /// replaces it.
    /// </summary>
    public void ResetNonPayerRewardedVideoCounter() => UpdateData(static state => state.NonPayersCoinRewards.m_AccumulatedVideos = 0);

    public void SetNonPayerRewardedVideoSkippedTime() =>
        UpdateData(static state => state.NonPayersCoinRewards.m_SkippedReachedTime = WallClock.UtcNow);

    public void ResetNonPayersRewardedVideoSkippedTime() => UpdateData(static state => state.NonPayersCoinRewards.m_SkippedReachedTime = null);

    public int GetNonPayerRewardedSkippCount() => Coins.m_SkippedCounter;

    public void IncreaseNonPayerRewardedVideoSkippCount() => UpdateData(static state => state.NonPayersCoinRewards.m_SkippedCounter++);

    /// <summary>
    /// Doesn't touch m_SkippedReachedTime, which ResetNonPayersRewardedVideoSkippedTime clears
    /// separately.
    /// </summary>
    public void ResetNonPayerRewardedVideoSkippCount() => UpdateData(static state => state.NonPayersCoinRewards.m_SkippedCounter = 0);

    public DateTimeOffset? GetNonPayerRewardedLastDisplayTime() => Coins.m_LastDisplayTime;

    /// <summary>
    /// This time is also what NonPayersCoinRewardsUserState reports as IDated.ChangedAt. If both
    /// copies have changed, StateMerge keeps the whole object with the later display time, counters
    /// included, and the server's copy if the times are equal.
    /// </summary>
    public void SetNonPayersRewardedVideoLastDisplayTime() =>
        UpdateData(static state => state.NonPayersCoinRewards.m_LastDisplayTime = WallClock.Now);

    public List<CampaignUserState> GetCampaigns() => GetOrCreateNew().Campaigns;

    /// <summary>
    /// Doesn't look for a campaign with the same id. StateMerge matches campaigns by id and finds
    /// only the first, so ids should stay unique.
    /// </summary>
    public void AddCampaign(CampaignUserState campaignUserState) => UpdateData(state => state.AddCampaign(campaignUserState));

    public List<BundleUserState> GetBundleUserStates() => GetOrCreateNew().BundleUserStates;

    /// <summary>
    /// Adds an entry with purchase count 0 if the id is unknown, so even a call that only wants to
    /// read can change the state.
    /// </summary>
    public BundleUserState FetchOrCreateBundle(string bundleId)
    {
        if (Find(GetOrCreateNew(), bundleId) is { } known)
        {
            return known;
        }
        var bundle = new BundleUserState(0, bundleId);
        UpdateData(state => state.AddBundle(bundle));
        return bundle;
    }

    /// <summary>
    /// Null if the bundle is unknown or was never shown in the pop-up. Unlike FetchOrCreateBundle,
    /// this adds no entry.
    /// </summary>
    public DateTimeOffset? GetLasDisplayedTimeInPopup(string bundleId) => Find(GetOrCreateNew(), bundleId)?.LastDisplayedTimeInPopup;

    public void PurchaseBundle(string bundleId) => Update(bundleId, static bundle => bundle.Purchase());

    public void RegistryDisplayBundleInPopup(string bundleId) => Update(bundleId, static bundle => bundle.DisplayedInPopup());

    /// <summary>Stores when the player first saw the bundle. If a time is already stored, it stays.</summary>
    public void RegistryFirstTimeDisplay(string bundleId) => Update(bundleId, static bundle =>
    {
        if (bundle.FirstDisplayTime is null)
        {
            bundle.FirstTimeDisplayed();
        }
    });

    /// <summary>
    /// Afterwards, the next RegistryFirstTimeDisplay stores a new time.
    /// </summary>
    public void ResetFirstTimeDisplay(string bundleId) => Update(bundleId, static bundle => bundle.ResetFirstTimeDisplay());

    private static BundleUserState? Find(PrivateUserState state, string bundleId) =>
        state.BundleUserStates.Find(bundle => bundle.BundleId == bundleId);

    private void Update(string bundleId, Action<BundleUserState> change)
    {
        FetchOrCreateBundle(bundleId);
        // Looks the bundle up again in the state that UpdateData passes in, so that the change
        // applies to that state. The entry must already exist there, hence the call before.
        UpdateData(state => change(Find(state, bundleId)!));
    }
}
