/*
 * Draws a reward as a picture beside its amount on a coloured plate. The constructor builds the
 * layout once, Initialize fills in the picture and the text, and the colour setters change the
 * plate and the text separately. Row makes one block for each reward and returns them in a
 * horizontal stack.
 */
using SkiaSharp;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>A reward: its picture and its amount. It is 64 units high.</summary>
public sealed class RewardedProductBlock : ViewPartBase, IInitializeViewPart<Reward>, IInitializeViewPart<Reward, bool>
{
    private readonly Avatar _rewardImage = new();
    private readonly PlainLabel _textField = Text("", Styles.Count);
    private readonly Plate _backgroundImage = Plate(SKColors.Transparent);

    public RewardedProductBlock()
    {
        var content = _backgroundImage.Object.Add(new Stack { IsHorizontal = true, Gap = 10, Padding = new Insets(8, 0, 18, 0), Alignment = Alignment.Left });
        content.StretchesAcross = false;
        content.With(_rewardImage.Sized(48, 48), _textField);
        this.Sized(height: 64).Object.Add(new Stack { IsHorizontal = true }).With(_backgroundImage);
    }

    public void Initialize(Reward reward) => Initialize(reward, showRewardName: false);

    public void Initialize(Reward reward, bool showRewardName)
    {
        var type = EventUtils.RewardToType(reward);
        // Coins and chips have fixed sprites; for other types the picture is looked up by the
        // reward's id.
        _rewardImage.Picture = type switch
        {
            EventUtils.RewardType.Coins => InlineSprites.Coin,
            EventUtils.RewardType.Chips => InlineSprites.Chip,
            _ => SpriteManager.GetRewardedAvatarByProductId(reward.Id),
        };
        // The key is built from the enum member's name, so Coins looks up
        // BUNDLE_OFFERS_AMOUNT_COINS. Renaming a member changes the key that is looked up.
        _textField.Text = showRewardName
            ? Localize($"BUNDLE_OFFERS_AMOUNT_{type.ToString().ToUpperInvariant()}", Numbers.Text(reward.Amount))
            : Numbers.Text(reward.Amount);
    }

    /// <summary>Highlights a reward that the player is about to get.</summary>
    public void SetTargeted()
    {
        SetBackgroundColor(Palette.Gold);
        SetTextColor(Tone.Gold.Label);
    }

    public void SetBackgroundColor(SKColor colour) => _backgroundImage.Colour = colour;

    public void SetTextColor(SKColor colour) => _textField.Colour = colour;

    /// <summary>Several rewards side by side, in the same order everywhere.</summary>
    internal static Stack Row(IEnumerable<Reward>? rewards, bool isTargeted = false)
    {
        var row = Engine.Ui.Row(8);
        // Null gives an empty row. The ordinal comparison doesn't depend on the player's language,
        // but compares ids as text, so "10" comes before "2".
        foreach (var reward in (rewards ?? []).OrderBy(static reward => reward.Id, StringComparer.Ordinal))
        {
            var block = new RewardedProductBlock();
            block.Initialize(reward);
            if (isTargeted)
            {
                block.SetTargeted();
            }
            row.With(block);
        }
        return row;
    }
}
