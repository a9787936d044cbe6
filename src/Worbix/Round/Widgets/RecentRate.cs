namespace Worbix.Round;

/// <summary>How fast words were found in the last ten seconds.</summary>
internal sealed class RecentRate
{
    /// <summary>The last tick at which the speed can be measured, because <see cref="_wordCountSlots"/> has room for 200 seconds.</summary>
    public const int LastTick = 200 * (int)TimeController.ticksPerSecond - 1;

    private const int Window = 10;
    private const int Highest = 200;

    private const double RateOfOneWordPerSecond = 240;

    /// <summary>The words found up to each second of the round.</summary>
    private readonly int[] _wordCountSlots = new int[200];

    /// <summary>The speed at this tick of the round's clock: 120 for a word every two seconds. Null in the first second.</summary>
    public int? At(int tick, int found)
    {
        var second = tick / (int)TimeController.ticksPerSecond;
        _wordCountSlots[second] = found;
        var start = Math.Max(0, second - Window);
        return second > start ? (int)Math.Min(Highest, (double)(found - _wordCountSlots[start]) / (second - start) * RateOfOneWordPerSecond) : null;
    }
}
