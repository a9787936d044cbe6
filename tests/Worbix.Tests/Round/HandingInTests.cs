/*
 * Follows a finished round on its way to the server, with answers that the tests script by hand.
 * The constructor opens the result screen and sets up the services; the tests then put a game into
 * GameResultData.Instance and let time pass, which makes the screen send the round. TakeSent tells
 * what was sent since it was last asked, and Answer replies to it. The last tests skip the screen
 * and check the game and the cached lists directly.
 */
using Worbix.Gallery;
using Worbix.Round;
using GameMode = Worbix.Round.AbstractGameController.GameMode;

namespace Worbix.Tests.Round;

public sealed class HandingInTests : GameTest
{
    private readonly ScriptedServices _services;

    public HandingInTests()
    {
        Open(SampleScreens.All["Game over"]());
        _services = new ScriptedServices(Host);
    }

    [Fact]
    public void A_round_that_the_server_refuses_twice_counts_once_and_keeps_the_player_waiting()
    {
        var game = Running(opponentIsDone: true);
        AbstractGameController.currentGameMode = GameMode.CampaignGameMode;
        (GameResultData.Instance!.game, GameResultData.Instance.currentGameRound) = (game, game.CurrentRound);
        // The record's time of 1000 must come back as the request time in every attempt, which
        // shows that a repeated request is the same round and not a new one.
        GameResultData.Instance.Record = new RoundRecord { Mode = GameMode.CampaignGameMode, Result = new GameRoundResult { Time = 1000 } };
        var score = GameResultData.Instance.totalScore;
        var experience = Backend.Player.Experience;

        Host.Advance(0.5f);
        Assert.Equal("playRound", _services.Server.TakeSent());
        _services.Server.Answer("the first time");
        // After the first refusal nothing is sent for 0.8 seconds, but the round is sent again
        // within 1.3. After the second, the pause is longer: more than 1.8 seconds and at most
        // 2.3.
        Host.Advance(0.8f);
        Assert.Equal("", _services.Server.TakeSent());
        Host.Advance(0.5f);
        Assert.Equal("playRound", _services.Server.TakeSent());
        _services.Server.Answer("the second time");
        Host.Advance(1.8f);
        Assert.Equal("", _services.Server.TakeSent());
        Host.Advance(0.5f);
        Assert.Equal("playRound", _services.Server.TakeSent());
        // Even the third attempt names round 0, so the refusals have not moved the game on.
        Assert.Equal((0, 1000), ((int)_services.Server.LastBody["round"]!["round"]!, (long)_services.Server.LastBody["requestTime"]!));

        // The server has not accepted the round yet, so this click must leave the result open.
        Host.Click(GameOver);
        Host.Advance(0.5f);
        Assert.True(GameOver.IsActiveAndEnabled);

        // The bar begins with the experience from before the round, although the player already has the new experience.
        var bar = Host.Scenes.FindAll<Meter>().First();
        // The gain of 85 is added once to the old experience. Adding it to the player's current
        // experience would count it twice.
        Assert.Equal(((experience + 85) / 1000f, "+85"), (bar.Fill, bar.Value));

        _services.Server.Answer(new GameResponse { status = "OK" });
        Host.Advance(0.1f);
        Host.Click(GameOver);
        Host.Advance(0.5f);
        Assert.False(GameOver.IsActiveAndEnabled);
        // Three requests were sent, yet the score and the experience are added once and the game
        // moves on by one round.
        Assert.Equal((score, 1), (game.player1Score, game.round));
        Assert.Equal(experience + 85, Backend.Player.Experience);
    }

    /// <summary>
    /// The first case refuses every attempt, the second never answers. Both let the player go on
    /// after six seconds, but only the silent server brings the words that the round is safe.
    /// </summary>
    [Theory]
    [InlineData("It has been given up.")]
    [InlineData("")]
    public void Nobody_has_to_wait_until_the_server_accepts_a_round(string answer)
    {
        var game = Running(opponentIsDone: true);
        AbstractGameController.currentGameMode = GameMode.CampaignGameMode;
        (GameResultData.Instance!.game, GameResultData.Instance.currentGameRound) = (game, game.CurrentRound);
        for (var second = 0; second < 6; second++)
        {
            Host.Advance(1);
            // An answer needs a request to reply to, so it is given only in seconds in which one
            // was sent.
            if (answer != "" && _services.Server.TakeSent() != "")
            {
                _services.Server.Answer(answer);
            }
        }
        Assert.True(Shows(answer == "" ? "Your round is safe. Click to continue" : "Click to continue"));
        Host.Click(GameOver);
        Host.Advance(1);
        Assert.False(GameOver.IsActiveAndEnabled);
    }

