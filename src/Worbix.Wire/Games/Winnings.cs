namespace Worbix.Wire.Games;

/// <summary>
/// The chips that a won team game pays. The team and the player get half each. The player also gets an odd chip, and never less than the wager.
/// </summary>
public readonly record struct Winnings
{
    /// <param name="odds">A win gives the wager times this.</param>
    /// <param name="bet">The wager.</param>
    public Winnings(double odds, int bet)
    {
        // Odds are written with decimals, and paid that way: 2.3 times 100 is 230.
        Total = (int)((decimal)odds * bet);
        ForPlayer = Math.Max(bet, Total - (Total / 2));
        ForTeam = Total - ForPlayer;
    }

    public int Total { get; }

    public int ForTeam { get; }

    public int ForPlayer { get; }
}
