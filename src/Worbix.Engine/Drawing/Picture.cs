using SkiaSharp;

namespace Worbix.Engine;

/// <summary>Shows a sprite, tinted by its colour.</summary>
public sealed class Picture : Graphic, IMeasured
{
    private static readonly SKRect Whole = new(0, 0, 1, 1);

    public Sprite? Sprite { get; set => SetMeasured(ref field, value); }

    /// <summary>Keeps the sprite's proportions inside the box instead of stretching it.</summary>
    public bool KeepsAspect { get; set => Set(ref field, value); }

    /// <summary>If the sprite doesn't fill its box, true puts it at the bottom of the box instead of in the middle.</summary>
    public bool Stands { get; set => Set(ref field, value); }

    /// <summary>The part of the sprite that fills the box, as fractions of the sprite's size. Beyond its edges, the sprite repeats.</summary>
    public SKRect Crop { get; set => Set(ref field, value); } = Whole;

    public float PreferredWidth => Sprite?.Size.Width ?? 0;

    public float PreferredHeight(float width) => Sprite switch
    {
        null => 0,
        { Size.Width: > 0 } sprite when KeepsAspect => width * sprite.Size.Height / sprite.Size.Width,
        var sprite => sprite.Size.Height,
    };

    protected internal override bool IsCostly => true;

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
            canvas.Translate((size.Width - fitted.Width) / 2, (size.Height - fitted.Height) / (Stands ? 1 : 2));
            size = fitted;
        }
        if (Crop == Whole)
        {
            sprite.Draw(canvas, size, Colour);
        }
        else if (Crop is { Width: > 0, Height: > 0 })
        {
            Tile(canvas, size, sprite);
        }
    }

    private void Tile(SKCanvas canvas, SKSize size, Sprite sprite)
    {
        canvas.ClipRect(SKRect.Create(size));
        canvas.Scale(size.Width / Crop.Width, size.Height / Crop.Height);
        canvas.Translate(-Crop.Left, -Crop.Top);
        for (var y = MathF.Floor(Crop.Top); y < Crop.Bottom; y++)
        {
            for (var x = MathF.Floor(Crop.Left); x < Crop.Right; x++)
            {
                canvas.Save();
                canvas.Translate(x, y);
                canvas.Scale(1 / sprite.Size.Width, 1 / sprite.Size.Height);
                sprite.Draw(canvas, sprite.Size, Colour);
                canvas.Restore();
            }
        }
    }
}
