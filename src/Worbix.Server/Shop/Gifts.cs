using Worbix.Server.Storage;
using Worbix.Wire;

namespace Worbix.Server.Shop;

/// <summary>
/// What players get without paying this server: rewards of the game, and what stores sell. Whether it was earned or paid for only the
/// client knows, so a player gets so much of each in a day, and of what the server gives by itself nothing.
/// </summary>
/// <param name="path">A JSON file with the most of each.</param>
/// <param name="database">Keeps count.</param>
/// <param name="clock">Days begin at midnight UTC.</param>
internal sealed class Gifts(string path, Database database, TimeProvider clock)
{
    /// <summary>Accounts cost nothing, and each begins with some money.</summary>
    public const string OtherWallet = "OtherWallet";

    /// <summary>Rounds bring it, and only the client knows how much.</summary>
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
