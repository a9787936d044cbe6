using Worbix.Wire.Games;
using Worbix.Words;
using static Worbix.Look.Kit;
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

/// <summary>Plays a round again as it went: both players' words appear on their boards when they were found.</summary>
public sealed class ReplayController : BehaviourBase
{
    private readonly BalanceBar m_ScoreSlider = new();
    private readonly ReplaySide _player = new();
    private readonly ReplaySide _opponent = new();
    private readonly TimeController m_TimeController;
    private GameRound m_Round = null!;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private int m_Time = 120;
    private int m_TicksPassed;
    private float _share;

    public ReplayController()
    {
        var clock = Clock(m_Time);
        m_TimeController = clock.Object.Add(new TimeController());
        this.Fill().With(Screen(
            clock.At(410, 210, 260, 260),
            _player.At(48, 570, 480, 830),
            _opponent.At(552, 570, 480, 830),
            m_ScoreSlider.At(48, 786, 984, 22)));
    }

    public void Open(GameRound round)
    {
        m_Round = round;
        m_NavigationManager.Push(m_ViewController);
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnShown += StartTimer;
        m_ViewController.OnWillHide += OnWillHide;
    }

    private void OnWillShow()
    {
        m_Time = isTournamentMode || isTeamPlayMode ? 60 : 120;
        m_TimeController.SetTimerStartValue(m_Time);
        m_TimeController.TimeIsOut = (_, _) => m_NavigationManager.Pop();
        m_TimeController.OnTick = _ => OnTick();

        var board = GameResultData.Instance!.board!;
        _player.Prepare(board, WxCoreUserWrapper.Default, m_Round.MyMoves);
        _opponent.Prepare(board, new WxUserWrapper(m_Round.Game?.Opponent ?? new WorbixUser { userId = -1 }), m_Round.OpponentMoves);
        (m_TicksPassed, _share, m_ScoreSlider.Share) = (0, 0.5f, 0.5f);
        SoundPlayer.soundPlayerInstance.PlayStartSound();
    }

    private void StartTimer()
    {
        m_TimeController.StartCountDownTimer(m_Time);
        m_TimeController.PlaySound();
    }

    private void OnTick()
    {
        var now = (int)(++m_TicksPassed * 1000 / TimeController.ticksPerSecond);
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
            Host.Current.Tweens.Kill(m_ScoreSlider);
            Tweens.Value(m_ScoreSlider, () => m_ScoreSlider.Share, value => m_ScoreSlider.Share = value, share, 0.5f);
        }
    }

    private void OnWillHide()
    {
        m_TimeController.isTimeRunning = false;
        m_TimeController.StopSound();
        (m_TimeController.TimeIsOut, m_TimeController.OnTick) = (null, null);
    }
}
