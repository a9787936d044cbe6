namespace Worbix.Client;

/// <summary>
/// Problems and other facts about the game server that are shown to the player. This class doesn't contain whether the server can be reached.
/// </summary>
public static class ServerState
{
    static ServerState() => Host.Resetting += static () => (Trouble, HasLostItsData, EndOfSession, News, LetFriendsIn) = (null, false, null, null, null);

    /// <summary>The key of a text that describes the server's problem. Null if there is no problem.</summary>
    public static string? Trouble { get; set; }

    /// <summary>
    /// Returns a text that the home screen shows once. For example, it says whether friends can join, or that nothing can be saved.
    /// </summary>
    public static Func<string>? News { get; set; }

    /// <summary>
    /// Allows or forbids connections from other computers to the server in this program. The choice is stored for later starts. Null if there is no
    /// server in this program, or if the command line has already allowed these connections.
    /// </summary>
    public static Func<bool, Task>? LetFriendsIn { get; set; }

    /// <summary>True if the server in this program accepts connections from other computers.</summary>
    public static bool IsOpen { get; set; }

    /// <summary>
    /// True if the server in this program has lost its data, because its file was damaged. All players must then create new accounts.
    /// </summary>
    public static bool HasLostItsData { get; set; }

    /// <summary>The id of the player whom the server has logged out, and the key of the text with the reason.</summary>
    public static (string Reason, long Player)? EndOfSession { get; set; }
}
