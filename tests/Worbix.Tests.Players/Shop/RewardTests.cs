/*
 * Tests the rewards for videos, in chips and coins, and what happens to experience and level at
 * the end of a round. The constructor replaces the server with ScriptedServices and sets the coins
 * and the private state to known values. Tests then change wallet, state or times, ask the
 * controllers what they offer, and read the requests that were sent. A request stays open until
 * the test answers it, which lets a test look at the time in between.
 */
using Worbix.Account;
using Worbix.Ads;
using Worbix.Gallery;
using Worbix.Round;

namespace Worbix.Tests.Shop;

/// <summary>
/// Rewards for watching videos, with the rules of the server's settings: a chip every 10 minutes, and 10 coins for players who have few coins.
/// </summary>
public sealed class RewardTests : PracticeRoundTest
{
    private readonly ScriptedServices _services;

    public RewardTests()
    {
        _services = new ScriptedServices(Host);
        SampleShop.Fill(static settings =>
        {
            // Only the showcase offers coins for videos. It also offers them to players who have more coins.
            var coins = settings["properties"]!["Quiet"]!["NonPayersCoinRewards"]!;
            (coins["m_Enable"], coins["m_MinimumCoins"]) = (true, 50);
        });
        // Exactly the limit set above, at which coins are still offered.
        Backend.Commerce.GetPersistedWalletData(CurrencyId.Coin)!.SetAmount(50);
        // An empty state has no watched videos, refusals or display times that could hold an offer
        // back.
        PrivateUserStatePersistedData.Instance.Set(new PrivateUserState());
    }

    private static PrivateUserState State => PrivateUserStatePersistedData.Instance.GetOrCreateNew();

    [Theory]
    [InlineData(12, 35, 3)]
    [InlineData(12, 600, 20)]
    [InlineData(45, 600, 5)]
    [InlineData(12, -30, 0)]
    [InlineData(50, 600, 0)]
    public void Chips_pile_up_for_players_who_are_short_of_them(int chips, int minutes, int amount)
    {
        // 35 minutes give 3 whole chips. 600 would give 60, but one video pays 20 at most, and
        // with 45 chips only the 5 up to 50. A start in the future gives none.
        var rewards = ShortOfChips(chips, minutes);
        Assert.Equal(amount, rewards.GetRewardedChipsAmount());
        // At 50 chips nothing is refilled, so there is no time for the next one.
        Assert.Equal(chips == 50, rewards.GetAutoRefillTimeStamp() is null);
    }

    /// <summary>
    /// After 9.7 of 10 minutes 0.3 are left. They are rounded up, so that the player doesn't read 0
    /// while still waiting.
    /// </summary>
    [Fact]
    public void The_last_seconds_before_the_next_chip_are_a_minute() =>
        Assert.Equal(1, ShortOfChips(12, minutes: 9.7).GetMinutesUntilNextReward());

    [Fact]
    public void The_chips_of_one_video_are_paid_once()
    {
        var rewards = ShortOfChips(12, minutes: 35);
        rewards.Claim();
        // The second claim comes while the first is still open and must not send a request of its
        // own.
        rewards.Claim();
        Host.Advance(0.1f);
        Assert.Equal("purchase2", _services.Server.TakeSent());
        Assert.Equal(3, (int)_services.Server.LastBody["numberOfProducts"]!);
        _services.Server.Answer(new Purchase2Response { status = "OK" });
        Host.Advance(0.1f);

        rewards.Claim();
        Host.Advance(0.1f);
        Assert.Equal("", _services.Server.TakeSent());
        // The wait starts again with the claim. If the 5 minutes left over from 35 had counted, it
        // would be 5 and not 10.
        Assert.Equal((false, 1, 10), (rewards.IsClaiming, State.ChipsRewards.m_WatchedVideos, rewards.GetMinutesUntilNextReward()));
    }

    /// <param name="coins">How many coins the player has.</param>
    /// <param name="videos">How many videos the player has watched in this period.</param>
    /// <param name="period">Hours since the period began.</param>
    /// <param name="skipped">Hours since the player had refused too often.</param>
    /// <param name="shown">Hours since the last offer.</param>
    /// <param name="isOffered">Whether the player gets a new offer.</param>
    [Theory]
    [InlineData(50, 0, null, null, null, true)]
    [InlineData(51, 0, null, null, null, false)]
    [InlineData(50, 2, 23, null, null, true)]
    [InlineData(50, 3, 23, null, null, false)]
    [InlineData(50, 3, 25, null, null, true)]
    [InlineData(50, 0, null, 71, null, false)]
    [InlineData(50, 0, null, 73, null, true)]
    [InlineData(50, 0, null, null, 3, false)]
    [InlineData(50, 0, null, null, 5, true)]
    public void Coins_are_offered_to_players_who_need_them_and_not_too_often(int coins, int videos, int? period, int? skipped, int? shown, bool isOffered)
    {
        // The cases lie on both sides of the limits: 50 coins, 3 videos in a period that is over
        // between 23 and 25 hours, a pause of between 71 and 73 hours after refusals, and between
        // 3 and 5 hours after the last offer.
        Backend.Commerce.GetPersistedWalletData(CurrencyId.Coin)!.SetAmount(coins);
        var state = State.NonPayersCoinRewards;
        state.m_AccumulatedVideos = videos;
        (state.m_LastClaimTime, state.m_SkippedReachedTime, state.m_LastDisplayTime) = (Ago(period), Ago(skipped), Ago(shown));
        Assert.Equal(isOffered, Find<NonPayersCoinsRewardsController>().IsAvailable());

        // Null stands for something that hasn't happened yet.
        static DateTimeOffset? Ago(int? hours) => hours is null ? null : WallClock.Source.GetUtcNow().AddHours(-hours.Value);
    }

