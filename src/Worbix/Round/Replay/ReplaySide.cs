using Worbix.Words;

namespace Worbix.Round;

/// <summary>One player's half of a replay: the player, the board, and below it the word that was just found.</summary>
internal sealed class ReplaySide : Component
{
    /// <summary>
    /// The player's picture, name and score, twice: the first is shown beside the board in an upright window, the second above the board in a wide
    /// window.
    /// </summary>
    private readonly PlayerDataController[] _portraits = [new(isLarge: true), new()];

    private readonly BoardController _board = new BoardPicture(isSmall: true) { HasMarks = true }.Object.Add(new BoardController());
    private readonly TracedWord _word = new() { Colour = Palette.Text };
    private readonly Tag _points = WordController.Pill();
    private readonly Queue<GameRoundMove> _moves = [];
    private int _words;

    public ReplaySide() => this.With(
        _portraits[0].At(608, 60, 412, 480).UprightOnly(),
        _portraits[1].AlongTop(184).WideOnly(),
        _board.At(0, 0, 620, 620).Wide(static board => board.At(17, 256, 950, 950)),
        _word.At(0, 640, 620, 150).Wide(static word => word.At(17, 1216, 700, 150)),
        _points.At(664, 675, 300, 80).Wide(static points => points.At(717, 1251, 250, 80)));

    public int Score { get; private set; }

    public void Prepare(Board board, IWxUser user, IEnumerable<GameRoundMove> moves)
    {
        Array.ForEach(_portraits, portrait => portrait.SetPlayerData(user));
        _board.board = board;
        _board.CreateBoard(BoardConstants.rows, BoardConstants.columns);
        _board.SetButtonData(board.tiles, board.points);
        _board.SetTileAppearance(board.bonus);

        _moves.Clear();
        foreach (var move in moves.OrderBy(static move => move.TimeOffset))
        {
            _moves.Enqueue(move);
        }
        (Score, _words, _word.Text, _points.Text) = (0, 0, "", "");
        ShowScore();
    }

    /// <summary>Shows that the player hasn't played the round, in place of a score of 0.</summary>
    public void ShowAbsence(GameRound round) => Array.ForEach(_portraits, portrait => portrait.SetScoreStatsView(round, opponent: true));

    /// <param name="time">Milliseconds since the beginning of the round.</param>
    public void PlayUntil(int time)
    {
        while (_moves.TryPeek(out var move) && move.TimeOffset <= time)
        {
            _moves.Dequeue();
            _words++;
            var points = _board.board!.TotalScoreForSequence(move.Sequence);
            Score += points;
            (_word.Text, _points.Text) = (_board.board.WordForSequence(move.Sequence), $"+{Numbers.Text(points)}");
            _board.FlashSequence(move.Sequence);
            ShowScore();
        }
    }

    private void ShowScore() => Array.ForEach(_portraits, portrait => portrait.SetScoreOfWords(Score, _words));
}
