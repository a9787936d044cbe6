namespace Worbix.Round;

/// <summary>Counts down a round's time in real time, even if the frames are slow. The <see cref="ClockFace"/> of the same object shows it.</summary>
public sealed class TimeController : BehaviourBase
{
    public const double ticksPerSecond = 30;
    public const double tickLength = 1 / ticksPerSecond;

    private const float TimeIsUpBelow = 0.5f;

    private const float TicksBelow = 16;

    private double _timeAccum;
    private double _prevTime;

    static TimeController() => Host.Resetting += static () => Timer = 0;

    public delegate void TimeEventHandler(object sender, EventArgs e);

    public delegate void TickEvent(float elapsedTime);

    public delegate void PausedOnResume();

    /// <summary>Seconds that are left.</summary>
    public static float Timer { get; private set; }

    public static bool IsTimeUp => Timer < TimeIsUpBelow;

    /// <summary>The number of seconds from which the clock counts down.</summary>
    public float startTime { get; private set; }

    public bool isTimeRunning { get; set; }

    public TimeEventHandler? TimeIsOut { get; set; }

    /// <summary>Called thirty times a second, with the seconds that have passed. After a late frame, it is called several times.</summary>
    public TickEvent? OnTick { get; set; }

    /// <summary>Called when the player is back from a phone call. The clock stands still until <see cref="UnpauseTimer"/> is called.</summary>
    public PausedOnResume? OnPausedOnResume { get; set; }

    private static double Now => Host.Current.Clock.Now;

    private ClockFace? Face => field ??= Get<ClockFace>();

    public float GetTime() => Timer;

    public void SetTimerStartValue(float time)
    {
        startTime = Timer = time;
        Face?.Duration = time;
        UpdateTimer();
    }

    /// <summary>Starts the countdown. It is silent until <see cref="PlaySound"/> is called.</summary>
    public void StartCountDownTimer(float time)
    {
        SetTimerStartValue(time);
        _timeAccum = 0;
        UnpauseTimer();
        CancelInvoke();
    }

    public void UnpauseTimer()
    {
        isTimeRunning = true;
        _prevTime = Now;
    }

    public void UpdateTimer() => Face?.Remaining = Timer;

    public void PlaySound()
    {
        InvokeRepeating(PlayTickSound1, 0, 1);
        InvokeRepeating(PlayTickSound2, 1, 1);
    }

    public void StopSound()
    {
        CancelInvoke(PlayTickSound1);
        CancelInvoke(PlayTickSound2);
    }

    public void PlayTickSound1()
    {
        if (Timer is > TimeIsUpBelow and < TicksBelow)
        {
            SoundPlayer.soundPlayerInstance.PlayTickSound1();
        }
    }

    public void PlayTickSound2()
    {
        if (Timer is > TimeIsUpBelow and < TicksBelow)
        {
            SoundPlayer.soundPlayerInstance.PlayTickSound2();
        }
    }

    /// <summary>Runs after the board has taken the frame's letters. So a word that was let go in time counts, even if the frame came late.</summary>
    protected override void OnLateUpdate()
    {
        if (!isTimeRunning)
        {
            return;
        }
        UpdateTimer();
        // The computer may have slept for longer than the round had left, so the time that has passed is limited.
        var passed = Math.Min(Now - _prevTime, Timer);
        Timer -= (float)passed;
        for (_timeAccum += passed; _timeAccum > tickLength; _timeAccum -= tickLength)
        {
            OnTick?.Invoke(startTime - Timer);
        }
        _prevTime = Now;
        if (IsTimeUp)
        {
            isTimeRunning = false;
            UpdateTimer();
            TimeIsOut?.Invoke(this, EventArgs.Empty);
        }
    }

    protected override void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
        {
            Debug.Log("App paused, schedule notifications");
            return;
        }
        Debug.Log("App resumed, remove scheduled notifications and update device token");
        if (isTimeRunning && IncomingCallManager.IsCallingState())
        {
            isTimeRunning = false;
            IncomingCallManager.ResetCallingState();
            OnPausedOnResume?.Invoke();
        }
    }
}
