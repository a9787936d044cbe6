using Worbix.Server.Players;
using Worbix.Server.Storage;
using Worbix.Wire;

namespace Worbix.Server.Shop;

/// <summary>Sells products at the prices of the catalogue. Of what a request says about a product, only its name counts.</summary>
internal sealed class Purchases(Database database, Catalogue catalogue, Wallets wallets, PlayerRecords records)
{
    private const int Consumable = 2;

    public Purchase2Response Buy(long player, RequestPurchase2 request)
    {
        var product = catalogue.Find(request.product?.name);
        if (IsNew(player, request) && !(product.IsOneTimePurchase && Owns(player, product)))
        {
            Pay(player, product, request.currency, request.numberOfProducts);
            Give(player, product, request.numberOfProducts);
        }

        return new Purchase2Response { user = records.ReadOwn(player), wallets = wallets.Read(player, request.currencies) };
    }

    /// <summary>Sells a bundle and opens it at once.</summary>
    public CommerceConsumeBundleResponse BuyAndOpenBundle(long player, RequestPurchaseAndConsumeBundleProduct request)
    {
        var bundle = catalogue.Find(request.product?.name);
        if (bundle.bundleConfig is not { bundleEntries: { } entries } config)
            throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

        Pay(player, bundle, request.currency, count: 1);
        var picked = config.allowDuplicates
            ? Random.Shared.GetItems(entries.ToArray(), config.numberOfEntriesToPick)
            : entries.Shuffle().Take(config.numberOfEntriesToPick);

        var awarded = new List<ItemWithProduct>();
        foreach (var entry in picked)
        {
            var product = catalogue.Find(entry.productName);
            Give(player, product, entry.amount);
            awarded.Add(new ItemWithProduct { product = product, count = entry.amount, parent = bundle });
        }

        return new CommerceConsumeBundleResponse
        {
            newInventory = records.ReadInventory(player),
            newBalances = wallets.Read(player, request.currencies),
            awardedProducts = awarded,
        };
    }

    /// <summary>False when a purchase comes again because its answer was lost.</summary>
    private bool IsNew(long player, Request request) =>
        request.requestId is null
        || database.Execute($"INSERT OR IGNORE INTO purchases (account, request) VALUES ({player}, {request.requestId})") == 1;

    private bool Owns(long player, CommerceProduct product) =>
        database.Any($"SELECT 1 FROM inventory WHERE account = {player} AND product = {product.name}");

    private void Pay(long player, CommerceProduct product, string? currencyText, int count)
    {
        // Nothing here can tell whether real money was paid.
        if (count < 1
            || !Enum.TryParse<Currency>(currencyText, ignoreCase: true, out var currency)
            || currency == Currency.IAP
            || product.prices?.Find(price => price.currency == (int)currency) is not { } price)
            throw new RefusedException("not for sale");

        wallets.Take(player, price.currency, checked(price.amount * count));
    }

    private void Give(long player, CommerceProduct product, int count)
    {
        if (product.walletAmount is { } gain)
            wallets.Add(player, gain.currency, checked(gain.amount * count));

        if (product.IsOneTimePurchase || product.type == Consumable)
        {
            database.Execute(
                $"""
                INSERT INTO inventory (account, product, count) VALUES ({player}, {product.name}, {count})
                ON CONFLICT DO UPDATE SET count = count + excluded.count
                """);
        }
    }
}
