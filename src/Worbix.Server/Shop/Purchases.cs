/*
 * Charges players for products and hands these over through Inventory. Both ways to buy look up
 * the product first, then call Pay and deliver inside doneRequests.Once, and finally read the new
 * state for the answer. Pay throws when it refuses, so delivery is only reached after a successful
 * payment.
 */
using Worbix.Server.Players;

namespace Worbix.Server.Shop;

/// <summary>Sells products at the prices of the catalogue. The server only uses a product's name from the request, never its price.</summary>
internal sealed class Purchases(
    Database database, Catalogue catalogue, Wallets wallets, Inventory inventory, DailyLimits dailyLimits, PlayerRecords records,
    DoneRequests doneRequests)
{
    public Purchase2Response Buy(long player, RequestPurchase2 request)
    {
        var product = catalogue.Find(request.product?.name);
        doneRequests.Once(player, request, () =>
        {
            // A player who already owns a one-time product is not charged again, and still gets a
            // normal answer with the current state.
            if (product.IsOneTimePurchase && inventory.Has(player, product))
            {
                return false;
            }
            Pay(player, product, request.currency, request.numberOfProducts);
            inventory.Give(player, product, request.numberOfProducts);
            return true;
        });
        return new Purchase2Response { user = records.ReadOwn(player), wallets = wallets.Read(player, request.currencies) };
    }

    public CommerceConsumeBundleResponse BuyAndOpenBundle(long player, RequestPurchaseAndConsumeBundleProduct request)
    {
        var bundle = catalogue.Find(request.product?.name);
        var awarded = doneRequests.Once(player, request, () =>
        {
            // The bundle goes straight from payment to opening and never enters the inventory, so
            // there is nothing to take out afterwards.
            Pay(player, bundle, request.currency, count: 1);
            return inventory.Open(player, bundle, without: null);
        });
        return new CommerceConsumeBundleResponse
        {
            newInventory = records.ReadInventory(player), newBalances = wallets.Read(player, request.currencies), awardedProducts = awarded,
        };
    }

    /// <summary>All players are reported as "organic", which means that no advert has brought them to the game.</summary>
    public PurchaseHistory ReadHistory(long player, RequestPurchaseHistory request) => new()
    {
        IsOrganicUser = true,
        HistoricPurchases = database.All<(string Product, int Count)>(
            $"SELECT product, count FROM purchase_counts WHERE account = {player}")
            .ConvertAll(purchase => new PurchaseData { ProductName = purchase.Product, NumProductPurchases = purchase.Count }),
    };

    private void Pay(long player, CommerceProduct product, string? currencyText, int count)
    {
        // A count below 1 would make the total zero or negative. The currency may be written in
        // any case, but the product needs a price in it.
        if (count < 1
            || !Enum.TryParse<Currency>(currencyText, ignoreCase: true, out var currency)
            || product.prices?.Find(price => price.currency == (int)currency) is not { } price)
        {
            throw new RefusedException("not for sale");
        }

        // Priced products are paid from the wallet, such as 3 at 5 for 15. Free ones use up the
        // daily limit instead, and one without a limit is refused, because its limit counts as 0.
        if (price.amount > 0)
        {
            wallets.Take(player, price.currency, checked(price.amount * count));
        }
        else if (!dailyLimits.TryTake(player, product.name!, count))
        {
            throw new RefusedException("no more of this today");
        }
        // Counts purchases, not items: buying 3 at once adds 1. ReadHistory reports this number.
        database.Execute(
            $"""
            INSERT INTO purchase_counts (account, product, count) VALUES ({player}, {product.name}, 1)
            ON CONFLICT DO UPDATE SET count = count + 1
            """);
    }
}
