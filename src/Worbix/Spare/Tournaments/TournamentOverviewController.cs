/*
 * Runs the tournament page through the events of its view controller. OnWillShow chooses between
 * standings and introduction and fills in the data, OnShown starts the clock and the animation,
 * OnWillHide stops the clock and the advertisement events, and OnHidden empties the strip. The
 * selected tab decides whether daily or weekly results are shown, and stays selected between
 * openings. Boosters are refreshed when the page is shown and whenever the state of the rewarded
 * videos changes.
 */
using System.Collections;
using System.Globalization;
using Worbix.Ads;
using Worbix.Round;

namespace Worbix.Events;

/// <summary>The tournament on one page: the player with their places and points, a strip of participants, and boosters.</summary>
public sealed class TournamentOverviewController : ScreenBase
{
    /// <summary>
    /// Static, so it would outlast a reset of the host; the static constructor clears it then.
    /// OnCreated sets it, and must have run before OpenView.
    /// </summary>
    private static RectViewController? _viewController;

    private readonly AvatarImage _avatarImage = new() { ShowsLevel = true };
    private readonly PlainLabel _username = Heading(alignment: Alignment.Left);
    private readonly PlainLabel _time = Note(alignment: Alignment.Centre);
    private readonly WeekSlider _dayIndicator = new();
    private readonly StandingFigures _topStats = new();
    private readonly TournamentTableViewController _tableViewController = new();
    private readonly Tabs _tabs;
    private readonly RichLabel _tournamentIntroText = Paragraph(alignment: Alignment.UpperCentre);
    private readonly Area _standings;
    private readonly Area _tournamentIntro;
    private readonly BoosterABButton[] _boosters =
    [
        Booster(BoosterType.TimeExtension, "TournamentBoostExtraTime"),
        Booster(BoosterType.BonusTile, "TournamentBoostExtraBonus"),
        Booster(BoosterType.ExtraWords, "TournamentBoostTeamHelp"),
    ];

    /// <summary>
    /// Looked up at each opening and kept until the next, so OnWillHide removes the handlers from
    /// the same manager. It stays null when there is no AdsManager, and the subscriptions are then
    /// skipped.
    /// </summary>
    private AdsRewardedVideoManager? _videos;

    static TournamentOverviewController() => Host.Resetting += static () => _viewController = null;

    public TournamentOverviewController()
    {
        // Tab 0 means daily and the other weekly. OnWillShow and Animate test for the same number,
        // so the order of the titles can't change alone.
        _tabs = Tabs(tab => Show(isDaily: tab == 0), Localize("DAILY"), Localize("WEEKLY"));
        var boosters = Row(Metrics.Gap, _boosters[0], _boosters[1]);
        // The two boosters stand in the centre of a wide window and on the left otherwise.
        boosters.Object.Add(new ResponsiveLayout(isLandscape => boosters.Alignment = isLandscape ? Alignment.Centre : Alignment.Left));
        this.With(Screen(
            _avatarImage.At(Metrics.Margin, 208, 128, 128),
            _username.At(208, 224, 824, 96),
            _standings = Area(
                _topStats.AlongTop(StandingFigures.Height, 0, Metrics.Margin),
                _dayIndicator.AlongTop(WeekSlider.Height, 156, Metrics.Margin),
                _time.AlongTop(44, 256, Metrics.Margin),
                _tabs.AlongTop(96, 324, Metrics.Margin),
                _tableViewController.AlongTop(TournamentOpponentCell.CardHeight, 444).WideAcross(top: 444, height: TournamentOpponentCell.CardHeight)).AlongTop(760, 364),
            _tournamentIntro = Area(
                Icon(Icons.Event, Tone.Gold).Centred(300, 300, y: 140),
                _tournamentIntroText.AlongTop(160, 480, 96)).AlongTop(760, 364),
            boosters.AlongTop(160, 1180, Metrics.Margin).WideAcross(top: 1180, height: 160, margin: Metrics.Margin),
            _boosters[2].At(Metrics.Margin, 1364, 480, 160).WideIn(boosters),
            Foot(PrimaryButton(Localize("Play"), Play, Icons.Play))));
    }

    public void OpenView() => Navigation.Push(_viewController!);

    public void Play() => Locator.Get<TournamentBoosterController>().Open();

    public void ShowDailyTab() => _tabs.Select(0);

    public void ShowWeeklyTab() => _tabs.Select(1);

