namespace Worbix.Help;

/// <summary>The makers' account at the support service, and when players can write to them.</summary>
public sealed record HelpshiftConfig
{
    public string DomainName { get; init; } = "";

    public string AppIDiOS { get; init; } = "";

    public string AppIDAndroid { get; init; } = "";

    public ContactUsMode EnableContactUsDefault { get; init; } = ContactUsMode.AfterMarkingAnswerUnhelpful;

    public ContactUsMode EnableContactUsPayer { get; init; } = ContactUsMode.AfterViewingFaqs;

    public bool EnableLogging { get; init; }

    public enum ContactUsMode
    {
        Always,
        AfterViewingFaqs,
        AfterMarkingAnswerUnhelpful,
        Never,
    }
}
