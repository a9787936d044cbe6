/*
 * Lists the week's tournament results in a table that reuses its cells. Open pushes the screen;
 * before it appears, the weekly results are fetched from Backend and the table reloads. Row 0 is a
 * bar with the title, the winner's coins and the days left, and row n stands for participant n -
 * 1. Once the screen is hidden, the list is emptied, so the table has no rows until the next
 * visit.
 */
using Worbix.Scenes;

namespace Worbix.Events;

/// <summary>The week's participants, and who moved up since yesterday.</summary>
public sealed class TournamentTopListController : ScreenBase, ITableSource
{
    private readonly TableView _tableView;
    private List<TournamentParticipant> _participants = [];

    public TournamentTopListController() => this.With(Screen((_tableView = Engine.Ui.Table(this)).Fill(top: WorbixHeaderController.Height)));

    /// <summary>The first row is a heading. Without participants there are no rows.</summary>
    int ITableSource.RowCount => _participants.Count == 0 ? 0 : _participants.Count + 1;

    public void Open() => Navigation.Push(Controller);

    float ITableSource.RowHeight(int row) => row == 0 ? TournamentTopListBarCell.Height : TournamentOpponentCell.RowHeight;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        if (row == 0)
        {
            var header = table.Reuse<TournamentTopListBarCell>() ?? new TournamentTopListBarCell();
            header.SetCellData();
            return header;
        }
        var cell = table.Reuse<TournamentOpponentCell>() ?? TournamentOpponentCell.CreateRow();
        // Row 1 is participant 0, because the heading takes row 0. A participant without a user
        // gets an empty one.
        var (user, stats) = (_participants[row - 1].user ?? new WorbixUser(), _participants[row - 1].stats);
        // The row number doubles as the current place, so the list must come in ranking order.
        // Below, an old position of 0 becomes place 1, and a missing or negative one becomes -1.
        cell.SetCellData(row, user, stats?.score ?? 0);
        // The server counts places from 0.
        cell.SetTopListPositionIndicator(stats?.oldPosition is >= 0 and var old ? old + 1 : -1, row, Icons.Up, Icons.Down);
        return cell;
    }

    protected override void OnCreated()
    {
        Controller.OnWillShow += () => Show(Backend.Tournaments.WeeklyResults);
        Controller.OnHidden += () => Show([]);
    }

    private void Show(List<TournamentParticipant> participants)
    {
        _participants = participants;
        _tableView.Reload();
    }
}

/// <summary>The heading above the week's participants.</summary>
public sealed class TournamentTopListBarCell : TableCell
{
    public const float Height = 152;

    private readonly PlainLabel _title = Name();
    private readonly PlainLabel _winnerGets = Note();
    private readonly Tag _daysLeft = Tag("", Tone.Dark, Icons.Clock);

    public TournamentTopListBarCell()
    {
        _daysLeft.Side = SkiaSharp.SKTextAlign.Right;
        this.With(_title.Fill(56, 16, 400, 80), _winnerGets.Fill(56, 72, 56, 36), _daysLeft.AtRight(Metrics.Margin, 20, 340, 48));
    }

    public void SetCellData()
    {
        _title.Text = Localize("TOURNAMENT_LEAGUE_TITLE");
        _winnerGets.Text = string.Format(Localize("TOURNAMENT_LEAGUE_DESCRIPTION"), TournamentHelper.GetCoinValueForFirstPosition());
        // Day 1 gives 7 days left and day 7 gives 1. A day below 1 counts as day 1, which keeps
        // the result at 7 or less.
        _daysLeft.Text = Count("TOURNAMENT_DAYS_LEFT", 8 - Math.Max(1, TournamentHelper.GetCurrentDay()));
    }
}
