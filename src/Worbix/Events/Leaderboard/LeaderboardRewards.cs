/*
 * Turns a RangedReward into two kinds of rows: a heading above the places that share it, and a
 * line in the list of rewards. Both build their fixed labels in the constructor; Initialize then
 * has Places put the range into words and adds a RewardedProductBlock row for the rewards behind
 * them.
 */
using SkiaSharp;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>The heading above places that bring the same reward.</summary>
public sealed class LeaderboardResultRewardCell : ViewPartBase, IInitializeViewPart<RangedReward>
{
    private readonly PlainLabel _rangeRewardText = Text("", Styles.Section);
    private readonly PlainLabel _rewardText = Note(Localize("EVENT_REWARD_EACH"));
    private readonly Stack _row = Row(12);

    public LeaderboardResultRewardCell()
    {
        (_row.Padding, _row.StretchesAcross) = (new Insets(8, 12, 8, 0), false);
        _rangeRewardText.Colour = Palette.Text2;
        this.Sized(height: 84).With(_row.With(_rangeRewardText, Space(), _rewardText).Fill());
    }

    public void Initialize(RangedReward rangedReward)
    {
        _rangeRewardText.Text = Places.GetHeading(rangedReward.Range);
        // The note that each place gets the reward appears only if there is a reward and the range
        // covers several places. A range of one place, or an empty reward list, hides it.
        _rewardText.SetActive(rangedReward is { Rewards: [_, ..], Range.Length: > 1 });
        _row.With(RewardedProductBlock.Row(rangedReward.Rewards));
    }
}

/// <summary>A row in the list of rewards: one or more places, and their reward.</summary>
public sealed class LeaderboardRewardCell : ViewPartBase, IInitializeViewPart<int, RangedReward>
{
    /// <summary>The colours of the rows, from the top. All further rows have the last colour.</summary>
    private static readonly SKColor[] ColorSettings = [Palette.Gold, Tone.Seen.Top, Tone.Accent.Top, Palette.Text];

    private readonly Picture _medal = new() { KeepsAspect = true };
    private readonly PlainLabel _rank = Text("", Styles.Title);
    private readonly Stack _row;

    public LeaderboardRewardCell()
    {
        _row = Row(12, _medal.Sized(104, 104), Space(16), _rank, Space());
        (_row.Padding, _row.StretchesAcross) = (new Insets(24, 0, Metrics.CardPadding, 0), false);
        this.Sized(height: 148).With(Card(_row.Fill()).Fill());
    }

    public void Initialize(int index, RangedReward rewards)
    {
        // The index counts rows from 0, not places: the third row gets a badge even if its range
        // covers many places.
        _medal.Sprite = index < 3 ? Awards.Badge(index, 4) : Awards.Achievement(Icons.Level, isWon: false);
        _rank.Text = Places.Describe(rewards.Range);
        // Row 7 is clamped to 3, the last colour, so a long list can't run past the end of the
        // array.
        _rank.Colour = ColorSettings[Math.Clamp(index, 0, ColorSettings.Length - 1)];
        _row.With(RewardedProductBlock.Row(rewards.Rewards));
    }
}
