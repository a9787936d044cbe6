/*
 * Lays out a badge, chips and coins at fixed positions and fills them from one TournamentReward.
 * Show sets each picture, icon and text anew, so the same component can be used again for another
 * reward, and a null reward leaves the row blank.
 */
namespace Worbix.Events;

/// <summary>The reward of a place: badges, chips and coins, each in a column of its own. It is 420 units wide.</summary>
internal sealed class RewardAmounts : Component
{
    public const float Width = 420;

    private const float Height = 60;

    private readonly Picture _badgeImage = new() { KeepsAspect = true };
    private readonly PlainLabel _badgeLabel = Text("", Styles.Count);
    private readonly PlainLabel _chipLabel = Text("", Styles.Count);
    private readonly PlainLabel _coinLabel = Text("", Styles.Count);
    private readonly Chip _chip = new();
    private readonly Coin _coin = new();

    public RewardAmounts() => this.Sized(Width, Height).With(
        _badgeImage.At(0, 0, 60, Height),
        _badgeLabel.At(70, 0, 60, Height),
        _chip.At(140, 9, 42, 42),
        _chipLabel.At(194, 0, 72, Height),
        _coin.At(274, 9, 42, 42),
        _coinLabel.At(328, 0, 92, Height));

    public void Show(TournamentReward? reward)
    {
        var badge = reward?.productRewards?.FirstOrDefault();
        // Without a product name there is no sprite and the picture is hidden, but the label still
        // shows the badge's amount.
        _badgeImage.Sprite = badge?.productName is { Length: > 0 } name ? BadgeUtils.GetBadgeDataById(name).icon : null;
        _badgeImage.SetActive(_badgeImage.Sprite is not null);
        _badgeLabel.Text = badge is null ? "" : $"×{Numbers.Text(badge.amount)}";
        // The server lists the chips first, then the coins.
        ShowAmount(0, _chipLabel, _chip);
        ShowAmount(1, _coinLabel, _coin);

        void ShowAmount(int place, PlainLabel label, Component icon)
        {
            // A null reward, a missing list or one that is too short gives null, which hides the
            // icon and empties the label. An amount of 0 isn't null, so its icon stays.
            var amount = reward?.currencyRewards?.ElementAtOrDefault(place)?.amount;
            icon.SetActive(amount is not null);
            label.Text = amount is null ? "" : Numbers.Text(amount.Value);
        }
    }
}
