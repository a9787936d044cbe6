using System.Numerics;
using SkiaSharp;

namespace Worbix.Look;

/// <param name="Value">The letter's points.</param>
/// <param name="Bonus">D, T, V or W, as boards store it; anything else is none.</param>
/// <param name="IsHint">Green while it is at rest, for the player to trace.</param>
public readonly record struct BoardTile(string Letter, int Value = 0, char Bonus = default, bool IsHint = false);

/// <summary>
/// Four by four tiles on their tray, with the path of a word across them. The path runs between tiles and letters, so the whole
/// board is one drawing.
/// </summary>
public sealed class BoardPicture : Graphic
{
    private const int Columns = 4;

    /// <summary>Inside this circle a tile catches the finger; its corners stay free for diagonals.</summary>
    private const float Catch = 0.42f;

    private readonly TileMotion[] _motions = new TileMotion[Columns * Columns];
    private readonly List<int> _path = [];
    private double _stepStart;
    private double _busyUntil;
    private double _answerEnd;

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
    public bool IsSmall { get; init; }

    /// <summary>How brightly the tray's rim glows red since the time is running out, 0 to 1.</summary>
    public float Alarm { get; set => Set(ref field, value); }

    protected override bool IsCostly => true;

    public IReadOnlyList<int> Path => _path;

    /// <summary>So many seconds more it shows what became of the last word.</summary>
    public float AnswerLeft => (float)Math.Max(0, _answerEnd - Now);

    /// <summary>The side of a tile.</summary>
    public float TileSide => SideOf(Box.Width);

    private static double Now => Host.Current.Clock.Now;

    private float Padding => IsSmall ? 0.035f : 0.026f;

    private float Gap => IsSmall ? 0.026f : 0.02f;

    /// <summary>Shows a path, and all other tiles at rest. Whatever was moving stops: nothing holds up the next trace.</summary>
    public void Show(ReadOnlySpan<int> path, TileState state = TileState.Traced)
    {
        if (path.Length == _path.Count + 1)
        {
            _stepStart = Now;
        }
        _path.Clear();
        _path.AddRange(path);
        _answerEnd = 0;
        for (var tile = 0; tile < _motions.Length; tile++)
        {
            var isTraced = path.Contains(tile);
            // Under the finger the very first picture has to show a change.
            Turn(tile, isTraced ? state : RestOf(tile), Motion.Trace, isTraced ? -Motion.HeadStart : 0);
            _motions[tile].Stop();
        }
    }

    public void Clear() => Show([]);

    /// <summary>Answers the traced word: right tiles hop, wrong ones shake, known ones nod. Then the board is ivory again.</summary>
    public void Answer(TileState answer)
    {
        var isLong = answer == TileState.Right && _path.Count >= 7;
        for (var i = 0; i < _path.Count; i++)
        {
            var delay = answer == TileState.Right ? i * Motion.TileDelay : 0;
            Turn(_path[i], answer, answer == TileState.Wrong ? 0 : Motion.Trace, delay);
            Move(_path[i], answer switch { TileState.Right => TileMove.Hop, TileState.Wrong => TileMove.Shake, _ => TileMove.Nod }, delay);
        }
        for (var tile = 0; isLong && tile < _motions.Length; tile++)
        {
            if (!_path.Contains(tile))
            {
                Move(tile, TileMove.SmallHop, 0);
            }
        }
        _answerEnd = _busyUntil;
    }

    /// <summary>The time is over: the tiles come to rest and fall off the screen, row by row.</summary>
    public void Sink()
    {
        _path.Clear();
        for (var tile = 0; tile < _motions.Length; tile++)
        {
            var delay = tile / Columns * Motion.SinkDelay;
            Turn(tile, TileState.Resting, Motion.PressUp, delay);
            delay += Motion.FallDelay + Random.Shared.NextSingle() * 0.1f;
            _motions[tile].Fall(Now + delay, (15 + 24 * Random.Shared.NextSingle()) * (Random.Shared.Next(2) * 2 - 1));
            KeepDrawing(delay + TileMotion.Seconds(TileMove.Fall));
        }
    }

