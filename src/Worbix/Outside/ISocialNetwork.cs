namespace Worbix;

/// <summary>A social network that players can be logged in to.</summary>
public interface ISocialNetwork
{
    /// <summary>Whether players can use the network. Without it, no screen leads there.</summary>
    bool IsOffered { get; }

    bool IsInitialized { get; }

    /// <summary>The network knows this program as the one for trying things out.</summary>
    bool IsStaging { get; }

    /// <summary>Who is logged in there; null for nobody.</summary>
    SocialAccount? Account { get; }

    /// <summary>Afterwards the network can be used, and whoever was logged in there is so again.</summary>
    Task Initialize();

    /// <summary>Lets the player log in there and allow the game more than before. Null when he doesn't.</summary>
    Task<SocialAccount?> LogIn(params IReadOnlyList<string> permissions);

    void LogOut();

    Task<SocialPicture> GetProfilePicture(string userId);

    /// <summary>Reads, posts or deletes what the network keeps under a path.</summary>
    /// <returns>JSON. When something went wrong, it says so under "error".</returns>
    Task<string> Send(HttpMethod method, string path, IReadOnlyDictionary<string, object>? form = null);

    /// <summary>Invites people to the game.</summary>
    /// <param name="data">What the game reads on their devices.</param>
    /// <returns>JSON with either "request" or "cancelled".</returns>
    Task<string> SendAppRequest(IReadOnlyList<string> recipients, string message, string data, string title);

    void ShareLink(string address);
}

/// <param name="AccessToken">Lets anyone act as the player there.</param>
public sealed record SocialAccount(string UserId, string AccessToken)
{
    public override string ToString() => $"[SocialAccount] {UserId}";
}

/// <param name="Picture">Null when the player has none, or when it can't be had.</param>
/// <param name="Error">Why it can't be had.</param>
public sealed record SocialPicture(Sprite? Picture, string? Error = null);
