/*
 * Writes the calls it gets into a list and does nothing else, so outcomes come from the test:
 * Answer ends the initialisation, and Report raises an event. Loading makes nothing ready, because
 * IsReady looks in a set that the test fills.
 */
using SkiaSharp;

namespace Worbix.Tests.Ads;

/// <summary>An advertising network for tests. Each test decides what the network reports, and when.</summary>
internal sealed class SampleNetwork : IAdNetwork
{
    public event Action? Initialised;

    public event Action<AdReport>? Reported;

    /// <summary>The calls that the network got, except those that only read something.</summary>
    public List<string> Calls { get; } = [];

    public HashSet<string> Ready { get; } = [];

    /// <summary>
    /// Setting this or IsMuted leaves no entry in the list of calls.
    /// </summary>
    public bool HasConsent { get; set; }

    public bool IsMuted { get; set; }

    public void Answer() => Initialised?.Invoke();

    /// <summary>
    /// The same info and error go with any event, so listeners get an error even with a success.
    /// </summary>
    public void Report(AdFormat format, AdEvent what) =>
        Reported?.Invoke(new AdReport(format, what, new AdInfo("unit", "place", "Net", 0.25), new AdError(204, "No fill")));

    public void Initialise(string key, string userId) => Calls.Add("initialise");

    public void Load(AdFormat format, string adUnit) => Calls.Add($"load {adUnit}");

    public bool IsReady(string adUnit) => Ready.Contains(adUnit);

    public void Show(AdFormat format, string adUnit, string placement) => Calls.Add($"show {adUnit} {placement}");

    public void CreateBanner(string adUnit, string placement, SKColor background) => Calls.Add($"banner {placement}");

    public void ShowBanner(string adUnit) => Calls.Add("show banner");

    public void HideBanner(string adUnit) => Calls.Add("hide banner");

    public void DestroyBanner(string adUnit) => Calls.Add("destroy banner");
}
