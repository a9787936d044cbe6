using Newtonsoft.Json;

namespace Worbix.Round;

public enum TieredBoosterSettings
{
    Level0,
    Level1,
    Level2,
}

/// <summary>The effect of each booster at each of its levels. A setting of the server can change some or all of these values.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class BoosterLevels
{
    private const int Levels = 3;

    /// <summary>In seconds.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<int> TimeBooster { get; set => field = value.Count >= Levels ? value : field; } = [20, 40, 60];

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<ExtraWordMoves> ExtraWordBooster { get; set => field = value.Count >= Levels ? value : field; } =
    [
        new() { minMoves = 5, maxMoves = 10, moveMulti = 10 },
        new() { minMoves = 7, maxMoves = 12, moveMulti = 11 },
        new() { minMoves = 9, maxMoves = 14, moveMulti = 12 },
    ];

    /// <summary>The bonus mark that each level adds to the board. The booster also adds the marks of all lower levels.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<char> BonusTileBooster { get; set => field = value.Count >= Levels ? value : field; } = ['W', 'T', 'D'];
}

/// <summary>How many words a booster finds at one level. The properties must keep their names, because the server's settings use them.</summary>
public sealed class ExtraWordMoves
{
    public int maxMoves { get; set; } = 10;

    public int minMoves { get; set; } = 5;

    public int moveMulti { get; set; } = 10;
}
