namespace Worbix.Look;

/// <summary>An icon in one colour, optionally on a coloured plate.</summary>
public sealed class Icon : Graphic
{
    public Sprite? Shape { get; set => Set(ref field, value); }

    /// <summary>The colours of the shape behind the icon. Null if there is no such shape.</summary>
    public Tone? Plate { get; set => Set(ref field, value); }

    /// <summary>Makes the plate a disc.</summary>
    public bool IsRound { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        if (Shape is not { } shape)
        {
            return;
        }
        var side = MathF.Min(size.Width, size.Height);
        if (Plate is not { } plate)
        {
            canvas.Icon(shape, size.Width / 2, size.Height / 2, side, Colour);
            return;
        }
        canvas.Fill(SKRect.Create(size), IsRound ? side / 2 : side * 0.33f, plate.Face);
        canvas.Icon(shape, size.Width / 2, size.Height / 2, side * 0.65f, plate.Label);
    }
}
