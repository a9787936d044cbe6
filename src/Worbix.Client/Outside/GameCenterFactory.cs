using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Reports achievements to the device's platform, which shows them in its own list.</summary>
public static class GameCenterFactory
{
    public static void AuthenticateGameCenter() => GooglePlayServices.AuthenticateGameCenter();

    public static void ReportAchievement(Achievement achievement) => GooglePlayServices.ReportAchievement(achievement);
}
