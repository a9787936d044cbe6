namespace Worbix.Wire.Games;

/// <summary>
/// The chips for winning a team game. The team and the player each get half. If the number is odd, the player gets the extra chip. The player never
/// gets less than the wager.
/// </summary>
public readonly record struct Winnings
{
    /// <param name="odds">The wager is multiplied by this number.</param>
    /// <param name="bet">The wager.</param>
    public Winnings(double odds, int bet)
    {
        // The odds have one decimal, and the result must be exact: 2.3 × 100 = 230.
        Total = (int)(Math.Round(odds * 10) * bet / 10);
        ForPlayer = Math.Max(bet, Total - (Total / 2));
        ForTeam = Total - ForPlayer;
    }

    public int Total { get; }

    public int ForTeam { get; }

    public int ForPlayer { get; }
}
