using Worbix.Ads;
using Worbix.Words;

namespace Worbix.Round;

public abstract class AbstractGameController : ScreenBase
{
    static AbstractGameController() => Host.Resetting += static () => (currentGameMode, ViewingCompletedRound) = (GameMode.NormalGame, false);

    public enum GameMode
    {
        NormalGame,
        PracticeMode,
        TournamentMode,
        TeamPlayMode,
        CampaignGameMode,
        Tutorial,
        EventMode,
    }

    public static GameMode currentGameMode { get; set; }

    /// <summary>True while the player looks at an earlier round.</summary>
    public static bool ViewingCompletedRound { get; set; }

    public static bool isNormalGameMode => currentGameMode == GameMode.NormalGame;

    public static bool isPracticeMode => currentGameMode == GameMode.PracticeMode;

    public static bool isTournamentMode => currentGameMode == GameMode.TournamentMode;

    public static bool isTeamPlayMode => currentGameMode == GameMode.TeamPlayMode;

    public static bool isCampaignGameMode => currentGameMode == GameMode.CampaignGameMode;

    public static bool isTutorialMode => currentGameMode == GameMode.Tutorial;

    public static bool IsEventMode => currentGameMode == GameMode.EventMode;

    /// <summary>Which advertisement may follow when the player leaves the screens after the round.</summary>
    public static AdPlacement GetCurrentPlacement() => ViewingCompletedRound ? AdPlacement.NONE : currentGameMode.Kind.Placement;

    public abstract TimeController TimeController { get; }

    public abstract InkGainedController InkGainedController { get; }

    public abstract WidgetController WidgetController { get; }

    /// <summary>The word that is being traced.</summary>
    public GameRoundMove currentMove { get; protected set; } = new();

    /// <summary>Called when the board adds a tile to the word.</summary>
    public abstract void SetCurrentlyPressedTile(TileController newlyPressedButton);

    public abstract void TouchEnded();
}
