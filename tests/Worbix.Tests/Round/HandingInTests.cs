using SkylanceApi;
using Worbix.Engine;
using Worbix.GameServer;
using Worbix.Look;
using Worbix.Round;
using Worbix.Services;
using Worbix.Tests.GameServer;
using Worbix.Wire;
using GameMode = Worbix.Round.AbstractGameController.GameMode;

namespace Worbix.Tests.Round;

public sealed class HandingInTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly ScriptedTransport _server = new();
    private readonly QueueExecutor _executor;

    public HandingInTests()
    {
        _host.Scenes.Active.Add(new Layer()).With(Gallery.Screens["Game over"]());
        _executor = new QueueExecutor("http://server/", 1, new MemoryPersistence(), _server, ScriptedTransport.Key) { UserId = 1, Session = "session" };
        GameMethodsExtended.Instance.Init(new SkylanceMethodsParams(
            _executor, new MemoryPersistence(), new SkylanceApi.Utils(SkylanceConfig.Instance), new TessaryCache(new MemoryPersistence()),
            new ClientPushHandler(), UserMethodsExtended.Instance));
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_round_that_the_server_refuses_twice_counts_once_and_keeps_the_player_waiting()
    {
        var game = Running(opponentIsDone: true);
        AbstractGameController.currentGameMode = GameMode.CampaignGameMode;
        (GameResultData.Instance!.game, GameResultData.Instance.currentGameRound) = (game, game.CurrentRound);
        var score = GameResultData.Instance.totalScore;
        var experience = UserMethodsExtended.Instance.Experience;

        Advance(0.5f);
        Assert.Equal("playRound", _server.TakeSent());
        _server.Answer("the first time");
        Advance(0.8f);
        Assert.Equal("", _server.TakeSent());
        Advance(0.5f);
        Assert.Equal("playRound", _server.TakeSent());
        _server.Answer("the second time");
        Advance(1.8f);
        Assert.Equal("", _server.TakeSent());
        Advance(0.5f);
        Assert.Equal("playRound", _server.TakeSent());
        Assert.Equal(0, (int)_server.LastBody["round"]!["round"]!);

        _host.Click(GameOver);
        Advance(0.5f);
        Assert.True(GameOver.IsActiveAndEnabled);

        _server.Answer(new GameResponse { status = "OK" });
        Advance(0.1f);
        _host.Click(GameOver);
        Advance(0.5f);
        Assert.False(GameOver.IsActiveAndEnabled);
        Assert.Equal((score, 1), (game.player1Score, game.round));
        Assert.Equal(experience + 85, UserMethodsExtended.Instance.Experience);
    }

    [Theory]
    [InlineData(0, false, 0, GameState.RUNNING)]
    [InlineData(0, true, 1, GameState.RUNNING)]
    [InlineData(2, true, 2, GameState.FINISHED)]
    public void A_game_goes_on_when_both_have_played_and_ends_after_the_third_round(int played, bool opponentIsDone, int round, GameState state)
    {
        var game = Running(opponentIsDone, played);

        _ = GameMethodsExtended.Instance.RoundDone(game, new GameRoundResult { Score = 40 });

        Assert.Equal((round, state, 40), (game.round, game.ParsedState, game.MyScore));
        Assert.Equal(state == GameState.FINISHED ? 1 : 0, GameMethodsExtended.Instance.GetAllGameListsFromCache().FinishedGames.Count);
    }

    private GameOverController GameOver => _host.Scenes.Find<GameOverController>()!;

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

    private void Advance(float seconds)
    {
        for (var frames = seconds * 60; frames > 0; frames--)
        {
            _executor.Update();
            _host.Frame();
        }
    }
}
