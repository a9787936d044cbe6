namespace Worbix.Client;

/// <summary>The platform's own list of what players have achieved in all their games.</summary>
public interface IPlatformAchievements
{
    /// <summary>Signs the player in. False when that fails, or when the player doesn't want it.</summary>
    Task<bool> Authenticate();

    Task<IReadOnlyList<PlatformAchievement>> Load();

    /// <returns>False when the platform didn't take it.</returns>
    Task<bool> ReportCompleted(string id);
}

public sealed record PlatformAchievement(string Id, bool IsCompleted);

/// <summary>A desktop has no such list. The game shows its achievements itself.</summary>
public sealed class NoPlatformAchievements : IPlatformAchievements
{
    public Task<bool> Authenticate() => Task.FromResult(false);

    public Task<IReadOnlyList<PlatformAchievement>> Load() => Task.FromResult<IReadOnlyList<PlatformAchievement>>([]);

    public Task<bool> ReportCompleted(string id) => Task.FromResult(false);
}
