using static Worbix.Client.LocalizationManager;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Events;

/// <summary>Greets a player who has not played this week: what there is to win, and how.</summary>
public sealed class TournamentWelcomeView : BehaviourBase
{
    private readonly PlainLabel _title = Name();
    private readonly Stack _cells = Column(12);
    private TournamentAllRewardsController? _tournamentAllRewardsController;

    public TournamentWelcomeView() => this.With(Scroll(20, new Insets(Metrics.Margin, 0, Metrics.Margin, 290),
        Row(Metrics.Gap, _title.Sized(height: 76).Grow(), Button(Localize("TOURNAMENT_ALL_PLACES"), OnViewAllRewardsButton).Sized(height: 76)),
        Paragraph(Localize("TOURNAMENT_TUTORIAL_TOP_DESCRIPTION")),
        _cells,
        Space(8),
        TournamentRules.Playing()).Fill());

    private static int Division => Math.Max(TournamentHelper.GetMyDivision(), TournamentHelper.TOURNAMENT_DIVISION_ID100);

    public void Initialize()
    {
        _title.Text = string.Format(Localize("TOURNAMENT_DIVISION_REWARDS_HEADER_DIVISION"), TournamentHelper.GetDivisionName(Division));
        _cells.ShowBands(RewardBands.OfTournament(Division));
    }

    protected override void OnCreated() => _tournamentAllRewardsController = Locator.FindReference<TournamentAllRewardsController>();

    private void OnViewAllRewardsButton()
    {
        _tournamentAllRewardsController?.Open(Division);
        Tracking.TrackTournamentSeeAllRewardsClicked();
    }
}
