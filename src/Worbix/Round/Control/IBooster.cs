using Worbix.Words;

namespace Worbix.Round;

/// <summary>Makes the next round easier. A screen passes the booster to the round.</summary>
public interface IBooster
{
    /// <summary>Called when the round's time is set, but the clock doesn't run yet. So the booster can add time.</summary>
    void UpdateWithGameController(GameController gameController) { }

    /// <summary>Called when the board has its letters and bonus marks, but the player doesn't see them yet.</summary>
    void UpdateWithBoard(Board board) { }

    /// <summary>How strong the booster is. Bots play better against strong boosters.</summary>
    int BoosterPower => 0;
}
