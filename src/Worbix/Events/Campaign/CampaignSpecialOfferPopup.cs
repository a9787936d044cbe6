/*
 * Runs the popup that sells all chapters of a campaign in one payment. The constructor lays out
 * the controls once, Initialize fills them for one campaign, and ShowButtons decides whether the
 * purchase button or the avatar button is visible. A purchase goes through the Ledger and comes
 * back to OnProductPurchased, which marks the campaign, redraws the buttons and notifies the
 * opener. These steps share _campaignData, which Initialize must set first and which ShowButtons
 * replaces with the manager's latest version.
 */
using Worbix.Account;
using Worbix.Shop;

namespace Worbix.Events;

/// <summary>Sells all chapters of a campaign at once, together with coins.</summary>
public sealed class CampaignSpecialOfferPopup : ViewBase, IInitializeView<CampaignData, Action?>
{
    private readonly RichLabel _titleText = new() { Style = Styles.Heading, Colour = Palette.Text, Alignment = Alignment.Centre, SmallestSize = 36 };
    private readonly PlainLabel _startsText = Name(alignment: Alignment.UpperCentre);
    private readonly RichLabel _coinsText = new() { Style = Styles.Score, Colour = Palette.Text, Alignment = Alignment.Centre };
    private readonly Tag _priceTagObject = Tag();
    private readonly Button _purchaseButton;
    private readonly Button _equipNowObject;
    private readonly Stack _earlyAccess;
    private readonly Stack _avatars;
    /// <summary>
    /// Null if the opener doesn't need to be told. It runs only after a successful purchase, once
    /// the buttons have been redrawn.
    /// </summary>
    private Action? _purchaseSuccess;
    private CampaignData _campaignData = null!;

    public CampaignSpecialOfferPopup()
    {
        // The button only looks like a main button. The Enter key doesn't press it, because Enter must never buy something.
        _purchaseButton = Button("", Purchase);
        _purchaseButton.Face.Tone = Tone.Accent;
        var advantages = Column(
            12, _earlyAccess = Line(Icons.Campaign, "FULL_EARLY_ACCESS"), Line(Icons.Play, "FREE_UNLIMITED_PLAY"),
            _avatars = Line(Icons.Person, "SALE_ONLY_AVATARS"));
        advantages.Alignment = Alignment.Left;
        _equipNowObject = PrimaryButton(Localize("CAMPAIGN_CHANGE_AVATAR"), EquipNow);
        this.With(Scrim(ClosePopup), Popup(
            Crest(Icons.Reward, Tone.Gold),
            _titleText.Sized(height: 84),
            _startsText.Sized(height: 80),
            Card(
                _coinsText.AlongTop(100, 28),
                advantages.Fill(36, 152, 36, 32),
                _priceTagObject.AtRight(32, -23, 240, 46)).Sized(height: 376),
            Buttons(Button(Localize("Later"), ClosePopup), _purchaseButton, _equipNowObject)));
    }

    public void Initialize(CampaignData campaign, Action? purchaseSuccess)
    {
        (_campaignData, _purchaseSuccess) = (campaign, purchaseSuccess);
        _titleText.Text = Localize("X_CHRISTMAS_SALE", App.ProductName);
        // Shows when the campaign starts. So a player who has bought the current campaign's offer sees that this offer is for the next campaign.
        _startsText.Text = CampaignTime.Describe(campaign.GetTimeSpanLeftTillStart(), "CHRISTMAS_NEXT_EVENT_STARTS_IN_X_Y");
        _startsText.SetActive(!campaign.Started);
        _priceTagObject.Text = Localize("SAVE_X_PERCENT", campaign.SpecialOfferSalePercent);
        // Coins, price and the avatar line are set only if the shop knows the product and it has
        // at least one price. Otherwise these three controls keep their earlier content.
        if (Backend.Commerce.GetProductWithName(campaign.SpecialOfferName) is { Prices: [var price, ..] } offer)
        {
            _coinsText.Text = Localize("X_COINS", Numbers.Text(offer.WalletData?.Amount ?? 0));
            _purchaseButton.Face.ShowPrice(offer, price);
            // A player who bought the offer in an earlier run of the campaign already has the avatars.
            _avatars.SetActive(CampaignPrices.HasNewAvatar(campaign));
        }
        _earlyAccess.SetActive(!campaign.IsOpen);
        ShowButtons();
    }

    public void EquipNow()
    {
        Tracking.TrackChangeAvatarButton(nameof(CampaignSpecialOfferPopup));
        ClosePopup();
        // The popup has just been told to close, so the account view waits for its turn instead of
        // opening on top of that change.
        Navigation.WhenFree(() => Views.OpenViewOnClick(SettingsMobileController.AccountView));
    }

    /// <summary>
    /// The campaign's id travels with the payment, so the right campaign can be opened from the
    /// stored record and doesn't depend on this popup.
    /// </summary>
    public void Purchase() => _purchaseButton.WaitFor(Locator.Get<Ledger>().Buy(
        _campaignData.SpecialOfferName, PurchaseReason.SpecialOfferCampaign, new OpenCampaign(_campaignData.Id))).Then(OnProductPurchased);

    public void OnProductPurchased(PurchaseResult result)
    {
        // Any other result leaves the popup open and its purchase button in place, so the player
        // can try again.
        if (result != PurchaseResult.Success)
        {
            return;
        }
        // Must be set before ShowButtons, which uses this flag to swap the purchase button for the
        // avatar button.
        _campaignData.SpecialOfferPurchased = true;
        ShowButtons();
        _purchaseSuccess?.Invoke();
    }

    public void ClosePopup() => Navigation.Pop();

    protected override void OnCreated() => ShowAndFollow(ShowButtons);

    private static Stack Line(Sprite icon, string key) => Row(20, new Icon { Shape = icon, Colour = Palette.Text2 }.Sized(52, 52), Text(Localize(key), Styles.Body).Grow()).Sized(height: 56);

    private void ShowButtons()
    {
        // Fetched again at each redraw, because the state may have changed since the popup was
        // opened, and the buttons depend on it.
        _campaignData = Locator.Get<CampaignManager>().GetLatest(_campaignData);
        var isBought = _campaignData.SpecialOfferPurchased;
        _purchaseButton.SetActive(!isBought);
        // The savings tag has stricter conditions than the purchase button. With two active
        // chapters, for example, SavesMoney is false and the tag is hidden, but the offer can
        // still be bought.
        _priceTagObject.SetActive(!isBought && _campaignData.ShowSpecialOfferFlair && CampaignPrices.SavesMoney(_campaignData));
        _equipNowObject.SetActive(isBought);
    }
}
