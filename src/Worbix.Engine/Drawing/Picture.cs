using SkiaSharp;

namespace Worbix.Engine;

/// <summary>Shows a sprite, tinted by its colour.</summary>
public sealed class Picture : Graphic, IMeasured
{
    public Sprite? Sprite { get; set => SetMeasured(ref field, value); }

    /// <summary>Keeps the sprite's proportions inside the box instead of stretching it.</summary>
    public bool KeepsAspect { get; set => Set(ref field, value); }

    public float PreferredWidth => Sprite?.Size.Width ?? 0;

    public float PreferredHeight(float width) => Sprite switch
    {
        null => 0,
        { Size.Width: > 0 } sprite when KeepsAspect => width * sprite.Size.Height / sprite.Size.Width,
        var sprite => sprite.Size.Height,
    };

    protected internal override void Paint(SKCanvas canvas, SKSize size)
    {
        if (Sprite is not { } sprite)
        {
            return;
        }
        if (KeepsAspect && sprite.Size is { Width: > 0, Height: > 0 } own)
        {
            var scale = MathF.Min(size.Width / own.Width, size.Height / own.Height);
            var fitted = new SKSize(own.Width * scale, own.Height * scale);
            canvas.Translate((size.Width - fitted.Width) / 2, (size.Height - fitted.Height) / 2);
            size = fitted;
        }
        sprite.Draw(canvas, size, Colour);
    }
}
