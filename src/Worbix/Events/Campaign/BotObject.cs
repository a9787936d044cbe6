/*
 * Draws one campaign opponent as a card with picture, name, difficulty and prize. The constructor
 * creates the parts once and gives Place to a ResponsiveLayout, which supplies the orientation.
 * Place sets positions and alignment while Show sets content, so neither needs the other to have
 * run. Show can be called again for another bot, as it sets the picture and the texts anew.
 */
namespace Worbix.Events;

/// <summary>An opponent on the screen of a chapter.</summary>
internal sealed class BotObject : Component
{
    private readonly Card _card;
    private readonly Avatar _angryAvatar = new();
    private readonly PlainLabel _nameText = Name();
    private readonly PlainLabel _difficulty = Note();
    private readonly PlainLabel _defeatText = Note(alignment: Alignment.Right);
    private readonly RichLabel _prizeText = new() { Style = Styles.Note, Colour = Palette.Text2, Alignment = Alignment.Right };

    public BotObject()
    {
        this.With(_card = Card(_angryAvatar, _nameText, _difficulty, _defeatText, _prizeText).Fill());
        Object.Add(new ResponsiveLayout(Place));
    }

    /// <summary>In a wide window the opponent's picture is larger, and the prize is below the name.</summary>
    private void Place(bool isLandscape)
    {
        if (isLandscape)
        {
            // The texts begin one gap after the picture: 44 + 240 + 44 = 328 here, and 28 + 116 +
            // 32 = 176 in the other branch. Another picture size has to move them too.
            this.Sized(height: 329);
            _angryAvatar.At(44, 40, 240, 240);
            _nameText.At(328, 48, 620, 56);
            _difficulty.At(328, 106, 620, 44);
            _defeatText.At(328, 180, 620, 44);
            _prizeText.At(328, 226, 620, 44);
        }
        else
        {
            this.Sized(height: 176);
            _angryAvatar.At(28, 26, 116, 116);
            _nameText.At(176, 34, 400, 56);
            _difficulty.At(176, 92, 260, 44);
            _defeatText.AtRight(32, 40, 420, 44);
            _prizeText.AtRight(32, 92, 520, 44);
        }
        // In a wide window these two texts stand under the name and line up with it. Otherwise
        // they keep to the right edge.
        _defeatText.Alignment = _prizeText.Alignment = isLandscape ? Alignment.Left : Alignment.Right;
    }

    /// <param name="isNext">Whether the player's next game is against this opponent.</param>
    public void Show(BotData bot, int index, bool isNext)
    {
        _angryAvatar.Picture = SpriteManager.GetAvatarFromId(bot.AvatarId);
        _nameText.Text = Localize(bot.NameTag);
        // The index matters only until the bot is beaten, because the defeat then replaces the
        // difficulty.
        _difficulty.Text = bot.Completed ? Localize("CAMPAIGN_BOT_DEFEATED") : CampaignView.GetLocalizedDifficultyString(index);
        _defeatText.Text = Localize(bot.Completed ? "CAMPAIGN_BOT_PRIZE_REWARDED" : "CAMPAIGN_BOT_DEFEAT_X");
        var prize = CampaignPrices.DescribePrize(bot);
        _prizeText.Text = bot.Completed ? $"{Localize("CAMPAIGN_BOT_PRIZE_REWARDED_EXCLAMATION")} {prize}" : prize;
        _angryAvatar.IsLeading = bot.Completed;
        _card.IsLive = isNext;
    }
}
