using Newtonsoft.Json;
using Worbix.Help;

namespace Worbix.Account;

/// <summary>The game's pages in the stores, from the settings of the help and privacy centre. If an address is empty, nothing opens.</summary>
public static class AppStoreLinks
{
    public static string AndroidFreeUrl { get => Pages.AndroidFreeUrl; set => Pages.AndroidFreeUrl = value; }

    public static string AndroidPremiumUrl { get => Pages.AndroidPremiumUrl; set => Pages.AndroidPremiumUrl = value; }

    public static string IosUrl { get => Pages.IosUrl; set => Pages.IosUrl = value; }

    private static StorePages Pages => TovCenterSettings.StorePages;
}

public sealed class StorePages
{
    [JsonProperty("androidFree")]
    public string AndroidFreeUrl { get; set; } = "";

    [JsonProperty("androidPremium")]
    public string AndroidPremiumUrl { get; set; } = "";

    [JsonProperty("ios")]
    public string IosUrl { get; set; } = "";
}
