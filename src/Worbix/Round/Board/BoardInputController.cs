using System.Numerics;

namespace Worbix.Round;

/// <summary>
/// Leads the finger over the board beside it. One tile is taken each frame; what a swift swipe crossed besides follows in the next
/// frames, or at once when the finger is lifted, so that no tile is missed.
/// </summary>
public sealed class BoardInputController : BehaviourBase
{
    /// <summary>The finger's way is tested at points this far apart.</summary>
    private const float Step = 10;

    /// <summary>Where the finger went and no tile was looked for yet, from the place where the last one was taken.</summary>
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

    protected override void OnUpdate()
    {
        var pointer = Host.Current.Pointer;
        if (!Board.BoardIsCreated)
        {
            return;
        }
        if (pointer.WasPressed)
        {
            ClearTouch();
            _isTracking = true;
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

    protected override void OnDisabled()
    {
        _isTracking = false;
        _way.Clear();
    }

    /// <summary>Selects the first tile on the way that may come next, and leaves the rest of the way for later.</summary>
    private bool TakeNextTile()
    {
        for (var i = 0; i < _way.Count; i++)
        {
            var (from, to) = (_way[Math.Max(0, i - 1)], _way[i]);
            var steps = MathF.Max(1, MathF.Ceiling(Vector2.Distance(from, to) / Step));
            for (var step = i == 0 ? steps : 1; step <= steps; step++)
            {
                var place = Vector2.Lerp(from, to, step / steps);
                if (TileAt(place) is { } tile && Board.TrySelect(tile))
                {
                    _way.RemoveRange(0, i);
                    _way.Insert(0, place);
                    return true;
                }
            }
        }
        if (_way.Count > 1)
        {
            _way.RemoveRange(0, _way.Count - 1);
        }
        return false;
    }

    private TileController? TileAt(Vector2 place) =>
        Board.GetTileFromId(Board.Picture.TileAt(place, wholeTile: Board.lastSelectedTile is null));
}
