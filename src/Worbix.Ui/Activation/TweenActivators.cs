/*
 * Fades an object between hidden and shown, and ends in Finish, which deactivates a hidden object
 * before the callback runs.
 */
namespace Worbix.Ui;

public sealed class FadeInActivator : CustomActivator
{
    public float fadeDuration { get; init; } = 0.3f;

    public override void Show(float? delay, Action? callback)
    {
        Object.KillTweens();
        Object.GetInChildren<Scrim>()?.Appear();
        // Alpha isn't reset first, so showing an object halfway through its fade out continues
        // from there.
        Object.FadeTo(1, fadeDuration).After(delay ?? 0).Then(() => Finish(true, callback));
    }

    public override void Hide(float? delay, Action? callback)
    {
        Object.KillTweens();
        Object.GetInChildren<Scrim>()?.Outlast(Object, fadeDuration);
        Object.FadeTo(0, fadeDuration).Then(() => Finish(false, callback));
    }
}
