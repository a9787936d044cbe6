/*
 * Keeps a count for each player and product in the inventory table, and turns products into money
 * or other products. Give raises the count and TryTake lowers it, and the Consume methods and Open
 * build on these two. Each Consume method makes its changes inside doneRequests.Once and only then
 * reads inventory and balances, so that the answer shows the state after them. The batch form
 * lists what it couldn't take, while the other two throw.
 */
using Worbix.Server.Players;

namespace Worbix.Server.Shop;

/// <summary>The products that players own. Players can get products, use them up, and open bundles.</summary>
internal sealed class Inventory(Database database, Catalogue catalogue, Wallets wallets, PlayerRecords records, DoneRequests doneRequests)
{
    public const int OneTime = 1;
    private const int Consumable = 2;
    private const int Bundle = 7;

    public WalletAndInventoryUpdateResponse Consume(long player, RequestConsumeProduct request)
    {
        doneRequests.Once(player, request, () => TryConsume(player, request) ? true : throw new RefusedException(ServerError.ENTITY_NOT_FOUND));
        return new WalletAndInventoryUpdateResponse
        {
            newInventory = records.ReadInventory(player), newBalances = wallets.Read(player, GetCurrencies([request])),
        };
    }

    /// <summary>Uses up the products that the request names. The answer names those that the player doesn't own.</summary>
    public CommerceConsumeProductBatchResponse Consume(long player, RequestConsumeProductBatch request)
    {
        var consumed = request.commerceRequests ?? [];
        // The filter itself does the work: it consumes entry by entry and keeps the failures, so
        // one failure doesn't stop the rest. With 3 owned and two entries of 2, the first leaves 1
        // and the second is reported.
        var failed = doneRequests.Once(
            player, request, () => consumed.FindAll(entry => !TryConsume(player, entry)).ConvertAll(entry => entry.productName!));
        return new CommerceConsumeProductBatchResponse
        {
            newInventory = records.ReadInventory(player),
            newBalances = wallets.Read(player, GetCurrencies(consumed)),
            unsuccessfulCommerceRequests = failed,
        };
    }

    /// <summary>Opens a bundle that the player owns.</summary>
    public CommerceConsumeBundleResponse Consume(long player, RequestConsumeBundleProduct request)
    {
        // Calls TryTake rather than TryConsume, so opening a bundle never pays its selling price.
        var awarded = doneRequests.Once(player, request, () =>
            TryTake(player, request.productName, 1)
                ? Open(player, catalogue.Find(request.productName), request.productBlacklist)
                : throw new RefusedException(ServerError.ENTITY_NOT_FOUND));
        return new CommerceConsumeBundleResponse
        {
            newInventory = records.ReadInventory(player),
            newBalances = wallets.Read(player, awarded.Select(item => item.product?.walletAmount?.currency).OfType<int>()),
            awardedProducts = awarded,
        };
    }

    /// <summary>
    /// A row is proof enough, because TryTake deletes rows whose count has reached zero.
    /// </summary>
    public bool Has(long player, CommerceProduct product) =>
        database.Any($"SELECT 1 FROM inventory WHERE account = {player} AND product = {product.name}");

    /// <summary>Gives the player a product. The money in a bundle is paid when the bundle is opened, not here.</summary>
    public void Give(long player, CommerceProduct product, int count)
    {
        if (product is { type: not Bundle, walletAmount: { } gain })
        {
            // An overflow throws here instead of wrapping around to a wrong amount.
            wallets.Add(player, gain.currency, checked(gain.amount * count));
        }

        // Other types leave no row, so all they can bring is their money.
        if (product.type is OneTime or Consumable or Bundle)
        {
            database.Execute(
                $"""
                INSERT INTO inventory (account, product, count) VALUES ({player}, {product.name}, {count})
                ON CONFLICT DO UPDATE SET count = count + excluded.count
                """);
        }
    }

    /// <summary>Opens a bundle, and gives the player a random choice of its products, but never those in <paramref name="without"/>.</summary>
    public List<ItemWithProduct> Open(long player, CommerceProduct bundle, List<string>? without)
    {
        if (bundle.bundleConfig is not { bundleEntries: { } entries } config)
        {
            throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        }

        var choice = entries.Where(entry => without?.Contains(entry.productName!) != true).ToArray();
        // GetItems may draw an entry repeatedly and throws on an empty array, hence the length
        // check. The shuffle uses each entry at most once, so 5 picks from 3 entries give only 3.
        var picked = config.allowDuplicates && choice.Length > 0
            ? Random.Shared.GetItems(choice, config.numberOfEntriesToPick)
            : choice.Shuffle().Take(config.numberOfEntriesToPick);

        var awarded = new List<ItemWithProduct>();
        foreach (var entry in picked)
        {
            var product = catalogue.Find(entry.productName);
            // A bundle inside a bundle is stored unopened.
            Give(player, product, entry.amount);
            awarded.Add(new ItemWithProduct { product = product, count = entry.amount, parent = bundle });
        }
        return awarded;
    }

    private static IEnumerable<int> GetCurrencies(List<RequestConsumeProduct> consumed) =>
        consumed.Select(entry => entry.currency).Where(currency => currency != 0);

    /// <summary>Takes the product from the player. If the product has a selling price, the player gets this price.</summary>
    private bool TryConsume(long player, RequestConsumeProduct request)
    {
        if (!TryTake(player, request.productName, request.numberOfProducts))
        {
            return false;
        }
        // The request only selects the currency, and the amount comes from the catalogue: 3
        // products at 5 bring 15. Without a price in that currency, the product is used up for
        // nothing.
        if (catalogue.Find(request.productName).sellPrices?.Find(price => price.currency == request.currency) is { } price)
        {
            wallets.Add(player, price.currency, checked(price.amount * request.numberOfProducts));
        }
        return true;
    }

    private bool TryTake(long player, string? product, int count)
    {
        // A negative count would add products. The UPDATE checks and subtracts in one statement,
        // and changes no row if the player owns too few.
        if (count < 1
            || database.Execute($"UPDATE inventory SET count = count - {count} WHERE account = {player} AND product = {product} AND count >= {count}") == 0)
        {
            return false;
        }
        database.Execute($"DELETE FROM inventory WHERE account = {player} AND product = {product} AND count = 0");
        return true;
    }
}
