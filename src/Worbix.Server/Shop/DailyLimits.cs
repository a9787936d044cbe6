namespace Worbix.Server.Shop;

/// <summary>
/// Limits the rewards of the game. Only the client knows whether they were earned, so the server gives a player no more of each product in a day than
/// its limit. Products without a limit are not given.
/// </summary>
/// <param name="path">A JSON file with the limit of each product.</param>
/// <param name="database">Stores what each player has got today.</param>
/// <param name="clock">Days begin at midnight UTC.</param>
internal sealed class DailyLimits(string path, Database database, TimeProvider clock)
{
    /// <summary>
    /// The money that a player moves here from another of their accounts. It is limited, because each new account begins with some money.
    /// </summary>
    public const string OtherWallet = "OtherWallet";

    /// <summary>Experience from rounds. Only the client knows the amount.</summary>
    public const string Experience = "Experience";

    private readonly Dictionary<string, int> _limits = Json.Read<Dictionary<string, int>>(File.ReadAllText(path))!;

    public bool TryTake(long player, string product, int count)
    {
        var today = clock.EpochTimestamp / Clocks.Day;
        return count <= _limits.GetValueOrDefault(product) && database.Execute(
            $"""
            INSERT INTO gifts (account, product, day, count) VALUES ({player}, {product}, {today}, {count})
            ON CONFLICT DO UPDATE SET day = excluded.day, count = excluded.count + iif(day = excluded.day, count, 0)
            WHERE day <> excluded.day OR count + excluded.count <= {_limits[product]}
            """) == 1;
    }
}
