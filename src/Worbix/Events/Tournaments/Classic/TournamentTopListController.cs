using Worbix.Scenes;
using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>The week's participants, and who moved up since yesterday.</summary>
public sealed class TournamentTopListController : BehaviourBase, ITableSource
{
    private readonly TableView m_TableView;
    private List<TournamentParticipant> m_Participants = [];
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;

    public TournamentTopListController() => this.With(Screen((m_TableView = Engine.Ui.Table(this)).Fill(top: WorbixHeaderController.Height)));

    /// <summary>A heading comes first. Without participants there is none.</summary>
    int ITableSource.RowCount => m_Participants.Count == 0 ? 0 : m_Participants.Count + 1;

    public void Open() => m_NavigationManager.Push(m_ViewController);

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
        var (user, stats) = (m_Participants[row - 1].user ?? new WorbixUser(), m_Participants[row - 1].stats);
        cell.SetCellData(row, user, stats?.score ?? 0);
        // The server counts places from 0.
        cell.SetTopListPositionIndicator(stats?.oldPosition is >= 0 and var old ? old + 1 : -1, row, Icons.Up, Icons.Down);
        return cell;
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += () => Show(TournamentMethodsExtended.Instance.WeeklyResults);
        m_ViewController.OnHidden += () => Show([]);
    }

    private void Show(List<TournamentParticipant> participants)
    {
        m_Participants = participants;
        m_TableView.Reload();
    }
}

/// <summary>What the week is about, above its participants.</summary>
public sealed class TournamentTopListBarCell : TableCell
{
    public const float Height = 152;

    private readonly PlainLabel title = Name();
    private readonly PlainLabel winnerGets = Note();
    private readonly Tag daysLeft = Tag("", Tone.Dark, Icons.Clock);

    public TournamentTopListBarCell()
    {
        daysLeft.Side = SkiaSharp.SKTextAlign.Right;
        this.With(title.Fill(56, 16, 400, 80), winnerGets.Fill(56, 72, 56, 36), daysLeft.AtRight(Metrics.Margin, 20, 340, 48));
    }

    public void SetCellData()
    {
        title.Text = Localize("TOURNAMENT_LEAGUE_TITLE");
        winnerGets.Text = string.Format(Localize("TOURNAMENT_LEAGUE_DESCRIPTION"), TournamentHelper.GetCoinValueForFirstPosition());
        daysLeft.Text = string.Format(Localize("TOURNAMENT_DAYS_LEFT"), 8 - Math.Max(1, TournamentHelper.GetCurrentDay()));
    }
}
