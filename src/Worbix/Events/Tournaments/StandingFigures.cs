/*
 * Shows four figures in one card: today's place and points, then the week's. Count and Show read
 * the same values through TournamentHelper and differ in the number from which the animation
 * starts.
 */
using Worbix.Scenes;

namespace Worbix.Events;

/// <summary>The player's place and points, for today and for this week.</summary>
internal sealed class StandingFigures : Component
{
    public const float Height = 128;

    private const float Seconds = 0.5f;

    private readonly AnimateLabel _placeDaily = NewFigure();
    private readonly AnimateLabel _scoreDaily = NewFigure();
    private readonly AnimateLabel _placeTotal = NewFigure();
    private readonly AnimateLabel _scoreTotal = NewFigure();

    public StandingFigures() => this.With(Card(Row(12,
        Column(_placeDaily, "TOURNAMENT_PLACE_TODAY"), Column(_scoreDaily, "TOURNAMENT_POINTS_TODAY"),
        Column(_placeTotal, "TOURNAMENT_PLACE_WEEK"), Column(_scoreTotal, "TOURNAMENT_POINTS_WEEK")).Fill(12, 14, 12, 14)).Fill());

    public void Count() => Show(counts: true);

    public void Show() => Show(counts: false);

    private void Show(bool counts)
    {
        // Without a tournament the figures keep what they had, which is "0" at first.
        if (Backend.Tournaments.Tournament is not null)
        {
            // Placements are counted from 0, so 0 shows as 1, and -1 would show as 0.
            Show(_placeDaily, TournamentHelper.GetDailyPlacement() + 1);
            Show(_scoreDaily, TournamentHelper.GetMyDailyTournamentParticipant()?.stats?.dailyScore ?? 0);
            Show(_placeTotal, TournamentHelper.GetWeeklyPlacement() + 1);
            Show(_scoreTotal, TournamentHelper.GetMyWeeklyTournamentParticipant()?.stats?.score ?? 0);
        }

        // Count passes 0 as the start, so 25 points run up from 0 to 25. Show passes the amount
        // itself, so there is nothing to run through.
        void Show(AnimateLabel figure, int amount) => figure.Animate(amount, counts ? 0 : amount, Seconds, 0);
    }

    private static AnimateLabel NewFigure() => Title("0").Object.Add<AnimateLabel>();

    private static Stack Column(AnimateLabel figure, string unit) =>
        Engine.Ui.Column(0, figure.Sized(height: 56), Note(Localize(unit), Alignment.Centre).Sized(height: 44)).Sized(0).Grow();
}
