/*
 * Builds a daily and a weekly ranking, which take turns as the content of one scroll view.
 * Initialize rebuilds both: the daily list mixes real results with bots, and the weekly one groups
 * tied participants and adds reward headers and lines for promotion and demotion. While building,
 * each list remembers the player's row, which is the target of the later scrolling. Show swaps the
 * content and scrolls to that row unless the click state says it was done before. Initialize has
 * to run before Show, or there are no rows to scroll to.
 */
using Worbix.Round;

namespace Worbix.Events;

/// <summary>Shows the ranking of the player's group. One list is for today, the other for the whole week, with the rewards.</summary>
public sealed class TournamentTableViewControllerV2 : BehaviourBase
{
    /// <summary>Participants up to this place move up a division. From <see cref="FirstDemoted"/> on, they move down. The first place is 0.</summary>
    private const int LastPromoted = 2;
    private const int FirstDemoted = 17;

    private readonly ScrollView _scrollRect;
    private readonly VerticalScrollRectTargetMover _mover;
    private TournamentCell? _dailyCell;
    private TournamentCell? _weeklyCell;
    private TournamentBotAccountHandler? _botAccountHandler;
    private ClickState _state;

    public TournamentTableViewControllerV2()
    {
        _scrollRect = Scroll(DailyContent);
        _mover = _scrollRect.Object.Add<VerticalScrollRectTargetMover>();
        WeeklyContent.AlongTop(0).Object.Add(new FitContent { Width = false, Height = true });
        this.With(_scrollRect.With(WeeklyContent.Hidden()).Fill());
    }

    /// <summary>Stores which lists were opened, because a list only scrolls to the player's row the first time.</summary>
    [Flags]
    public enum ClickState
    {
        None = 0,
        DailyClicked = 1,
        WeeklyClicked = 2,
        DailyCancelled = 4,
        WeeklyCanceled = 8,
    }

    internal Stack DailyContent { get; } = NewList();

    internal Stack WeeklyContent { get; } = NewList();

    /// <summary>
    /// Read from the scroll view itself, so there is no separate flag to keep in step with Show.
    /// </summary>
    private bool IsDaily => _scrollRect.Content == DailyContent.Object;

    public void Initialize()
    {
        // Lets each list scroll to the player again, since the rebuilt rows may put them
        // elsewhere.
        _state = ClickState.None;
        CreateWeeklyList();
        CreateDailyList(GetBots());
    }

    /// <summary>Shows one of the two lists. The first time, the list scrolls to the player's row.</summary>
    public void Show(Component list)
    {
        // A scroll that is still running aims at a row of the list that is about to be replaced.
        KillTween();
        _scrollRect.Content = list.Object;
        AnimateShown();
    }

    public void AnimateToPlayer()
    {
        // Clears the marks of both lists, so the shown one scrolls again even if it was opened
        // before, and the other does so when it is next shown.
        _state = ClickState.None;
        AnimateShown();
    }

    /// <summary>Keeps the player's row visible after the lists have changed, unless the player has scrolled away.</summary>
    public void FollowPlayer()
    {
        // Bypasses the click state and doesn't jump to the start first, so the list moves from
        // where it is. The cell is null if the player isn't in the shown list.
        if (!_mover.IsMovedByPlayer && (IsDaily ? _dailyCell : _weeklyCell) is { } cell)
        {
            _mover.AnimateToTarget(cell.Object);
        }
    }

    public void AnimateDaily(bool enable) => Animate(enable, ClickState.DailyClicked, ClickState.DailyCancelled, _dailyCell);

    public void AnimateWeekly(bool enable) => Animate(enable, ClickState.WeeklyClicked, ClickState.WeeklyCanceled, _weeklyCell);

    public void KillTween() => _mover.KillAnimation();

    public void ResetTableView() => ResetToStart();

    public void ResetToStart()
    {
        // Has to come first, because a running animation would move the list away from the start
        // again.
        KillTween();
        _scrollRect.NormalisedPosition = System.Numerics.Vector2.One;
    }

    protected override void OnCreated()
    {
        // Where no GameController is found, the handler stays null and GetBots adds no bots.
        if (Locator.FindReference<GameController>() is { } round)
        {
            _botAccountHandler = new TournamentBotAccountHandler(round, Eases.InOutQuad);
        }
    }

    protected override void OnDestroyed() => _botAccountHandler?.Dispose();

    private static Stack NewList()
    {
        var list = Column(8);
        list.Padding = new Insets(Metrics.Margin, 8, Metrics.Margin, 360);
        return list;
    }

