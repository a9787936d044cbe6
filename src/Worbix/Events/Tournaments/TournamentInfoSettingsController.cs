/*
 * Lays out the help texts once in the constructor and refills the list of divisions whenever the
 * screen is about to show. On a narrow screen the sections follow each other in one scrolling
 * column. On a wide one the rewards and divisions move to a second column on the right.
 */
using Worbix.Scenes;

namespace Worbix.Events;

/// <summary>Explains tournaments: the rules, the rewards and the divisions.</summary>
public sealed class TournamentInfoSettingsController : ScreenBase
{
    private readonly LeagueContainer _leagues = new();

    public TournamentInfoSettingsController()
    {
        // Created before the screen, because the sections below name it as their parent for the
        // wide layout. It is itself shown only there.
        var prizes = Column(Metrics.Gap);
        prizes.Padding = new Insets(Metrics.Margin, 24);
        this.With(Screen(
            Scroll(Metrics.Gap, new Insets(Metrics.Margin, 24, Metrics.Margin, 290),
                Section(Localize("TOURNAMENT_HOW_TO_PLAY").InCapitals()), TournamentRules.Playing(), Space(8),
                Section(Localize("TOURNAMENT_WHAT_TO_WIN").InCapitals()).WideIn(prizes), TournamentRules.Winning().WideIn(prizes), Space(8).WideIn(prizes),
                Section(Localize("TOURNAMENT_DIVISIONS").InCapitals()).WideIn(prizes), _leagues.WideIn(prizes)).Fill(top: WorbixHeaderController.Height).WideLeft(),
            prizes.AlongTop(800).WideOnly().WideRight(top: WorbixHeaderController.Height, height: 1400),
            Onlookers(6).AlongBottom(460, 196, Metrics.Margin).WideLeft().WideOnly(),
            Foot(PrimaryButton(Localize("REWARDED_BOOSTER_TUTORIAL_POPUP_CONFIRM"), Close)).WideLeft()));
    }

    public void OpenView() => Navigation.Push(Controller);

    public void Close() => Navigation.Pop();

    protected override void OnCreated() => Controller.OnWillShow += _leagues.Initialize;
}
