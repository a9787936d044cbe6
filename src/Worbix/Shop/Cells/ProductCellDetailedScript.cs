using System.Globalization;
using Worbix.Account;
using Worbix.Wire;

namespace Worbix.Shop;

/// <summary>A product with a picture, and with a ribbon and a countdown while it is a special offer.</summary>
public sealed class ProductCellDetailedScript : ProductCellScript
{
    private const int LastLevel = 5;

    private readonly Picture _icon = new() { KeepsAspect = true };
    private readonly RichLabel _description2 = new() { Style = Styles.Note, Colour = Palette.Text2, Alignment = Alignment.Centre };
    private readonly Ribbon _ribbon = new();
    private readonly OfferTimerLabel _offerTimerLabel = new() { IsNarrow = true, _isOneTimePayment = false };

    public ProductCellDetailedScript()
    {
        Cell.With(_icon.AlongTop(140, 56, margin: 20), _description2.AlongTop(44, 264, margin: 12));
        this.With(_ribbon.AlongTop(46, -23), _offerTimerLabel.AlongTop(46, 36));
        _ribbon.Hide();
        _offerTimerLabel.Hide();
        _offerTimerLabel.OnTimerEnd += () => this.SetActive(false);
        this.FollowChanges(HideIfTaken);
    }

    protected override PurchaseReason Reason => PurchaseReason.PopupShop;

    public override void Initialize(CellConfig aConfig)
    {
        base.Initialize(aConfig);
        var (name, isAllBought) = GetNextLevel(aConfig.name);
        product = Backend.Commerce.GetProductWithName(name);
        if (product is not { Prices: [var price, ..] })
        {
            return;
        }
        if (IsTaken(product))
        {
            this.SetActive(false);
            return;
        }
        if (product.HasConfig && product.Config!.Contains(name, StringComparison.Ordinal))
        {
            ShowOffer(Json.Read<TessaryProductJSONINfo>(product.Config)!);
        }
        var config = FetchCellConfigHelper.FetchConfig(name) ?? aConfig;
        _icon.Sprite = config.icon;
        description1.Text = product.WalletData is { Amount: > 0 } gain && aConfig.name != "RefillInk"
            ? Numbers.Text(gain.Amount)
            : Describe(config.description1, product);
        _description2.Text = config.description2 == "" ? "" : Localize(config.description2, Explain(product));
        description1.AlongTop(_description2.Text == "" ? 90 : 60, _description2.Text == "" ? 216 : 202, margin: 20);
        buyButton.Face.ShowPrice(product, price);
        if (isAllBought || price.Amount == 0)
        {
            buyButton.Face.ShowNote(Localize(isAllBought ? "STORE_BUTTON_PURCHASED" : "STORE_BUTTON_FULL"));
            buyButton.IsInteractable = false;
        }
    }

    /// <summary>If a product comes in levels, players are offered the first level that they don't have.</summary>
    private static (string Name, bool IsAllBought) GetNextLevel(string name)
    {
        if (!Backend.Player.HasInventory(name))
        {
            return (name, false);
        }
        var owned = name;
        for (var level = 1; level <= LastLevel; level++)
        {
            var candidate = $"{name[..^1]}{level}";
            if (!Backend.Player.HasInventory(candidate))
            {
                return FetchCellConfigHelper.FetchConfig(candidate) is null ? (owned, true) : (candidate, false);
            }
            owned = candidate;
        }
        return (owned, true);
    }

    /// <summary>Whether the player already has the product. The welcome pack leaves an item with a name of its own.</summary>
    private static bool IsTaken(ProductData product) => product.Type == ProductType.Bundle
        && Backend.Player.HasInventory(product.Name == FetchCellConfigHelper.WelcomePack ? "WelcomePack" : product.Name!);

    private void HideIfTaken()
    {
        if (product is not null && IsTaken(product))
        {
            this.SetActive(false);
        }
    }

    /// <summary>Returns the number that a product's description contains. For tile upgrades, this is a percentage.</summary>
    private static string Explain(ProductData product) => product.Name!.Contains("TileUpgrade", StringComparison.Ordinal)
        ? $"{((float.TryParse(product.Config, CultureInfo.InvariantCulture, out var factor) ? factor : 0) - 1) * 100:0.##}"
        : product.Config ?? "";

    private void ShowOffer(TessaryProductJSONINfo offer)
    {
        if (offer.ribbonEnabled)
        {
            _ribbon.Show(offer.ribbonTextTag, offer.isSpecialOffer);
        }
        if (offer.isSpecialOffer)
        {
            this.SetActive(Locator.Get<Timers>().IsOnOffer(offer, out var ends, out _));
            _offerTimerLabel.Show(ends);
            _icon.AlongTop(100, 94);
            // The button only looks like a main button. The Enter key doesn't press it, because Enter must never buy something.
            (Cell.IsFeatured, buyButton.Face.Tone) = (true, Tone.Accent);
        }
    }
}
