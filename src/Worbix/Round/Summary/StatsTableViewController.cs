using Worbix.Words;
using static Worbix.Round.AbstractGameController;

namespace Worbix.Round;

/// <summary>The list of a round's words. The word that the list has scrolled to is shown on the small board.</summary>
public sealed class StatsTableViewController : BehaviourBase, ITableSource
{
    private readonly Dictionary<string, GameRoundMove> _ownByWord = [];
    private readonly Dictionary<string, GameRoundMove> _opponentByWord = [];
    private readonly Area _empty;
    private List<GameRoundMove> _shown = [];
    private Board _opponentBoard = null!;
    private int _selected;

    public StatsTableViewController()
    {
        tableView = Engine.Ui.Table(this);
        tableView.Scroll.Scrolled += _ => OnValueChanged();
        this.With(
            tableView.Fill(),
            _empty = EmptyState(Localize("STATS_EMPTY_TILES"), Localize("STATS_EMPTY_TITLE"), Localize("STATS_EMPTY_NOTE")).Centred(800, 208));
    }

    public TableView tableView { get; }

    public required BoardMiniController boardMiniController { get; init; }

    public required SummaryController summaryController { get; init; }

    public Board board { get; set; } = null!;

    public GameRound gameRound { get; set; } = null!;

    /// <summary>The words that at least one of the two players has found. Each word is listed once.</summary>
    public List<GameRoundMove> allFoundMoves { get; private set; } = [];

    public List<GameRoundMove> myMoves { get; private set; } = [];

    public List<GameRoundMove> opponentMoves { get; private set; } = [];

    public bool showAllWords { get; private set; }

    public Sprite? OwnPicture { get; set; }

    /// <summary>Null when there are no words of an opponent to show.</summary>
    public Sprite? OpponentPicture { get; set; }

    int ITableSource.RowCount => _shown.Count;

    private static GameResultData Result => GameResultData.Instance!;

    /// <summary>Collects the round's words: from the game on the server, or from the round's result if there is no such game.</summary>
    public void GenerateData()
    {
        var isFromRecord = currentGameMode.Kind.HasServerGame;
        myMoves = BestFirst(isFromRecord ? Scored(gameRound.MyMoves, board) : Result.listMoves);
        _opponentBoard = isFromRecord ? board.WithBonus(gameRound.OpponentBonus) : board;
        // The opponent's words stay hidden until they have finished the round.
        opponentMoves = isFromRecord && (gameRound.OpponentDone || currentGameMode.Kind.OpponentIsFirst)
            ? BestFirst(Scored(gameRound.OpponentMoves, _opponentBoard))
            : [];
        allFoundMoves = BestFirst(myMoves.Concat(opponentMoves).DistinctBy(static move => move.Word));
        Index(_ownByWord, myMoves);
        Index(_opponentByWord, opponentMoves);
        Result.allCollectedWords.UnionWith(_ownByWord.Keys);

        // The solver leaves out rude words. What the player has found is shown all the same.
        var all = BestFirst(Result.listAllMoves.UnionBy(myMoves, static move => move.Word));
        Result.listAllMoves.Clear();
        Result.listAllMoves.AddRange(all);
    }

    public void SwapActiveContent(bool showAllWords)
    {
        this.showAllWords = showAllWords;
        Show(0);
        tableView.ScrollTo(0);
    }

    /// <summary>Updates the list when the opponent has finished. The list of found words scrolls to the top, because it has new words.</summary>
    public void Refresh()
    {
        if (showAllWords)
        {
            Show(_selected);
        }
        else
        {
            SwapActiveContent(showAllWords: false);
        }
    }

    public void OnValueChanged() => UpdateMiniBoard();

    /// <summary>
    /// Selects the row in the middle of the visible part of the list, and shows its word on the small board. Near the ends of the list, a row closer
    /// to the end is selected, because the first and the last rows never reach the middle.
    /// </summary>
    public void UpdateMiniBoard()
    {
        if (_shown.Count == 0)
        {
            return;
        }
        var view = tableView.Box.Height;
        var room = _shown.Count * StatsScrollViewCell.Height - view;
        var top = tableView.Scroll.Content!.Box.Anchored.Y;
        var middle = room >= view
            ? Math.Clamp(top + view / 2, view - room + 2 * top, 2 * top)
            : room > 0 ? top / room * (room + view) : 0;
        Select(Math.Clamp((int)(middle / StatsScrollViewCell.Height), 0, _shown.Count - 1));
    }

    float ITableSource.RowHeight(int row) => StatsScrollViewCell.Height;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        var cell = table.Reuse<StatsScrollViewCell>() ?? new StatsScrollViewCell(Select);
        (cell.Pictures, cell.IsSelected, cell.IsFirst) = ((OwnPicture, OpponentPicture), row == _selected, row == 0);
        var move = _shown[row];
        var (own, opponent) = (_ownByWord.GetValueOrDefault(move.Word), _opponentByWord.GetValueOrDefault(move.Word));
        if (showAllWords && own?.TotalScore < move.TotalScore)
        {
            // On other tiles, the same word would have brought more points than the player got. So the row shows both numbers.
            cell.SetCellData(board.WordForSequence(move.Sequence), Points(own), Points(move), true, false);
        }
        else if (showAllWords || OpponentPicture is null)
        {
            cell.SetCellData(board.WordForSequence(move.Sequence), Points(own ?? move), null, own is not null, false);
        }
        else
        {
            cell.SetCellData(board.WordForSequence(move.Sequence), Points(own), Points(opponent), own is not null, opponent is not null);
        }
        return cell;
    }

    private void Show(int selected)
    {
        _shown = showAllWords ? Result.listAllMoves : allFoundMoves;
        _selected = selected;
        _empty.SetActive(_shown.Count == 0);
        tableView.Reload();
        ShowSelected();
    }

    private void Select(int row)
    {
        if (row != _selected)
        {
            (tableView.VisibleCell(_selected) as StatsScrollViewCell)?.IsSelected = false;
            _selected = row;
            (tableView.VisibleCell(_selected) as StatsScrollViewCell)?.IsSelected = true;
            ShowSelected();
        }
    }

    private void ShowSelected()
    {
        if (_shown.Count == 0)
        {
            boardMiniController.UnselectAll();
            summaryController.EmptySummary();
            return;
        }
        boardMiniController.UpdateMiniBoard(_shown[_selected]);
        var isOpponents = !showAllWords && !_ownByWord.ContainsKey(_shown[_selected].Word);
        summaryController.UpdateSummary(_shown[_selected], isOpponents ? _opponentBoard : board);
    }

    /// <summary>Adds the letters and points, because a game's record has only the tiles of each word.</summary>
    private static List<GameRoundMove> Scored(List<GameRoundMove> moves, Board board)
    {
        foreach (var move in moves)
        {
            (move.Word, move.TotalScore) = (board.WordForSequence(move.Sequence), board.TotalScoreForSequence(move.Sequence));
        }
        return moves;
    }

    private static List<GameRoundMove> BestFirst(IEnumerable<GameRoundMove> moves) => [.. moves.OrderByDescending(static move => move.TotalScore)];

    private static void Index(Dictionary<string, GameRoundMove> index, List<GameRoundMove> moves)
    {
        index.Clear();
        foreach (var move in moves)
        {
            index.TryAdd(move.Word, move);
        }
    }

    private static string Points(GameRoundMove? move) => move is null ? "–" : $"+{Numbers.Text(move.TotalScore)}";
}
