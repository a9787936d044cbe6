using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>An opponent on the screen of a chapter.</summary>
internal sealed class BotObject : Component
{
    private readonly Card _card;
    private readonly Avatar AngryAvatar = new();
    private readonly PlainLabel NameText = Name();
    private readonly PlainLabel _difficulty = Note();
    private readonly PlainLabel DefeatText = Note(alignment: Alignment.Right);
    private readonly RichLabel PrizeText = new() { Style = Styles.Note, Colour = Palette.Text2, Alignment = Alignment.Right };

    public BotObject() => this.Sized(height: 176).With(_card = Card(
        AngryAvatar.At(28, 26, 116, 116),
        NameText.At(176, 34, 400, 56),
        _difficulty.At(176, 92, 260, 44),
        DefeatText.AtRight(32, 40, 420, 44),
        PrizeText.AtRight(32, 92, 520, 44)).Fill());

    /// <param name="isNext">The player meets this one now.</param>
    public void Show(BotData bot, int index, bool isNext)
    {
        var name = Localize(bot.NameTag);
        AngryAvatar.Picture = SpriteManager.GetAvatarFromId(bot.AvatarId);
        NameText.Text = name;
        _difficulty.Text = bot.Completed ? Localize("CAMPAIGN_BOT_DEFEATED") : CampaignView.GetLocalizedDifficultyString(index);
        DefeatText.Text = bot.Completed ? Localize("CAMPAIGN_BOT_PRIZE_REWARDED") : string.Format(Localize("CAMPAIGN_BOT_DEFEAT_X"), name);
        var prize = CampaignPrices.DescribePrize(bot);
        PrizeText.Text = bot.Completed ? $"{Localize("CAMPAIGN_BOT_PRIZE_REWARDED_EXCLAMATION")} {prize}" : prize;
        AngryAvatar.IsLeading = bot.Completed;
        _card.IsLive = isNext;
    }
}
