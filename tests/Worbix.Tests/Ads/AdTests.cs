/*
 * Tests how AdsManager starts and when it shows interstitials, videos and banners. Nothing starts
 * before both the login signal and the settings have come; then the network is initialised, and
 * its answer makes the manager ready. Start runs these three steps for tests that need a working
 * manager. SampleNetwork lists the calls it gets in Calls and lets a test report events, while
 * Sent holds what was tracked.
 */
using Worbix.Ads;
using Worbix.Ads.CrossPromo;
using Worbix.Round;

namespace Worbix.Tests.Ads;

/// <summary>The way from the login to an advertisement. The test decides how the advertising network answers.</summary>
public sealed class AdTests : TrackingTest
{
    /// <summary>
    /// A cap of 1 a day and a pause of 10 minutes mean that a placement is used up after one
    /// advertisement.
    /// </summary>
    private const string Placements = """
        {
            "Interstitials": [{ "Id": "gamesummary", "Enabled": true, "DailyCap": 1, "PacingMinutes": 10 }],
            "RewardedVideos": [{ "Id": "rewardedvideo_xp", "Enabled": true, "DailyCap": 1, "PacingMinutes": 10 }]
        }
        """;

    private readonly SampleNetwork _network = new();
    private readonly Partner _partner = new();
    private readonly AdsManager _ads;
    /// <summary>
    /// Counts the signals, since the property Initiated alone couldn't show that the start was
    /// announced twice.
    /// </summary>
    private int _initiated;

