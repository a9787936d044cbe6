namespace Worbix.Ui;

/// <summary>
/// Plays an animation when its object appears, another while the object is visible, and a third when the object disappears. Each is optional. An
/// animation is a function that starts a tween on the object.
/// </summary>
public sealed class AnimationActivator : CustomActivator
{
    public Func<SceneObject, Tween>? animClipShow { get; init; }

    public Func<SceneObject, Tween>? animClipIdle { get; init; }

    public Func<SceneObject, Tween>? animClipHide { get; init; }

    /// <summary>In seconds. If this isn't 0, it replaces the delay that is passed to Show.</summary>
    public float defaultShowDelay { get; init; }

    /// <summary>The callback is called at the end of the animation, or at once if there is no animation.</summary>
    public override void Show(float? delay, Action? callback)
    {
        Object.KillTweens();
        isActive = true;
        Play(animClipShow, defaultShowDelay > 0 ? defaultShowDelay : delay ?? 0, () =>
        {
            animClipIdle?.Invoke(Object);
            callback?.Invoke();
        });
    }

    public override void Hide(float? delay, Action? callback)
    {
        Object.KillTweens();
        isActive = false;
        Play(animClipHide, 0, () => Finish(false, callback));
    }

    private void Play(Func<SceneObject, Tween>? clip, float delay, Action ended)
    {
        if (clip is null)
        {
            ended();
        }
        else
        {
            clip(Object).After(delay).Then(ended);
        }
    }
}
