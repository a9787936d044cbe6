using System.Numerics;

namespace Worbix.Round;

/// <summary>
/// Selects the tiles that the finger crosses, one in each frame. After a fast swipe, the other tiles follow in the next frames, or at once when
/// the finger is lifted. So no tile is missed.
/// </summary>
public sealed class BoardInputController : BehaviourBase
{
    /// <summary>The finger's way is tested at points this far apart.</summary>
    private const float Step = 10;

    /// <summary>The finger's way since the last selected tile, as far as it wasn't searched for tiles yet.</summary>
    private readonly List<Vector2> _way = [];
    private bool _isTracking;

    private BoardController Board => field ??= Get<BoardController>()!;

    /// <summary>Ends the word, if there is one.</summary>
    public void ClearTouch()
    {
        _isTracking = false;
        _way.Clear();
        Board.ReleaseTouch();
    }

    /// <summary>The first tile of a word may be touched anywhere, the others only near their letter.</summary>
    public TileController? GetTileFromPoint(Vector2 position) =>
        Board.GetTileFromId(Board.Picture.TileAt(position, wholeTile: Board.lastSelectedTile is null));

    /// <summary>Finds the first tile on a straight line. Only tiles that may come next in the word count.</summary>
    public TileController? SampleForTileFromPointToPoint(Vector2 start, Vector2 end) => FindTile(ref start, end);

    protected override void OnUpdate()
    {
        if (!Board.BoardIsCreated)
        {
            return;
        }
        var pointer = Host.Current.Pointer;
        if (pointer.WasPressed)
        {
            ClearTouch();
            // A finger that has pressed a button, or a popup over the board, traces no word.
            _isTracking = pointer.PressedOn is not { } pressed || Object.IsBelow(pressed);
        }
        if (!_isTracking)
        {
            return;
        }
        _way.AddRange(pointer.Path);
        var hasTaken = TakeNextTile();
        if (!pointer.IsDown)
        {
            while (hasTaken)
            {
                hasTaken = TakeNextTile();
            }
            ClearTouch();
        }
    }

    /// <summary>After a resize, other tiles lie on the finger's way.</summary>
    protected override void OnEnabled() => Host.Current.Screen.Resized += _way.Clear;

    protected override void OnDisabled()
    {
        Host.Current.Screen.Resized -= _way.Clear;
        _isTracking = false;
        _way.Clear();
    }

    /// <summary>Selects the first tile on the way that may come next, and leaves the rest of the way for later.</summary>
    private bool TakeNextTile()
    {
        for (var i = 0; i < _way.Count; i++)
        {
            var place = _way[Math.Max(0, i - 1)];
            if (FindTile(ref place, _way[i]) is { } tile)
            {
                Board.TrySelect(tile);
                _way.RemoveRange(0, i);
                _way.Insert(0, place);
                return true;
            }
        }
        if (_way.Count > 1)
        {
            _way.RemoveRange(0, _way.Count - 1);
        }
        return false;
    }

    /// <param name="start">Is set to the place where the tile was found.</param>
    private TileController? FindTile(ref Vector2 start, Vector2 end)
    {
        var from = start;
        var steps = MathF.Max(1, MathF.Ceiling(Vector2.Distance(from, end) / Step));
        for (var step = 0; step <= steps; step++)
        {
            start = Vector2.Lerp(from, end, step / steps);
            if (GetTileFromPoint(start) is { } tile && Board.CanSelectTile(tile))
            {
                return tile;
            }
        }
        return null;
    }
}
