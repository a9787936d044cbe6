using Worbix.Words;

namespace Worbix.Round;

/// <summary>One player's half of a replay: who it is, his board, and how far he has come.</summary>
internal sealed class ReplaySide : Component
{
    private readonly PlayerDataController _portrait = new();
    private readonly BoardController _board = SmallBoard().Object.Add(new BoardController());
    private readonly Queue<GameRoundMove> _moves = [];
    private int _words;

    public ReplaySide() => this.With(
        _portrait.AlongTop(184),
        _board.At(0, 270, 480, 480).Wide(static board => board.At(0, 266, 984, 984)));

    public int Score { get; private set; }

    public void Prepare(Board board, IWxUser user, IEnumerable<GameRoundMove> moves)
    {
        _portrait.SetPlayerData(user);
        _board.board = board;
        _board.CreateBoard(BoardConstants.rows, BoardConstants.columns);
        _board.SetButtonData(board.tiles, board.points);
        _board.SetTileAppearance(board.bonus);

        _moves.Clear();
        foreach (var move in moves.OrderBy(static move => move.TimeOffset))
        {
            _moves.Enqueue(move);
        }
        (Score, _words) = (0, 0);
        ShowScore();
    }

    /// <param name="time">Milliseconds since the beginning of the round.</param>
    public void PlayUntil(int time)
    {
        while (_moves.TryPeek(out var move) && move.TimeOffset <= time)
        {
            _moves.Dequeue();
            _words++;
            Score += _board.board!.TotalScoreForSequence(move.Sequence);
            _board.FlashSequence(move.Sequence);
            ShowScore();
        }
    }

    private void ShowScore() => _portrait.SetScoreOfWords(Score, _words);
}
