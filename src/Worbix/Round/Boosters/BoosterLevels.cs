namespace Worbix.Round;

public enum TieredBoosterSettings
{
    Level0,
    Level1,
    Level2,
}

/// <summary>How many words a booster of one level plays. The names are those of the remote setting.</summary>
public sealed class ExtraWordMoves
{
    public int maxMoves { get; set; } = 10;

    public int minMoves { get; set; } = 5;

    public int moveMulti { get; set; } = 10;
}
