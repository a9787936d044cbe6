namespace Worbix.Client;

/// <summary>Reports frames, pauses and changes of the window's focus to objects that aren't in a scene.</summary>
public interface IEngineEventsProvider
{
    event Action? OnFrame;

    event Action? OnLateFrame;

    event Action? OnFixedStep;

    event Action<bool>? OnPauseChanged;

    event Action<bool>? OnFocusChanged;
}

public sealed class EngineEventsProvider : Component, IEngineEventsProvider
{
    private FixedSteps _steps;
    private Action<bool>? _pauseChanged;
    private Action<bool>? _focusChanged;

    public event Action? OnFrame;

    public event Action? OnLateFrame;

    public event Action? OnFixedStep;

    event Action<bool>? IEngineEventsProvider.OnPauseChanged
    {
        add => _pauseChanged += value;
        remove => _pauseChanged -= value;
    }

    event Action<bool>? IEngineEventsProvider.OnFocusChanged
    {
        add => _focusChanged += value;
        remove => _focusChanged -= value;
    }

    protected override void OnUpdate()
    {
        for (var steps = _steps.Take(Host.Current.Clock.Delta); steps > 0; steps--)
        {
            OnFixedStep?.Invoke();
        }
        OnFrame?.Invoke();
    }

    protected override void OnLateUpdate() => OnLateFrame?.Invoke();

    protected override void OnPauseChanged(bool isPaused) => _pauseChanged?.Invoke(isPaused);

    protected override void OnFocusChanged(bool hasFocus) => _focusChanged?.Invoke(hasFocus);
}

/// <summary>Divides the time of each frame into steps of 1/50 second.</summary>
internal struct FixedSteps
{
    private const float Step = 0.02f;

    /// <summary>The highest number of steps of 1/50 second in a frame. After a long frame, more steps would make the next frame long, too.</summary>
    private const int MaxSteps = 16;

    private float _rest;

    public int Take(float seconds)
    {
        _rest += seconds;
        var steps = (int)(_rest / Step);
        _rest -= steps * Step;
        return Math.Min(steps, MaxSteps);
    }
}
