namespace Worbix.Server.Shop;

/// <summary>Play money costs nothing and can't be won. Players get some at the start, and more each week.</summary>
/// <param name="database">Stores on which day each player last got play money.</param>
/// <param name="clock">Days begin at midnight UTC.</param>
internal sealed class PlayMoney(Database database, TimeProvider clock)
{
    private const string Name = "PlayMoney";
    private const int AtTheStart = 2;
    private const int EachWeek = 1;

    /// <summary>The weekly payments fill the wallet up to this amount.</summary>
    private const int Most = 20;

    private const int DaysOfWeek = 7;

    /// <summary>Gives the player the weekly play money since the last payment, even for weeks in which the server was off.</summary>
    /// <returns>When the next payment is due, in milliseconds since 1970.</returns>
    public long PayWhatIsDue(long player)
    {
        var today = clock.EpochTimestamp / Clocks.Day;
        var lastDay = database.First<long?>($"SELECT day FROM gifts WHERE account = {player} AND product = {Name}");
        var weeks = (today - lastDay) / DaysOfWeek;
        if (weeks <= 0)
        {
            return (lastDay!.Value + DaysOfWeek) * Clocks.Day;
        }
        var payday = lastDay + weeks * DaysOfWeek ?? today;
        var amount = weeks * EachWeek ?? AtTheStart;
        database.Execute(
            $"""
            INSERT INTO gifts (account, product, day, count) VALUES ({player}, {Name}, {payday}, {amount})
            ON CONFLICT DO UPDATE SET day = excluded.day, count = excluded.count
            """);
        database.Execute(
            $"""
            INSERT INTO wallets (account, currency, amount) VALUES ({player}, {(int)Currency.IAP}, {amount})
            ON CONFLICT DO UPDATE SET amount = max(amount, min(amount + excluded.amount, {Most}))
            """);
        return (payday + DaysOfWeek) * Clocks.Day;
    }
}
