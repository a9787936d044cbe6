/*
 * Builds an empty shop with a loading sign, then waits for the platform's store in Open and either
 * fills the columns through Initialize or shows that the shop is closed. Bundles are rebuilt
 * whenever the view is about to show, while the feature cells are created once and only refreshed.
 * Changes of the coin wallet refresh prices and remove bundles that are no longer available;
 * Follow can also bring in new ones. The lists _shopCells and _bundleCells mirror what is on the
 * screen, so cells must be added to or removed from both together.
 */
using Worbix.Account;
using Worbix.Ads;
using Worbix.Scenes;

namespace Worbix.Shop;

/// <summary>The shop: everything that players can buy with coins, or with the play money that replaces real money.</summary>
public sealed class ShopView : ViewBase
{
    private readonly Stack _cellContainer = Column(0);

    /// <summary>The second column of a wide window, beside the offers.</summary>
    private readonly Stack _wares = Column(0);

    private readonly Loading _loading = Loading();
    private readonly List<ShopCellController> _shopCells = [];
    private readonly List<BundleCellView> _bundleCells = [];
    private readonly ShopHeaderCell _bundlesHeaderCell = new ShopHeaderCell().Initialize(Localize("STORE_BUNDLES_HEADER_2"), isOffer: true);
    private readonly Stack _bundles = Column(36);
    /// <summary>
    /// Holds the small cells, for bundles of a single avatar; the other bundles go into _bundles.
    /// </summary>
    private readonly Grid _avatars = new() { CellSize = new(BundleCellView.SmallWidth, BundleCellView.Height), Gap = new(24), Padding = new Insets(0, 36, 0, 0) };
    /// <summary>
    /// False until Initialize runs. The view can be shown before the store has opened, and
    /// ShowBundles does nothing until then.
    /// </summary>
    private bool _isOpen;

    /// <summary>Whether the first column of a wide window has something to show.</summary>
    private bool _isFilled;

    public ShopView()
    {
        _cellContainer.Padding = new Insets(Metrics.Margin, 24, Metrics.Margin, 96);
        _wares.Padding = _cellContainer.Padding;
        var playMoney = new PlayMoneyCounter().Sized(200, 72);
        playMoney.SetActive(PlayStore.IsOpen);
        var money = Row(
            Metrics.Gap, new CoinCounter().Sized(272, 72), new ChipCounter().Sized(264, 72), playMoney,
            new DailyRewardedAdsIcon().Sized(96, 96));
        (money.Alignment, money.StretchesAcross) = (Alignment.Centre, false);
        // Sets the order from top to bottom. Wares are appended later, so in this column they come
        // below the bundles.
        _cellContainer.With(money, _bundlesHeaderCell.Hidden(), _bundles, _avatars.Hidden());
        this.Fill().With(Screen(
            Scroll(_cellContainer).Fill(top: WorbixHeaderController.Height).WideLeft(),
            Scroll(_wares).WideOnly().WideRight(top: WorbixHeaderController.Height),
            _loading.Centred(320, 110)));
    }

    /// <summary>Updates the cells, because prices and offers depend on what the player has.</summary>
    public void RefreshShopCells() => _shopCells.ForEach(static cell => cell.Refresh());

    public void OnWalletUpdated(WalletData wallet)
    {
        RefreshShopCells();
        RefreshBundles();
    }

    /// <summary>Removes the bundles that the player is no longer offered.</summary>
    public void RefreshBundles()
    {
        var available = BundleAvailabilityManager.GetAllAvailableBundles(BundleBehaviour.Store).Select(static bundle => bundle.Id);
        // ConvertAll copies the ids into a new list, so the loop can remove cells from
        // _bundleCells while it runs.
        foreach (var gone in _bundleCells.ConvertAll(static cell => cell.ProductBundle.Id).Except(available))
        {
            RemoveBundleFromStore(gone);
        }
    }

