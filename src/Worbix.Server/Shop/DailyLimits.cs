namespace Worbix.Server.Shop;

/// <summary>
/// Limits how much of each product a player can get as a reward in a day. The server can't check whether the player has earned the reward, because
/// only the client knows this. Products without a limit are never given.
/// </summary>
/// <param name="path">A JSON file with the limit of each product.</param>
/// <param name="database">Stores what each player has got today.</param>
/// <param name="clock">Days begin at midnight UTC.</param>
internal sealed class DailyLimits(string path, Database database, TimeProvider clock)
{
    /// <summary>
    /// Limits how often players can move money from one of their accounts to another. Otherwise, they could create many accounts and collect the
    /// money with which each account begins.
    /// </summary>
    public const string OtherWallet = "OtherWallet";

    /// <summary>Limits the experience that players get from rounds. The server can't check the amount, because only the client knows it.</summary>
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
