/*
 * Translates the configuration and the player's tags into the values that HelpshiftApi hands to
 * the support service. The adapter is asked anew in each call, and no result is stored here.
 * Without an adapter, the player counts as neither payer nor subscriber.
 */
using static Worbix.Help.HelpshiftConfig;

namespace Worbix.Help;

/// <summary>The facts about the game and the player's spending that the support service gets.</summary>
public sealed class HelpshiftSettings(HelpshiftConfig helpshiftConfig)
{
    public Dictionary<string, object> GetInstallConfig() => new() { ["enableLogging"] = helpshiftConfig.EnableLogging };

    /// <summary>
    /// Either tag is enough for the payer mode. A subscriber who isn't a payer gets
    /// EnableContactUsPayer, which by default gives AFTER_VIEWING_FAQS.
    /// </summary>
    public string GetEnableContactUsSetting(ISegmentationPersistedDataAdapter? adapter) => GetContactUsModeSerialized(
        IsPayer(adapter) || IsSubscriber(adapter) ? helpshiftConfig.EnableContactUsPayer : helpshiftConfig.EnableContactUsDefault);

    public string GetPayerSubscriberTag(ISegmentationPersistedDataAdapter? adapter) => (IsPayer(adapter), IsSubscriber(adapter)) switch
    {
        (true, true) => "ps_payer_subscriber",
        (true, false) => "ps_payer",
        (false, true) => "ps_subscriber",
        _ => "ps_none",
    };

    /// <summary>
    /// A null adapter gives null here, and the comparison with true turns that into false.
    /// </summary>
    public static bool IsPayer(ISegmentationPersistedDataAdapter? adapter) => adapter?.AnyTagEndsWith("_payer") == true;

    public static bool IsSubscriber(ISegmentationPersistedDataAdapter? adapter) => adapter?.AnyTagEndsWith("_subscriber") == true;

    /// <summary>
    /// A number without a name in the enum, such as 4, throws instead of reaching the service.
    /// </summary>
    public static string GetContactUsModeSerialized(ContactUsMode contactUsMode) => contactUsMode switch
    {
        ContactUsMode.Always => "ALWAYS",
        ContactUsMode.AfterViewingFaqs => "AFTER_VIEWING_FAQS",
        ContactUsMode.AfterMarkingAnswerUnhelpful => "AFTER_MARKING_ANSWER_UNHELPFUL",
        ContactUsMode.Never => "NEVER",
        _ => throw new ArgumentOutOfRangeException(nameof(contactUsMode)),
    };
}

/// <summary>Ignores all events of the support service.</summary>
public sealed class CoreHelpshiftEventsListener
{
    public void HandleHelpshiftEvent(string eventName, Dictionary<string, object> eventData)
    {
    }

    public void AuthenticationFailedForUser(string reason)
    {
    }
}