    /// <summary>As many bots as there are places left in the day's list.</summary>
    private IEnumerable<TournamentParticipant> GetBots()
    {
        if (_botAccountHandler is not { } bots || !TournamentBotAccountHandler.AreWanted)
        {
            return [];
        }
        if (!Backend.Tournaments.LeaderboardsAvailable())
        {
            bots.ClearCache(null);
            return [];
        }
        bots.Initialise();
        // If Places were 20, 14 real results would leave room for 6 bots, with indexes 0 to 5.
        // With 25 results, -5 is clamped to 0, and there are never more bots than the handler's
        // Count. Select is lazy, so the bots are created only when CreateDailyList sorts them.
        return Enumerable.Range(0, Math.Clamp(TournamentBotAccountHandler.Places - Backend.Tournaments.DailyResults.Count, 0, bots.Count)).Select(bots.CreateBotParticipant);
    }

    private void CreateDailyList(IEnumerable<TournamentParticipant> bots)
    {
        DailyContent.Clear();
        // The old row goes with the cleared list and must not remain a scroll target, as the
        // player may be missing from the new one.
        _dailyCell = null;
        // The rank is the index after sorting, so ties get different ranks here, unlike in the
        // weekly list. Real participants come before bots with the same score, because the sort is
        // stable and Concat puts them first.
        foreach (var (rank, participant) in Backend.Tournaments.DailyResults.Concat(bots).OrderByDescending(static participant => participant.stats?.dailyScore).Index())
        {
            var cell = AddCell(DailyContent, participant, rank, participant.stats?.dailyScore ?? 0);
            _dailyCell = IsPlayer(participant) ? cell : _dailyCell;
        }
    }

    private void CreateWeeklyList()
    {
        WeeklyContent.Clear();
        _weeklyCell = null;
        var division = TournamentHelper.GetMyDivision();
        var bands = RewardBands.OfTournament(division);
        // With fewer than three results, the promotion line moves up to the last one: 2 results
        // give 1. With no results this is -1, but then the loop doesn't run.
        var last = Math.Min(LastPromoted, Backend.Tournaments.WeeklyResults.Count - 1);
        // Participants with the same place form one group and share a rank. Without stats, the
        // index in the results serves as the place.
        foreach (var participants in Backend.Tournaments.WeeklyResults.Index()
            .GroupBy(static entry => entry.Item.stats?.place ?? entry.Index, static entry => entry.Item).OrderBy(static place => place.Key))
        {
            var rank = participants.Key;
            // Bands count places from 1 and ranks start at 0, so a band that starts at place 4
            // puts its header above rank 3. FindIndex gives -1 if no band starts here, and only
            // then is the demotion line considered.
            if (bands.FindIndex(band => band.Places.Start == rank + 1) is >= 0 and var band)
            {
                var header = new RewardsCell();
                WeeklyContent.With(header);
                header.Initialize(bands[band].Places, bands[band].Reward);
            }
            else if (rank == FirstDemoted && division > TournamentHelper.TOURNAMENT_DIVISION_ID100)
            {
                WeeklyContent.With(Line(Icons.Down, Palette.BadLight, "TOURNAMENT_DEMOTION"));
            }
            foreach (var participant in participants)
            {
                var cell = AddCell(WeeklyContent, participant, rank, participant.stats?.score ?? 0);
                _weeklyCell = IsPlayer(participant) ? cell : _weeklyCell;
            }
            // Comes after the rows of this rank, so the line stands below the last participants
            // who move up. Divisions from TOURNAMENT_DIVISION_ID105 on don't get it.
            if (rank == last && division < TournamentHelper.TOURNAMENT_DIVISION_ID105)
            {
                WeeklyContent.With(Line(Icons.Up, Palette.Good, "TOURNAMENT_PROMOTION"));
            }
        }
    }

    /// <summary>
    /// One of the two calls passes false and does nothing, so only the visible list is marked and
    /// scrolled.
    /// </summary>
    private void AnimateShown()
    {
        AnimateDaily(IsDaily);
        AnimateWeekly(!IsDaily);
    }

    private static TournamentCell AddCell(Stack list, TournamentParticipant participant, int rank, int score)
    {
        var cell = new TournamentCell();
        list.With(cell);
        cell.Initialize(participant, rank, score);
        return cell;
    }

    private static Area Line(Sprite arrow, SkiaSharp.SKColor colour, string key)
    {
        var (icon, text) = (Icon(arrow), Note(Localize(key)));
        icon.Colour = text.Colour = colour;
        return Area(icon.At(8, 12, 40, 40), text.Fill(60, 0, 8, 0)).Sized(height: 64);
    }

    private static bool IsPlayer(TournamentParticipant participant) => participant.user?.userId == Backend.Player.GetUserId();

    private void Animate(bool enable, ClickState clicked, ClickState cancelled, TournamentCell? cell)
    {
        // Either flag blocks the scroll. For the daily list the mask is 1 | 4 = 5: state 2 passes,
        // as 2 & 5 is 0, and becomes 3, which blocks the next call. An inactive view isn't marked,
        // so a later call can still scroll.
        if (enable && IsActiveAndEnabled && (_state & (clicked | cancelled)) == 0)
        {
            _state |= clicked;
            ResetToStart();
            if (cell is not null)
            {
                _mover.AnimateToTarget(cell.Object);
            }
        }
    }
}
