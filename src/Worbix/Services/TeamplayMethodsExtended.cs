namespace Worbix.Services;

/// <summary>The player's team and its league.</summary>
public sealed class TeamplayMethodsExtended
{
    static TeamplayMethodsExtended() => Host.Resetting += static () => Instance = new TeamplayMethodsExtended();

    private event Action<TeamLeague>? TeamLeagueRefreshed;

    public static TeamplayMethodsExtended Instance { get; private set; } = new();

    public void RegisterTeamLeagueListener(Action<TeamLeague> listener) => TeamLeagueRefreshed += listener;

    public void UnregisterTeamLeagueListener(Action<TeamLeague> listener) => TeamLeagueRefreshed -= listener;

    internal void Publish(TeamLeague league) => TeamLeagueRefreshed?.Invoke(league);
}

public static class TeamPlayHelper
{
    /// <summary>A league has ended with a reward for the player.</summary>
    public static bool CanClaimReward() => false;
}
