using Worbix.Services;

namespace Worbix.Platform;

/// <summary>The platform's own service for achievements. A desktop has none.</summary>
public static class GameCenterFactory
{
    public static void AuthenticateGameCenter()
    {
    }

    public static void ReportAchievement(Achievement achievement)
    {
    }
}
