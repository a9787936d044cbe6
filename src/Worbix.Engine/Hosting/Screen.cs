using System.Numerics;

namespace Worbix.Engine;

/// <summary>The size of the window, in pixels and in the reference units of layouts.</summary>
public sealed class Screen
{
    /// <summary>The size all layouts are drawn for.</summary>
    public static readonly Vector2 Reference = new(1080, 1920);

    /// <summary>The least size of the layouts in a wide window: two columns, each as wide as the reference screen.</summary>
    public static readonly Vector2 WideReference = new(2160, 1620);

    public int PixelWidth { get; private set; } = 1080;

    public int PixelHeight { get; private set; } = 1920;

    /// <summary>Pixels per reference unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The window's size in reference units.</summary>
    public Vector2 Size { get; private set; } = Reference;

    /// <summary>How much the desktop enlarges all programs, for example on monitors with small pixels.</summary>
    public float DesktopScale { get; internal set; } = 1;

    /// <summary>The pixels per inch if the window were a 5.5-inch phone. With the monitor's number, large windows would get tablet layouts.</summary>
    public float Dpi => MathF.Sqrt(PixelWidth * PixelWidth + PixelHeight * PixelHeight) / 5.5f;

    /// <summary>Whether the game has upright layouts, wide layouts, or both. With both, the window's shape chooses the layout.</summary>
    public ScreenOrientations Orientations
    {
        get;
        set
        {
            if (Fields.Replace(ref field, value))
            {
                Resize(PixelWidth, PixelHeight);
            }
        }
    } = ScreenOrientations.Portrait;

    /// <summary>Whether layers are arranged for a wide window.</summary>
    public bool IsLandscape { get; private set; }

    public event Action? Resized;

    /// <summary>
    /// Whether the window is wider than high, or nearly so and large enough for two columns of readable text. For example, this holds for half of a
    /// Full HD monitor.
    /// </summary>
    private bool IsWide => PixelWidth > PixelHeight || (PixelWidth >= 900 * DesktopScale && PixelWidth >= 0.85f * PixelHeight);

    internal void Resize(int pixelWidth, int pixelHeight)
    {
        (PixelWidth, PixelHeight) = (pixelWidth, pixelHeight);
        IsLandscape = Orientations == ScreenOrientations.Landscape || Orientations == ScreenOrientations.Both && IsWide;
        var least = IsLandscape ? WideReference : Reference;
        Scale = MathF.Min(pixelWidth / least.X, pixelHeight / least.Y);
        Size = Vector2.Max(least, new Vector2(pixelWidth, pixelHeight) / Scale);
        Host.Current.Renderer.Resize(pixelWidth, pixelHeight);
        Guard.Raise(Resized);
    }

    public Vector2 PixelToWorld(Vector2 pixel) =>
        new((pixel.X - PixelWidth / 2f) / Scale, (PixelHeight / 2f - pixel.Y) / Scale);

    public Vector2 WorldToPixel(Vector2 world) =>
        new(PixelWidth / 2f + world.X * Scale, PixelHeight / 2f - world.Y * Scale);
}

[Flags]
public enum ScreenOrientations
{
    Portrait = 1,
    Landscape = 2,
    Both = Portrait | Landscape,
}
