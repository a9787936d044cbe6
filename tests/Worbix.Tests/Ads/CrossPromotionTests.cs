/*
 * Follows an advertisement for another game from its download to the page it leads to, against a
 * running server, and checks the limits on unasked advertisements. Start prepares the shared
 * helper with its timer settings and warms up the placements. Tracking goes through a separate
 * queue with a scripted transport, which Pump drives once per frame, so ReadEvents can inspect and
 * answer what was sent. The link of the page is taken from the log.
 */
using Newtonsoft.Json.Linq;
using Worbix.Ads;
using Worbix.Ads.CrossPromo;
using Worbix.Client.Rooms;

namespace Worbix.Tests.Ads;

public sealed class CrossPromotionTests : RealServer
{
    private readonly ScriptedTransport _tracked = new();
    private readonly List<string> _log = [];

    public CrossPromotionTests() => IsShowcase = true;

    private static CrossPromoHelper Helper => CrossPromoHelper.Instance;

    [Fact]
    public void A_game_is_shown_once_and_leads_to_its_page()
    {
        Log.Written += Hear;
        StartServer();
        Start(static () => new CrossPromotionTimerSettings(false, 0, 0));
        RegisterGuest();
        Wait(static () => Helper.IsInterstitialReady(AdPlacement.gamesummary));
        // Being ready for one placement isn't the whole warm-up, so this waits until all four
        // expected files are on disk.
        Wait(() => Directory.GetFiles(Path.Combine(App.DataPath, "Assets", "CrossPromo")).Length == 4);

        var showing = Helper.ShowInterstitial(AdPlacement.gamesummary);
        var unit = Host.Scenes.Find<Worbix.Ads.CrossPromo.Interstitial>()!;
        Host.Frame();
        // The sprite's name contains its address, which shows that the picture came from the
        // server's promotions.
        Assert.Contains("/api/promotions/", unit.GetCreativeImage().Sprite!.Name);
        Assert.Equal(984, unit.GetCreativeImage().Box.Width, 1f);
        // A second showing fails at once while the first is open, even for another placement. The
        // exception is there without waiting.
        Assert.Contains("already", Assert.Single(Helper.ShowInterstitial(AdPlacement.xpromo).Exception!.InnerExceptions).Message);

        Press("Have a look");
        // OpenedApp is false because the press led to the web page and not to an installed game.
        Assert.Equal(new CrossPromoResult(CrossPromoResultStatus.Converted, OpenedApp: false), Wait(showing));
        Host.Advance(0.2f);
        Assert.False(unit.Object.IsActiveInTree);
        var link = _log.Single(static line => line.Contains(".html")).Split(' ').First(static word => word.StartsWith("http"));
        Assert.Equal(200, Wait(Web.Get(link)).Status);
        // A path that climbs from the page to the settings must not be served.
        Assert.Equal(404, Wait(Web.Get(link + "/../../settings.json")).Status);
        Assert.Equal(["CrosspromoShow", "CrosspromoConvert"], ReadEvents(link));

        Assert.False(Helper.IsInterstitialReady(AdPlacement.gamesummary));
        Start(static () => null);
        // The wait for xpromo proves that the pictures are available again after the second start.
        // So gamesummary isn't ready because of its earlier showing, which the restart has kept,
        // and not because something is still loading.
        Wait(static () => Helper.IsInterstitialReady(AdPlacement.xpromo));
        Assert.False(Helper.IsInterstitialReady(AdPlacement.gamesummary));
        Log.Written -= Hear;
    }

    [Fact]
    public void What_comes_unasked_keeps_its_distance()
    {
        StartProgram();
        var often = new CrossPromotionTimerSettings(Enable: true, PacingMinutes: 30, MaxCrossPromoAdsPerDay: 3);
        // A positive answer also counts as a showing. The first is allowed, 10 minutes are too
        // few, and two waits of 31 bring the count to 3. The limit then refuses at 31 minutes and
        // at 23 hours. After 24 hours the count begins anew, and 29 minutes are again too few.
        Assert.Equal([true, false, true, true, false, false, true, false], new[] { 0, 10, 31, 31, 31, 23 * 60, 24 * 60, 29 }.Select(minutes =>
        {
            Age(minutes);
            return Helper.UpdateUsageAllowsAds(often);
        }));
        Assert.True(Helper.UpdateUsageAllowsAds(often with { Enable = false }));
        // One showing since the count began anew, and one from the call with Enable off, which
        // ignores the limits but is still counted.
        Assert.Equal(2, (int)JObject.Parse(Preferences.GetText(CrossPromoHelper.k_CrossUsageKey))["m_ViewedAds"]!);
    }

    /// <summary>Moves the time of the last advertisement back by this many minutes.</summary>
    private static void Age(int minutes)
    {
        // Nothing is stored before the first showing, so the first call, with 0 minutes, changes
        // nothing.
        if (Preferences.GetText(CrossPromoHelper.k_CrossUsageKey) is { Length: > 0 } text)
        {
            var usage = JObject.Parse(text);
            // Counted from now and not from the stored time, so the ages of successive calls don't
            // add up.
            usage["m_BlockingUnixTime"] = WallClock.Source.GetUtcNow().AddMinutes(-minutes).ToUnixTimeSeconds();
            Preferences.SetText(CrossPromoHelper.k_CrossUsageKey, usage.ToString());
        }
    }

    private void Start(Func<CrossPromotionTimerSettings?> pace)
    {
        StartGame();
        var tracking = new QueueExecutor("http://127.0.0.1/api/", "key", new MemoryPersistence(), _tracked, ScriptedTransport.Key) { UserId = 5, Session = "abc" };
        Host.Scenes.Active.Add(new Pump { Executor = tracking });
        Helper.Initialize(pace(), Skylance.Get<HappeningsMethods>()!, tracking);
        Helper.WarmUpPlacements();
    }

    private void Hear(LogLevel level, string line) => _log.Add(line);

    private List<string> ReadEvents(string link)
    {
        var names = new List<string>();
        var ids = new HashSet<string>();
        for (var i = 0; i < 2; i++)
        {
            Wait(() => _tracked.TakeSent().Length > 0);
            var sent = _tracked.LastBody["batchedEvents"]!.Single();
            var tracks = sent["tracks"]!.ToDictionary(static track => (string)track["key"]!, static track => (string?)track["value"]);
            names.Add((string)sent["name"]!);
            ids.Add(tracks["linkId"]!);
            // The showing has no address to report yet; the conversion carries the page's link.
            Assert.Equal(i == 0 ? null : link, tracks.GetValueOrDefault("trackerUrl"));
            // The queue needs this answer before it goes on to the next event.
            _tracked.Answer(new Response { status = "OK" });
        }
        // A set of one id means that both events belong to the same showing.
        Assert.Single(ids);
        return names;
    }

    private sealed class Pump : Component
    {
        public required QueueExecutor Executor { get; init; }

        protected override void OnUpdate() => Executor.Update();
    }
}
