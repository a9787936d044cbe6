namespace Worbix.Engine;

/// <summary>How a tween speeds up and slows down. Takes the elapsed fraction of the time and returns the finished fraction of the movement.</summary>
public delegate float Ease(float t);

public static class Eases
{
    public static readonly Ease Linear = static t => t;
    public static readonly Ease OutQuad = static t => t * (2 - t);
    public static readonly Ease InOutQuad = static t => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
    public static readonly Ease InCubic = static t => t * t * t;
    public static readonly Ease OutCubic = static t => 1 - MathF.Pow(1 - t, 3);
    public static readonly Ease InOutCubic = static t => t < 0.5f ? 4 * t * t * t : 1 - 4 * MathF.Pow(1 - t, 3);
    public static readonly Ease OutExpo = static t => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t);
    public static readonly Ease InBack = static t => t * t * (2.70158f * t - 1.70158f);
    public static readonly Ease OutBack = static t => 1 - InBack(1 - t);
    public static readonly Ease OutElastic = static t =>
        t is <= 0 or >= 1 ? t : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * (2 * MathF.PI / 3)) + 1;
}
