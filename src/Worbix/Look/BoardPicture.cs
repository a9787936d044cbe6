using System.Numerics;
using SkiaSharp;

namespace Worbix.Look;

/// <param name="Value">The letter's points.</param>
/// <param name="Bonus">D, T, V or W, as boards store it; anything else is none.</param>
public readonly record struct BoardTile(string Letter, int Value = 0, char Bonus = default);

/// <summary>
/// Four by four tiles on their tray, with the path of a word across them. The path runs between tiles and letters, so the whole
/// board is one drawing.
/// </summary>
public sealed class BoardPicture : Graphic
{
    private const int Columns = 4;

    /// <summary>Inside this circle a tile catches the finger; its corners stay free for diagonals.</summary>
    private const float Catch = 0.42f;

    private readonly TileState[] _states = new TileState[Columns * Columns];
    private readonly SKPoint[] _shifts = new SKPoint[Columns * Columns];
    private readonly List<int> _path = [];

    public IReadOnlyList<BoardTile> Tiles
    {
        get;
        set
        {
            field = value;
            Clear();
        }
    } = [];

    /// <summary>For cards and lists: tiles off the path rest, without points and marks.</summary>
    public bool IsSmall { get; set => Set(ref field, value); }

    public IReadOnlyList<int> Path => _path;

    /// <summary>How much of the way to the last tile of the path is drawn, 0 to 1.</summary>
    public float LastStep { get; set => Set(ref field, value); } = 1;

    /// <summary>The side of a tile.</summary>
    public float TileSide => SideOf(Box.Width);

    private float Padding => IsSmall ? 0.035f : 0.026f;

    private float Gap => IsSmall ? 0.026f : 0.02f;

    /// <summary>Shows a path in one state, and all other tiles idle.</summary>
    public void Show(ReadOnlySpan<int> path, TileState state = TileState.Traced)
    {
        Array.Clear(_states);
        _path.Clear();
        foreach (var tile in path)
        {
            _path.Add(tile);
            _states[tile] = state;
        }
        Invalidate();
    }

    public void Clear() => Show([]);

    /// <summary>Colours one tile, as when a found word turns green letter by letter.</summary>
    public void SetState(int tile, TileState state)
    {
        _states[tile] = state;
        Invalidate();
    }

    /// <summary>Moves one tile in the picture, as when it hops; y points down.</summary>
    public void SetShift(int tile, SKPoint shift)
    {
        _shifts[tile] = shift;
        Invalidate();
    }

    /// <summary>The tile that catches a finger at a world position, or −1.</summary>
    public int TileAt(Vector2 world)
    {
        var local = Box.WorldToLocal(world);
        var point = new SKPoint(local.X - Box.Min.X, Box.Max.Y - local.Y);
        for (var tile = 0; tile < Tiles.Count; tile++)
        {
            if (SKPoint.Distance(point, Centre(tile, Box.Width)) <= TileSide * Catch)
            {
                return tile;
            }
        }
        return -1;
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var side = SideOf(size.Width);
        var tray = SKRect.Create(size);
        var corner = side * 0.21f + Padding * size.Width;
        canvas.Fill(tray, corner, IsSmall ? Palette.Rgb(0x0D2A2C) : Palette.Well.WithAlpha(214));
        if (!IsSmall)
        {
            canvas.Frame(tray, corner, Brush.White(0.055f), 2);
        }
        for (var tile = 0; tile < Tiles.Count; tile++)
        {
            Enter(canvas, tile, size.Width);
            TileDrawing.Body(canvas, side, StateOf(tile), MarkOf(tile));
            canvas.Restore();
        }
        PaintPath(canvas, side, size.Width);
        for (var tile = 0; tile < Tiles.Count; tile++)
        {
            Enter(canvas, tile, size.Width);
            TileDrawing.Letter(canvas, side, StateOf(tile), Tiles[tile].Letter, IsSmall ? 0 : Tiles[tile].Value, MarkOf(tile));
            canvas.Restore();
        }
    }

    private void PaintPath(SKCanvas canvas, float side, float width)
    {
        if (_path.Count == 0 || StateOf(_path[0]) is TileState.Idle or TileState.Resting)
        {
            return;
        }
        for (var step = 1; step < _path.Count; step++)
        {
            var (from, to) = (Centre(_path[step - 1], width) + _shifts[_path[step - 1]], Centre(_path[step], width) + _shifts[_path[step]]);
            if (step == _path.Count - 1)
            {
                to = new SKPoint(float.Lerp(from.X, to.X, LastStep), float.Lerp(from.Y, to.Y, LastStep));
            }
            canvas.Line(from, to, TileDrawing.LineColour(StateOf(_path[step])), side * 0.13f);
        }
        for (var step = 0; step < _path.Count; step++)
        {
            Enter(canvas, _path[step], width);
            TileDrawing.Bead(canvas, side, StateOf(_path[step]), isFirst: step == 0);
            if (!IsSmall && step == _path.Count - 1)
            {
                TileDrawing.Ring(canvas, side, StateOf(_path[step]));
            }
            canvas.Restore();
        }
    }

    /// <summary>Moves the canvas to a tile's upper left corner.</summary>
    private void Enter(SKCanvas canvas, int tile, float width)
    {
        var centre = Centre(tile, width) + _shifts[tile];
        var half = SideOf(width) / 2;
        canvas.Save();
        canvas.Translate(centre.X - half, centre.Y - half);
    }

    private TileState StateOf(int tile) => _states[tile] == TileState.Idle && IsSmall ? TileState.Resting : _states[tile];

    private char MarkOf(int tile) => IsSmall ? default : Tiles[tile].Bonus;

    private float SideOf(float width) => width * (1 - 2 * Padding - (Columns - 1) * Gap) / Columns;

    private SKPoint Centre(int tile, float width)
    {
        var (row, column) = Math.DivRem(tile, Columns);
        var (side, step) = (SideOf(width), SideOf(width) + Gap * width);
        var start = Padding * width + side / 2;
        return new SKPoint(start + column * step, start + row * step);
    }
}
