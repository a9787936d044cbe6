namespace Worbix.Round;

public sealed class TimeBooster(int seconds) : IBooster
{
    public void UpdateWithGameController(GameController gameController) => gameController.AddTime(seconds);
}

/// <summary>Makes the round longer. A higher level adds more time.</summary>
/// <param name="levelIndex">The booster's level.</param>
/// <param name="levels">How many seconds each level adds.</param>
public sealed class TimeTieredBooster(TieredBoosterSettings levelIndex, IReadOnlyList<int> levels) : IBooster
{
    public int TimeBoost { get; } = levels[(int)levelIndex];

    public int BoosterPower => (int)levelIndex;

    public void UpdateWithGameController(GameController gameController) => gameController.AddTime(TimeBoost);
}
