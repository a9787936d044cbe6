namespace Worbix.Help;

/// <summary>The settings for a conversation that the support service begins.</summary>
public sealed class CoreProactiveConfigCollector
{
    public Dictionary<string, object> getLocalApiConfig()
    {
        Log.Info("Helpshift - event_ getApiConfig");
        return new()
        {
            ["initialUserMessage"] = "Hi there!",
            ["fullPrivacy"] = true,
            ["contactUsVisibility"] = 1,
            ["tags"] = new List<string> { "vip", "payment", "blocked", "renewal" },
        };
    }
}
