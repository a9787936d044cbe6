namespace Worbix;

public interface ISocialNetwork
{
    /// <summary>Whether players can use the network. If not, no screen offers it.</summary>
    bool IsOffered { get; }

    bool IsInitialized { get; }

    /// <summary>Whether this program is registered in the network as a test version.</summary>
    bool IsStaging { get; }

    /// <summary>The account that is logged in to the network, or null.</summary>
    SocialAccount? Account { get; }

    /// <summary>Prepares the network for use. An account that was logged in before is logged in again.</summary>
    Task Initialize();

    /// <summary>Lets the player log in to the network, and give the game more permissions. Null when they refuse.</summary>
    Task<SocialAccount?> LogIn(params IReadOnlyList<string> permissions);

    void LogOut();

    Task<SocialPicture> GetProfilePicture(string userId);

    /// <summary>Reads, posts or deletes the network's data under a path.</summary>
    /// <returns>JSON. If the request has failed, the JSON contains the reason under "error".</returns>
    Task<string> Send(HttpMethod method, string path, IReadOnlyDictionary<string, object>? form = null);

    /// <summary>Invites people to the game.</summary>
    /// <param name="data">A text that the game receives on the devices of the invited people.</param>
    /// <returns>JSON with either "request" or "cancelled".</returns>
    Task<string> SendAppRequest(IReadOnlyList<string> recipients, string message, string data, string title);

    void ShareLink(string address);
}

/// <param name="AccessToken">A secret: anybody who has it can act as the player in the network.</param>
public sealed record SocialAccount(string UserId, string AccessToken)
{
    public override string ToString() => $"[SocialAccount] {UserId}";
}

/// <param name="Picture">Null if the player has no picture, or if it can't be loaded.</param>
/// <param name="Error">Why the picture can't be loaded.</param>
public sealed record SocialPicture(Sprite? Picture, string? Error = null);
