namespace Worbix.Engine;

/// <summary>Advances all tweens and sequences.</summary>
public sealed class TweenRunner
{
    /// <summary>Kills every tween on a target: a component or a scene object.</summary>
    public void Kill(object target)
    {
    }

    internal void Step()
    {
    }
}
