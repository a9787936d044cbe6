using Worbix.Words;

namespace Worbix.Round;

/// <summary>Puts a triple word mark on the board.</summary>
public sealed class BonusBooster : IBooster
{
    public void UpdateWithBoard(Board board) => Place(board, ['W']);

    /// <summary>Puts bonus marks on tiles that have none. If there are too few such tiles, the last marks are left out.</summary>
    /// <returns>The number of marks that were put on the board.</returns>
    internal static int Place(Board board, ReadOnlySpan<char> marks)
    {
        var free = Enumerable.Range(0, board.bonus.Length).Where(tile => !"DTVW".Contains(board.bonus[tile])).ToList();
        var placed = 0;
        for (; placed < marks.Length && free.Count > 0; placed++)
        {
            var place = Random.Shared.Next(Math.Max(1, free.Count - 1));
            board.bonus[free[place]] = marks[placed];
            free.RemoveAt(place);
        }
        return placed;
    }
}

/// <summary>Puts one to three bonus marks on the board: one for the booster's level, and one for each lower level.</summary>
public sealed class BonusTileTieredBooster(TieredBoosterSettings settings, IReadOnlyList<char> levels) : IBooster
{
    public BonusTileTieredBooster(TieredBoosterSettings settings) : this(settings, [])
    {
    }

    /// <summary>The number of bonus marks that the booster has put on the board.</summary>
    public int BoosterPower { get; set; }

    public void UpdateWithBoard(Board board) =>
        BoosterPower += BonusBooster.Place(board, [.. levels.Take((int)settings + 1).Reverse()]);
}
