using Worbix.Shop;

namespace Worbix.Round;

/// <summary>A booster before a round: shows the level that the player has, and sells the next one. 312 × 396.</summary>
public sealed class TieredBoosterButton : BehaviourBase, IInitializeViewPart<string?>
{
    private readonly TieredBoostersPanelController m_PanelController;
    private readonly TieredBoosterSlideController m_SliderController = new();
    private TieredBoosterManager m_BoosterManager = null!;
    private ModalNavigationController m_ModalNavigationController = null!;
    private BoosterSubtype m_CurrentBoosters;
    private string? m_GameModeName;
    private bool _isBuying;

    public TieredBoosterButton() => this.Sized(312, 396).With(
        m_PanelController = new TieredBoostersPanelController(PurchaseCurrent),
        m_SliderController.AlongTop(16, 262, margin: 28));

    /// <summary>Shows the new level while it is still being paid for.</summary>
    public bool m_ActivateBeforeConfirmPurchase { get; init; }

    public required BoosterType m_BoosterType { get; init; }

    public required BoosterPlacement m_Placement { get; init; }

    private PurchaseReason Reason => m_Placement switch
    {
        BoosterPlacement.TeamPlay => PurchaseReason.TeamplayBoosterPopup,
        BoosterPlacement.Tournament => PurchaseReason.TournamentBoosterPopup,
        BoosterPlacement.Events => PurchaseReason.EventsBoosterPopup,
        _ => PurchaseReason.None,
    };

    /// <param name="gameModeName">For tracking.</param>
    public void Initialize(string? gameModeName) => m_GameModeName = gameModeName;

    public void PurchaseCurrent()
    {
        if (_isBuying || m_BoosterManager.GetNextAvailableBooster(m_Placement, m_BoosterType) is not { } next)
        {
            return;
        }
        var products = m_BoosterManager.GetProductsByBoosterType(m_BoosterType);
        var product = m_BoosterManager.GetProductDataByUniqueBoosterValue(next, products) ?? throw new InvalidOperationException(
            $"There is no product linked to the enum value {next}, Available Products {string.Join(' ', products.Select(static known => known?.Name))}");
        var price = product.Prices[0];
        if (!CommerceMethodsExtended.Instance.CanAffordProduct(product, price.CurrencyId, 1))
        {
            m_ModalNavigationController.CreateCoinStore();
            return;
        }
        if (m_ActivateBeforeConfirmPurchase)
        {
            PurchaseDone(next);
        }
        _isBuying = true;
        Locator.LocateFirst(out PurchaseAssistant assistant);
        assistant.AddPurchaseOrder($"{next}", Reason, Complete, isLocalOnly: false).Purchase();

        void Complete(PurchaseResult result)
        {
            _isBuying = false;
            if (result != PurchaseResult.Success)
            {
                TakeBack(next);
                return;
            }
            if (!m_ActivateBeforeConfirmPurchase)
            {
                PurchaseDone(next);
            }
            Tracking.TrackCurrencySpent(
                CurrencyMethods.Coins, (int)price.Amount, (int)CommerceMethodsExtended.Instance.AvailableCoins, "Tiered Booster Button", product.Name,
                m_GameModeName ?? $"{m_Placement}");
        }
    }

    public void PurchaseDone(BoosterSubtype purchasedBooster)
    {
        Tracking.TrackBoosterPurchased($"{purchasedBooster}");
        m_BoosterManager.UpdateCurrentBoosters(m_Placement, m_BoosterManager.GetCurrentBoosters(m_Placement) | purchasedBooster);
        m_CurrentBoosters = m_BoosterManager.GetTopAvailableBoosterByBoosterType(m_Placement, m_BoosterType);
        UpdateView();
    }

    public void UpdateView()
    {
        m_SliderController.UpdateState(m_CurrentBoosters);
        m_PanelController.UpdateState(m_CurrentBoosters);
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_BoosterManager);
        Locator.LocateFirst(out m_ModalNavigationController);
        m_PanelController.Initialize(m_BoosterType, TieredBoosterVisualMapping.Default);
        m_SliderController.Initialize(m_BoosterType);
    }

    protected override void OnEnabled() => Refresh();

    /// <summary>What was shown too early is gone again.</summary>
    private void TakeBack(BoosterSubtype booster)
    {
        if (m_ActivateBeforeConfirmPurchase)
        {
            m_BoosterManager.UpdateCurrentBoosters(m_Placement, m_BoosterManager.GetCurrentBoosters(m_Placement) & ~booster);
            Refresh();
        }
    }

    private void Refresh()
    {
        m_CurrentBoosters = m_BoosterManager.GetTopAvailableBoosterByBoosterType(m_Placement, m_BoosterType);
        m_PanelController.ResetValues();
        m_SliderController.ResetValues();
        UpdateView();
    }
}
