using Worbix.Words;

namespace Worbix.Round;

/// <summary>Something that a screen hands to the next round to make it easier.</summary>
public interface IBooster
{
    /// <summary>After the round's time is set and before the clock starts.</summary>
    void UpdateWithGameController(GameController gameController);

    /// <summary>After the letters and marks are drawn and before the player sees them.</summary>
    void UpdateWithBoard(Board board);

    /// <summary>How strong it is, for opponents that play better against it.</summary>
    int BoosterPower { get; }
}
