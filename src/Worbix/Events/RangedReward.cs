namespace Worbix.Events;

/// <summary>What each place of a range brings.</summary>
public sealed record RangedReward(IntRange Range, List<Reward>? Rewards)
{
    public bool HasRewards => Rewards is not null;
}

/// <summary>So many numbers from a start on, at least that one.</summary>
public readonly record struct IntRange(int Start, int Length = 1)
{
    public int Length { get; init => field = Math.Max(1, value); } = Math.Max(1, Length);

    public int End => Start + Length - 1;
}
