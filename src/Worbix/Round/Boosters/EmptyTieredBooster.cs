using Worbix.Words;

namespace Worbix.Round;

/// <summary>Used in place of a booster that the player doesn't have.</summary>
public sealed class EmptyTieredBooster : IBooster
{
    public int BoosterPower => 0;

    public void UpdateWithGameController(GameController gameController)
    {
    }

    public void UpdateWithBoard(Board board)
    {
    }
}
