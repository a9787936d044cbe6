/*
 * Lists the week's participants under a heading, with their place, score and change of place. Each
 * showing passes Backend.Tournaments.WeeklyResults to Show, which turns participants into cell
 * descriptions through Row; hiding passes an empty list. Places follow the order of the given
 * list, which isn't sorted here.
 */
using Worbix.Scenes;

namespace Worbix.Events;

/// <summary>The week's participants, and who moved up since yesterday.</summary>
public sealed class TournamentTopListController : ScreenBase
{
    private readonly RowTable _table = new();

    public TournamentTopListController() => this.With(Screen(_table.Fill(top: WorbixHeaderController.Height)));

    public void Open() => Navigation.Push(Controller);

    protected override void OnCreated()
    {
        Controller.OnWillShow += () => Show(Backend.Tournaments.WeeklyResults);
        Controller.OnHidden += () => Show([]);
    }

    /// <summary>
    /// Select numbers the participants before Prepend adds the heading, so the first participant
    /// still has index 0. An empty list leaves out the heading, too.
    /// </summary>
    private void Show(List<TournamentParticipant> participants) => _table.Show(participants.Count == 0 ? [] : participants.Select(Row).Prepend(
        CellDescription.Of(TournamentTopListBarCell.Height, static () => new TournamentTopListBarCell(), static heading => heading.SetCellData())));

    /// <summary>
    /// Without stats the score is 0 and the old place -1, which also stands for a negative old
    /// position. An old position of 4 is passed as 5, to compare with a place that counts from 1.
    /// </summary>
    private static CellDescription Row(TournamentParticipant participant, int index) =>
        CellDescription.Of(TournamentOpponentCell.RowHeight, TournamentOpponentCell.CreateRow, cell =>
        {
            var (place, stats) = (index + 1, participant.stats);
            cell.SetCellData(place, participant.user ?? new WorbixUser(), stats?.score ?? 0);
            // The server counts places from 0.
            cell.SetTopListPositionIndicator(stats?.oldPosition is >= 0 and var old ? old + 1 : -1, place, Icons.Up, Icons.Down);
        });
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
        _winnerGets.Text = Localize("TOURNAMENT_LEAGUE_DESCRIPTION", TournamentHelper.GetCoinValueForFirstPosition());
        // Day 1 gives 7 and day 7 gives 1; Max makes any day below 1 count as the first.
        _daysLeft.Text = Count("TOURNAMENT_DAYS_LEFT", 8 - Math.Max(1, TournamentHelper.GetCurrentDay()));
    }
}
