namespace Worbix.Client;

/// <summary>What the player must know of the server that runs inside his own program.</summary>
public static class OwnServer
{
    static OwnServer() => Host.Resetting += static () => (Trouble, HasLostItsData) = (null, false);

    /// <summary>The key of the text that says why it can't run; null while it can.</summary>
    public static string? Trouble { get; set; }

    /// <summary>Its file was damaged, and everybody begins anew.</summary>
    public static bool HasLostItsData { get; set; }
}
