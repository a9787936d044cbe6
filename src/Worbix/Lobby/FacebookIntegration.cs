using SkylanceApi;
using Worbix.Platform;
using Worbix.Services;

namespace Worbix.Lobby;

/// <summary>What the game knows from the social network.</summary>
public sealed class FacebookIntegration : Loomwerk.Singleton<FacebookIntegration>
{
    /// <summary>Profile pictures by social id, for the rest of the run.</summary>
    public Dictionary<string, Sprite> UsersFbProfileImages { get; } = [];

    /// <summary>Friends from there who play this game.</summary>
    public List<WorbixUser> WorbixUsers { get; } = [];

    /// <summary>Called once, when <see cref="WorbixUsers"/> is known.</summary>
    public Action? onFacebookReceivedAllDataDone { get; set; }

    /// <summary>The player's own profile; empty while he isn't logged in there.</summary>
    public Dictionary<string, string> Profile { get; } = [];

    /// <summary>Who has invited the player from there to a game.</summary>
    public List<string> FacebookIdsAppRequests { get; } = [];

    /// <summary>The player has no name in this game yet.</summary>
    public bool userDontHaveUsername { get; set; }

    public void Login(Action<bool> callback) => LogIn(callback).LogFailure(nameof(FacebookIntegration));

    private async Task LogIn(Action<bool> callback)
    {
        var account = await Outside.SocialNetwork.LogIn();
        Profile.Clear();
        if (account?.Name is { } name)
        {
            Profile["name"] = name;
        }
        callback(account is not null);
    }
}
