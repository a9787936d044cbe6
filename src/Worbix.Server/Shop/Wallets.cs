/*
 * Holds one row for each account and currency in the wallets table. Add and Take change a balance,
 * Merge combines them to empty one account into another, and the Read methods build the answers
 * for clients. Reading can also change a balance, because asking for play money first pays what is
 * due.
 */
using System.Globalization;

namespace Worbix.Server.Shop;

/// <summary>Stores how much players own of each currency.</summary>
internal sealed class Wallets(Database database, DailyLimits dailyLimits, PlayMoney playMoney)
{
    public CommerceWallet Read(long player, RequestGetBalance request) =>
        Read(player, [int.Parse(request.currency!, CultureInfo.InvariantCulture)]).Single();

    public GetMultipleBalancesResponse Read(long player, RequestGetMultipleBalances request) =>
        new() { wallet = Read(player, request.currencies) };

    /// <summary>One wallet for each currency, even if the player has never had any money in it.</summary>
    public List<CommerceWallet> Read(long player, IEnumerable<int>? currencies)
    {
        // Must run before the amounts are read, or the answer would miss the money just paid.
        var nextPayment = currencies?.Contains((int)Currency.IAP) == true ? playMoney.PayWhatIsDue(player) : 0;
        // Currencies without a row are later answered with 0, and a currency requested twice gets
        // one wallet.
        var amounts = database.All<(int, long)>($"SELECT currency, amount FROM wallets WHERE account = {player}")
            .ToDictionary();
        return
        [
            .. (currencies ?? []).Distinct().Select(currency => new CommerceWallet
            {
                userId = player,
                applicationId = 1,
                currency = currency,
                amount = amounts.GetValueOrDefault(currency),
                autoRefillTimestamp = currency == (int)Currency.IAP ? nextPayment : 0,
            }),
        ];
    }

    /// <summary>Moves the money of another account of the player to this account. The other account must have been made on this device.</summary>
    public CommerceWallet Merge(long player, SyncWalletsRequest request)
    {
        var source = request.SyncSourceUserId;
        if (source == player || !database.Any($"SELECT 1 FROM devices WHERE device_id = {request.deviceId} AND account = {source}"))
        {
            throw new RefusedException(ServerError.WRONG_USER);
        }

        // Empty wallets are left out, so a merge that would move nothing doesn't use up the daily
        // limit.
        var amounts = database.All<(int, long)>($"SELECT currency, amount FROM wallets WHERE account = {source} AND amount > 0");
        if (amounts.Count > 0 && !dailyLimits.TryTake(player, DailyLimits.OtherWallet, 1))
        {
            throw new RefusedException("no more wallets today");
        }
        foreach (var (currency, amount) in amounts)
        {
            // Take comes first: if it refuses, the player isn't credited with money that never
            // left the source.
            Take(source, currency, amount);
            Add(player, currency, amount);
        }
        // Money of all currencies has moved, but the answer only shows the coins.
        return Read(player, [(int)Currency.Coin]).Single();
    }

    public void Add(long player, int currency, long amount) =>
        database.Execute(
            $"""
            INSERT INTO wallets (account, currency, amount) VALUES ({player}, {currency}, {amount})
            ON CONFLICT DO UPDATE SET amount = amount + excluded.amount
            """);

    public void Take(long player, int currency, long amount)
    {
        // The UPDATE checks and subtracts in one statement, so the balance can't drop below zero
        // here. Taking 15 from 10 changes no row and is refused. An amount of zero or less does
        // nothing.
        if (amount > 0 && database.Execute(
                $"UPDATE wallets SET amount = amount - {amount} WHERE account = {player} AND currency = {currency} AND amount >= {amount}") == 0)
        {
            throw new RefusedException(ServerError.NOT_ENOUGH_CURRENCY);
        }
    }
}
