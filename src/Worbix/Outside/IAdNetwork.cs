using SkiaSharp;

namespace Worbix;

/// <summary>An advertising network. It answers in its own time, and reports whatever becomes of an advertisement.</summary>
public interface IAdNetwork
{
    event Action? Initialised;

    event Action<AdReport>? Reported;

    /// <summary>Whether advertisements may follow the player's interests.</summary>
    bool HasConsent { get; set; }

    bool IsMuted { get; set; }

    /// <param name="key">What the program is registered with.</param>
    void Initialise(string key, string userId);

    void Load(AdFormat format, string adUnit);

    bool IsReady(string adUnit);

    void Show(AdFormat format, string adUnit, string placement);

    /// <summary>Makes a new strip at the middle of the lower edge and loads its content. It is shown when the game says so.</summary>
    void CreateBanner(string adUnit, string placement, SKColor background);

    void ShowBanner(string adUnit);

    void HideBanner(string adUnit);

    void DestroyBanner(string adUnit);

    /// <summary>Tells developers how things stand.</summary>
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

    /// <summary>The player has seen it to its end.</summary>
    RewardReceived,
    RevenuePaid,
    Collapsed,
    Expanded,
}

/// <param name="Error">Only for what failed.</param>
public sealed record AdReport(AdFormat Format, AdEvent Event, AdInfo Ad, AdError? Error = null);

/// <param name="Revenue">What one showing earns, in US dollars.</param>
/// <param name="NetworkName">Who delivered it.</param>
public sealed record AdInfo(string AdUnitIdentifier, string Placement = "", string NetworkName = "", double Revenue = 0);

public sealed record AdError(int Code, string Message, string AdLoadFailureInfo = "")
{
    public override string ToString() => $"Code={Code}\nMessage={Message}\nInfo={AdLoadFailureInfo}";
}