    public AdTests()
    {
        Outside.AdNetwork = _network;
        _ads = new AdsManager { m_CrossPromoHelper = _partner };
        Host.Scenes.Active.Add(_ads);
        // Listens before the first frame, so that an early signal would be counted too.
        SignalBroker.Default.Listen<Signals.OnAdsManagerInitiated>(_ => _initiated++);
        Host.Frame();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void They_begin_once_when_login_and_settings_are_there(bool loginFirst)
    {
        // With loginFirst, news[0] comes first and news[1] second, otherwise the other way round.
        // The first alone starts nothing. Both are then repeated and must not initialise the
        // network again.
        Action[] news = [LogIn, () => Receive()];
        news[loginFirst ? 0 : 1]();
        Assert.Empty(_network.Calls);
        news[loginFirst ? 1 : 0]();
        news[0]();
        news[1]();
        Assert.Equal(["initialise"], _network.Calls);
        Assert.False(_ads.Initiated);

        _network.Answer();
        Assert.True(_ads.Initiated);
        Assert.Equal(1, _initiated);
        Assert.Equal(["load interstitial", "load rewarded"], _network.Calls[1..]);
    }

    [Fact]
    public void Without_their_settings_there_are_none_and_the_game_opens_all_the_same()
    {
        Start(placements: null);
        // The network has both kinds ready, so only the missing settings can be the reason that
        // nothing is shown.
        _network.Ready.UnionWith(["interstitial", "rewarded"]);
        _ads.AdsInterstitialManager!.Show(AdPlacement.gamesummary, "");
        Assert.False(_ads.AdsRewardedVideoManager!.Available(AdsRewardedVideoManager.RewardedVideoXp));
        Assert.Equal(1, _initiated);
        Assert.DoesNotContain(_network.Calls, call => call.StartsWith("show"));
    }

    [Fact]
    public void Leaving_a_summary_shows_an_interstitial_that_is_ready_and_due_and_its_outcome_is_tracked_once()
    {
        var summary = Host.Scenes.Active.Add(new RectViewController());
        summary.Object.Add<ShowAdOnBack>();
        Host.Frame();
        // Of six presses only the fifth shows something. The first comes before the start, the
        // second before an advertisement is ready, the third while an old round is viewed, and the
        // last after the cap of 1 is reached.
        summary.OnBackButtonPressed();
        Start();
        summary.OnBackButtonPressed();
        _network.Ready.Add("interstitial");
        AbstractGameController.ViewingCompletedRound = true;
        summary.OnBackButtonPressed();
        AbstractGameController.ViewingCompletedRound = false;
        summary.OnBackButtonPressed();
        summary.OnBackButtonPressed();
        Assert.Single(_network.Calls, "show interstitial gamesummary");

        _network.Report(AdFormat.Interstitial, AdEvent.Displayed);
        // A failure after the display is tracked as an event of its own, but must not add a second
        // "show_ad".
        _network.Report(AdFormat.Interstitial, AdEvent.DisplayFailed);
        var shown = Assert.Single(Sent, sent => sent.Name == "show_ad");
        Assert.Equal(("interstitials", "gamesummary", "OnBackPressed"), (shown["ad_class"], shown["ad_placement"], shown["ad_info"]));
        Assert.Equal(["AdDisplayed", "AdDisplayFailed"], Sent.Where(sent => sent["Interstitial"] is not null).Select(sent => sent.Name));
        Assert.All(Sent.Where(sent => sent["Interstitial"] is not null), sent => Assert.Equal("MaxSdk", sent["MediationNetwork"]));
    }

    [Fact]
    public void The_makers_other_games_go_first()
    {
        Start();
        _network.Ready.Add("interstitial");
        _partner.IsReady = true;
        _ads.AdsInterstitialManager!.Show(AdPlacement.NONE, "");
        // Without a placement, the partner isn't asked to show anything, though it is ready.
        Assert.Empty(_partner.Shown);
        _ads.AdsInterstitialManager.Show(AdPlacement.gamesummary, "");
        Assert.Equal([AdPlacement.xpromo], _partner.Shown);
        // The network's placement has no entry, so the partner's advertisement didn't use up its
        // daily cap.
        Assert.False(Preferences.Has("AdPlacement_Interstitials_gamesummary"));
    }

    [Fact]
    public void What_does_not_load_is_tried_again_after_ever_longer_waits()
    {
        Start();
        // The wait doubles up to 64 seconds and stays there. Half a second before its end nothing
        // may have been loaded, half a second after it there must be exactly one attempt.
        foreach (var wait in (int[])[2, 4, 8, 16, 32, 64, 64])
        {
            _network.Calls.Clear();
            _network.Report(AdFormat.Interstitial, AdEvent.LoadFailed);
            Host.Advance(wait - 0.5f);
            Assert.Empty(_network.Calls);
            Host.Advance(1);
            Assert.Equal(["load interstitial"], _network.Calls);
        }
        // A success resets the wait, so the next failure is followed by 2 seconds again and not by
        // 64.
        _network.Report(AdFormat.Interstitial, AdEvent.Loaded);
        _network.Calls.Clear();
        _network.Report(AdFormat.Interstitial, AdEvent.LoadFailed);
        Host.Advance(2.5f);
        Assert.Equal(["load interstitial"], _network.Calls);
    }

    [Fact]
    public void A_video_tells_its_reward_to_each_listener_once()
    {
        Start();
        var videos = _ads.AdsRewardedVideoManager!;
        var heard = new List<string>();
        void Rewarded() => heard.Add("reward");
        videos.OnReceivedVideoReward += Rewarded;
        // Added twice on purpose: the reward must still be heard once.
        videos.OnReceivedVideoReward += Rewarded;
        videos.OnClosed += () => heard.Add("closed");
        videos.OnCanShowAdChanged += isAvailable => heard.Add($"{isAvailable}");

        // Nothing is ready yet, so this call must not reach the network.
        videos.ShowAd(AdsRewardedVideoManager.RewardedVideoXp);
        _network.Ready.Add("rewarded");
        videos.ShowAd(AdsRewardedVideoManager.RewardedVideoXp);
        Assert.Single(_network.Calls, "show rewarded rewardedvideo_xp");
        // Showing the video doesn't use up the placement; the reward does, as the next check
        // shows.
        Assert.True(videos.Available(AdsRewardedVideoManager.RewardedVideoXp));
        _network.Report(AdFormat.Rewarded, AdEvent.RewardReceived);
        Assert.False(videos.Available(AdsRewardedVideoManager.RewardedVideoXp));
        _network.Report(AdFormat.Rewarded, AdEvent.Hidden);
        _network.Report(AdFormat.Rewarded, AdEvent.Loaded);

        // Listeners learn that no video is available only after the closing, though Available
        // already said so at the reward.
        Assert.Equal(["reward", "closed", "False", "True"], heard);
        Assert.Equal("Rewarded", Assert.Single(Sent, sent => sent.Name == "show_ad")["ad_reason"]);
    }

    [Fact]
    public void A_banner_stays_away_while_anything_holds_it_off()
    {
        Start();
        var screen = Banner("one");
        // A banner screen that is hidden must not disturb the one in sight.
        Banner("other").SetActive(false);
        _ads.ShowBanner("one");
        _ads.Acquire(this);
        Assert.False(_ads.BannerShown);
        // Asking again while the banner is held off doesn't bring it back.
        _ads.ShowBanner("one");
        _ads.Acquire(screen);
        // Two holders had taken it, so releasing one isn't enough. The banner returns when the
        // last one lets go.
        _ads.Release(this);
        Assert.False(_ads.BannerShown);
        _ads.Release(screen);
        Assert.True(_ads.BannerShown);

        _network.Report(AdFormat.Banner, AdEvent.Loaded);
        _ads.HideBanner();
        _network.Report(AdFormat.Banner, AdEvent.Loaded);
        // The first three calls, the initialisation and two loads, are skipped. The banner that
        // loads after HideBanner adds no "show banner" at the end.
        Assert.Equal(["banner one", "hide banner", "hide banner", "banner one", "show banner", "hide banner"], _network.Calls[3..]);
    }

    [Fact]
    public void Rounds_are_counted_for_each_version_and_in_all()
    {
        var version = App.Version;
        _ads.RoundPlayed();
        App.Version = "99.0";
        _ads.RoundPlayed();
        var counts = (AdsManager.GetRoundsPlayedInTotal(), AdsManager.GetRoundsPlayedForCurrentVersion());
        // Put back before the assertion, so that a failure doesn't leave the changed version to
        // other tests.
        App.Version = version;
        Assert.Equal((2, 1), counts);
    }

    /// <summary>
    /// No value, a JSON null and broken JSON must all let the start go on as usual.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("null")]
    [InlineData("[1")]
    public void A_setting_that_says_nothing_keeps_nobody_out(string? config)
    {
        LogIn();
        Receive(config: config);
        _network.Answer();
        Assert.True(_ads.Initiated);
    }

    /// <summary>
    /// The frame lets the new controller start before the test uses its placement.
    /// </summary>
    private RectViewController Banner(string placement)
    {
        var view = Host.Scenes.Active.Add(new RectViewController());
        view.Object.Add(new AdsBannerController { m_bannerPlacement = placement });
        Host.Frame();
        return view;
    }

    /// <summary>
    /// Null leaves the placement settings out. The network answers last, since it is asked only
    /// after login and settings.
    /// </summary>
    private void Start(string? placements = Placements)
    {
        LogIn();
        Receive(placements);
        _network.Answer();
    }

    private static void LogIn() => SignalBroker.Default.Publish(new Signals.OnUserLogIn());

    /// <summary>
    /// The two nulls differ: without placements their entry is missing altogether, while without
    /// config the entry is there with a null value.
    /// </summary>
    private static void Receive(string? placements = Placements, string? config = """{ "rewardedVideoEnabled": true }""") => Backend.Settings.Receive(new RemoteSettings
    {
        properties =
        [
            new SettingProperty { key = "AdConfigV2_Android", value = config },
            .. placements is null ? Array.Empty<SettingProperty>() : [new SettingProperty { key = "AdPlacementConfig", value = placements }],
        ],
    });

    /// <summary>
    /// Stands in for the maker's other games. It is ready when the test says so, notes each
    /// placement it is asked to show and finishes at once.
    /// </summary>
    private sealed class Partner : ICrossPromotion
    {
        public bool IsReady { get; set; }

        public List<AdPlacement> Shown { get; } = [];

        public bool Initialised => true;

        public bool IsInterstitialReady(AdPlacement placement) => IsReady;

        public Task<CrossPromoResult> ShowInterstitial(AdPlacement placement)
        {
            Shown.Add(placement);
            return Task.FromResult(new CrossPromoResult());
        }
    }
}
