namespace Worbix.Help;

/// <summary>What the support service starts from when it speaks to a player first.</summary>
public sealed class CoreProactiveConfigCollector
{
    public Dictionary<string, object> getLocalApiConfig()
    {
        Worbix.Engine.Log.Info("Helpshift - event_ getApiConfig");
        return new()
        {
            ["initialUserMessage"] = "Hi there!",
            ["fullPrivacy"] = true,
            ["contactUsVisibility"] = 1,
            ["tags"] = new List<string> { "vip", "payment", "blocked", "renewal" },
        };
    }
}
