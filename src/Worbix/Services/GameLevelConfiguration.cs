namespace Worbix.Services;

/// <summary>One step of the ladder that players climb with their experience.</summary>
public sealed class GameLevelConfiguration
{
    public int level { get; set; }

    /// <summary>The experience with which the level begins.</summary>
    public int minimumExperience { get; set; }

    /// <summary>The experience with which the next level begins.</summary>
    public int maximumExperience { get; set; }
}
