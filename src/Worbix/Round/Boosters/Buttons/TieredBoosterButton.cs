/*
 * Joins a panel with picture and price to a row of level bars, and feeds both from the same stored
 * level. PurchaseCurrent asks the manager for the next level, pays for it through the ledger and,
 * on success, lets PurchaseDone read the new level and redraw. Changes from elsewhere arrive
 * through Follow. OnCreated must run before any redraw, because it initializes the two parts.
 */
using Worbix.Shop;

namespace Worbix.Round;

/// <summary>Shows the level of a booster that the player has for the next round, and sells the next level.</summary>
public sealed class TieredBoosterButton : BehaviourBase, IInitializeViewPart<string?>
{
    public const float LowHeight = 236;
    private const float Height = 396;

    private readonly TieredBoostersPanelController _panelController;
    private readonly TieredBoosterSlideController _sliderController = new();
    /// <summary>
    /// The highest level owned at the last redraw. Follow compares it with the manager's value to
    /// notice a change.
    /// </summary>
    private BoosterSubtype _currentBoosters;
    private string? _gameModeName;

    /// <param name="isLow">If true, the price is beside the picture, for screens with little room.</param>
    public TieredBoosterButton(bool isLow = false) => this.Sized(312, isLow ? LowHeight : Height).With(
        _panelController = new TieredBoostersPanelController(PurchaseCurrent, isLow),
        _sliderController.AlongTop(16, isLow ? 112 : 262, margin: isLow ? 20 : 28));

    public required BoosterType m_BoosterType { get; init; }

    public required BoosterPlacement m_Placement { get; init; }

    private PurchaseReason Reason => m_Placement switch
    {
        BoosterPlacement.TeamPlay => PurchaseReason.TeamplayBoosterPopup,
        BoosterPlacement.Tournament => PurchaseReason.TournamentBoosterPopup,
        BoosterPlacement.Events => PurchaseReason.EventsBoosterPopup,
        _ => PurchaseReason.None,
    };

    private TieredBoosterManager BoosterManager => field ??= Locator.Get<TieredBoosterManager>();

    /// <summary>Makes one button for each booster. The buttons share the width of their row.</summary>
    public static TieredBoosterButton[] CreateAll(BoosterPlacement placement, bool areLow = false) =>
        [.. BoosterInfo.All.Select(booster => new TieredBoosterButton(areLow) { m_BoosterType = booster.Type, m_Placement = placement }.Sized(0).Grow())];

    /// <param name="gameModeName">For tracking.</param>
    public void Initialize(string? gameModeName) => _gameModeName = gameModeName;

    public void PurchaseCurrent()
    {
        if (BoosterManager.GetNextAvailableBooster(m_Placement, m_BoosterType) is not { } next)
        {
            return;
        }
        var products = BoosterManager.GetProductsByBoosterType(m_BoosterType);
        // A level without a product stops with an exception that lists the known products, so that
        // an incomplete shop setup is noticed.
        var product = BoosterManager.GetProductDataByUniqueBoosterValue(next, products) ?? throw new InvalidOperationException(
            $"There is no product linked to the enum value {next}, Available Products {string.Join(' ', products.Select(static known => known?.Name))}");
        var price = product.Prices[0];
        if (!Backend.Commerce.CanAffordProduct(product, price.CurrencyId, 1))
        {
            Locator.Get<ModalNavigationController>().CreateCoinStore();
            return;
        }
        // The callback keeps next and price from before the payment, so it reports the level that
        // was paid for, even if the manager has moved on by then.
        _panelController.m_BuyButton.WaitFor(Locator.Get<Ledger>().Buy($"{next}", Reason, new AddBooster(m_Placement, next))).Then(result =>
        {
            if (result == PurchaseResult.Success)
            {
                PurchaseDone(next);
                Tracking.TrackCurrencySpent(
                    CurrencyMethods.Coins, (int)price.Amount, (int)Backend.Commerce.AvailableCoins, "Tiered Booster Button",
                    product.Name, _gameModeName ?? $"{m_Placement}");
            }
        });
    }

    /// <summary>Shows the booster's new level.</summary>
    public void PurchaseDone(BoosterSubtype purchasedBooster)
    {
        Tracking.TrackBoosterPurchased($"{purchasedBooster}");
        // Storing the manager's value also keeps Follow from seeing this purchase as a change,
        // which would reset the bars and replay the animation.
        _currentBoosters = BoosterManager.GetTopAvailableBoosterByBoosterType(m_Placement, m_BoosterType);
        // There is no reset before this update. After a step from the first level to the second,
        // the first bar stays full and only the second one fills.
        UpdateView();
    }

    public void UpdateView()
    {
        _sliderController.UpdateState(_currentBoosters);
        _panelController.UpdateState(_currentBoosters);
    }

    protected override void OnCreated()
    {
        _panelController.Initialize(m_BoosterType, TieredBoosterVisualMapping.Default);
        _sliderController.Initialize(m_BoosterType);
        // Comes last, so that no change can reach a panel or a slider that isn't initialized.
        this.FollowChanges(Follow);
    }

    protected override void OnEnabled() => Refresh();

    /// <summary>Updates the button when the player's boosters have changed. This can happen long after a payment, or on another device.</summary>
    private void Follow()
    {
        if (BoosterManager.GetTopAvailableBoosterByBoosterType(m_Placement, m_BoosterType) != _currentBoosters)
        {
            Refresh();
        }
    }

    private void Refresh()
    {
        _currentBoosters = BoosterManager.GetTopAvailableBoosterByBoosterType(m_Placement, m_BoosterType);
        // Both parts must be reset first, because their updates only switch things on. If the
        // player no longer has the booster, the old bars and the check mark would otherwise
        // remain.
        _panelController.ResetValues();
        _sliderController.ResetValues();
        UpdateView();
    }
}
