/*
 * Shows one campaign's chapters, with opponents, countdown and special offer. Once created, the
 * view passes Show to ShowAndFollow and repeats it while the screen is shown. Show takes the
 * campaign from CampaignManager, keeps it in _campaignData and ends with ShowWeeks, which redraws
 * the offer and the chapter buttons. Purchases call ShowWeeks directly, so it works from the
 * stored campaign and needs an earlier Show that found one.
 */
using Worbix.Scenes;
using Worbix.Shop;

namespace Worbix.Events;

/// <summary>Shows the chapters of a campaign, one for each week.</summary>
public sealed class CampaignWeekView : ViewBase
{
    private const float RefreshFrequency = 60;

    /// <summary>The opponents of the chapter that the player can play now.</summary>
    private readonly Avatar[] _rivals = [new(), new(), new(), new()];

    private readonly PlainLabel _eventName = Heading();
    private readonly RichLabel _description = Paragraph(alignment: Alignment.Centre);
    private readonly Tag _eventCountDown = Tag("", Tone.Gold, Icons.Clock);
    private readonly Stack _verticalLayoutGroup = Column(Metrics.Gap);
    private readonly Area _specialOfferButton;
    private readonly Button _specialOffer;
    private readonly Tag _specialOfferFlair = Tag("", Tone.Good);
    /// <summary>
    /// Grows with the longest campaign shown so far and never shrinks; ShowWeeks hides the buttons
    /// that are not needed.
    /// </summary>
    private readonly List<WeekButton> _weekButtons = [];
    private CampaignData _campaignData = null!;

    public CampaignWeekView()
    {
        _eventCountDown.Side = SkiaSharp.SKTextAlign.Center;
        // The price of 0 only holds the place until ShowWeeks finds the product.
        _specialOfferButton = Foot(_specialOffer = PriceButton(0, OpenSpecialOfferPopup, ButtonKind.Secondary));
        _specialOfferButton.With(_specialOfferFlair.AtRight(Metrics.Margin + 36, 126, 240, 46));
        var chapters = Column(Metrics.Gap);
        this.With(Screen(
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 24, Metrics.Margin, 300),
                Area([.. _rivals.Select(static (rival, place) => rival.Centred(152, 152, 176 * (place - 1.5f)))]).Sized(height: 176),
                _eventName.Sized(height: 76),
                _description,
                Area(_eventCountDown.Centred(440, 52)).Sized(height: 84),
                _verticalLayoutGroup.WideIn(chapters)).Fill(top: WorbixHeaderController.Height).WideLeft(top: 560),
            chapters.WideRight(top: 400, margin: Metrics.Margin),
            _specialOfferButton.WideLeft()));
    }

    public void OpenSpecialOfferPopup()
    {
        Views.OpenViewOnClick<CampaignData, Action?>(
            _campaignData.PrefabConfig.CampaignSpecialOfferPopup, _campaignData, SpecialOfferPurchaseSuccessCallback);
        Tracking.TrackCampaignSpecialOfferPopup("ChapterSelectionView");
    }

    public void SpecialOfferPurchaseSuccessCallback() => ShowWeeks();

    protected override void OnCreated()
    {
        ShowAndFollow(Show);
        // On the last day the countdown shows hours, which pass while the screen is open.
        Controller.OnShown += () => InvokeRepeating(Show, RefreshFrequency, RefreshFrequency);
        // Pairs with the repeat begun in OnShown, so that the refresh does not go on behind other
        // screens.
        Controller.OnWillHide += () => CancelInvoke(Show);
    }

    private void Show()
    {
        // Without a campaign the view keeps what it showed before.
        if (Locator.Get<CampaignManager>().Campaign is not { } campaign)
        {
            return;
        }
        if (campaign.Ended)
        {
            // Leaving is only requested here; the rest of the method still runs and fills the
            // view.
            Navigation.WhenFree(Navigation.PopToRoot);
        }
        _campaignData = campaign;
        _eventName.Text = campaign.Title;
        _description.Text = campaign.Completed ? Localize("CHRISTMAS_EVENT_DESCRIPTION_COMPLETED") : campaign.Say("EVENT_DESCRIPTION");
        _eventCountDown.Text = CampaignTime.Describe(campaign.GetTimeSpanLeftTillEnd(), "CHRISTMAS_EVENT_ENDS_IN_X_Y");
        _specialOfferFlair.Text = Localize("SAVE_X_PERCENT", campaign.SpecialOfferSalePercent);
        // The first active, unfinished chapter wins: with chapter 1 completed and chapter 2
        // active, it is chapter 2. If none qualifies, the last one is used, so a campaign needs at
        // least one week.
        var chapter = campaign.Weeks.Find(static week => week.Active() && !week.Completed) ?? campaign.Weeks[^1];
        // Zip stops at the shorter list, so bots beyond the fourth get no picture.
        foreach (var (picture, rival) in _rivals.Zip(chapter.Bots))
        {
            picture.Picture = SpriteManager.GetAvatarFromId(rival.AvatarId);
        }
        ShowWeeks();
    }

    private void ShowWeeks()
    {
        _specialOfferButton.SetActive(_campaignData is { SpecialOfferPurchased: false, Completed: false });
        _specialOfferFlair.SetActive(_campaignData.ShowEndsSoonFlair && CampaignPrices.SavesMoney(_campaignData));
        if (Backend.Commerce.GetProductWithName(_campaignData.SpecialOfferName) is { Prices: [var price, ..] } offer)
        {
            _specialOffer.Face.ShowPrice(offer, price);
            // This appends to the face's text, so it relies on ShowPrice to set that text anew at
            // each refresh.
            _specialOffer.Face.Text += " · " + (_campaignData.IsOpen
                ? Localize("X_CHRISTMAS_SALE", App.ProductName)
                : Localize("FULL_EARLY_ACCESS"));
        }
        // Only missing buttons are made: with 3 buttons and 5 weeks, two are added. A later
        // campaign of 4 weeks hides the fifth.
        while (_weekButtons.Count < _campaignData.Weeks.Count)
        {
            var button = new WeekButton { Bought = ShowWeeks };
            _verticalLayoutGroup.With(button);
            _weekButtons.Add(button);
        }
        foreach (var (index, button) in _weekButtons.Index())
        {
            button.SetActive(index < _campaignData.Weeks.Count);
            // Initialize reads Weeks at this index, so surplus buttons must not reach it.
            if (index < _campaignData.Weeks.Count)
            {
                button.Initialize(_campaignData, index);
            }
        }
    }
}
