/*
 * Offers a player more seconds for coins when a tournament round runs out. ValidatePopup tells
 * whether an offer can be made, and should come before Open, which reads the same settings without
 * a check. The answer goes through OnDecide and then Close, which hands control back to
 * GameController with either AddExtraTime or RejectExtraTimeOffer. The payment is a ticket in the
 * Ledger, used up just before the time is added. The counter m_currentPopupAmount limits the
 * offers of a round and picks the next product.
 */
using Worbix.Shop;

namespace Worbix.Round;

/// <summary>Sells some more seconds when the time of a tournament's round is up.</summary>
public sealed class TournamentExtraTimePopup : ScreenBase
{
    /// <summary>
    /// Names the paid extension in the Ledger. While the player holds this ticket, the offer shows
    /// the price 0 and OnDecide doesn't ask for coins.
    /// </summary>
    private const string Ticket = "ExtraTime";
    private const string BackupProductName = "ExtraTimeTournamentRound";

    private readonly PlainLabel _timeAmountPanelText = Text("", Styles.Score, Alignment.Centre);
    private readonly RichLabel _offerText = Paragraph("", Alignment.UpperCentre);
    private readonly Counter _currentCoins = CoinCounter();
    private readonly Button _accept;

    public TournamentExtraTimePopup()
    {
        var coins = Row(16, Note(Localize("YOU_HAVE")), _currentCoins);
        (coins.Alignment, coins.StretchesAcross) = (Alignment.Centre, false);
        this.Fill().With(Scrim(), Popup(
            Crest(Icons.Time, Tone.Sky),
            Heading(Localize("TIME_IS_UP")),
            _timeAmountPanelText,
            _offerText,
            coins.Sized(height: 88),
            Buttons(
                Button(Localize("TIME_EXTENSION_DECLINE"), () => OnDecide(false)),
                _accept = PriceButton(0, () => OnDecide(true), ButtonKind.Primary))));
    }

    /// <summary>The number of extensions that were bought in this round.</summary>
    public int m_currentPopupAmount { get; private set; }

    private static ExtraTimeTournamentRoundSettings Settings =>
        Backend.Settings.GetSetting<ExtraTimeTournamentRoundSettings>("ExtraTimeTournamentsRound")!;

    private GameController GameController => field ??= Locator.Get<GameController>();

    private Ledger Ledger => field ??= Locator.Get<Ledger>();

    /// <summary>
    /// A MaxPopupAmount of 2 allows offers at the counts 0 and 1 and refuses at 2; the default 0
    /// refuses at once. The settings are checked first, because GetPriceData reads them without a
    /// check for null.
    /// </summary>
    public bool ValidatePopup() => Settings is { Enabled: true } settings && m_currentPopupAmount < settings.MaxPopupAmount && GetPriceData() is not null;

    public void Open()
    {
        UpdateUI();
        Navigation.Push(Controller);
        Tracking.TrackExtraTimeTournamentRoundPopupDisplay();
    }

    public void OnDecide(bool accepted)
    {
        if (!accepted)
        {
            Tracking.TrackExtraTimeTournamentRoundDiscarded();
            Close(GameController.RejectExtraTimeOffer);
        }
        else if (GetExtraTimeProduct() is { } product
            && (Ledger.HasTicket(Ticket) || Backend.Commerce.CanAffordProduct(product, CurrencyId.Coin, 1)))
        {
            // A player who closes the offer during the payment can use the extra time in another round.
            _accept.WaitFor(Ledger.BuyTicket(Ticket, product.Name!, PurchaseReason.TournamentExtraTime)).Then(WhileHere<PurchaseResult>(PurchaseCompleted));
        }
        else
        {
            // Reached when there is no product, or neither a ticket nor enough coins. The offer
            // isn't closed, so the player can still decide after visiting the store.
            CreateCoinsCellView();
        }
    }

    /// <summary>
    /// The first offer in a round is the first product of the list. Each further offer is the next product, which may cost more. After the end of
    /// the list, the last product is offered again.
    /// </summary>
    public ProductData? GetExtraTimeProduct()
    {
        // With two products, the counts 0, 1 and 2 give the indexes 0, 1 and 1. An empty list
        // would give the index -1, so that case is caught first.
        var products = Settings.ProductList;
        return Backend.Commerce.GetProductWithName(
            products.Count == 0 ? BackupProductName : products[Math.Min(m_currentPopupAmount, products.Count - 1)]);
    }

