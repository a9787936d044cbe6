namespace Worbix.Client;

/// <summary>
/// The list in which the platform shows the player's achievements from all games, not only from this one. Desktop systems have no such list.
/// </summary>
public class PlatformAchievements
{
    /// <summary>Signs in the player. Returns false if this fails, or if the player refuses.</summary>
    public virtual Task<bool> Authenticate() => Task.FromResult(false);

    public virtual Task<IReadOnlyList<PlatformAchievement>> Load() => Task.FromResult<IReadOnlyList<PlatformAchievement>>([]);

    /// <returns>False if the platform hasn't accepted the achievement.</returns>
    public virtual Task<bool> ReportCompleted(string id) => Task.FromResult(false);
}

public sealed record PlatformAchievement(string Id, bool IsCompleted);
