namespace Worbix.Client;

/// <summary>Facts about the game server that the player must know. That it can't be reached is not among them.</summary>
public static class ServerState
{
    static ServerState() => Host.Resetting += static () => (Trouble, HasLostItsData, EndOfSession, News, LetFriendsIn) = (null, false, null, null, null);

    /// <summary>The key of a text that describes the server's problem; null without a problem.</summary>
    public static string? Trouble { get; set; }

    /// <summary>Gives the text that the home screen shows once: whether others can play here, or that nothing can be saved.</summary>
    public static Func<string>? News { get; set; }

    /// <summary>
    /// Opens the server in this program to other machines, or closes it to them, now and at each later start. Null where the program has no
    /// server, or was told by its command line to let others in.
    /// </summary>
    public static Func<bool, Task>? LetFriendsIn { get; set; }

    /// <summary>Whether other machines can reach the server in this program.</summary>
    public static bool IsOpen { get; set; }

    /// <summary>The server in this program has lost its data, because its file was damaged. All players start again from nothing.</summary>
    public static bool HasLostItsData { get; set; }

    /// <summary>The player whom the server has logged out, and the key of the text that says why.</summary>
    public static (string Reason, long Player)? EndOfSession { get; set; }
}
