/*
 * Builds three cards in a row, for chips, coins and an avatar, and leaves the amounts empty until
 * Init fills them. Init may run again for each opening of the popup, so it sets both amounts and
 * the avatar card's visibility every time.
 */
namespace Worbix.Account;

/// <summary>Shows the chips, the coins and the avatar that the player gets for entering an email address.</summary>
public sealed class RequestEmailRewardsController : BehaviourBase
{
    private readonly Avatar _avatar = new();
    private readonly PlainLabel _chips = Amount();
    private readonly PlainLabel _coins = Amount();

    public RequestEmailRewardsController()
    {
        Object.Add(new Stack { IsHorizontal = true, Gap = Metrics.Gap, Alignment = Alignment.Centre });
        this.With(Block(new Chip(), _chips), Block(new Coin(), _coins), Block(_avatar, null));
    }

    public void Init(RequestEmailRewardsConfig rewards)
    {
        (_chips.Text, _coins.Text) = ($"+{Numbers.Text(rewards.ChipsAmount)}", $"+{Numbers.Text(rewards.CoinsAmount)}");
        var hasAvatar = rewards.AvatarProductName is { } name && SpriteManager.IsAvatarProduct(name);
        // The parent is the card that Block made around the avatar. Hiding the card, not just the
        // picture, leaves no empty frame in the row.
        _avatar.Object.Parent!.SetActive(hasAvatar);
        if (hasAvatar)
        {
            _avatar.Picture = SpriteManager.GetRewardedAvatarByProductId(rewards.AvatarProductName!);
        }
    }

    private static PlainLabel Amount() => Text("", Styles.Count, Alignment.Centre);

    private static Card Block(Component picture, PlainLabel? amount)
    {
        // Without an amount the picture can be larger: 148 in a card 196 high leaves 24 above and
        // below. With an amount it shrinks to 108 and moves by 22, to share the card with the line
        // of text.
        var side = amount is null ? 148 : 108;
        return Card(picture.Centred(side, side, y: amount is null ? 0 : 22), amount?.AlongBottom(48, 12, 8)).Sized(200, 196);
    }
}
