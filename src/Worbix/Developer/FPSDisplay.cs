namespace Worbix.Developer;

/// <summary>Shows on the label beside it how many pictures a second the game draws.</summary>
public sealed class FPSDisplay : BehaviourBase
{
    private Label? text;
    private float accum;
    private int frames;
    private float timeleft;

    /// <summary>Seconds between two readings.</summary>
    public float updateInterval { get; init; } = 0.5f;

    protected override void OnStarted()
    {
        text = Get<Label>();
        timeleft = updateInterval;
        IsEnabled = text is not null;
    }

    protected override void OnUpdate()
    {
        var delta = Host.Current.Clock.Delta;
        timeleft -= delta;
        accum += 1 / delta;
        frames++;
        if (timeleft <= 0)
        {
            text?.Text = $"{accum / frames:F2} FPS";
            (timeleft, accum, frames) = (updateInterval, 0, 0);
        }
    }
}
