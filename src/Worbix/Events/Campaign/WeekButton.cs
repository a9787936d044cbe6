/*
 * A card for one chapter, which either opens it or offers it for sale. Initialize binds the card
 * to a campaign and a week index, and has to come before any other method, since they read those
 * fields. SetAvailable then switches between the arrow and the price button. After a successful
 * purchase the week is marked and Bought lets the owner redraw.
 */
using Worbix.Round;

namespace Worbix.Events;

/// <summary>Opens a chapter of a campaign, or sells it before its time.</summary>
public sealed class WeekButton : BehaviourBase
{
    private readonly Card _card;
    private readonly Avatar _avatarIcon = new();
    private readonly PlainLabel _titleText = Name();
    private readonly RichLabel _descriptionText = Paragraph(alignment: Alignment.UpperLeft);
    private readonly Icon _arrowImage = Chevron();
    private readonly Button _unlockButton;
    /// <summary>
    /// Counts from 0, while the title shows it plus one: index 2 reads as chapter 3.
    /// </summary>
    private int _weekIndex;
    private CampaignData _campaignData = null!;
    private CampaignWeek _campaignWeek = null!;

    public WeekButton()
    {
        _unlockButton = PriceButton(0, PurchaseWeek);
        _descriptionText.Style = Styles.Note;
        this.Sized(height: 184).With(_card = Card(
            _avatarIcon.At(28, 28, 120, 120),
            _titleText.Fill(180, 28, 260, 96),
            _descriptionText.Fill(180, 84, 260, 8),
            _arrowImage.AtRight(28, 62, 52, 52),
            _unlockButton.AtRight(28, 42, 208, 96)).Fill().OnClick(OpenWeek));
    }

    public required Action Bought { get; init; }

    public void Initialize(CampaignData campaign, int weekIndex)
    {
        (_campaignData, _weekIndex, _campaignWeek) = (campaign, weekIndex, campaign.Weeks[weekIndex]);
        _titleText.Text = Localize("CHRISTMAS_EVENT_CELL_TITLE", weekIndex + 1);
        _descriptionText.Text = Describe();
        var early = Backend.Commerce.GetProductWithName(_campaignWeek.EarlyAccessProductName);
        // Null if the product is unknown or has no prices; otherwise the first amount, cut to a
        // whole number.
        _unlockButton.Face.Price = (int?)early?.Prices.FirstOrDefault()?.Amount;
        _avatarIcon.Picture = SpriteManager.GetAvatarFromId(_campaignWeek.CurrentBot.AvatarId);
        SetAvailable(campaign.SpecialOfferPurchased || _campaignWeek.Active());
    }

    public void SetAvailable(bool available)
    {
        _arrowImage.SetActive(available);
        _unlockButton.SetActive(!available);
        // A completed chapter keeps its arrow, but its card does not react.
        _card.IsLive = available && !_campaignWeek.Completed;
    }

    public void OpenWeek() => _card.Get<Button>()!.WaitFor(Locator.Get<CampaignManager>().OpenWeek(_campaignData, _weekIndex)).LogFailure();

    public void PurchaseWeek() =>
        CampaignPrices.SellChapter(_campaignData, _weekIndex, PurchaseReason.NewPromotionCampaignWeek, _unlockButton, OnProductPurchase);

    public void OnProductPurchase(PurchaseResult result)
    {
        if (result != PurchaseResult.Success)
        {
            return;
        }
        Tracking.TrackChapterBought("ChapterSelectionView", _weekIndex, _campaignWeek.EarlyAccessProductName);
        // Must be set before Bought, whose redraw calls Initialize again and reads the week's
        // state.
        _campaignWeek.Purchased = true;
        Bought();
    }

    /// <summary>
    /// The first match decides: a running game, then completion, then readiness to play, and last
    /// the countdown. A chapter without a game, unfinished, inactive and not covered by the special
    /// offer gets the countdown.
    /// </summary>
    private string Describe()
    {
        // An id of 0 means no game. A game that is missing from the cache falls through to the
        // cases below.
        if (_campaignWeek.BotGameId > 0 && Backend.Games.GetGameFromCache(_campaignWeek.BotGameId) is { } game)
        {
            return $"{CampaignBotGameCell.DescribeOpponent(game)} · {BaseGameSummaryController.DescribeNextStep(game)}";
        }
        if (_campaignWeek.Completed)
        {
            return Localize("CHAPTER_COMPLETE");
        }
        return _campaignData.SpecialOfferPurchased || _campaignWeek.Active()
            ? Localize("CHRISTMAS_EVENT_CELL_PLAY_NOW")
            : CampaignTime.Describe(_campaignWeek.GetTimeSpanLeftTillStart(), "UNLOCKS_IN_X_Y");
    }
}
