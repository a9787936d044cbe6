using System.Numerics;

namespace Worbix.Ui;

/// <summary>Something that is laid out differently when the screen lies on its side.</summary>
public abstract class ResponsiveView : BehaviourBase
{
    protected override void OnCreated() => OrientationHelper.OnAspectRatioChange += DetermineLayout;

    protected override void OnDestroyed() => OrientationHelper.OnAspectRatioChange -= DetermineLayout;

    protected override void OnEnabled() => DetermineLayout();

    public void DetermineLayout() => SetLayout(OrientationHelper.IsLandscape);

    public abstract void SetLayout(bool isLandscape);
}

/// <summary>Calls a screen that places its parts itself, with whether it lies on its side.</summary>
public sealed class ResponsiveLayout(Action<bool> place) : ResponsiveView
{
    public override void SetLayout(bool isLandscape) => place(isLandscape);
}

public static class LandscapePlacing
{
    private static readonly Vector2 Drawing = new(1920, 1080);

    extension<T>(T part) where T : Component
    {
        /// <summary>At a distance from the upper left corner of a drawing 1920 wide and 1080 high, in the middle of the screen.</summary>
        public T OnItsSide(float x, float y, float width, float height) =>
            part.Centred(width, height, x + (width - Drawing.X) / 2, (Drawing.Y - height) / 2 - y);

        /// <summary>Scales what holds such parts so that their drawing fills a wide window.</summary>
        /// <param name="size">How much is needed from the drawing's upper left corner, be it less or more than the drawing. Just that without one.</param>
        public T FitsOnItsSide(Func<Vector2>? size = null)
        {
            part.Object.Add(new ResponsiveLayout(isLandscape =>
            {
                var needed = size?.Invoke() ?? Drawing;
                var fit = Host.Current.Screen.Size / needed;
                var scale = isLandscape ? MathF.Min(fit.X, fit.Y) : 1;
                (part.Box.Scale, part.Box.Anchored) = (new Vector2(scale), isLandscape ? (Drawing - needed) * new Vector2(scale, -scale) / 2 : Vector2.Zero);
            }));
            return part;
        }
    }
}

/// <summary>Larger or smaller.</summary>
public sealed class ResponsiveScale : ResponsiveView
{
    public float m_portraitScale { get; init; } = 1;

    public float m_landscapeScale { get; init; } = 1;

    public override void SetLayout(bool isLandscape) => Box.Scale = new Vector2(isLandscape ? m_landscapeScale : m_portraitScale);
}
