namespace Worbix.Ads;

/// <summary>Decides when players who have never paid can get coins for watching a video, and gives them these coins.</summary>
public sealed class NonPayersCoinsRewardsController : BehaviourBase
{
    private static NonPayersCoinRewardsSettings Settings =>
        Backend.Settings.GetSetting<NonPayersCoinRewardsSettings>("NonPayersCoinRewards")!;

    private static PrivateUserStatePersistedData State => PrivateUserStatePersistedData.Instance;

    public bool IsAvailable()
    {
        if (Backend.Player.corePlayerData.GetPayer() || ViewNavigationManager.FirstTimeUser)
        {
            return false;
        }
        var settings = Settings;
        if (!settings.m_Enable || Backend.Commerce.AvailableCoins > settings.m_MinimumCoins)
        {
            return false;
        }
        var state = State.GetOrCreateNew().NonPayersCoinRewards;
        return !IsCapByMaxVideos(settings, state) && !IsCappedBySkips(settings, state) && !IsCappedByPacing(settings);
    }

    public int GetRewardedCoinsAmount() => Settings is { m_Enable: true, m_Reward: > 0 and var reward } ? reward : 0;

    /// <summary>Gives the player the coins for a video, even if the server can't be reached now.</summary>
    public void Claim()
    {
        var settings = Settings;
        _ = Locator.Get<Ledger>().Give(PurchaseAssistant.ADD_ONE_COIN, settings.m_Reward, PurchaseReason.NonPayersReward);
        CountVideo(settings);
        SendState();
    }

    /// <summary>Counts how often the player has refused the offer. After too many refusals, the game makes no offers for a while.</summary>
    public void RegistrySkipAction()
    {
        State.IncreaseNonPayerRewardedVideoSkippCount();
        if (State.GetNonPayerRewardedSkippCount() >= Settings.m_MaxSkips)
        {
            State.SetNonPayerRewardedVideoSkippedTime();
            State.ResetNonPayerRewardedVideoSkippCount();
        }
        SendState();
        Debug.Log("Skipped counter updated");
    }

    /// <summary>Stores the time at which the player has closed the offer, because the next offer has to wait.</summary>
    public void RegistryDisplayAction()
    {
        State.SetNonPayersRewardedVideoLastDisplayTime();
        SendState();
        Debug.Log("Last display time registered");
    }

    /// <summary>Whether the player has watched all videos of this period.</summary>
    public bool IsCapByMaxVideos(NonPayersCoinRewardsSettings settings, NonPayersCoinRewardsUserState state) =>
        IsWithin(state.m_LastClaimTime, GetPeriod(settings)) && state.m_AccumulatedVideos >= settings.m_MaxVideosPerInterval;

    /// <summary>Whether the player has refused to watch a video too often.</summary>
    public bool IsCappedBySkips(NonPayersCoinRewardsSettings settings, NonPayersCoinRewardsUserState state) =>
        IsWithin(state.m_SkippedReachedTime, settings.m_ReactivationInterval);

    /// <summary>Whether the player has seen the offer only a short while ago.</summary>
    public bool IsCappedByPacing(NonPayersCoinRewardsSettings settings) =>
        IsWithin(State.GetNonPayerRewardedLastDisplayTime(), settings.m_Pacing);

    /// <summary>If the last offer is long ago, this forgets how often the player has refused offers. So the game can make offers again.</summary>
    public void UpdateTimers()
    {
        if (State.GetNonPayerRewardedLastDisplayTime() is { } shown && !IsWithin(shown, Settings.m_TimeInterval))
        {
            State.ResetNonPayersRewardedVideoSkippedTime();
        }
    }

    private static bool IsWithin(DateTimeOffset? start, int seconds) => start is { } time && (WallClock.UtcNow - time).TotalSeconds < seconds;

    private static int GetPeriod(NonPayersCoinRewardsSettings settings) => Math.Max(1, settings.m_TimeInterval);

    private static void CountVideo(NonPayersCoinRewardsSettings settings)
    {
        if (!IsWithin(State.GetDateForFirstRewardInPeriod(), GetPeriod(settings)))
        {
            State.ResetNonPayerRewardedVideoCounter();
            State.SetDateForFirstRewardInPeriod();
        }
        State.IncrementNonPayerRewardedVideoCounter();
        State.ResetNonPayersRewardedVideoSkippedTime();
    }

    private static void SendState() => Backend.States.Send(UserStateType.PrivateClientOnlyReadWriteType);
}
