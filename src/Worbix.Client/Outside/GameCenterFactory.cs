using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Opens the platform's own list of achievements.</summary>
public static class GameCenterFactory
{
    public static void AuthenticateGameCenter() => GooglePlayServices.AuthenticateGameCenter();

    public static void ReportAchievement(Achievement achievement) => GooglePlayServices.ReportAchievement(achievement);
}
