using System.Numerics;

namespace Worbix.Round;

/// <summary>
/// Selects the tiles that the finger crosses, one in each frame. After a fast swipe, the other tiles follow in the next frames, or at once when
/// the finger is lifted. So no tile is missed.
/// </summary>
public sealed class BoardInputController : BehaviourBase
{
    /// <summary>The finger's path is searched for tiles at points that are this far apart.</summary>
    private const float Step = 10;

    /// <summary>The part of the finger's path that hasn't been searched for tiles yet.</summary>
    private readonly List<Vector2> _path = [];
    private bool _isTracking;

    private BoardController Board => field ??= Get<BoardController>()!;

    /// <summary>Ends the word that is being traced, as if the finger were lifted. All tiles that the finger has crossed until now belong to the word.</summary>
    public void ClearTouch()
    {
        while (TakeNextTile())
        {
        }
        _isTracking = false;
        _path.Clear();
        Board.ReleaseTouch();
    }

    /// <summary>The first tile of a word may be touched anywhere, all further tiles only near their letter.</summary>
    public TileController? GetTileFromPoint(Vector2 position) =>
        Board.GetTileFromId(Board.Picture.TileAt(position, wholeTile: Board.lastSelectedTile is null));

    /// <summary>Finds the first tile on a straight line. Tiles that can't be the next letter of the word are ignored.</summary>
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
            // A press on a button, or on a popup that covers the board, doesn't begin a word.
            _isTracking = pointer.PressedOn is not { } pressed || Object.IsBelow(pressed);
        }
        if (!_isTracking)
        {
            return;
        }
        _path.AddRange(pointer.Path);
        if (pointer.IsDown)
        {
            TakeNextTile();
        }
        else
        {
            ClearTouch();
        }
    }

    /// <summary>Deletes the stored path after a resize, because it would cross other tiles.</summary>
    protected override void OnEnabled() => Host.Current.Screen.Resized += _path.Clear;

    protected override void OnDisabled()
    {
        Host.Current.Screen.Resized -= _path.Clear;
        _isTracking = false;
        _path.Clear();
    }

    /// <summary>Selects the first tile on the finger's path that may come next in the word. The rest of the path waits for the next call.</summary>
    private bool TakeNextTile()
    {
        for (var i = 0; i < _path.Count; i++)
        {
            var place = _path[Math.Max(0, i - 1)];
            if (FindTile(ref place, _path[i]) is { } tile)
            {
                Board.TrySelect(tile);
                _path.RemoveRange(0, i);
                _path.Insert(0, place);
                return true;
            }
        }
        if (_path.Count > 1)
        {
            _path.RemoveRange(0, _path.Count - 1);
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
