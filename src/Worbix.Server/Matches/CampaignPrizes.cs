using Newtonsoft.Json.Linq;
using Worbix.Server.Shop;
using Worbix.Wire.Games;

namespace Worbix.Server.Matches;

/// <summary>Players win each rival's prizes once in every campaign.</summary>
internal sealed class CampaignPrizes(Database database, GameSettings settings, Catalogue catalogue, Inventory inventory)
{
    private readonly Dictionary<long, string[]> _prizes = settings.Get<JObject>(GameSettings.Campaigns)
        .SelectTokens("campaigns[*].weeks[*].bots[*]")
        .DistinctBy(bot => (long)bot["id"]!)
        .ToDictionary(bot => (long)bot["id"]!, bot => bot["prizes"]!.Values<string>().Append((string?)bot["coinPrize"]).OfType<string>().ToArray());

    /// <param name="game">The game as it is after a round. Only a finished game wins prizes.</param>
    /// <param name="time">When the round was played.</param>
    public void Pay(StoredGame game, long time)
    {
        if (game.State != GameState.FINISHED || game.Player1Score <= game.Player2Score || !_prizes.TryGetValue(game.Player2, out var prizes)
            || !IsFirstWin(game.Player1, game.Player2, time))
        {
            return;
        }

        foreach (var prize in prizes.Select(catalogue.Find).Where(prize => prize.type != Inventory.OneTime || !inventory.Has(game.Player1, prize)))
        {
            inventory.Give(game.Player1, prize, 1);
        }
    }

    /// <summary>Two campaigns may be open at the same time. Then a second win against the rival counts for the later campaign.</summary>
    private bool IsFirstWin(long player, long rival, long time) =>
        CampaignCalendar.GetNumbers(DateTimeOffset.FromUnixTimeMilliseconds(time).UtcDateTime).Any(campaign =>
            database.Execute($"INSERT OR IGNORE INTO campaign_wins (account, campaign, rival) VALUES ({player}, {campaign}, {rival})") == 1);
}
