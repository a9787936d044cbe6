using System.Numerics;

namespace Worbix.Engine;

/// <summary>The window's surface and how reference units lie on it.</summary>
public sealed class Screen
{
    /// <summary>The size all layouts are drawn for.</summary>
    public static readonly Vector2 Reference = new(1080, 1920);

    public int PixelWidth { get; private set; } = 1080;

    public int PixelHeight { get; private set; } = 1920;

    /// <summary>Pixels per reference unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>The size of every layer in reference units.</summary>
    public Vector2 Size { get; private set; } = Reference;

    /// <summary>Reported phone-like, about 5.5 inches across, whatever the monitor: tablets get other layouts.</summary>
    public float Dpi => MathF.Sqrt(PixelWidth * PixelWidth + PixelHeight * PixelHeight) / 5.5f;

    public event Action? Resized;

    /// <summary>A portrait window is filled; a wider one keeps the portrait layout, centred.</summary>
    internal void Resize(int pixelWidth, int pixelHeight)
    {
        (PixelWidth, PixelHeight) = (pixelWidth, pixelHeight);
        Scale = MathF.Min(pixelWidth / Reference.X, pixelHeight / Reference.Y);
        Size = new Vector2(Reference.X, MathF.Max(Reference.Y, pixelHeight / Scale));
        Host.Current.Renderer.Invalidate();
        Guard.Raise(Resized);
    }

    public Vector2 PixelToWorld(Vector2 pixel) =>
        new((pixel.X - PixelWidth / 2f) / Scale, (PixelHeight / 2f - pixel.Y) / Scale);

    public Vector2 WorldToPixel(Vector2 world) =>
        new(PixelWidth / 2f + world.X * Scale, PixelHeight / 2f - world.Y * Scale);
}
