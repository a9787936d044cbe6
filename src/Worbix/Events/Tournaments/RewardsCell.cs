using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>A heading in the ranking. It says which places follow, such as "PLACES 4–10", and what reward they get.</summary>
public sealed class RewardsCell : BehaviourBase
{
    private readonly PlainLabel _rankLabel = Caption();
    private readonly RewardAmounts _amounts = new();

    public RewardsCell() => this.Sized(height: 76).With(
        _rankLabel.Fill(8, 0, RewardAmounts.Width, 0),
        _amounts.AtRight(0, 8, RewardAmounts.Width, 60));

    public void Initialize(IntRange range, TournamentReward rankReward) => Initialize(Places.GetHeading(range), rankReward);

    public void Initialize(string label, TournamentReward? rankReward)
    {
        _rankLabel.Text = label;
        _amounts.Show(rankReward);
    }
}

/// <summary>A range of places and what they get, as a card.</summary>
public sealed class RewardsCellBig : BehaviourBase
{
    private readonly RankPlate _rank = new();
    private readonly RewardAmounts _amounts = new();

    public RewardsCellBig() => this.Sized(height: 120).With(Card(
        _rank.At(24, 24, 140, 72),
        _amounts.AtRight(24, 30, RewardAmounts.Width, 60)).Fill());

    public void Initialize(IntRange range, TournamentReward rankReward)
    {
        _rank.Show(range.Start - 1, Places.Describe(range));
        _amounts.Show(rankReward);
    }
}
