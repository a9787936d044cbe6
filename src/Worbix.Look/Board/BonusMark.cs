namespace Worbix.Look;

/// <summary>Shows the bonus of a tile, such as "double letter", beside a word's points.</summary>
public sealed class BonusMark : Graphic
{
    /// <summary>D: double letter, T: triple letter, V: double word, W: triple word. Any other value shows nothing.</summary>
    public char Bonus { get; set => Set(ref field, value); }

    protected override void Paint(SKCanvas canvas, SKSize size) =>
        TileDrawing.Mark(canvas, size.Width / 2, size.Height / 2, MathF.Min(size.Width, size.Height), Bonus);
}
