using SkylanceApi;

namespace Worbix.Services;

/// <summary>The player's login and standing: experience and levels.</summary>
public sealed class UserMethodsExtended : UserMethods
{
    /// <summary>Everybody's level while no ladder is known.</summary>
    private static readonly GameLevelConfiguration FirstLevel = new() { level = 1, maximumExperience = 1000 };

    static UserMethodsExtended() => Host.Resetting += static () => Instance = new UserMethodsExtended();

    public static UserMethodsExtended Instance { get; private set; } = new();

    public CoreSessionPlayerPersistedData corePlayerData => CorePlayerData;

    public int Experience => CorePlayerData.GetUserExperience();

    public GameLevelConfiguration GetCurrentLevel() => FirstLevel;

    /// <summary>What of a gain still counts for a player near the top of the ladder.</summary>
    public int AdjustDeltaExperience(int experienceGained) => experienceGained;

    public bool WillLevelUp(int addedXp) => Experience + addedXp > GetCurrentLevel().maximumExperience;
}
