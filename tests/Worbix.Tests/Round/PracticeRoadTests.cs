using Worbix.Client;
using Worbix.Engine;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Ui;
using Worbix.Wire.Games;

namespace Worbix.Tests.Round;

/// <summary>From the start screen through rounds and their results and back, with the mouse alone.</summary>
public sealed class PracticeRoadTests : IDisposable
{
    private readonly PracticeRound _round = new();

    public void Dispose() => _round.Dispose();

    [Fact]
    public void One_round_follows_another_whether_the_time_runs_out_or_the_player_is_done()
    {
        for (var round = 0; round < 2; round++)
        {
            _round.Trace(0, 1, 6, 5);
            _round.Host.Advance(120 + 3);
            Assert.True(IsOn<GameOverController>());

            _round.Host.Advance(3);
            _round.Host.Click(_round.Find<GameOverController>());
            _round.Host.Advance(1);
            Assert.True(IsOn<StatsController>());
            GoBackAndPlayAgain();

            Assert.Empty(_round.Result.allCollectedWords);
            _round.Trace(0, 1, 6, 5);
            _round.Host.Click(ButtonOf(_round.Controller, "Done"));
            _round.Host.Advance(2);
            Assert.True(IsOn<StatsController>());
            Assert.Equal(["PLAN"], _round.Result.allCollectedWords);
            GoBackAndPlayAgain();
        }
    }

    [Fact]
    public void The_player_may_be_done_before_the_clock_starts()
    {
        _round.Host.Click(ButtonOf(_round.Controller, "Done"));
        _round.Host.Advance(2);
        GoBack();
        _round.Open(wait: 0.4f);
        _round.Host.Click(ButtonOf(_round.Controller, "Done"));
        _round.Host.Advance(2);
        Assert.True(IsOn<StatsController>());
        Assert.False(_round.Controller.TimeController.isTimeRunning);
    }

    [Fact]
    public void A_language_without_a_dictionary_is_played_in_English()
    {
        LocalizationManager.SetLanguage(99);
        _round.Host.Advance(123);
        _round.Host.Advance(3);
        _round.Host.Click(_round.Find<GameOverController>());
        _round.Host.Advance(1);
        GoBackAndPlayAgain();

        Assert.True(_round.Result.allWords.Count > 0);
        _round.Trace(0, 1, 6, 5);
        Assert.Equal(["PLAN"], _round.Result.allCollectedWords);
    }

    [Fact]
    public void A_game_whose_board_never_arrived_is_not_opened()
    {
        _round.Host.Click(ButtonOf(_round.Controller, "Done"));
        _round.Host.Advance(2);
        _round.Controller.OpenView(new Game { rounds = [new GameRound()] }, AbstractGameController.GameMode.NormalGame);
        _round.Host.Advance(1);

        Assert.True(IsOn<StatsController>());
        Assert.True(AlertViewManager.Instance!.IsShowingAlert);
        Assert.True(AbstractGameController.isPracticeMode);
    }

    [Fact]
    public void What_there_is_to_tell_waits_until_the_round_is_over()
    {
        _round.Find<Ledger>().ExplainRefusal!();
        _round.Host.Advance(1);
        Assert.False(AlertViewManager.Instance!.IsShowingAlert);

        _round.Host.Click(ButtonOf(_round.Controller, "Done"));
        _round.Host.Advance(2);
        Assert.True(IsOn<StatsController>());
        Assert.True(AlertViewManager.Instance.IsShowingAlert);
    }

    private void GoBackAndPlayAgain()
    {
        GoBack();
        _round.Open();
        Assert.True(IsOn<GameController>());
    }

    private void GoBack()
    {
        _round.Host.Click(HeaderController.Instance!.GetButton(HeaderButtonOption.Back)!.Get<Button>()!);
        _round.Host.Advance(1);
        Assert.True(IsOn<NewGameController>());
    }

    private bool IsOn<T>() where T : Component =>
        _round.Find<ViewNavigationManager>().IsActiveView(_round.Find<T>().Get<RectViewController>());

    private static Button ButtonOf(Component screen, string text) =>
        screen.Object.GetAllInChildren<Worbix.Look.ButtonFace>().First(face => face.Text == text).Get<Button>()!;
}
