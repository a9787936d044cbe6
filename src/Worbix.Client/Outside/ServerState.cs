namespace Worbix.Client;

/// <summary>News about the game server that the player must see, for example that its data is lost. Lost connections aren't reported here.</summary>
public static class ServerState
{
    static ServerState() => Host.Resetting += static () =>
        (Trouble, HasLostItsData, EndOfSession, News, LetFriendsIn, IsOpen, AskRouter) = (null, false, null, null, null, false, null);

    /// <summary>The translation key of a text that describes the server's problem. Null if there is no problem.</summary>
    public static string? Trouble { get; set; }

    /// <summary>Returns a text that the home screen shows once, for example whether friends can join, or that nothing can be saved.</summary>
    public static Func<string>? News { get; set; }

    /// <summary>
    /// Called with true to let other computers connect to the server in this program, so that friends can join. Called with false to end this. Later
    /// starts use the same choice. Null if this program has no server, or if the command line has already opened it.
    /// </summary>
    public static Func<bool, Task>? LetFriendsIn { get; set; }

    /// <summary>True if the player's server is in this program and accepts connections from other computers.</summary>
    public static bool IsOpen { get; set; }

    /// <summary>
    /// Asks the home's router to let in friends who live elsewhere. Ends when the router has answered, or after some seconds. Null if this program has
    /// no server.
    /// </summary>
    public static Func<Task>? AskRouter { get; set; }

    /// <summary>True if the server in this program has lost its data, because its file was damaged. All players then need new accounts.</summary>
    public static bool HasLostItsData { get; set; }

    /// <summary>The id of the player whom the server has logged out, and the translation key of a text that says why.</summary>
    public static (string Reason, long Player)? EndOfSession { get; set; }
}
