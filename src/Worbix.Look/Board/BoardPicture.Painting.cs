/*
 * Paints the board's layers from one shared geometry. Paint draws the tray, each TileBody draws a
 * tile, and Writing calls back into PaintPath and PaintLetters for what lies above the tiles.
 * Centre and SideOf derive positions from the width alone, so the board is laid out as a square.
 * Colours and movements are read from _motions at the current time, so a picture in motion stays
 * right only while UpdateTiles keeps refreshing it.
 */
namespace Worbix.Look;

public sealed partial class BoardPicture
{
    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var tray = SKRect.Create(size);
        // Adding the padding to the tiles' own corner radius keeps the tray's rim parallel to the
        // corner tiles.
        var corner = SideOf(size.Width) * 0.21f + Padding * size.Width;
        canvas.Fill(tray, corner, _isSmall ? Palette.Rgb(0x0D2A2C) : Palette.Well.WithAlpha(214));
        if (!_isSmall)
        {
            canvas.Frame(tray, corner, Brush.White(0.055f), 2);
            if (Alarm > 0)
            {
                canvas.Frame(tray, corner, Palette.BadLight.WithAlpha((byte)(255 * Alarm)), 6);
            }
        }
    }

    private void PaintPath(SKCanvas canvas, float side, float width)
    {
        for (var step = 1; step < _path.Count; step++)
        {
            var (from, to) = (Place(_path[step - 1], width), Place(_path[step], width));
            if (step == _path.Count - 1)
            {
                // The newest segment grows out of the previous tile, timed from the moment Show
                // made the path one tile longer. A small board draws it complete at once.
                var way = _isSmall ? 1 : (float)Math.Clamp((Now - _stepStart) / Motion.Step, 0, 1);
                to = new SKPoint(float.Lerp(from.X, to.X, way), float.Lerp(from.Y, to.Y, way));
            }
            canvas.Line(from, to, LookOf(_path[step]).Line, side * 0.13f);
        }
        // Discs come after all the lines, so that they cover the joints.
        for (var step = 0; step < _path.Count; step++)
        {
            var look = LookOf(_path[step]);
            Enter(canvas, _path[step], width);
            TileDrawing.Bead(canvas, side, look, isFirst: step == 0);
            if (!_isSmall && step == _path.Count - 1)
            {
                TileDrawing.Ring(canvas, side, look);
            }
            canvas.Restore();
        }
    }

    private void PaintLetters(SKCanvas canvas, float side, float width)
    {
        for (var tile = 0; tile < Tiles.Count; tile++)
        {
            // A body with its own letter is falling and draws it itself; drawing it here too would
            // show it twice.
            if (_bodies[tile].Letter.Length == 0)
            {
                Enter(canvas, tile, width);
                TileDrawing.Letter(canvas, side, LookOf(tile), Tiles[tile].Letter, _isSmall ? 0 : Tiles[tile].Value, MarkOf(tile));
                canvas.Restore();
            }
        }
    }

    /// <summary>Moves the canvas to a tile's upper left corner.</summary>
    private void Enter(SKCanvas canvas, int tile, float width)
    {
        var centre = Place(tile, width);
        var half = SideOf(width) / 2;
        canvas.Save();
        canvas.RotateDegrees(_motions[tile].AngleAt(Now), centre.X, centre.Y);
        canvas.Translate(centre.X - half, centre.Y - half);
    }

    private TileLook LookOf(int tile) => _motions[tile].LookAt(Now);

    /// <summary>
    /// The Tiles setter also asks for places beyond the list's end, which get no mark.
    /// </summary>
    private char MarkOf(int tile) => !HasMarks || tile >= Tiles.Count ? default : Tiles[tile].Bonus;

    /// <summary>
    /// On a large board 1000 wide, this gives 1000 * (1 - 0.052 - 0.06) / 4 = 222.
    /// </summary>
    private float SideOf(float width) => width * (1 - 2 * Padding - (Columns - 1) * Gap) / Columns;

    /// <summary>
    /// The shift is not scaled with the width.
    /// </summary>
    private SKPoint Place(int tile, float width) => Centre(tile, width) + _motions[tile].ShiftAt(Now);

    private SKPoint Centre(int tile, float width)
    {
        // Tile 6 is in row 1, column 2.
        var (row, column) = Math.DivRem(tile, Columns);
        var (side, step) = (SideOf(width), SideOf(width) + Gap * width);
        var start = Padding * width + side / 2;
        return new SKPoint(start + column * step, start + row * step);
    }

    /// <summary>A tile. It draws its own letter only while it falls. At other times, the board draws the letter, above the path.</summary>
    private sealed class TileBody : Graphic
    {
        public TileLook Look { get; set => Set(ref field, value); } = TileLook.Of(TileState.Idle);

        public char Bonus { get; set => Set(ref field, value); }

        public string Letter { get; set => Set(ref field, value); } = "";

        protected override bool IsCostly => true;

        protected override void Paint(SKCanvas canvas, SKSize size)
        {
            TileDrawing.Body(canvas, size.Width, Look, Bonus);
            if (Letter.Length > 0)
            {
                // Without a value, a falling tile shows no points.
                TileDrawing.Letter(canvas, size.Width, Look, Letter, bonus: Bonus);
            }
        }
    }

    /// <summary>Draws the line that connects the traced tiles, and the letters on top of the line.</summary>
    private sealed class Writing(BoardPicture board) : Graphic
    {
        protected override bool IsCostly => true;

        protected override void Paint(SKCanvas canvas, SKSize size)
        {
            var side = board.SideOf(size.Width);
            board.PaintPath(canvas, side, size.Width);
            board.PaintLetters(canvas, side, size.Width);
        }
    }
}
