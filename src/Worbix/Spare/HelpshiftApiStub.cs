/*
 * Fulfils IHelpshiftApi with methods whose bodies are all empty, so callers can log in, open help
 * or change the language without first asking whether support exists; each call returns at once
 * and ignores its arguments.
 */
namespace Worbix.Help;

/// <summary>Used in a game without a support service.</summary>
public sealed class HelpshiftApiStub : IHelpshiftApi
{
    public static void LogStubUsage(string methodName)
    {
    }

    public void LoginHelpshift()
    {
    }

    public void ShowFAQs(Dictionary<string, object>? cifDictionary)
    {
    }

    public void Init(
        ISegmentationPersistedDataAdapter? segmentationPersistedDataAdapter, ICorePlayerPersistedDataAdapter corePlayerPersistedDataAdapter,
        IUserMethods? userMethods)
    {
    }

    public void SetLanguage(Language language)
    {
    }

    public void Logout()
    {
    }

    public void ContactSupport(Dictionary<string, object>? cifDictionary)
    {
    }
}
