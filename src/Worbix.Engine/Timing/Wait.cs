namespace Worbix.Engine;

/// <summary>A condition that a stepwise routine waits for.</summary>
public abstract class Wait
{
    public static Wait EndOfFrame { get; } = new FrameEnd();

    public static Wait Seconds(float seconds)
    {
        var end = Host.Current.Clock.Now + seconds;
        return Until(() => Host.Current.Clock.Now >= end);
    }

    /// <summary>Waits until the condition is true. The condition is tested once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new Condition(condition);

    public static Wait While(Func<bool> condition) => new Condition(() => !condition());

    internal abstract bool IsOver { get; }

    private sealed class FrameEnd : Wait
    {
        internal override bool IsOver => true;
    }

    private sealed class Condition(Func<bool> condition) : Wait
    {
        internal override bool IsOver => condition();
    }
}
