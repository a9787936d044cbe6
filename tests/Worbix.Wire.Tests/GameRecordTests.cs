/*
 * Checks the records of games and teams as they are read from answers and prepared for requests:
 * the links between a game and its rounds, the signs of a surrender, what a refresh says about
 * held games, and the default statistics of a member.
 */
using Worbix.Wire.Games;

namespace Worbix.Wire.Tests;

public sealed class GameRecordTests
{
    [Fact]
    public void A_game_read_from_an_answer_knows_its_rounds()
    {
        // "words" and "messages" come as single values where the record has lists; reading must
        // wrap each into a list of one, so "ab" becomes ["ab"].
        var game = Tessary.DeserializeResponse<Game>("""
            {"id":7,"state":1,"round":1,"rounds":[{"round":0},{"round":1,"board":{"board":["a","b"],"words":"ab"}}],
             "chatConversation":{"messages":{"message":"hi"}}}
            """)!;

        Assert.Equal((7L, GameState.RUNNING, 1), (game.CacheIdentifier, game.ParsedState, game.CurrentRound.round));
        Assert.All(game.rounds!, round => Assert.Same(game, round.Game));
        Assert.Equal(["ab"], game.CurrentRound.board!.words!);
        Assert.Equal("hi", Assert.Single(game.chatConversation!.messages!).message);
        // Each round points back to its game, so writing may not follow that link, or it would go
        // round in circles.
        Assert.Equal(Json.Write(game), Json.Write(Json.Read<Game>(Json.Write(game))));
    }

    /// <summary>
    /// Resigned means finished, with 300 against 0 in the totals, and rounds that don't account for
    /// the 300. A score of 300 to 1, 0 to 0, or a game still running fails one of these.
    /// </summary>
    [Theory]
    [InlineData(300, 0, GameState.FINISHED, false, true)]
    [InlineData(0, 300, GameState.FINISHED, false, true)]
    [InlineData(300, 1, GameState.FINISHED, false, false)]
    [InlineData(0, 0, GameState.FINISHED, false, false)]
    [InlineData(300, 0, GameState.RUNNING, false, false)]
    [InlineData(300, 0, GameState.FINISHED, true, false)]
    public void A_surrender_shows_in_scores_that_no_rounds_have_brought(
        long player1Score, long player2Score, GameState state, bool isPlayedOut, bool resigned)
    {
        // Both players are done in each case; only the score tells them apart. 184 in the round
        // can't explain a total of 300, while 300 can.
        var round = new GameRound { player1Done = true, player2Done = true, player1Score = isPlayedOut ? 300 : 184 };
        Assert.Equal(resigned, new Game { player1Score = player1Score, player2Score = player2Score, state = (int)state, rounds = [round] }.IsGameResigned);
    }

    [Fact]
    public void A_refresh_tells_which_games_the_client_holds()
    {
        var held = new GameList { cacheKey = "list", cacheTimestamp = "9", games = [new() { id = 1, lastUpdated = 5, cacheKey = "one" }] };

        var request = new RequestGameList().InitWithGameList(held);
        // Without a held list the request has no key, but its entries are an empty list, not null.
        var first = new RequestGameList().InitWithGameList(null);

        Assert.Equal(("list", "9"), (request.cacheKey, request.cacheTimestamp));
        Assert.Equal((1, 5, "one"), request.cacheEntries!.Select(entry => (entry.id, entry.lastUpdated, entry.cacheKey)).Single());
        Assert.Null(first.cacheKey);
        Assert.Empty(first.cacheEntries!);
    }

    [Fact]
    public void A_member_without_statistics_counts_as_average()
    {
        var member = Assert.Single(Tessary.DeserializeResponse<TeamResult>("""{"team":{"members":{"claimed":true}}}""")!.team!.members!);

        Assert.Equal(0.5, member.memberStatistics!.speed);
        // The default is made once and kept, so two reads give the same object.
        Assert.Same(member.memberStatistics, member.memberStatistics);
    }
}
