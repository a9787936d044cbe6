using System.Collections;
using Worbix.Words;

namespace Worbix.Account;

/// <summary>A small board that shows again and again how a word is traced, in the player's language.</summary>
public sealed class TracingExample : BehaviourBase, IDragged
{
    private static readonly int[] Word = [10, 7, 6, 9, 5];

    private readonly BoardPicture _board;

    public TracingExample(bool isSmall = false)
    {
        var board = new Board();
        var letters = Letters.Lookup(LanguageInApp, Localize("TUTORIAL_TILES"));
        board.GenerateBoard((int)LanguageInApp, null, [.. letters.Select(static letter => letter.ToString())], [], null);
        this.With(_board = new BoardPicture(isSmall)
        {
            Tiles = [.. board.tiles.Zip(board.points, (letter, points) => new BoardTile(board.TileLetterAt(letter), points))],
        }.Fill());
    }

    protected override void OnEnabled() => Run(Trace());

    // Drags have no effect here. New players try to trace a word on the board, and would otherwise turn the tutorial's page.
    void IDragged.DragBegan(PointerEvent pointer) { }

    void IDragged.Dragged(PointerEvent pointer) { }

    void IDragged.DragEnded(PointerEvent pointer) { }

    private IEnumerator Trace()
    {
        while (true)
        {
            yield return Wait.Seconds(0.8f);
            for (var letters = 1; letters <= Word.Length; letters++)
            {
                _board.Show(Word.AsSpan(0, letters));
                yield return Wait.Seconds(0.35f);
            }
            _board.Answer(TileState.Right);
            yield return Wait.Seconds(1.2f);
            _board.Clear();
        }
    }
}
