namespace Worbix.Client;

/// <summary>The game's pages in the stores. The deployment sets them; where there is no page, nothing opens.</summary>
public static class AppStoreLinks
{
    public static string AndroidFreeUrl { get; set; } = "";

    public static string AndroidPremiumUrl { get; set; } = "";

    public static string IosUrl { get; set; } = "";
}
