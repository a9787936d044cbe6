/*
 * Shows participants as cards, sorted by score, and can scroll to the player's card.
 * SetTableViewData replaces the cards and has to run before AnimateToPlayer, which counts them.
 * Once the player drags the list, AnimateToPlayer does nothing until new data is set.
 */
using System.Numerics;
using Worbix.Wire.Games;
using static Worbix.Engine.Ui;

namespace Worbix.Events;

/// <summary>A leaderboard from left to right.</summary>
public sealed class TournamentTableViewController : BehaviourBase
{
    private const float Gap = 16;
    private const float SecondsPerPlace = 0.1f;

    /// <summary>Fewer are all in view.</summary>
    private const int LeastToScroll = 6;

    private readonly Stack dailyContent = Row(Gap);
    private readonly ScrollView _scroll;
    private bool userStartedScrolling;

    public TournamentTableViewController()
    {
        dailyContent.Padding = new Insets(Metrics.Margin, 0);
        _scroll = Scroll(dailyContent);
        _scroll.DragStarted += UserStaredScrolling;
        this.With(_scroll.Fill());
    }

    /// <param name="dailyScore">Today's scores count, else those of the week.</param>
    public void SetTableViewData(List<TournamentParticipant> participants, bool dailyScore)
    {
        dailyContent.Clear();
        userStartedScrolling = false;
        // The sort is stable, so participants with equal scores keep their given order and still
        // get different ranks. Missing stats count as 0.
        foreach (var (row, participant) in participants.OrderByDescending(ScoreOf).Index())
        {
            var cell = TournamentOpponentCell.CreateCard();
            dailyContent.With(cell);
            cell.SetCellData(row + 1, participant.user ?? new WorbixUser(), ScoreOf(participant));
        }

        int ScoreOf(TournamentParticipant participant) => (dailyScore ? participant.stats?.dailyScore : participant.stats?.score) ?? 0;
    }

    /// <summary>Unless the player has scrolled for himself.</summary>
    /// <param name="placement">Counted from 0.</param>
    public void AnimateToPlayer(int placement)
    {
        var count = dailyContent.Object.Children.Count;
        if (userStartedScrolling || count < LeastToScroll)
        {
            return;
        }
        // With 10 cards, places 8 and 9 scroll to the end, 2 to 7 are centred, and 0 and 1 need no
        // scrolling.
        if (placement > count - 3)
        {
            AnimateToEnd();
        }
        else if (placement > 1)
        {
            const float cell = TournamentOpponentCell.CardWidth;
            // Puts the middle of the card in the middle of the view. A card and its gap take 240,
            // so placement 4 begins 960 after the margin, and the scrolling takes 0.4 seconds.
            MoveTo(_scroll.Box.Width / 2 - cell / 2 - (cell + Gap) * placement - Metrics.Margin, placement * SecondsPerPlace);
        }
    }

    /// <summary>
    /// The result is negative when the cards are wider than the view, which moves them left until
    /// the last one meets the right edge.
    /// </summary>
    public void AnimateToEnd() => MoveTo(_scroll.Box.Width - dailyContent.Box.Width, 2);

    public void ResetToStart()
    {
        // A running animation would move the list away from the start again, so it has to stop
        // first.
        dailyContent.Object.KillTweens();
        _scroll.NormalisedPosition = Vector2.Zero;
    }

    public void UserStaredScrolling()
    {
        userStartedScrolling = true;
        // Stops a running animation, which would otherwise work against the player's finger.
        dailyContent.Object.KillTweens();
    }

    private void MoveTo(float x, float seconds) => dailyContent.Object.MoveAnchored(new Vector2(x, dailyContent.Box.Anchored.Y), seconds).With(Motion.Both);
}
