using System.Net;
using Microsoft.AspNetCore.Http;
using Worbix.Server.Matches;
using Worbix.Wire.Games;

namespace Worbix.Server.Hosting;

/// <summary>
/// Tells whether another person waits for a player here. The player's game asks this while the player plays on another server. So it takes no login,
/// only the text that stands for the player in links.
/// </summary>
internal sealed class TurnQuestions(Database database, TimeProvider clock)
{
    /// <summary>The limit is high: each game asks once a minute, and a whole class may share an address.</summary>
    private readonly RateLimit<IPAddress> _questions = new(clock, 10_000, TimeSpan.FromHours(1));

    /// <summary>Answers requests to "/api/turn" with "1" or "0". Returns null for requests to all other paths.</summary>
    public Task? TryAnswerAsync(HttpContext context)
    {
        if (context.Request.Path != "/api/turn")
        {
            return null;
        }
        if (!_questions.TryTake(RequestHandler.FindSender(context)))
        {
            context.Response.StatusCode = StatusCodes.Status429TooManyRequests;
            return Task.CompletedTask;
        }
        var reference = context.Request.Query["of"].ToString();
        return context.Response.WriteAsync(database.Transaction(() => HasTurn(reference)) ? "1" : "0");
    }

    /// <summary>
    /// True if another person has invited the player to a game, or if the player hasn't played the current round of a game with another person. Games of
    /// teams, and people whom the player has blocked, don't count.
    /// </summary>
    private bool HasTurn(string reference) => database.First<long>($"SELECT id FROM accounts WHERE link_reference = {reference}") is > 0 and var player
        && database.Any(
            $"""
            SELECT 1 FROM (
                SELECT id, round, player2 AS opponent FROM games
                WHERE player1 = {player} AND state = {(int)GameState.RUNNING} AND type = {(int)GameType.Ordinary}
                UNION ALL
                SELECT id, round, player1 FROM games
                WHERE player2 = {player} AND state IN ({(int)GameState.REQUEST}, {(int)GameState.RUNNING}) AND type = {(int)GameType.Ordinary}
            ) AS game
            WHERE NOT EXISTS (SELECT 1 FROM turns WHERE game = game.id AND round = game.round AND player = {player})
                AND NOT EXISTS (SELECT 1 FROM accounts WHERE id = opponent AND coalesce(bot_rating, rival_rating) IS NOT NULL)
                AND NOT EXISTS (SELECT 1 FROM blocked_users WHERE account = {player} AND blocked = opponent)
            """);
}
