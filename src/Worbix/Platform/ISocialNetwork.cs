namespace Worbix.Platform;

/// <summary>A social network that players can be logged in to.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }

    /// <summary>Who is logged in there; null for nobody.</summary>
    SocialAccount? Account { get; }

    /// <summary>Lets the player log in there. Null when he doesn't.</summary>
    Task<SocialAccount?> LogIn();

    void LogOut();

    Task<SocialPicture> GetProfilePicture(string userId);
}

/// <param name="AccessToken">Lets anyone act as the player there.</param>
/// <param name="Name">As friends know the player; null when it can't be had.</param>
public sealed record SocialAccount(string UserId, string AccessToken, string? Name)
{
    public override string ToString() => $"[SocialAccount] {UserId}";
}

/// <param name="Picture">Null when the player has none, or when it can't be had.</param>
/// <param name="Error">Why it can't be had.</param>
public sealed record SocialPicture(Sprite? Picture, string? Error = null);

public sealed class NoSocialNetwork : ISocialNetwork
{
    public bool IsInitialized => false;

    public SocialAccount? Account => null;

    public Task<SocialAccount?> LogIn() => Task.FromResult<SocialAccount?>(null);

    public void LogOut()
    {
    }

    public Task<SocialPicture> GetProfilePicture(string userId) => Task.FromResult(new SocialPicture(null, "There is no social network."));
}
