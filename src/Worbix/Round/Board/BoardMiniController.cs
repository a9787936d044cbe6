using Worbix.Words;

namespace Worbix.Round;

/// <summary>A small copy of a round's board that shows where a word is. Fills the <see cref="BoardPicture"/> of the same object.</summary>
public sealed class BoardMiniController : BehaviourBase
{
    public BoardPicture Picture => field ??= Get<BoardPicture>()!;

    public required GameResultData gameResultData { get; set; }

    /// <summary>Shows the letters of the board from the round's result.</summary>
    public void SetTinyBoardButtonData()
    {
        var board = gameResultData.board!;
        Picture.Tiles = [.. board.tiles.Select(tile => new BoardTile(board.TileLetterAt(tile)))];
    }

    public void UpdateMiniBoard(GameRoundMove move) =>
        Picture.Show(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(move.Sequence)[..Math.Min(move.Sequence.Count, move.Word.Length)]);

    public void UnselectAll() => Picture.Clear();
}
