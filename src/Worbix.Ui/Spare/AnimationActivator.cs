namespace Worbix.Ui;

/// <summary>
/// Plays one animation while its object appears, another while it stays, and a third while it leaves. Each can be missing. An animation is
/// a function that starts a tween on the object.
/// </summary>
public sealed class AnimationActivator : CustomActivator
{
    public Func<SceneObject, Tween>? animClipShow { get; init; }

    public Func<SceneObject, Tween>? animClipIdle { get; init; }

    public Func<SceneObject, Tween>? animClipHide { get; init; }

    /// <summary>In seconds. Replaces the delay that the caller asks for.</summary>
    public float defaultShowDelay { get; init; }

    /// <summary>The callback comes when the object has appeared, or at once if there is no animation for that.</summary>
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
