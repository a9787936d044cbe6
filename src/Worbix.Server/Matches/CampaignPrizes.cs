using Newtonsoft.Json.Linq;
using Worbix.Server.Shop;
using Worbix.Wire.Games;

namespace Worbix.Server.Matches;

/// <summary>Gives the prizes for beating a campaign's rivals. Each time that the campaign runs, players can win each rival's prizes once.</summary>
internal sealed class CampaignPrizes(Database database, GameSettings settings, Catalogue catalogue, Inventory inventory)
{
    private readonly Dictionary<long, (JToken Campaign, string[] Prizes)> _rivals = settings.Get<JObject>(GameSettings.Campaigns)["campaigns"]!
        .SelectMany(campaign => campaign.SelectTokens("weeks[*].bots[*]"), (campaign, bot) => (Campaign: campaign, Bot: bot))
        .ToDictionary(
            rival => (long)rival.Bot["id"]!,
            rival => (rival.Campaign, rival.Bot["prizes"]!.Values<string>().Append((string?)rival.Bot["coinPrize"]).OfType<string>().ToArray()));

    /// <param name="game">The game after a round. The player only gets prizes if the game is finished.</param>
    /// <param name="time">When the round was played.</param>
    public void Pay(StoredGame game, long time)
    {
        if (game.State != GameState.FINISHED || game.Player1Score <= game.Player2Score || !_rivals.TryGetValue(game.Player2, out var rival))
        {
            return;
        }

        var campaign = CampaignCalendar.GetNumber(rival.Campaign, DateTimeOffset.FromUnixTimeMilliseconds(time).UtcDateTime);
        if (database.Execute($"INSERT OR IGNORE INTO campaign_wins (account, campaign, rival) VALUES ({game.Player1}, {campaign}, {game.Player2})") == 0)
        {
            return;
        }

        foreach (var prize in rival.Prizes.Select(catalogue.Find).Where(prize => prize.type != Inventory.OneTime || !inventory.Has(game.Player1, prize)))
        {
            inventory.Give(game.Player1, prize, 1);
        }
    }
}
