namespace Worbix.Lobby;

/// <summary>What the game knows from the social network.</summary>
public sealed class FacebookIntegration : Loomwerk.Singleton<FacebookIntegration>
{
    /// <summary>Profile pictures by social id, for the rest of the run.</summary>
    public Dictionary<string, Sprite> UsersFbProfileImages { get; } = [];
}
