/*
 * Fades an alert over 0.2 seconds, starting each showing from fully transparent.
 */
namespace Worbix.Ui;

/// <summary>Fades alerts in and out.</summary>
public sealed class AlertActivator : CustomActivator
{
    private const float Duration = 0.2f;

    public override void Show(float? delay, Action? callback)
    {
        Object.GetOrAdd<Group>().Alpha = 0;
        Fade(1, callback);
    }

    public override void Hide(float? delay, Action? callback)
    {
        Object.GetInChildren<Scrim>()?.Outlast(Object, Duration);
        Fade(0, callback);
    }

    private void Fade(float alpha, Action? callback)
    {
        Object.KillTweens();
        // This bypasses Finish, so isActive doesn't change and the object stays active after
        // fading out, unless the callback deactivates it.
        Object.FadeTo(alpha, Duration).Then(() => callback?.Invoke());
    }
}
