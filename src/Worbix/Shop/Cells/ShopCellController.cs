using Worbix.Account;
using static Worbix.Engine.Ui;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;
using CurrencyId = Worbix.Client.SkylanceConfig.CurrencyId;

namespace Worbix.Shop;

/// <summary>Shows a feature of the game and sells it. 168 high.</summary>
public sealed class ShopCellController : BehaviourBase
{
    private readonly SharedCard _background = new();
    private readonly PlainLabel TitleText = Name();
    private readonly PlainLabel DescriptionText = Note();
    private readonly RichLabel _currencyAmountText = new() { Style = Styles.Heading, Colour = Palette.Text, Alignment = Alignment.Left };
    private readonly Avatar iconImage = new();
    private readonly Stack _featureContainer;
    private readonly OfferTimerLabel m_TimeLeftLabel = new();
    private readonly Ribbon unlockRibbon = new();
    private readonly Button restoreButton;
    private bool m_Restoring;
    private bool m_IsCurrency;

    public ShopCellController()
    {
        restoreButton = Button(Localize("STORE_BUTTON_RESTORE"), OnRestoreClicked);
        _featureContainer = Column(0, TitleText.Sized(height: 56), DescriptionText.Sized(height: 44));
        _featureContainer.Alignment = Alignment.Left;
        _currencyAmountText.Hidden();
        var row = Row(Metrics.Gap,
            iconImage.Sized(104, 104), _featureContainer.Grow(), _currencyAmountText.Grow(), restoreButton.Sized(240, 92), buyButton.Sized(240, 92)).Fill();
        (row.Padding, row.StretchesAcross) = (new Insets(Metrics.CardPadding, 0), false);
        this.Sized(height: 168).With(
            _background.With(row).Fill(), unlockRibbon.AtRight(28, 0, 240, 46), m_TimeLeftLabel.At(28, 0, 300, 46));
        HideExtras();
    }

    public BuyButtonController buyButton { get; } = new();

    public GameFeature m_Feature { get; private set; } = GameFeature.Unknown;

    public void SetCell(GameFeature feature, bool isCurrency)
    {
        m_IsCurrency = isCurrency;
        SetCell(feature);
    }

    public void SetCell(GameFeature feature)
    {
        m_Feature = feature;
        var configuration = GameConfigurationMethodsExtended.Instance;
        var info = configuration.GetFeatureInfoForFeature(feature);
        if (info.feature == GameFeature.Unknown)
        {
            return;
        }
        var shown = feature;
        if (feature == GameFeature.TileUpgrade)
        {
            shown = GetNextTileUpgrade();
            info = configuration.GetFeatureInfoForFeature(shown);
        }
        var isAvailable = configuration.IsFeatureAvailable(shown);
        (TitleText.Text, iconImage.Picture) = (Localize(info.title), info.icon);
        DescriptionText.Text = isAvailable
            ? Localize(info.subtitle)
            : string.Format(Localize("STORE_FROM_LEVEL"), configuration.GetLevelForFeature(shown));
        var product = CommerceMethodsExtended.Instance.GetProductWithName($"{shown}");
        ShowAmount(product?.WalletData);
        HideExtras();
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

    /// <summary>By itself over a screen, which shines through nowhere.</summary>
    public void SetAsFloating() => SetAsSingle();

    public void OnRestoreClicked()
    {
        if (m_Restoring)
        {
            return;
        }
        m_Restoring = true;
        restoreButton.IsInteractable = false;
        Locator.LocateFirst(out WorbixIAPManager store);
        store.RestorePurchases(OnRestoreCallback);
    }

    public void OnRestoreCallback(bool result)
    {
        m_Restoring = false;
        restoreButton.IsInteractable = true;
    }

    private static GameFeature GetNextTileUpgrade()
    {
        var player = UserMethodsExtended.Instance;
        return player.HasInventory(GameFeature.TileUpgrade3) || player.HasInventory(GameFeature.TileUpgrade2) ? GameFeature.TileUpgrade3
            : player.HasInventory(GameFeature.TileUpgrade1) ? GameFeature.TileUpgrade2
            : GameFeature.TileUpgrade1;
    }

    private void ShowAmount(PriceData? gain)
    {
        _featureContainer.SetActive(!m_IsCurrency);
        _currencyAmountText.SetActive(m_IsCurrency);
        _currencyAmountText.Text = gain is null ? "" : $"{gain.Amount}<sprite={(gain.CurrencyId == CurrencyId.Coin ? 5 : 3)}>";
    }

    private void HideExtras()
    {
        m_TimeLeftLabel.Hide();
        unlockRibbon.Hide();
        restoreButton.SetActive(false);
    }
}
