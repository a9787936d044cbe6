namespace Worbix.Account;

/// <summary>Where players find the people behind the game. The deployment sets them; what is empty isn't offered.</summary>
public static class GameLinks
{
    public static string SupportAddress { get; set; } = "";

    public static string Homepage { get; set; } = "";

    public static string TwitterPage { get; set; } = "";

    public static string FacebookPage { get; set; } = "";
}
