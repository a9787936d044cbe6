using Worbix.Services;

namespace Worbix.Round;

/// <summary>Runs one round on the round's screen.</summary>
public sealed partial class GameController : AbstractGameController
{
    /// <summary>The game being played.</summary>
    public Game? Game { get; private set; }

    /// <summary>The round's time in seconds.</summary>
    public int m_Time { get; set; } = 120;

    public void OpenView(Game game, GameMode mode) => (Game, currentGameMode, ViewingCompletedRound) = (game, mode, false);

    public override void SetCurrentlyPressedTile(TileController newlyPressedButton)
    {
    }

    public override void TouchEnded()
    {
    }
}
