namespace Worbix.Ui;

/// <summary>Fades an object in, and turns it while the player waits.</summary>
public sealed class SpinningLoaderController : BehaviourBase
{
    public required SceneObject spinningTransform { get; init; }

    /// <summary>Turns per second, clockwise.</summary>
    public float spinningSpeed { get; init; } = 1;

    public float fadeDuration { get; init; } = 0.5f;

    protected override void OnEnabled() => Object.FadeIn(fadeDuration);

    protected override void OnUpdate() => spinningTransform.Box.Rotation -= 360 * spinningSpeed * Host.Current.Clock.Delta;
}