    /// <summary>
    /// Does nothing for an id without a cell, so it may be called again for a bundle that is
    /// already gone.
    /// </summary>
    public void RemoveBundleFromStore(string bundleId)
    {
        if (_bundleCells.Find(cell => cell.ProductBundle.Id == bundleId) is { } gone)
        {
            _bundleCells.Remove(gone);
            gone.Object.Destroy();
            ShowFilled();
        }
    }

    /// <summary>Fills the shop. Called when the platform's store has opened.</summary>
    public void Initialize()
    {
        // Must come before ShowBundles, which returns early while this is false.
        _isOpen = true;
        ShowBundles();
        // Decides the column for the wares that follow. With bundles, all sections go to the
        // second column of a wide window. Without them, the first section is added while this is
        // still false and takes the first column, and the later ones take the second.
        _isFilled = _bundleCells.Count > 0;
        // A player who has just logged in may not have the settings yet.
        foreach (var section in Backend.Settings.GetSetting<StoreData?>("StoreConfiguration", Wire.Json.Read<StoreData>, null)?.StoreSections ?? [])
        {
            AddSection(section);
            _isFilled = true;
        }
        AddHeader("FEATURE_Wallpapers");
        AddWare(WideModeCell(
            Icon(Icons.Picture, Tone.Accent), Name(Localize("WALLPAPERS_TITLE")), Note(Localize("WALLPAPERS_NOTE")), Chevron()).OnClick(OpenWallpapers));
    }

    protected override void OnCreated()
    {
        // Runs each time the view is about to show, so bundles are up to date even if they changed
        // while the shop was hidden.
        Controller.OnWillShow += ShowBundles;
        Controller.OnWillShow += OnWillShow;
        this.FollowChanges(Follow);
        Controller.OnShown += RefreshShopCells;
        Controller.OnWillHide += OnWillHide;
        Open(Locator.Get<WorbixIAPManager>().OnInitialize);
    }

    /// <summary>Removes the listeners if the scene ends while the shop is open.</summary>
    protected override void OnDestroyed() => OnWillHide();

    private async void Open(Task store)
    {
        // A failed or cancelled task doesn't throw here, so IsCompletedSuccessfully decides below
        // what to show. The code after the wait continues on the captured context, where it can
        // touch the view.
        await store.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
        // The scene may have ended during the wait, and then there is nothing left to fill.
        if (!this.IsAlive())
        {
            return;
        }
        _loading.SetActive(false);
        if (store.IsCompletedSuccessfully)
        {
            Initialize();
        }
        else
        {
            _cellContainer.With(EmptyState(Localize("SHOP_CLOSED_TILES"), Localize("SHOP_CLOSED_TITLE"), Localize("SHOP_CLOSED_NOTE")));
        }
    }

    private void OnWillShow()
    {
        Backend.Commerce.OnCommerceDataUpdated += RefreshShopCells;
        Backend.Commerce.GetPersistedWalletData(CurrencyId.Coin)!.OnUpdated += OnWalletUpdated;
    }

    /// <summary>
    /// May run twice, when the shop is hidden and then destroyed. Removing a listener that is no
    /// longer there has no effect.
    /// </summary>
    private void OnWillHide()
    {
        Backend.Commerce.OnCommerceDataUpdated -= RefreshShopCells;
        Backend.Commerce.GetPersistedWalletData(CurrencyId.Coin)!.OnUpdated -= OnWalletUpdated;
    }

    private void Follow()
    {
        RefreshShopCells();
        RefreshBundles();
        // RefreshBundles has already removed the cells of lost bundles, so a higher count means
        // that there are new ones. If one of two bundles was replaced, one cell is left for two
        // available bundles, and all are rebuilt. Otherwise the existing cells stay.
        if (BundleAvailabilityManager.GetAllAvailableBundles(BundleBehaviour.Store).Count > _bundleCells.Count)
        {
            ShowBundles();
        }
    }

