/*
 * Declares events such as economy, ads, tutorial steps, happenings and pings, each as a class
 * whose name and properties become the event and its JSON keys. StandardEvent leaves null values
 * out by default. The Include attribute on a property overrides this, so the key is written with
 * null and the receiver can see that the value is missing. Properties that can't be null are
 * written too, even if nobody sets them.
 */
using Newtonsoft.Json;
using static Newtonsoft.Json.NullValueHandling;

namespace Worbix.Client.StandardEvents;

public sealed class CoreLevelComplete : StandardEvent
{
    public string? CoreLevelCompleteInfo { get; set; }
}

public sealed class EconomyEngagement : StandardEvent
{
    public string? EconFailReason { get; set; }

    [JsonProperty(NullValueHandling = Include)]
    public string? EconReason { get; set; }

    [JsonProperty(NullValueHandling = Include)]
    public string? EconReceivedAmounts { get; set; }

    [JsonProperty(NullValueHandling = Include)]
    public string? EconReceivedUnits { get; set; }

    /// <summary>
    /// An unset amount is written as 0, unlike an unset EconSpentUnit, which is written as null.
    /// </summary>
    public double EconSpentAmount { get; set; }

    [JsonProperty(NullValueHandling = Include)]
    public string? EconSpentUnit { get; set; }

    public Guid EconTransactionId { get; set; }
}

public sealed class EconomyPrecursor : StandardEvent
{
    [JsonProperty(NullValueHandling = Include)]
    public string? EconReason { get; set; }

    [JsonProperty(NullValueHandling = Include)]
    public string? EconTypeOfEngagement { get; set; }
}

public sealed class GuiInteraction : StandardEvent
{
    public string? GuiAdjustId { get; set; }
    public string? GuiElement { get; set; }
    public string? GuiScreen { get; set; }
    public string? GuiValue { get; set; }
}

/// <summary>
/// Has no values of its own, so it carries those of StandardEvent under the name
/// "happening_finished".
/// </summary>
public sealed class HappeningFinished : StandardEvent;

public sealed class HappeningStarted : StandardEvent
{
    public DateTimeOffset HappeningEndTs { get; set; }
    public bool HappeningIsRecurring { get; set; }
}

public sealed class HappeningTier1Finished : StandardEvent
{
    public string? HappeningDetail { get; set; }
    /// <summary>
    /// Has three states: true, false, or null, in which case the key is left out.
    /// </summary>
    public bool? HappeningIsSuccess { get; set; }
}

public sealed class HappeningTier1Started : StandardEvent
{
    public string? HappeningDetail { get; set; }
}

public sealed class HappeningTier2Finished : StandardEvent
{
    public string? HappeningDetail { get; set; }
    public bool? HappeningIsSuccess { get; set; }
}

public sealed class HappeningTier2Started : StandardEvent
{
    public string? HappeningDetail { get; set; }
}

public sealed class Magic : StandardEvent
{
    [JsonProperty(NullValueHandling = Include)]
    public string? MagicTypeTier1 { get; set; }

    public string? MagicTypeTier2 { get; set; }
}

public sealed class Ping : StandardEvent
{
    public long PingInterval { get; set; }
}

public sealed class ShowAd : StandardEvent
{
    public AdClass AdClass { get; set; }
    public Guid AdId { get; set; }
    public string? AdInfo { get; set; }
    public bool AdIsGeneratingRev { get; set; }
    public bool AdIsImpression { get; set; }

    [JsonProperty(NullValueHandling = Include)]
    public string? AdPlacement { get; set; }

    [JsonProperty(NullValueHandling = Include)]
    public string? AdReason { get; set; }

    /// <summary>
    /// Left out if null, while EconomyEngagement always contains its transaction id.
    /// </summary>
    public Guid? EconTransactionId { get; set; }
}

public sealed class TutorialStepEntered : StandardEvent
{
    [JsonProperty(NullValueHandling = Include)]
    public string? TutorialName { get; set; }

    public long TutorialStepTier1 { get; set; }

    [JsonProperty(NullValueHandling = Include)]
    public string? TutorialStepTier1Name { get; set; }

    public long? TutorialStepTier2 { get; set; }
    public string? TutorialStepTier2Name { get; set; }
}

/// <summary>
/// The order differs from Tracking.Ad_class: 0 is Banners here, but interstitials there. Convert
/// between the two by name, ignoring the case, and not by number.
/// </summary>
public enum AdClass
{
    Banners,
    Interstitials,
    Offerwalls,
    Videos,
}
