using SkiaSharp;

namespace Worbix;

/// <summary>
/// Replaces an advertising network, which the desktop doesn't have. To get a reward, players look at the words that they missed on their last board.
/// Advertisements for the game itself only appear with <see cref="Outside.IsShowcase"/>.
/// </summary>
public sealed class HouseAds : IAdNetwork
{
    private const string Name = "House";
    private const float LoadTime = 1;
    private const float InterstitialLength = 5;

    private readonly HashSet<string> _loading = [];
    private readonly HashSet<string> _ready = [];
    private HouseAdBanner? _banner;

    public event Action? Initialised;

    public event Action<AdReport>? Reported;

    public bool HasConsent { get; set; }

    public bool IsMuted { get; set; }

    public bool HasBanners => Outside.IsShowcase;

    /// <summary>The layer for the cards. It covers everything else, and exists until the program ends.</summary>
    private Layer Screen
    {
        get
        {
            if (!field.IsAlive())
            {
                field = new Layer { Order = 2 };
                field.Object.SurvivesSceneLoads = true;
                Host.Current.Scenes.Active.Add(field);
            }
            return field;
        }
    }

    public void Initialise(string key, string userId) => Screen.Invoke(() => Initialised?.Invoke(), 0);

    public void ShowDebugger() =>
        Debug.Log($"{Name} ads: ready {string.Join(", ", _ready)}; loading {string.Join(", ", _loading)}");

    /// <summary>Players only get content for rewards. Advertisements are for <see cref="Outside.IsShowcase"/>, which shows all screens.</summary>
    public void Load(AdFormat format, string adUnit)
    {
        if ((format == AdFormat.Rewarded || Outside.IsShowcase) && _loading.Add(adUnit))
        {
            Screen.Invoke(Loaded, WaitFor(format));
        }

        void Loaded()
        {
            _loading.Remove(adUnit);
            _ready.Add(adUnit);
            Report(format, AdEvent.Loaded, new AdInfo(adUnit, NetworkName: Name));
        }
    }

    public bool IsReady(string adUnit) => _ready.Contains(adUnit);

    public void Show(AdFormat format, string adUnit, string placement)
    {
        var ad = new AdInfo(adUnit, placement, Name);
        if (!_ready.Remove(adUnit))
        {
            Report(format, AdEvent.DisplayFailed, ad, new AdError(-1, "Nothing is loaded"));
            return;
        }
        if (format == AdFormat.Rewarded)
        {
            Screen.With(new MissedWords { Ended = () => Report(format, AdEvent.RewardReceived, ad), Closed = Hide }.Fill());
        }
        else
        {
            Screen.With(new HouseAdCard(InterstitialLength) { Pressed = () => Report(format, AdEvent.Clicked, ad), Closed = Hide }.Fill());
        }
        Report(format, AdEvent.Displayed, ad);
        Report(format, AdEvent.RevenuePaid, ad);

        void Hide() => Report(format, AdEvent.Hidden, ad);
    }

    public void CreateBanner(string adUnit, string placement, SKColor background)
    {
        DestroyBanner(adUnit);
        Load(AdFormat.Banner, adUnit);
    }

    /// <summary>Shows the banner over the screens, but under popups.</summary>
    public void ShowBanner(string adUnit)
    {
        DestroyBanner(adUnit);
        if (HasBanners && Host.Current.Scenes.Find("MainCanvas") is { } canvas)
        {
            _banner = new HouseAdBanner { Pressed = () => Report(AdFormat.Banner, AdEvent.Clicked, new AdInfo(adUnit, NetworkName: Name)) };
            _banner.Object.SetParent(canvas);
        }
    }

    public void HideBanner(string adUnit) => DestroyBanner(adUnit);

    public void DestroyBanner(string adUnit)
    {
        if (_banner.IsAlive())
        {
            _banner.Object.Destroy();
        }
    }

    /// <summary>The seconds until an advertisement is loaded. Content for rewards is ready at once: words from the player's last board.</summary>
    private static float WaitFor(AdFormat format) => format == AdFormat.Rewarded ? 0 : LoadTime;

    private void Report(AdFormat format, AdEvent what, AdInfo ad, AdError? error = null) => Reported?.Invoke(new AdReport(format, what, ad, error));
}