    /// <summary>The tile that catches a finger at a world position, or −1.</summary>
    /// <param name="wholeTile">Its corners catch too, as for the first tile of a word, which no other can be meant instead of.</param>
    public int TileAt(Vector2 world, bool wholeTile = false)
    {
        var local = Box.WorldToLocal(world);
        var point = new SKPoint(local.X - Box.Min.X, Box.Max.Y - local.Y);
        for (var tile = 0; tile < Tiles.Count; tile++)
        {
            var way = point - Centre(tile, Box.Width);
            if (wholeTile ? MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) <= TileSide / 2 : way.Length <= TileSide * Catch)
            {
                return tile;
            }
        }
        return -1;
    }

    protected override void OnUpdate()
    {
        if (_answerEnd > 0 && Now >= _answerEnd)
        {
            _answerEnd = 0;
            foreach (var tile in _path)
            {
                Turn(tile, RestOf(tile), Motion.TileBack);
            }
        }
        if (_busyUntil > 0)
        {
            Invalidate();
            _busyUntil = Now > _busyUntil ? 0 : _busyUntil;
        }
    }

    private TileState RestOf(int tile) => IsSmall ? TileState.Resting : Tiles.ElementAtOrDefault(tile).IsHint ? TileState.Right : TileState.Idle;

    private void Turn(int tile, TileState state, float seconds, float delay = 0)
    {
        if (_motions[tile].Turn(state, Now + delay, IsActiveAndEnabled ? seconds : 0))
        {
            KeepDrawing(delay + seconds);
        }
    }

    private void Move(int tile, TileMove move, float delay)
    {
        _motions[tile].Move(move, Now + delay);
        KeepDrawing(delay + TileMotion.Seconds(move));
    }

    private void KeepDrawing(float seconds)
    {
        _busyUntil = Math.Max(_busyUntil, Now + seconds);
        Invalidate();
    }

    // ---- picture

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        var side = SideOf(size.Width);
        var tray = SKRect.Create(size);
        var corner = side * 0.21f + Padding * size.Width;
        canvas.Fill(tray, corner, IsSmall ? Palette.Rgb(0x0D2A2C) : Palette.Well.WithAlpha(214));
        if (!IsSmall)
        {
            canvas.Frame(tray, corner, Brush.White(0.055f), 2);
            if (Alarm > 0)
            {
                canvas.Frame(tray, corner, Palette.BadLight.WithAlpha((byte)(255 * Alarm)), 6);
            }
        }
        for (var tile = 0; tile < Tiles.Count; tile++)
        {
            Enter(canvas, tile, size.Width);
            TileDrawing.Body(canvas, side, LookOf(tile), MarkOf(tile));
            canvas.Restore();
        }
        PaintPath(canvas, side, size.Width);
        for (var tile = 0; tile < Tiles.Count; tile++)
        {
            Enter(canvas, tile, size.Width);
            TileDrawing.Letter(canvas, side, LookOf(tile), Tiles[tile].Letter, IsSmall ? 0 : Tiles[tile].Value, MarkOf(tile));
            canvas.Restore();
        }
    }

    private void PaintPath(SKCanvas canvas, float side, float width)
    {
        for (var step = 1; step < _path.Count; step++)
        {
            var (from, to) = (Place(_path[step - 1], width), Place(_path[step], width));
            if (step == _path.Count - 1)
            {
                var way = IsSmall ? 1 : (float)Math.Clamp((Now - _stepStart) / Motion.Step, 0, 1);
                to = new SKPoint(float.Lerp(from.X, to.X, way), float.Lerp(from.Y, to.Y, way));
            }
            canvas.Line(from, to, LookOf(_path[step]).Line, side * 0.13f);
        }
        for (var step = 0; step < _path.Count; step++)
        {
            var look = LookOf(_path[step]);
            Enter(canvas, _path[step], width);
            TileDrawing.Bead(canvas, side, look, isFirst: step == 0);
            if (!IsSmall && step == _path.Count - 1)
            {
                TileDrawing.Ring(canvas, side, look);
            }
            canvas.Restore();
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

    private char MarkOf(int tile) => IsSmall ? default : Tiles[tile].Bonus;

    private float SideOf(float width) => width * (1 - 2 * Padding - (Columns - 1) * Gap) / Columns;

    private SKPoint Place(int tile, float width) => Centre(tile, width) + _motions[tile].ShiftAt(Now);

    private SKPoint Centre(int tile, float width)
    {
        var (row, column) = Math.DivRem(tile, Columns);
        var (side, step) = (SideOf(width), SideOf(width) + Gap * width);
        var start = Padding * width + side / 2;
        return new SKPoint(start + column * step, start + row * step);
    }
}
