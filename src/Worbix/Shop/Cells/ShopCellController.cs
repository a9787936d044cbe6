/*
 * Fills a shop row with a feature's title, picture, level and price, and leaves the selling to its
 * BuyButtonController. SetCell does all the work and remembers the feature, so that Refresh can
 * run it again after something was bought or restored. The SetAs methods only choose which part of
 * a card the background draws, so that neighbouring rows can look like one card.
 */
using Worbix.Account;

namespace Worbix.Shop;

/// <summary>Shows a feature of the game and sells it. The cell is 168 units high.</summary>
public sealed class ShopCellController : BehaviourBase
{
    private readonly SharedCard _background = new();
    private readonly PlainLabel _titleText = Name();
    private readonly PlainLabel _descriptionText = Note();
    private readonly PlainLabel _levelText = Note();
    private readonly RichLabel _currencyAmountText = new() { Style = Styles.Heading, Colour = Palette.Text, Alignment = Alignment.Left };
    private readonly Avatar _iconImage = new();
    private readonly Stack _featureContainer;
    /// <summary>
    /// Kept in a field so that Refresh, which passes only the feature, doesn't lose the layout.
    /// </summary>
    private bool _isCurrency;

    public ShopCellController()
    {
        _featureContainer = Column(0, _titleText.Sized(height: 56), _descriptionText.Sized(height: 44), _levelText.Sized(height: 44));
        _featureContainer.Alignment = Alignment.Left;
        _currencyAmountText.Hidden();
        var row = Row(Metrics.Gap,
            _iconImage.Sized(104, 104), _featureContainer.Grow(), _currencyAmountText.Grow(), buyButton.Sized(240, 92)).Fill();
        (row.Padding, row.StretchesAcross) = (new Insets(Metrics.CardPadding, 0), false);
        this.Sized(height: 168).With(_background.With(row).Fill());
    }

    public BuyButtonController buyButton { get; } = new();

    public GameFeature m_Feature { get; private set; } = GameFeature.Unknown;

    public void SetCell(GameFeature feature, bool isCurrency)
    {
        _isCurrency = isCurrency;
        SetCell(feature);
    }

    public void SetCell(GameFeature feature)
    {
        m_Feature = feature;
        var configuration = Backend.Features;
        var info = configuration.GetFeatureInfoForFeature(feature);
        // A feature without information leaves the cell's contents unchanged. It is already stored
        // in m_Feature, so a later Refresh looks it up again.
        if (info.feature == GameFeature.Unknown)
        {
            return;
        }
        // m_Feature keeps the general TileUpgrade, while the cell shows a specific level. After
        // the player buys TileUpgrade1, a Refresh therefore moves on to TileUpgrade2.
        var shown = feature;
        if (feature == GameFeature.TileUpgrade)
        {
            shown = GetNextTileUpgrade();
            info = configuration.GetFeatureInfoForFeature(shown);
        }
        var isAvailable = configuration.IsFeatureAvailable(shown);
        (_titleText.Text, _iconImage.Picture) = (Localize(info.title), info.icon);
        _descriptionText.Text = Localize(info.subtitle);
        _levelText.Text = Localize("STORE_FROM_LEVEL", configuration.GetLevelForFeature(shown));
        _levelText.SetActive(!isAvailable);
        // Products are found by the name of the enum member, such as "TileUpgrade2", so renaming a
        // member breaks the link to its product.
        var product = Backend.Commerce.GetProductWithName($"{shown}");
        ShowAmount(product?.WalletData);
        // A feature that has no product in the shop counts as free.
        if (product is null)
        {
            buyButton.SetFree();
        }
        else
        {
            buyButton.SetToProduct(product, isAvailable, canBuyMultiple: false);
        }
    }

    public void Refresh()
    {
        if (m_Feature != GameFeature.Unknown)
        {
            SetCell(m_Feature);
        }
    }

    public void SetAsSingle() => _background.Part = CardPart.Whole;

    public void SetAsTop() => _background.Part = CardPart.First;

    public void SetAsBottom() => _background.Part = CardPart.Last;

    public void SetAsNormal() => _background.Part = CardPart.Middle;

    public void SetAsFloating() => SetAsSingle();

    public void OnRestoreClicked() => Locator.Get<WorbixIAPManager>().RestorePurchases(OnRestoreCallback);

    /// <summary>
    /// Redraws whatever the result is, as the inventory decides what the cell shows.
    /// </summary>
    public void OnRestoreCallback(bool result) => Refresh();

    private static GameFeature GetNextTileUpgrade()
    {
        var player = Backend.Player;
        // Checks the highest levels first. Owners of level 3 get level 3 again, which the buy
        // button then marks as purchased.
        return player.HasInventory(GameFeature.TileUpgrade3) || player.HasInventory(GameFeature.TileUpgrade2) ? GameFeature.TileUpgrade3
            : player.HasInventory(GameFeature.TileUpgrade1) ? GameFeature.TileUpgrade2
            : GameFeature.TileUpgrade1;
    }

    private void ShowAmount(PriceData? gain)
    {
        // The texts and the amount share one place in the row, so exactly one of them is active.
        _featureContainer.SetActive(!_isCurrency);
        _currencyAmountText.SetActive(_isCurrency);
        // The tag appends sprite 5 for coins and sprite 3 for any other currency. Without a gain,
        // the text is empty.
        _currencyAmountText.Text = gain is null ? "" : $"{Numbers.Text(gain.Amount)}<sprite={(gain.CurrencyId == CurrencyId.Coin ? 5 : 3)}>";
    }
}
