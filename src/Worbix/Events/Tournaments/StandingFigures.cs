using Worbix.Scenes;

namespace Worbix.Events;

/// <summary>Where the player stands today and this week, and with how many points.</summary>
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

    public void Count()
    {
        if (Backend.Tournaments.Tournament is not null)
        {
            _placeDaily.Animate(TournamentHelper.GetDailyPlacement() + 1, 0, Seconds, 0);
            _scoreDaily.Animate(TournamentHelper.GetMyDailyTournamentParticipant()?.stats?.dailyScore ?? 0, 0, Seconds, 0);
            _placeTotal.Animate(TournamentHelper.GetWeeklyPlacement() + 1, 0, Seconds, 0);
            _scoreTotal.Animate(TournamentHelper.GetMyWeeklyTournamentParticipant()?.stats?.score ?? 0, 0, Seconds, 0);
        }
    }

    private static AnimateLabel NewFigure() => Title("0").Object.Add<AnimateLabel>();

    private static Stack Column(AnimateLabel figure, string unit) =>
        Engine.Ui.Column(0, figure.Sized(height: 56), Note(Localize(unit), Alignment.Centre).Sized(height: 44)).Sized(0).Grow();
}
