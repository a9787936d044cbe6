/*
 * Lays out the rewards of the player's division together with the rules. The constructor builds
 * the fixed parts, and Initialize fills in the division's name, badge and reward bands, so it has
 * to be called before the view is shown and again when the division changes.
 */
namespace Worbix.Events;

/// <summary>Explains the tournament and its prizes to a player who hasn't played this week.</summary>
public sealed class TournamentWelcomeView : BehaviourBase
{
    private readonly PlainLabel _title = Name();
    private readonly Stack _cells = Column(12);
    private readonly Picture _badge = new() { KeepsAspect = true };
    private TournamentAllRewardsController? _tournamentAllRewardsController;

    public TournamentWelcomeView()
    {
        // Created ahead because both the scrolling list and the area for wide layouts refer to it.
        var playing = Column(0);
        this.With(
            Scroll(20, new Insets(Metrics.Margin, 0, Metrics.Margin, 290),
                Row(Metrics.Gap, _title.Sized(height: 76).Grow(), Button(Localize("TOURNAMENT_ALL_PLACES"), OnViewAllRewardsButton).Sized(height: 76)),
                Paragraph(Localize("TOURNAMENT_TUTORIAL_TOP_DESCRIPTION")),
                _cells,
                Space(8),
                TournamentRules.Playing().WideIn(playing)).Fill().WideLeft(top: 0),
            Area(_badge.AlongTop(360), Column(Metrics.Gap, playing, TournamentRules.Winning()).AlongTop(700, 440)).WideOnly().WideRight(top: 0, margin: 110));
    }

    /// <summary>
    /// A division below TOURNAMENT_DIVISION_ID100 is raised to it, so the name, badge and rewards
    /// agree on one division.
    /// </summary>
    private static int Division => Math.Max(TournamentHelper.GetMyDivision(), TournamentHelper.TOURNAMENT_DIVISION_ID100);

    public void Initialize()
    {
        _title.Text = Localize("TOURNAMENT_DIVISION_REWARDS_HEADER_DIVISION", TournamentHelper.GetDivisionName(Division));
        _badge.Sprite = BadgeUtils.GetDivisionBadge(Division).icon;
        _cells.ShowBands(RewardBands.OfTournament(Division));
    }

    /// <summary>
    /// May find nothing; the button then opens no list, but the click is still tracked.
    /// </summary>
    protected override void OnCreated() => _tournamentAllRewardsController = Locator.FindReference<TournamentAllRewardsController>();

    private void OnViewAllRewardsButton()
    {
        _tournamentAllRewardsController?.Open(Division);
        Tracking.TrackTournamentSeeAllRewardsClicked();
    }
}
