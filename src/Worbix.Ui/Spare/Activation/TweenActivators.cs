/*
 * Two activators that show and hide an object with a tween, one by moving it vertically, the other
 * by scaling it between 0 and 1. Each Show and Hide first kills the object's running tweens, so
 * that two don't compete for the same value, and calls Finish when its own tween ends.
 */
using System.Numerics;

namespace Worbix.Ui;

/// <summary>Shows its object by letting it fall into its place from above.</summary>
public sealed class DropInActivator : CustomActivator
{
    public float duration { get; init; } = 0.5f;

    public override void Show(float? delay, Action? callback)
    {
        Box.World = new Vector2(0, Box.Height);
        Object.KillTweens();
        // With a delay of 0.2, the fall starts after 0.25 seconds; null counts as 0.
        Object.MoveLocal(Box.Local with { Y = 0 }, duration).After(0.05f + (delay ?? 0)).Then(() => Finish(true, callback));
    }

    public override void Hide(float? delay, Action? callback)
    {
        Object.KillTweens();
        Object.MoveLocal(Box.Local with { Y = Box.Height }, duration).Then(() => Finish(false, callback));
    }
}

public sealed class ScaleInActivator : CustomActivator
{
    public float scaleDuration { get; init; } = 0.3f;

    protected override void OnCreated() => Box.Scale = Vector2.Zero;

    public override void Show(float? delay, Action? callback)
    {
        Object.KillTweens();
        Object.ScaleTo(1, scaleDuration).Then(() => Finish(true, callback));
    }

    public override void Hide(float? delay, Action? callback)
    {
        Object.KillTweens();
        Object.ScaleTo(0, scaleDuration).Then(() => Finish(false, callback));
    }
}
