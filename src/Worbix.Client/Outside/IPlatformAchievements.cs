namespace Worbix.Client;

/// <summary>The list in which the platform shows the player's achievements from all games, not only from this one.</summary>
public interface IPlatformAchievements
{
    /// <summary>Signs in the player. Returns false if this fails, or if the player refuses.</summary>
    Task<bool> Authenticate();

    Task<IReadOnlyList<PlatformAchievement>> Load();

    /// <returns>False if the platform hasn't accepted the achievement.</returns>
    Task<bool> ReportCompleted(string id);
}

public sealed record PlatformAchievement(string Id, bool IsCompleted);

/// <summary>Does nothing, because desktop systems have no list of achievements.</summary>
public sealed class NoPlatformAchievements : IPlatformAchievements
{
    public Task<bool> Authenticate() => Task.FromResult(false);

    public Task<IReadOnlyList<PlatformAchievement>> Load() => Task.FromResult<IReadOnlyList<PlatformAchievement>>([]);

    public Task<bool> ReportCompleted(string id) => Task.FromResult(false);
}
