/*
 * Plays both players' words of a round side by side against one clock. Open stores the round and
 * pushes the page; OnWillShow then sets the length, the clock's callbacks and both boards, and
 * OnShown starts the clock. Each tick is turned into milliseconds, up to which both sides play
 * their moves, and the score bar follows. The page closes itself when time is out. GameResultData
 * must already hold the round's board.
 */
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

/// <summary>Replays a round. Each word appears on its player's board at the time at which it was found.</summary>
public sealed class ReplayController : ScreenBase
{
    private readonly BalanceBar _scoreSlider = new();
    private readonly ReplaySide _player = new();
    private readonly ReplaySide _opponent = new();
    private readonly TimeController _timeController;
    private GameRound _round = null!;
    /// <summary>
    /// In seconds. The first value only serves to build the clock; OnWillShow replaces it for each
    /// replay.
    /// </summary>
    private int _time = 120;
    private int _ticksPassed;
    /// <summary>
    /// The share the bar is heading for. The bar's own Share changes during the animation, so
    /// comparing with that would restart it on each tick.
    /// </summary>
    private float _share;

    public ReplayController()
    {
        var clock = Clock(_time);
        _timeController = clock.Object.Add(new TimeController());
        this.Fill().With(StillScreen(
            clock.At(455, 24, 170, 170),
            _player.At(48, 216, 984, 790).WideLeft(top: 210, height: 1386, margin: Metrics.Margin),
            _scoreSlider.At(48, 1026, 984, 22).WideAcross(top: 418, height: 22, margin: Metrics.Margin),
            _opponent.At(48, 1084, 984, 790).WideRight(top: 210, height: 1386, margin: Metrics.Margin)));
    }

    public void Open(GameRound round)
    {
        _round = round;
        Navigation.Push(Controller);
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnShown += StartTimer;
        Controller.OnWillHide += OnWillHide;
    }

    private void OnWillShow()
    {
        // Boosters can make a round longer, so a replay lasts at least until the last word.
        var lastWord = _round.MyMoves.Concat(_round.OpponentMoves).Select(static move => move.TimeOffset).DefaultIfEmpty().Max();
        // Offsets are in milliseconds. A last word at 125500 gives 125 + 2 = 127 seconds, so it
        // stays visible for more than a second even though the division drops the fraction.
        // Without moves the mode's own length is used.
        _time = Math.Max(currentGameMode.Kind.Seconds, lastWord / 1000 + 2);
        _timeController.SetTimerStartValue(_time);
        _timeController.TimeIsOut = (_, _) => Navigation.Pop();
        _timeController.OnTick = _ => OnTick();

        var board = GameResultData.Instance!.board!;
        _player.Prepare(board, WxCoreUserWrapper.Default, _round.MyMoves);
        // The opponent's board carries its own bonus, and a missing opponent is replaced by a user
        // with id -1.
        _opponent.Prepare(board.WithBonus(_round.OpponentBonus), new WxUserWrapper(_round.Game?.Opponent ?? new WorbixUser { userId = -1 }), _round.OpponentMoves);
        // Must follow Prepare, which writes a score of 0 that ShowAbsence then replaces.
        if (_round.OpponentMoves.Count == 0)
        {
            _opponent.ShowAbsence(_round);
        }
        (_ticksPassed, _share, _scoreSlider.Share) = (0, 0.5f, 0.5f);
        SoundPlayer.soundPlayerInstance.PlayStartSound();
    }

    private void StartTimer()
    {
        _timeController.StartCountDownTimer(_time);
        _timeController.PlaySound();
    }

    private void OnTick()
    {
        // Time is derived from the number of ticks: at 10 ticks a second, the 15th stands for 1500
        // ms.
        var now = (int)(++_ticksPassed * 1000 / TimeController.ticksPerSecond);
        _player.PlayUntil(now);
        _opponent.PlayUntil(now);
        UpdateScoreSlider();
    }

    private void UpdateScoreSlider()
    {
        var total = _player.Score + _opponent.Score;
        var share = total > 0 ? (float)_player.Score / total : 0.5f;
        if (share != _share)
        {
            _share = share;
            // Ends the running animation first, as two of them would write to the same Share.
            Host.Current.Tweens.Kill(_scoreSlider);
            Tweens.Value(_scoreSlider, () => _scoreSlider.Share, value => _scoreSlider.Share = value, share, 0.5f);
        }
    }

    /// <summary>
    /// Also runs when the player leaves early. Clearing the callbacks keeps the clock from popping
    /// another page later.
    /// </summary>
    private void OnWillHide()
    {
        _timeController.isTimeRunning = false;
        _timeController.StopSound();
        (_timeController.TimeIsOut, _timeController.OnTick) = (null, null);
    }
}