    /// <summary>Shows all bundles again, because offers may have come or gone while the shop was hidden.</summary>
    private void ShowBundles()
    {
        if (!_isOpen)
        {
            return;
        }
        // The old cells must be destroyed at once. Otherwise, they could still notice that their time is up, and remove the new
        // cells.
        _bundleCells.ForEach(static cell => cell.Object.DestroyNow());
        _bundleCells.Clear();
        var bundles = BundleAvailabilityManager.GetAllAvailableBundles(BundleBehaviour.Store);
        NonPayerBundleHelper.RegisterDisplay(bundles);
        foreach (var bundle in bundles)
        {
            // Small only if the bundle has exactly one product and is an avatar bundle; this also
            // picks the container below.
            var cell = new BundleCellView { IsSmall = bundle.Products.Count == 1 && bundle.IsAvatarBundle() };
            _bundleCells.Add(cell);
            (cell.IsSmall ? _avatars : (LayoutGroup)_bundles).With(cell);
            cell.Initialize(bundle, PurchaseUpdate, nameof(ShopView));
        }
        ShowFilled();
    }

    /// <summary>
    /// Has to follow every change to _bundleCells, so that no header or grid stays visible without
    /// cells.
    /// </summary>
    private void ShowFilled()
    {
        _bundlesHeaderCell.SetActive(_bundleCells.Count > 0);
        _avatars.SetActive(_bundleCells.Exists(static cell => cell.IsSmall));
    }

    /// <summary>
    /// When time runs out, just that bundle is removed. After a purchase, BundleAvailabilityManager
    /// is asked which bundles remain. Other states change nothing here.
    /// </summary>
    private void PurchaseUpdate(BundleCellViewState state, PurchaseBundleResult result)
    {
        if (state == BundleCellViewState.TimerEnd)
        {
            RemoveBundleFromStore(result.ProductBundle!.Id);
        }
        else if (state == BundleCellViewState.PurchaseConfirmed)
        {
            RefreshBundles();
        }
    }

    private static void OpenWallpapers() => Locator.Get<WallpaperViewController>().Open();

    private void AddHeader(string title) => AddWare(new ShopHeaderCell().Initialize(Localize(title), isOffer: false));

    /// <summary>
    /// Depends on _isFilled at the moment of the call, so the order of calls in Initialize decides
    /// the column.
    /// </summary>
    private void AddWare(Component ware) => _cellContainer.With(_isFilled ? ware.WideIn(_wares) : ware);

    /// <summary>Leaves out features that can't be bought with coins or money.</summary>
    private void AddSection(StoreSection section)
    {
        // A product is looked up by the name of its feature, and only its first price counts. A
        // feature is dropped if it has no product, no price, or a first price in Ink.
        var features = section.StoreItems.ConvertAll(static item => item.Feature).FindAll(static feature =>
            Backend.Commerce.GetProductWithName($"{feature}") is { Prices: [{ CurrencyId: not CurrencyId.Ink }, ..] });
        // Returns before the header is added, so a section with nothing to sell leaves no empty
        // title.
        if (features.Count == 0)
        {
            return;
        }
        AddHeader(section.SectionTitle);
        for (var i = 0; i < features.Count; i++)
        {
            var cell = new ShopCellController();
            cell.SetCell(features[i], Backend.Features.GetFeatureInfoForFeature(features[i]).IsCurrency);
            // A purchase can affect the prices or offers of other cells, so all of them are
            // refreshed.
            cell.buyButton.OnProductPurchased += _ => RefreshShopCells();
            Place(cell, i, features.Count);
            _shopCells.Add(cell);
            AddWare(cell);
        }
    }

    /// <summary>
    /// Gives each cell the shape for its place in the section: three cells become top, normal and
    /// bottom, and two become top and bottom. The single cell is tested first, because its index 0
    /// would otherwise make it a top.
    /// </summary>
    private static void Place(ShopCellController cell, int index, int count)
    {
        if (count == 1)
        {
            cell.SetAsSingle();
        }
        else if (index == 0)
        {
            cell.SetAsTop();
        }
        else if (index == count - 1)
        {
            cell.SetAsBottom();
        }
        else
        {
            cell.SetAsNormal();
        }
    }
}
