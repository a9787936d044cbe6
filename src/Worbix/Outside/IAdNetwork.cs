using SkiaSharp;

namespace Worbix;

/// <summary>An advertising network. It reports by events when an advertisement is loaded, shown, pressed or closed, or when it fails.</summary>
public interface IAdNetwork
{
    /// <summary>Raised when the network is ready to load advertisements, but not before <see cref="Initialise"/> has returned.</summary>
    event Action? Initialised;

    event Action<AdReport>? Reported;

    /// <summary>Whether the network may choose advertisements by the player's interests.</summary>
    bool HasConsent { get; set; }

    bool IsMuted { get; set; }

    /// <summary>Whether there may be banners, for which some screens leave room.</summary>
    bool HasBanners => true;

    /// <param name="key">The key by which the network identifies this program.</param>
    void Initialise(string key, string userId);

    void Load(AdFormat format, string adUnit);

    bool IsReady(string adUnit);

    void Show(AdFormat format, string adUnit, string placement);

    /// <summary>Makes a banner at the middle of the lower edge and loads it. It stays hidden until <see cref="ShowBanner"/>.</summary>
    void CreateBanner(string adUnit, string placement, SKColor background);

    void ShowBanner(string adUnit);

    void HideBanner(string adUnit);

    void DestroyBanner(string adUnit);

    /// <summary>Opens the advertising network's own screen for developers, if it has such a screen.</summary>
    void ShowDebugger() { }
}

public enum AdFormat
{
    Interstitial,
    Rewarded,
    Banner,
}

public enum AdEvent
{
    Loaded,
    LoadFailed,
    Displayed,
    DisplayFailed,
    Clicked,
    Hidden,

    /// <summary>The player has seen the advertisement to its end.</summary>
    RewardReceived,
    RevenuePaid,
    Collapsed,
    Expanded,
}

public sealed record AdReport(AdFormat Format, AdEvent Event, AdInfo Ad, AdError? Error = null);

/// <param name="Revenue">What this display of the advertisement earns, in US dollars.</param>
/// <param name="NetworkName">The network that delivered the advertisement.</param>
public sealed record AdInfo(string AdUnitIdentifier, string Placement = "", string NetworkName = "", double Revenue = 0);

public sealed record AdError(int Code, string Message, string AdLoadFailureInfo = "")
{
    public override string ToString() => $"Code={Code}\nMessage={Message}\nInfo={AdLoadFailureInfo}";
}
