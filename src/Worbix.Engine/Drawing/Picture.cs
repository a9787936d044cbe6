using SkiaSharp;

namespace Worbix.Engine;

/// <summary>Shows a sprite, tinted by its colour.</summary>
public sealed class Picture : Graphic
{
    public Sprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>Keeps the sprite's proportions inside the box instead of stretching it.</summary>
    public bool KeepsAspect { get; set => Set(ref field, value); }

    protected internal override void Paint(SKCanvas canvas, SKSize size)
    {
    }
}
