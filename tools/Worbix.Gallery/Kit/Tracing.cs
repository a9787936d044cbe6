/*
 * Turns pointer positions into a path of neighbouring tiles on a four by four board and reports
 * the word. Presses and drags go through Follow to Touch, which extends the path, and releases go
 * to Finish, which reports the word and clears the path.
 */
namespace Worbix.Gallery;

/// <summary>Follows the finger across the tiles of a board. This component must be on the board's object.</summary>
internal sealed class Tracing : Component, IPointerDown, IPointerUp, IDragged
{
    /// <summary>
    /// Tile indices in the order touched, without repeats, each a neighbour of the one before.
    /// </summary>
    private readonly List<int> _path = [];

    public event Action<string>? Changed;

    public event Action<string>? Finished;

    private BoardPicture Board => field ??= Get<BoardPicture>()!;

    private string Word => string.Concat(_path.Select(tile => Board.Tiles[tile].Letter));

    void IPointerDown.PointerDown(PointerEvent pointer) => Follow();

    void IPointerUp.PointerUp(PointerEvent pointer) => Finish();

    void IDragged.DragBegan(PointerEvent pointer) => Follow();

    void IDragged.Dragged(PointerEvent pointer) => Follow();

    void IDragged.DragEnded(PointerEvent pointer) => Finish();

    private void Follow()
    {
        foreach (var position in Host.Current.Pointer.Path)
        {
            Touch(Board.TileAt(position));
        }
    }

    private void Touch(int tile)
    {
        // Going back over a used tile is ignored and does not shorten the path.
        if (tile < 0 || _path.Contains(tile) || (_path.Count > 0 && !AreNeighbours(_path[^1], tile)))
        {
            return;
        }
        _path.Add(tile);
        Board.Show([.. _path]);
        Changed?.Invoke(Word);
    }

    private void Finish()
    {
        // A release and the end of a drag can both arrive; the second finds the path empty, so
        // Finished is raised once.
        if (_path.Count == 0)
        {
            return;
        }
        Finished?.Invoke(Word);
        Board.Answer(_path.Count > 1 ? TileState.Right : TileState.Wrong);
        _path.Clear();
    }

    /// <summary>
    /// Comparing rows and columns separately keeps 3 and 4 apart: the rows differ by 1 but the
    /// columns by 3.
    /// </summary>
    private static bool AreNeighbours(int one, int other) => Math.Abs(one / 4 - other / 4) <= 1 && Math.Abs(one % 4 - other % 4) <= 1;
}
