using System.Numerics;

namespace Worbix.Ui;

/// <summary>
/// Animates the change of full screens. A new screen comes in from the right and pushes the old screen out to the left. Going back moves them the
/// other way. A new transition stops the running transition, whose callback is then never called.
/// </summary>
public abstract class WorbixCustomActivator : BehaviourBase
{
    public bool isActive { get; protected set; }

    public abstract void ShowLeft(Action callback);

    public abstract void ShowRight(Action callback);

    public abstract void HideLeft(Action callback);

    public abstract void HideRight(Action callback);

    /// <summary>If a screen is disabled during a transition, the transition stops, and its callback is never called.</summary>
    protected override void OnDisabled()
    {
        Object.KillTweens();
        isActive = false;
    }

    private protected void Finish(bool shown, Action callback)
    {
        isActive = shown;
        callback();
    }
}

public sealed class WorbixFadeActivator : WorbixCustomActivator
{
    public float m_animationDuration { get; init; } = 0.3f;

    public override void ShowLeft(Action callback) => FadeIn(callback);

    public override void ShowRight(Action callback) => FadeIn(callback);

    public override void HideLeft(Action callback) => FadeOut(callback);

    public override void HideRight(Action callback) => FadeOut(callback);

    public void FadeIn(Action callback)
    {
        Object.GetOrAdd<Group>().Alpha = 0;
        Fade(true, callback);
    }

    public void FadeOut(Action callback) => Fade(false, callback);

    private void Fade(bool shown, Action callback)
    {
        Object.KillTweens();
        Box.Local = Vector2.Zero;
        Object.FadeTo(shown ? 1 : 0, m_animationDuration).Then(() => Finish(shown, callback));
    }
}

/// <summary>The transition of most screens: a short move and a fade, while the background stays.</summary>
public sealed class WorbixSlideAnimationActivator : WorbixCustomActivator
{
    private const float Way = 80;

    public override void ShowLeft(Action callback) => Show(Way, callback);

    public override void ShowRight(Action callback) => Show(-Way, callback);

    public override void HideLeft(Action callback) => Slide(-Way, false, callback);

    public override void HideRight(Action callback) => Slide(Way, false, callback);

    private void Show(float xOrigin, Action callback)
    {
        Box.Local = new Vector2(xOrigin, 0);
        Object.GetOrAdd<Group>().Alpha = 0;
        Slide(0, true, callback);
    }

    private void Slide(float x, bool shown, Action callback)
    {
        Object.KillTweens();
        Object.FadeWithScreen(shown ? 1 : 0);
        Object.MoveLocal(new Vector2(x, 0), Motion.Screen).With(Motion.Out).Then(() => Finish(shown, callback));
    }
}

internal static class ScreenFades
{
    /// <summary>
    /// Fades a part of a screen in or out. The old screen leaves fast, and the new one begins slowly. So their texts can hardly be seen over each other.
    /// </summary>
    public static Tween FadeWithScreen(this SceneObject part, float alpha) =>
        alpha == 0 ? part.FadeTo(0, Motion.Screen / 2).With(Motion.Out) : part.FadeTo(alpha, Motion.Screen * 3 / 4).With(Motion.Both);
}