    protected override void OnCreated()
    {
        _viewController = Controller;
        _viewController.OnWillShow += OnWillShow;
        _viewController.OnShown += OnShown;
        _viewController.OnWillHide += OnWillHide;
        // Empties the strip only after the page is hidden, so it doesn't vanish in view;
        // OnWillShow fills it again.
        _viewController.OnHidden += () => _tableViewController.SetTableViewData([], dailyScore: true);
    }

    private static BoosterABButton Booster(BoosterType type, string name) =>
        new(BoosterInfo.Of(type).Icon, BoosterInfo.Of(type).Name) { boosterName = name };

    private void OnWillShow()
    {
        // Asked at each opening, so the introduction gives way to the standings once leaderboards
        // are available. The two areas take the same place, and exactly one is active.
        var hasStandings = Backend.Tournaments.LeaderboardsAvailable();
        _standings.SetActive(hasStandings);
        _tournamentIntro.SetActive(!hasStandings);
        _tournamentIntroText.Text = Localize("TOURNAMENT_INTRO_TEXT", TournamentHelper.GetCoinValueForFirstPosition());
        _username.DoEmojiText(WxCoreUserWrapper.Default.GetUserNameStripped());
        _avatarImage.SetAvatar(WxCoreUserWrapper.Default, 0, -1);
        // A booster without a product in the shop is hidden, and this is decided anew at each
        // opening.
        Array.ForEach(_boosters, static booster => booster.SetActive(Backend.Commerce.HasProduct(booster.boosterName)));
        _dayIndicator.Reset();
        // Hides the clock until Animate fades it in, but leaves it active so that Tick can already
        // write the time.
        _time.Object.GetOrAdd<Group>().Alpha = 0;
        Show(isDaily: _tabs.Selected == 0);

        _videos = Locator.FindReference<AdsManager>()?.AdsRewardedVideoManager;
        _videos?.OnCanShowAdChanged += OnCanShowAdChanged;
        _videos?.OnFailedToPlay += UpdateFlairs;
        _videos?.OnClosed += UpdateFlairs;
    }

    private void OnShown()
    {
        Array.ForEach(_boosters, static booster => booster.UpdateView());
        // Without standings, the clock and the strip are hidden with their area, so neither the
        // timer nor the animation is started.
        if (_standings.IsActiveAndEnabled)
        {
            // The first call has no delay, so the time is already written when the clock fades in.
            InvokeRepeating(Tick, 0, 1);
            Run(Animate());
        }
    }

    private void OnWillHide()
    {
        // Ends the calls begun in OnShown, which would otherwise go on each second behind other
        // screens.
        CancelInvoke(Tick);
        _videos?.OnCanShowAdChanged -= OnCanShowAdChanged;
        _videos?.OnFailedToPlay -= UpdateFlairs;
        _videos?.OnClosed -= UpdateFlairs;
    }

    /// <summary>
    /// Counts the figures first, moves the day and the strip after half a second, and begins to
    /// fade in the clock after 0.5 + 1.3 = 1.8 seconds.
    /// </summary>
    private IEnumerator Animate()
    {
        _topStats.Count();
        yield return Wait.Seconds(0.5f);
        _dayIndicator.Animate();
        // The tab is read after the wait, so the place fits the list in view even if the player
        // has changed tabs in the meantime.
        _tableViewController.AnimateToPlayer(_tabs.Selected == 0 ? TournamentHelper.GetDailyPlacement() : TournamentHelper.GetWeeklyPlacement());
        yield return Wait.Seconds(1.3f);
        _time.Object.FadeTo(1, 0.5f);
    }

    /// <summary>Shows how long the current day of the tournament still lasts.</summary>
    private void Tick() => _time.Text = TournamentHelper.GetRemainingTimeSpan().ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);

    /// <summary>
    /// Serves both the tabs and each opening. The strip goes back to its start before it gets the
    /// other results, so the former scroll position isn't carried over.
    /// </summary>
    private void Show(bool isDaily)
    {
        _tableViewController.ResetToStart();
        _tableViewController.SetTableViewData(isDaily ? Backend.Tournaments.DailyResults : Backend.Tournaments.WeeklyResults, isDaily);
    }

    /// <summary>
    /// Only adapts the event's signature: the value is ignored, and each booster works out its own
    /// state.
    /// </summary>
    private void OnCanShowAdChanged(bool canShow) => UpdateFlairs();

    private void UpdateFlairs() => Array.ForEach(_boosters, static booster => booster.UpdateFlairState());
}