    [Fact]
    public void Three_refusals_stop_the_offers_until_a_video_is_watched()
    {
        var rewards = Find<NonPayersCoinsRewardsController>();
        for (var i = 0; i < 3; i++)
        {
            // Asked before each refusal, so one or two of them don't stop the offers yet.
            Assert.True(rewards.IsAvailable());
            rewards.RegistrySkipAction();
        }
        Assert.False(rewards.IsAvailable());

        rewards.Claim();
        Host.Advance(0.5f);
        Assert.Equal("purchase2", _services.Server.TakeSent());
        Assert.Equal(10, (int)_services.Server.LastBody["numberOfProducts"]!);
        // The request is still unanswered here: claiming is enough to forget the refusals.
        Assert.True(rewards.IsAvailable());
    }

    [Fact]
    public void A_video_doubles_the_experience_of_the_round_which_may_bring_a_new_level()
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.EventMode;
        // 920 and the 40 of the round make 960. The 40 for the video bring it to 1000, where the
        // new level begins.
        CoreSessionPlayerPersistedData.Instance.Set(new WorbixSessionUser { userId = 1, userProgress = new UserProgress { userExperienceLevel = 1, userExperience = 920 } });
        // Without a record, the summary treats the round as new and sends its experience.
        Result.Record = null;
        Result.AddXP(40);
        Host.Scenes.FindAll<GameOverController>(includeInactive: true).Single().Open();
        Host.Advance(0.5f);
        Answer();

        Find<ExperienceRewardedVideoButton>().OnReceivedVideoReward();
        Host.Advance(0.1f);
        Answer();
        Assert.Equal((80, 1000), ((int)Result.GetXPGained(), Backend.Player.Experience));
        Host.Advance(2);
        Assert.Equal("LEVEL UP", Host.Scenes.FindAll<Meter>().First().Praise);

        // The server hasn't raised the level yet.
        Find<GameOverController>().Close();
        Host.Advance(2);
        Assert.Contains(Find<LevelUpController>().Object.GetAllInChildren<PlainLabel>(), static label => label.Text == "Level 2");

        void Answer()
        {
            Assert.Equal("addXp", _services.Server.TakeSent());
            Assert.Equal(40, (int)_services.Server.LastBody["xpGained"]!);
            // The answer holds no user, so the level in it can't be the source of the level-up
            // shown later.
            _services.Server.Answer(new UpdatedExperienceResponse { status = "OK", userWithWallets = new SessionUserAndWallet() });
            Host.Advance(0.1f);
        }
    }

    [Fact]
    public void A_level_that_the_server_confirms_late_is_not_counted_twice()
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.EventMode;
        // Each level takes 100 points. The player has 110, more than one step and less than two,
        // and the server's level is already 2.
        Backend.Features.GameConfiguration = new GameConfiguration { maxLevel = 3, levels = [.. Enumerable.Range(1, 3).Select(static level => new GameLevelConfiguration { level = level, deltaXP = 100 })] };
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperienceLevel = 2, userExperience = 110 });
        Result.Record = null;
        Host.Scenes.FindAll<GameOverController>(includeInactive: true).Single().Open();
        Host.Advance(3);

        // The level-up is asked for while the summary is still open. Closing the summary must then
        // show level 2 and not go on to 3.
        Locator.Get<LevelUpController>().OpenLevelUpView(LevelUpController.LevelUpMode.Normal);
        Find<GameOverController>().Close();
        Host.Advance(2);
        Assert.Contains(Find<LevelUpController>().Object.GetAllInChildren<PlainLabel>(), static label => label.Text == "Level 2");
    }

    /// <summary>
    /// Sets the chips first, because the amount decides whether a refill is running. Its start is
    /// moved back only if there is one, so for a player with 50 chips it stays null.
    /// </summary>
    private RewardedChipsController ShortOfChips(int chips, double minutes)
    {
        Backend.Commerce.GetPersistedWalletData(CurrencyId.Chips)!.SetAmount(chips);
        if (State.ChipsRewards.m_AutoRefillStartTime is not null)
        {
            State.ChipsRewards.m_AutoRefillStartTime = WallClock.Source.GetLocalNow().AddMinutes(-minutes);
        }
        return Find<RewardedChipsController>();
    }
}
