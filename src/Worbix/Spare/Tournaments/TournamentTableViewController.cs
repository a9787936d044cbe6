/*
 * Lays participants out as a row of cards, highest score first, and scrolls the row sideways to a
 * given place. SetTableViewData fills the row and forgets earlier drags; AnimateToPlayer counts
 * the cards it left, so the data must come first. Both animations go through MoveTo, which limits
 * the target. A drag or ResetToStart stops a running scroll.
 */
using System.Numerics;

namespace Worbix.Events;

/// <summary>A leaderboard that scrolls sideways.</summary>
public sealed class TournamentTableViewController : BehaviourBase
{
    private const float Gap = 16;
    private const float SecondsPerPlace = 0.1f;

    /// <summary>With fewer participants than this, the list needs no scrolling.</summary>
    private const int LeastToScroll = 6;

    private readonly Stack _dailyContent = Row(Gap);
    private readonly ScrollView _scroll;
    private bool _userStartedScrolling;

    public TournamentTableViewController()
    {
        _dailyContent.Padding = new Insets(Metrics.Margin, 0);
        _scroll = Scroll(_dailyContent);
        _scroll.DragStarted += UserStaredScrolling;
        this.With(_scroll.Fill(), new SideFade().Fill());
    }

    /// <param name="dailyScore">True for today's scores, false for those of the week.</param>
    public void SetTableViewData(List<TournamentParticipant> participants, bool dailyScore)
    {
        _dailyContent.Clear();
        _userStartedScrolling = false;
        // The sort is stable, so equal scores keep their order from the list; a missing score
        // counts as 0.
        foreach (var (row, participant) in participants.OrderByDescending(ScoreOf).Index())
        {
            var cell = TournamentOpponentCell.CreateCard();
            _dailyContent.With(cell);
            cell.SetCellData(row + 1, participant.user ?? new WorbixUser(), ScoreOf(participant));
        }

        int ScoreOf(TournamentParticipant participant) => (dailyScore ? participant.stats?.dailyScore : participant.stats?.score) ?? 0;
    }

    /// <summary>Scrolls to the player's card, unless the player has scrolled already.</summary>
    /// <param name="placement">Counted from 0.</param>
    public void AnimateToPlayer(int placement)
    {
        var count = _dailyContent.Object.Children.Count;
        if (_userStartedScrolling || count < LeastToScroll)
        {
            return;
        }
        // The last two places go to the end: with 10 cards, placements 8 and 9.
        if (placement > count - 3)
        {
            AnimateToEnd();
        }
        else if (placement > 1)
        {
            const float cell = TournamentOpponentCell.CardWidth;
            // Half the view less the distance from the row's start to the card's middle, which
            // centres the card. Placements 0 and 1 don't get here and stay at the start. Placement
            // 5 takes 0.5 seconds.
            MoveTo(_scroll.Box.Width / 2 - cell / 2 - (cell + Gap) * placement - Metrics.Margin, placement * SecondsPerPlace);
        }
    }

    public void AnimateToEnd() => MoveTo(_scroll.Box.Width - _dailyContent.Box.Width, 2);

    public void ResetToStart()
    {
        _dailyContent.Object.KillTweens();
        _scroll.NormalisedPosition = Vector2.Zero;
    }

    public void UserStaredScrolling()
    {
        _userStartedScrolling = true;
        _dailyContent.Object.KillTweens();
    }

    /// <summary>Scrolls the list, but never beyond its ends.</summary>
    private void MoveTo(float x, float seconds)
    {
        // A view of 1000 and a row of 1600 allow -600 to 0. For a row of 800 the difference is
        // 200; Min makes it 0, since Math.Clamp throws when its lower bound exceeds the upper.
        var end = MathF.Min(_scroll.Box.Width - _dailyContent.Box.Width, 0);
        _dailyContent.Object.MoveAnchored(new Vector2(Math.Clamp(x, end, 0), _dailyContent.Box.Anchored.Y), seconds).With(Motion.Both);
    }
}