    public PriceData? GetPriceData() => GetExtraTimeProduct()?.Prices.Find(static price => price.CurrencyId == CurrencyId.Coin);

    public void UpdateUI()
    {
        var (time, price) = (Settings.Time, Ledger.HasTicket(Ticket) ? 0 : (int)(GetPriceData()?.Amount ?? 0));
        SetCurrentCoinsText();
        _timeAmountPanelText.Text = Localize("BOOSTER_SECONDS", time);
        _offerText.Text = Localize("TIME_EXTENSION_BUTTON", time, $"{price} {CoinIconMetaText()}");
        _accept.Face.Price = price;
    }

    public void SetCurrentCoinsText() => _currentCoins.Amount = Backend.Commerce.AvailableCoins;

    public string CoinIconMetaText() => """<sprite="inline_spritesheet" name="1">""";

    public void CreateCoinsCellView() => Locator.Get<ModalNavigationController>().CreateCoinStore(UpdateUI);

    public void OnCoinWalletUpdated(WalletData walletData) => _currentCoins.Amount = walletData.Amount;

    protected override void OnCreated()
    {
        Controller.OnBackPressed += () => OnDecide(false);
        // The count outlives the round, so it must start again here. Otherwise offers used up in
        // one round would be missing in the next.
        GameController.OnGameStarted += _ => m_currentPopupAmount = 0;
        Backend.Commerce.GetPersistedWalletData(CurrencyId.Coin)!.OnUpdated += OnCoinWalletUpdated;
    }

    protected override void OnDestroyed() => Backend.Commerce.GetPersistedWalletData(CurrencyId.Coin)!.OnUpdated -= OnCoinWalletUpdated;

    /// <summary>
    /// A pending payment changes nothing here: the popup stays open and the ticket isn't touched. A
    /// failure is logged, not thrown, and ends like a refusal, so that GameController still gets an
    /// answer.
    /// </summary>
    private void PurchaseCompleted(PurchaseResult result)
    {
        if (result == PurchaseResult.Success)
        {
            Ledger.UseTicket(Ticket);
            // Raised after a purchase, not when the popup opens, so a declined offer doesn't
            // count.
            m_currentPopupAmount++;
            Tracking.TrackExtraTimeTournamentRoundPopupAccepted();
            Close(() => GameController.AddExtraTime(Settings.Time));
        }
        else if (result != PurchaseResult.Pending)
        {
            CrashlyticsWrapper.LogException(new InvalidOperationException(
                $"{GetExtraTimeProduct()?.Name} purchase Failed in Tournament Extra Time POPUP"));
            Close(GameController.RejectExtraTimeOffer);
        }
    }

    /// <summary>
    /// Both answers end here. The popup is popped and the board's state is set before goOn lets
    /// GameController continue.
    /// </summary>
    private void Close(Action goOn)
    {
        Navigation.Pop(Controller);
        GameController.SetBoardContentState(true);
        goOn();
    }
}

/// <summary>The remote settings for the offer of more time. The constructor reads older settings, which have "time" instead of "m_Time".</summary>
[method: Newtonsoft.Json.JsonConstructor]
public sealed class ExtraTimeTournamentRoundSettings(
    int time = 0, bool enabled = false, int roundPacing = 0, int maxPopupAmount = 0, List<string>? productList = null)
{
    /// <summary>In seconds.</summary>
    [Newtonsoft.Json.JsonProperty("m_Time")]
    public int Time { get; private set; } = time;

    [Newtonsoft.Json.JsonProperty("m_Enabled")]
    public bool Enabled { get; private set; } = enabled;

    [Newtonsoft.Json.JsonProperty("m_RoundPacing")]
    public int RoundPacing { get; private set; } = roundPacing;

    [Newtonsoft.Json.JsonProperty("m_MaxPopupAmount")]
    public int MaxPopupAmount { get; private set; } = maxPopupAmount;

    /// <summary>
    /// If the constructor gets no list, this is empty instead of null, so GetExtraTimeProduct can
    /// count it and fall back to BackupProductName.
    /// </summary>
    [Newtonsoft.Json.JsonProperty("m_ProductList")]
    public List<string> ProductList { get; private set; } = productList ?? [];
}
