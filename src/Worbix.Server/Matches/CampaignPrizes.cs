using Newtonsoft.Json.Linq;
using Worbix.Server.Shop;

namespace Worbix.Server.Matches;

/// <summary>Players win each rival's prizes once in every campaign.</summary>
internal sealed class CampaignPrizes(Database database, TimeProvider clock, GameSettings settings, Catalogue catalogue, Inventory inventory)
{
    private readonly Dictionary<long, string[]> _prizes = settings.Get<JObject>(GameSettings.Campaigns)
        .SelectTokens("campaigns[*].weeks[*].bots[*]")
        .DistinctBy(bot => (long)bot["id"]!)
        .ToDictionary(bot => (long)bot["id"]!, bot => bot["prizes"]!.Values<string>().Append((string?)bot["coinPrize"]).OfType<string>().ToArray());

    /// <param name="game">It is finished.</param>
    public void Pay(StoredGame game)
    {
        if (game.Player1Score <= game.Player2Score || !_prizes.TryGetValue(game.Player2, out var prizes) || !IsFirstWin(game.Player1, game.Player2))
        {
            return;
        }

        foreach (var prize in prizes.Select(catalogue.Find).Where(prize => prize.type != Inventory.OneTime || !inventory.Has(game.Player1, prize)))
        {
            inventory.Give(game.Player1, prize, 1);
        }
    }

    /// <summary>Who plays early may win against a rival in two campaigns at the same time.</summary>
    private bool IsFirstWin(long player, long rival) => CampaignCalendar.GetNumbers(clock.GetUtcNow().UtcDateTime).Any(campaign =>
        database.Execute($"INSERT OR IGNORE INTO campaign_wins (account, campaign, rival) VALUES ({player}, {campaign}, {rival})") == 1);
}