    [Fact]
    public void What_the_opponent_did_in_the_meantime_shows_after_the_round()
    {
        var game = Running(opponentIsDone: false);
        AbstractGameController.currentGameMode = GameMode.NormalGame;
        (GameResultData.Instance!.game, GameResultData.Instance.currentGameRound) = (game, game.CurrentRound);
        // Lets the request go out before the answer is prepared. The game on the screen still has
        // an opponent who hasn't played.
        Host.Advance(0.5f);
        var answer = Running(opponentIsDone: true, round: 1);
        answer.rounds![0].player1Done = true;
        _services.Server.Answer(new GameResponse { status = "OK", game = answer });
        Host.Advance(5);

        Host.Click(GameOver);
        Host.Advance(1);

        var texts = Host.Scenes.Find<StatsController>()!.Object.GetAllInChildren<PlainLabel>().Select(label => label.Text);
        // One label for each player: neither has any moves, and the opponent's side counts as
        // played only through the server's answer.
        Assert.Equal(2, texts.Count(text => text == "0 words"));
    }

    /// <summary>
    /// With the opponent still to play, the round stays at 0. With both done it goes from 0 to 1,
    /// but after the third round the index stays at 2 and the state changes instead.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, GameState.RUNNING)]
    [InlineData(0, true, 1, GameState.RUNNING)]
    [InlineData(2, true, 2, GameState.FINISHED)]
    public void A_game_goes_on_when_both_have_played_and_ends_after_the_third_round(int played, bool opponentIsDone, int round, GameState state)
    {
        var game = Running(opponentIsDone, played);

        // The task is dropped on purpose: the game and the lists must be up to date before any
        // answer from the server arrives.
        _ = Backend.Games.RoundDone(game, new GameRoundResult { Score = 40 });

        Assert.Equal((round, state, 40), (game.round, game.ParsedState, game.MyScore));
        Assert.Equal(state == GameState.FINISHED ? 1 : 0, Backend.Games.GetAllGameListsFromCache().FinishedGames.Count);
    }

    [Fact]
    public void A_game_that_has_ended_elsewhere_no_longer_waits_for_the_player()
    {
        var game = Running(opponentIsDone: true, round: 2);
        // The cache still lists the game as running, so only the answer below can move it to the
        // finished ones.
        _services.Cache.PutCacheEntry(new GameList { GameListType = GameListType.GAMES, games = [game] });
        _ = Backend.Games.GetGame(game.id);
        Host.Advance(0.1f);

        var ended = Running(opponentIsDone: true, round: 2);
        (ended.status, ended.state) = ("OK", (int)GameState.FINISHED);
        _services.Server.Answer(ended);
        Host.Advance(0.1f);

        var lists = Backend.Games.GetAllGameListsFromCache();
        Assert.Empty(lists.Games);
        Assert.Equal(game.id, lists.FinishedGames.Single().id);
    }

    private GameOverController GameOver => Host.Scenes.Find<GameOverController>()!;

    /// <summary>
    /// Builds a game in which the player, user 1, has played no round. The flag for the opponent
    /// applies to all three rounds, also those after the current one, and the round is an index
    /// from 0.
    /// </summary>
    private static Game Running(bool opponentIsDone, int round = 0) => new()
    {
        id = 7,
        state = (int)GameState.RUNNING,
        round = round,
        player1User = new WorbixUser { userId = 1 },
        player2User = new WorbixUser { userId = -5 },
        rounds =
        [
            .. Enumerable.Range(0, 3).Select(index => new GameRound
            {
                round = index,
                player2Done = opponentIsDone,
                board = new GameBoard { board = [.. "PLOSUNAREITDHTGE".Select(letter => letter.ToString())], words = ["PLANET"] },
            }),
        ],
    };
}
