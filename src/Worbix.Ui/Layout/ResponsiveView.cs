using System.Numerics;

namespace Worbix.Ui;

/// <summary>A part of the screen that has another layout in a wide window.</summary>
public abstract class ResponsiveView : BehaviourBase
{
    protected override void OnCreated() => OrientationHelper.OnAspectRatioChange += DetermineLayout;

    protected override void OnDestroyed() => OrientationHelper.OnAspectRatioChange -= DetermineLayout;

    protected override void OnEnabled() => DetermineLayout();

    public void DetermineLayout() => SetLayout(OrientationHelper.IsLandscape);

    public abstract void SetLayout(bool isLandscape);
}

/// <summary>Calls an action whenever the layout changes, with true for the wide layout.</summary>
public sealed class ResponsiveLayout(Action<bool> place) : ResponsiveView
{
    public override void SetLayout(bool isLandscape) => place(isLandscape);
}

public static class LandscapePlacing
{
    private static readonly Vector2 Drawing = new(1920, 1080);

    extension<T>(T part) where T : Component
    {
        /// <summary>Places the part in a wide window. x and y count from the upper left corner of a centred area of 1920 × 1080 units.</summary>
        public T OnItsSide(float x, float y, float width, float height) =>
            part.Centred(width, height, x + (width - Drawing.X) / 2, (Drawing.Y - height) / 2 - y);

        /// <summary>Scales the part so that it fits into a wide window. Its children are placed in an area of 1920 × 1080 units.</summary>
        /// <param name="size">Returns how much of this area the part needs, from its upper left corner. Null for the whole area.</param>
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

/// <summary>Gives this object another scale in a wide window.</summary>
public sealed class ResponsiveScale : ResponsiveView
{
    public float m_portraitScale { get; init; } = 1;

    public float m_landscapeScale { get; init; } = 1;

    public override void SetLayout(bool isLandscape) => Box.Scale = new Vector2(isLandscape ? m_landscapeScale : m_portraitScale);
}
