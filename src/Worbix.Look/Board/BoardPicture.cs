using System.Numerics;

namespace Worbix.Look;

/// <param name="Value">The letter's points.</param>
/// <param name="Bonus">D: double letter, T: triple letter, V: double word, W: triple word. Any other value means no bonus.</param>
/// <param name="IsHint">True shows the tile in green until the player traces it.</param>
public readonly record struct BoardTile(string Letter, int Value = 0, char Bonus = default, bool IsHint = false);

/// <summary>
/// Four by four tiles, with a line that connects the tiles of the traced word. The line lies on the tiles, but below their letters. So each tile is a
/// graphic without a letter, and another graphic above them draws the line and all letters.
/// </summary>
public sealed partial class BoardPicture : Graphic
{
    private const int Columns = 4;

    /// <summary>
    /// Only a circle in the middle of a tile reacts to the finger. This is its radius, as a fraction of the tile's width. The corners don't react, so
    /// that the finger can move diagonally. A smaller circle would miss the letters where a quick finger takes a short cut.
    /// </summary>
    private const float Catch = 0.48f;

    private readonly bool _isSmall;
    private readonly TileMotion[] _motions = new TileMotion[Columns * Columns];
    private readonly TileBody[] _bodies = new TileBody[Columns * Columns];
    private readonly Writing _writing;
    private readonly List<int> _path = [];
    private double _stepStart;
    private double _busyUntil;
    private double _answerEnd;

    /// <param name="isSmall">True for boards on cards and in lists. Their tiles show no points.</param>
    public BoardPicture(bool isSmall = false)
    {
        _isSmall = isSmall;
        HasMarks = !isSmall;
        for (var tile = 0; tile < _bodies.Length; tile++)
        {
            var middle = new Vector2(Centre(tile, 1).X, 1 - Centre(tile, 1).Y);
            var half = new Vector2(SideOf(1) / 2);
            _bodies[tile] = new TileBody().Fill();
            (_bodies[tile].Box.AnchorMin, _bodies[tile].Box.AnchorMax) = (middle - half, middle + half);
        }
        this.With(_bodies).With(_writing = new Writing(this).Fill());
    }

    public IReadOnlyList<BoardTile> Tiles
    {
        get;
        set
        {
            field = value;
            for (var tile = 0; tile < _bodies.Length; tile++)
            {
                _bodies[tile].SetActive(tile < value.Count);
                _bodies[tile].Bonus = MarkOf(tile);
            }
            Clear();
        }
    } = [];

    /// <summary>Whether tiles show their bonus marks. On a small board, this is only needed if players find words on it.</summary>
    public bool HasMarks { get; init; }

    /// <summary>How brightly the board's rim glows red because the time is running out, 0 to 1.</summary>
    public float Alarm { get; set => Set(ref field, value); }

    public IReadOnlyList<int> Path => _path;

    /// <summary>For how many more seconds the board shows whether the last word was right.</summary>
    public float AnswerLeft => (float)Math.Max(0, _answerEnd - Now);

    public float TileSide => SideOf(Box.Width);

    private static double Now => Host.Current.Clock.Now;

    private float Padding => _isSmall ? 0.035f : 0.026f;

    private float Gap => _isSmall ? 0.026f : 0.02f;

    /// <summary>Shows a path on these tiles only. All movements stop, so that they don't disturb the next word.</summary>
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
            // Starts the change a little in the past, so that the next frame already shows a difference under the finger.
            Turn(tile, isTraced ? state : RestOf(tile), Motion.Trace, isTraced ? -Motion.HeadStart : 0);
            _motions[tile].Stop();
            _bodies[tile].Letter = "";
        }
        UpdateTiles();
    }

    public void Clear() => Show([]);

    /// <summary>
    /// Shows whether the traced word is right. The tiles of a right word hop, and those of a wrong word shake. If the word was found before, its
    /// tiles nod. Then the tiles get their normal colour again.
    /// </summary>
    public void Answer(TileState answer)
    {
        var isLong = answer == TileState.Right && _path.Count >= 7;
        for (var i = 0; i < _path.Count; i++)
        {
            // The wave begins under the finger, which is at the last tile.
            var delay = answer == TileState.Right ? (_path.Count - 1 - i) * Motion.TileDelay : 0;
            // Tiles get the new colour at once. A gradual change from orange to green would show olive in between, and to blue, grey.
            Turn(_path[i], answer, 0, delay);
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
        UpdateTiles();
    }

    /// <summary>Called when the time is over. The tiles get their resting colour and fall off the screen, row by row.</summary>
    public void Sink()
    {
        _path.Clear();
        for (var tile = 0; tile < _motions.Length; tile++)
        {
            var delay = tile / Columns * Motion.SinkDelay;
            Turn(tile, TileState.Resting, Motion.PressUp, delay);
            delay += Motion.FallDelay + Random.Shared.NextSingle() * 0.1f;
            _motions[tile].Fall(Now + delay, (15 + 24 * Random.Shared.NextSingle()) * (Random.Shared.Next(2) * 2 - 1));
            KeepMoving(delay + TileMotion.Seconds(TileMove.Fall));
            // Usually, the board draws all letters above the tiles. But falling tiles cover each other, so each tile draws its own letter.
            _bodies[tile].Letter = tile < Tiles.Count ? Tiles[tile].Letter : "";
        }
    }

    /// <summary>The tile at a world position, or −1. Corners usually don't count, so a finger's diagonal move misses the tiles beside it.</summary>
    /// <param name="wholeTile">True if the corners count, too. This is for the first tile of a word.</param>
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
            UpdateTiles();
            _busyUntil = Now > _busyUntil ? 0 : _busyUntil;
        }
    }

    private TileState RestOf(int tile) =>
        _isSmall ? TileState.Resting : tile < Tiles.Count && Tiles[tile].IsHint ? TileState.Right : TileState.Idle;

    private void Turn(int tile, TileState state, float seconds, float delay = 0)
    {
        if (_motions[tile].Turn(state, Now + delay, IsActiveAndEnabled ? seconds : 0))
        {
            KeepMoving(delay + seconds);
        }
    }

    private void Move(int tile, TileMove move, float delay)
    {
        _motions[tile].Move(move, Now + delay);
        KeepMoving(delay + TileMotion.Seconds(move));
    }

    private void KeepMoving(float seconds) => _busyUntil = Math.Max(_busyUntil, Now + seconds);

    private void UpdateTiles()
    {
        for (var tile = 0; tile < _bodies.Length; tile++)
        {
            var body = _bodies[tile];
            var shift = _motions[tile].ShiftAt(Now);
            body.Look = LookOf(tile);
            body.Box.PictureShift = new Vector2(shift.X, -shift.Y);
            body.Box.Rotation = -_motions[tile].AngleAt(Now);
        }
        _writing.Invalidate();
    }
}
