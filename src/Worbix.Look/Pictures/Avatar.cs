namespace Worbix.Look;

/// <summary>A player's picture with round corners and, when given, a star with the player's level.</summary>
public sealed class Avatar : Surface
{
    private const float SmallestWithStar = 112;

    /// <summary>An animal of <see cref="Characters"/>, or a photo.</summary>
    public Sprite? Picture { get; set => Set(ref field, value); }

    /// <summary>The player's level, shown on a star at the picture's corner. 0 shows no star.</summary>
    public int Level { get; set => Set(ref field, value); }

    /// <summary>A rim in the colour of the card below, for a picture that overlaps another picture.</summary>
    public bool HasRim { get; set => Set(ref field, value); }

    /// <summary>True shows a gold frame, for the leader or the winner.</summary>
    public bool IsLeading { get; set => Set(ref field, value); }

    private SKColor Ground => IsOnIvory ? Palette.Rgb(0xFCF4E3) : Palette.Surface;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var side = MathF.Min(size.Width, size.Height);
        var corner = side * 0.3f;
        var area = SKRect.Create(side, side);
        if (IsLeading)
        {
            canvas.Fill(SKRect.Inflate(area, 12, 12), corner + 12, Palette.Gold);
            canvas.Fill(SKRect.Inflate(area, 6, 6), corner + 6, Palette.Rgb(0x153D3F));
        }
        else if (HasRim)
        {
            canvas.Fill(SKRect.Inflate(area, 6, 6), corner + 6, Ground);
        }
        canvas.Save();
        canvas.ClipCorners(area, corner);
        Picture?.Draw(canvas, area.Size);
        canvas.Restore();
        PaintFocus(canvas, IsLeading ? SKRect.Inflate(area, 12, 12) : area, IsLeading ? corner + 12 : corner);
        if (Level > 0 && side < SmallestWithStar)
        {
            PaintDisc(canvas, side);
        }
        else if (Level > 0)
        {
            PaintStar(canvas, side);
        }
    }

    /// <summary>For small pictures, the level is on a disc. On a star, its digits would be too small to read.</summary>
    private void PaintDisc(SKCanvas canvas, float side)
    {
        var (x, y, radius) = (side * 0.92f, side * 0.9f, side * 0.24f);
        canvas.Disc(x, y, radius * 1.2f, Ground);
        canvas.Disc(x, y, radius, Palette.Gold);
        canvas.Write(Numbers.Text(Level), x, y, new TextStyle(side * (Level < 100 ? 0.27f : 0.21f), FontWeight.ExtraBold), Tone.Gold.Label, SKTextAlign.Center);
    }

    private void PaintStar(SKCanvas canvas, float side)
    {
        var (x, y, star) = (side * 0.92f, side * 0.9f, side * 0.5f);
        canvas.Icon(Icons.Level, x, y, star * 1.5f, Ground);
        canvas.Icon(Icons.Level, x, y, star * 1.24f, Palette.Gold);
        var digits = new TextStyle(star * (Level < 100 ? 0.36f : 0.28f), FontWeight.ExtraBold);
        canvas.Write(Numbers.Text(Level), x, y + star * 0.05f, digits, Tone.Gold.Label, SKTextAlign.Center);
    }
}
