/*
 * Lays out the campaign screen and draws the current chapter into it. The constructor creates the
 * controls once, while ShowTexts, ShowBots and ShowPrizes fill them from _campaignData,
 * _campaignWeek and _weekIndex, which must be set by then. The drawing methods can be repeated:
 * opponent slots are reused, but the prizes are cleared and built anew.
 */
using System.Numerics;
using Worbix.Scenes;

namespace Worbix.Events;

public sealed partial class CampaignView
{
    private const float PrizeSide = 228;

    /// <summary>How much larger the prizes are in a wide window.</summary>
    private const float WidePrizes = 1.5f;

    private readonly PlainLabel _chapterText = Heading();
    private readonly RichLabel _descriptionText = Paragraph(alignment: Alignment.Centre);
    private readonly Stack _slots = Column(16);
    /// <summary>
    /// Grows to the largest number of opponents shown so far. Slots that a chapter doesn't need are
    /// hidden, not removed.
    /// </summary>
    private readonly List<BotObject> _bots = [];
    private readonly RichLabel _rewardDescriptionText = Paragraph(alignment: Alignment.UpperCentre);
    private readonly Grid _prizes = new() { CellSize = new(PrizeSide), Gap = new(Metrics.Gap), Alignment = Alignment.Centre };
    private readonly Button _changeAvatar;
    private readonly PlayButton _playButton;
    private readonly RichLabel _playButtonText;
    private readonly PlayButton _purchaseButtonObject;
    private readonly RichLabel _purchaseButtonPlayNowText;
    private readonly CampaignShareButton _shareButton;

    public CampaignView()
    {
        _playButton = Main(new PlayButton(Play));
        _purchaseButtonObject = Main(new PlayButton(PurchaseChapter));
        (_playButtonText, _purchaseButtonPlayNowText) = (_playButton.Text, _purchaseButtonObject.Text);
        // The button gets no action here, because CampaignShareButton finds the button on its own
        // object and subscribes to its clicks.
        _shareButton = Main(PrimaryButton(Localize("CHRISTMAS_GAME_RESULT_TELL_YOUR_FRIENDS"), icon: Icons.Share)).Object.Add<CampaignShareButton>();
        var rivals = Column(16);
        this.With(Screen(
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 0, Metrics.Margin, 300),
                _chapterText.Sized(height: 76),
                _descriptionText,
                _slots.WideIn(rivals),
                Section(Localize("CHRISTMAS_EVENT_CHAPTER_REWARD_TITLE").InCapitals(), all: _changeAvatar = Link(Localize("CAMPAIGN_CHANGE_AVATAR"), ChangeAvatar)),
                _prizes,
                _rewardDescriptionText).Fill(top: WorbixHeaderController.Height).WideLeft(),
            rivals.WideRight(top: 208, margin: Metrics.Margin),
            new FootFade().AlongBottom(350).WideLeft(),
            _playButton, _purchaseButtonObject, _shareButton));
        // A wide window gets 2 columns with cells of 342 (228 * 1.5), any other window 4 columns
        // with cells of 228.
        Object.Add(new ResponsiveLayout(isLandscape => (_prizes.Columns, _prizes.CellSize) = isLandscape ? (2, new Vector2(PrizeSide * WidePrizes)) : (4, new Vector2(PrizeSide))));
    }

    /// <summary>
    /// Play, purchase and share buttons all get this same place at the bottom. They would cover
    /// each other if UpdateButtonStates showed more than one.
    /// </summary>
    private static T Main<T>(T button) where T : Component => button.AlongBottom(152, 48, Metrics.Margin).WideLeft();

    private void ShowTexts()
    {
        // The index counts from 0 but the title from 1, so index 2 is shown as chapter 3.
        _chapterText.Text = Localize("CHRISTMAS_EVENT_CELL_TITLE", _weekIndex + 1);
        // Forms the end of the translation keys below, so Chapters needs an entry for each week
        // index that can be shown.
        var chapter = _campaignData.PrefabConfig.Chapters[_weekIndex];
        (_descriptionText.Text, _rewardDescriptionText.Text) = _campaignWeek.Completed
            ? (_campaignData.Say($"CONGRATULATIONS_YOU_BEAT_{chapter}", "CHRISTMAS_EVENT_DESCRIPTION_COMPLETED"), Localize("CHRISTMAS_ENJOY_NEW_REWARDS"))
            : (
                _campaignData.Say($"EVENT_CHAPTER_DESCRIPTION_{chapter}"),
                _campaignWeek.Bots.TrueForAll(CampaignPrices.HasAvatar)
                    ? ""
                    : _campaignData.Say($"EVENT_CHAPTER_REWARD_DESCRIPTION_{chapter}", "CHRISTMAS_EVENT_CHAPTER_REWARD_DESCRIPTION"));
    }

    /// <summary>Shows the rivals' avatars, locked until the rival is beaten.</summary>
    private void ShowPrizes()
    {
        _changeAvatar.SetActive(_campaignWeek.Bots.Exists(CampaignPrices.HasAvatar));
        // Without this, each redraw would add the same prizes again.
        _prizes.Clear();
        foreach (var bot in _campaignWeek.Bots)
        {
            var isWon = CampaignPrices.HasAvatar(bot);
            var avatar = new Avatar { Picture = SpriteManager.GetAvatarFromId(bot.AvatarId), IsLeading = isWon }.Centred(204, 204);
            // Dims the avatar only. The badge with the lock is its neighbour, not its child, and
            // stays fully visible.
            avatar.Object.GetOrAdd<Group>().Alpha = isWon ? 1 : 0.6f;
            var (tone, icon) = isWon ? (Tone.Good, Icons.Check) : (Tone.Second, Icons.Locked);
            var prize = Area(
                avatar,
                Plate(tone.Face).AtRight(0, 164, 64, 64).With(new Icon { Shape = icon, Colour = tone.Label }.Centred(40, 40))).Centred(PrizeSide, PrizeSide);
            // The prize is laid out at 228 and enlarged by the same factor as the grid's cells, so
            // both must use WidePrizes.
            prize.Object.Add(new ResponsiveScale { m_landscapeScale = WidePrizes });
            _prizes.With(Area(prize));
        }
    }

    private void ShowBots()
    {
        ShowPrizes();
        // Adds only what is missing: with 3 slots and 4 opponents, one slot is created.
        while (_bots.Count < _campaignWeek.Bots.Count)
        {
            var slot = new BotObject();
            _slots.With(slot);
            _bots.Add(slot);
        }
        foreach (var (index, slot) in _bots.Index())
        {
            slot.SetActive(index < _campaignWeek.Bots.Count);
            // Null for a surplus slot, which has just been hidden and needs no content.
            if (_campaignWeek.Bots.ElementAtOrDefault(index) is { } bot)
            {
                // In a completed chapter, Bot is the last opponent although they are beaten.
                // Without the check of Completed, that opponent would be marked as next.
                slot.Show(bot, index, isNext: !_campaignWeek.Completed && bot == Bot);
            }
        }
    }
}
