namespace Worbix.Look;

/// <summary>A single tile with its letter. Boards don't use this class, but <see cref="BoardPicture"/>.</summary>
public sealed class Tile : Graphic
{
    public string Letter { get; set => Set(ref field, value); } = "";

    /// <summary>The letter's points; 0 shows none.</summary>
    public int Value { get; set => Set(ref field, value); }

    /// <summary>D: double letter, T: triple letter, V: double word, W: triple word. Any other value means no bonus.</summary>
    public char Bonus { get; set => Set(ref field, value); }

    public TileState State { get; set => Set(ref field, value); }

    /// <summary>Whether a disc is drawn under the letter while the tile is part of a word.</summary>
    public bool HasBead { get; init; } = true;

    protected override bool IsCostly => true;

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var side = MathF.Min(size.Width, size.Height);
        var look = TileLook.Of(State);
        TileDrawing.Body(canvas, side, look, Bonus);
        if (HasBead)
        {
            TileDrawing.Bead(canvas, side, look);
        }
        TileDrawing.Letter(canvas, side, look, Letter, Value, Bonus);
    }
}
