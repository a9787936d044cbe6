using Worbix.Server.Shop;
using Worbix.Wire.Games;

namespace Worbix.Server.Tournaments;

/// <summary>The rewards for each place of each division.</summary>
internal sealed class TournamentRewards
{
    public const int Places = 20;

    private readonly Dictionary<int, List<TournamentReward>> _ladders;

    /// <param name="path">
    /// A JSON file. Each entry contains a reward and the first place that gets it. The next places get the same reward, up to the next entry.
    /// </param>
    public TournamentRewards(string path) =>
        _ladders = Json.Read<Dictionary<int, List<Band>>>(File.ReadAllText(path))!.ToDictionary(
            division => division.Key,
            division => Enumerable.Range(1, Places).Select(place => division.Value.Last(band => band.From <= place).ToReward()).ToList());

    public List<TournamentReward> this[int division] => _ladders[division];

    public List<RewardConfiguration> All =>
        [.. _ladders.Select(ladder => new RewardConfiguration { division = $"{ladder.Key}", rewards = ladder.Value })];

    private sealed record Band(int From, string? Badge, int Chips, int Coins)
    {
        public TournamentReward ToReward() => new()
        {
            productRewards = Badge is null ? null : [new ProductReward { productName = Badge, amount = 1 }],
            currencyRewards =
            [
                new CurrencyReward { currency = (int)Currency.Chips, amount = Chips },
                new CurrencyReward { currency = (int)Currency.Coin, amount = Coins },
            ],
        };
    }
}
