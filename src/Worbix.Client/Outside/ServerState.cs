namespace Worbix.Client;

/// <summary>What the player must know of the game server, beyond that it can't be reached.</summary>
public static class ServerState
{
    static ServerState() => Host.Resetting += static () => (Trouble, HasLostItsData, EndOfSession, News) = (null, false, null, null);

    /// <summary>The key of the text that says what is the matter; null while nothing is.</summary>
    public static string? Trouble { get; set; }

    /// <summary>Tells on the home screen, once, whether others can play here, or that nothing can be saved.</summary>
    public static Func<string>? News { get; set; }

    /// <summary>Whether others can play here, and what to do so that they can.</summary>
    public static Func<string> Hosting { get; set; } = static () => LocalizationManager.Localize("HOST_RESTART");

    /// <summary>The file of the server in this program was damaged, and everybody begins anew.</summary>
    public static bool HasLostItsData { get; set; }

    /// <summary>It has logged this player out: the key of the text that says why.</summary>
    public static (string Reason, long Player)? EndOfSession { get; set; }
}
