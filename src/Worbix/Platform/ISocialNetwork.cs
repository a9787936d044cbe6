namespace Worbix.Platform;

/// <summary>A social network that players can be logged in to.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }

    Task<SocialPicture> GetProfilePicture(string userId);
}

/// <param name="Picture">Null when the player has none, or when it can't be had.</param>
/// <param name="Error">Why it can't be had.</param>
public sealed record SocialPicture(Sprite? Picture, string? Error = null);

public sealed class NoSocialNetwork : ISocialNetwork
{
    public bool IsInitialized => false;

    public Task<SocialPicture> GetProfilePicture(string userId) => Task.FromResult(new SocialPicture(null, "There is no social network."));
}
