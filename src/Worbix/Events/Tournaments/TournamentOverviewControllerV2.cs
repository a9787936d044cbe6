using System.Collections;
using Worbix.Shop;

namespace Worbix.Events;

/// <summary>The week's tournament: an invitation at first, then the leaderboards, and at the end what the player has won.</summary>
public sealed partial class TournamentOverviewControllerV2 : ScreenBase
{
    private Tab _activeTab;

    /// <summary>The version of the standings that are shown.</summary>
    private string? _version;

    /// <summary>The day of the tournament that is shown.</summary>
    private int _day;

    /// <summary>Whether the player has opened the week's leaderboard after seeing the result. Stays true until they leave the tournament.</summary>
    private bool _isBeyondEndView;

    private static string? Version => Backend.Tournaments.Tournament?.cacheTimestamp;

    private TournamentRewardControllerV2 RewardController => field ??= Locator.Get<TournamentRewardControllerV2>();

    public void OpenView()
    {
        _isBeyondEndView = false;
        Navigation.Push(Controller);
    }

    public void Play()
    {
        if (TournamentTicket.Check(Locator.Get<ModalNavigationController>()))
        {
            Locator.Get<TournamentBoosterController>().Open();
        }
    }

    public void Claim()
    {
        if (Backend.Tournaments.Tournament is not { } tournament)
        {
            Navigation.Pop();
            return;
        }
        _claimButton.IsInteractable = false;
        var reward = Backend.Tournaments.GetWeeklyReward() ?? new TournamentReward();
        RewardController.Initialize(new TournamentRewardData(reward, tournament.division, TournamentHelper.GetWeeklyPlacement()));
        Tracking.TrackClaimTournamentReward(tournament.division, reward);
        TournamentClaim.Claim(tournament).LogFailure(nameof(TournamentOverviewControllerV2));
        RewardController.Open();
    }

    public void ShowDailyTab() => SetActiveTab(_dailyTab);

    public void ShowWeeklyTab() => SetActiveTab(_weeklyTab);

    public void SeeAllDivisions()
    {
        Locator.Get<TournamentAllDivisionsController>().Open();
        Tracking.TrackTournamentSeeAllDivisionsClicked();
    }

    public void OpenMoreInfoPopup() => Views.OpenModalOnClick(nameof(TournamentsMoreInfoPopup));

    protected override void OnCreated()
    {
        Controller.OnWillShow += ShowToday;
        this.FollowChanges(Refresh);
        Controller.OnShown += StartAnimations;
        Controller.OnHidden += _tableViewController.ResetTableView;
    }

    private void ShowToday()
    {
        _day = WeekSlider.Today;
        ShowState();
        _dayIndicator.Reset();
    }

    private void ShowState()
    {
        var division = TournamentHelper.GetMyDivision();
        _divisionText.Text = TournamentHelper.GetDivisionName(division);
        _divisionImage.Sprite = BadgeUtils.GetDivisionBadge(division).icon;
        var isFinished = TournamentHelper.IsTournamentFinished();
        _claimButton.SetActive(isFinished);
        _claimButton.IsInteractable = true;
        _playButton.SetActive(!isFinished);
        _playButton.Cost = TournamentTicket.Cost;
        if (isFinished && !_isBeyondEndView)
        {
            _tournamentEndView.Initialize(OnViewLeaderboard);
            Show(_tournamentEndView, Localize("TOURNAMENT_HAS_ENDED"));
        }
        else if (!isFinished && (!TournamentHelper.HasPlayedTournamentEver() || TournamentHelper.StartedTournamentButNotPlayed()))
        {
            _tournamentWelcomeView.Initialize();
            ShowDailyTab();
            Show(_tournamentWelcomeView, Localize("FEATURE_Tournaments_SUBTITLE"));
        }
        else
        {
            ShowLeaderboard();
        }
    }

    private void ShowLeaderboard()
    {
        Show(_chart, Localize("TOURNAMENT_MENU_CELL_DAY_X", WeekSlider.Today));
        _dailyTab.SetTabText(TournamentHelper.GetDailyPlacement(), "DAILY");
        _weeklyTab.SetTabText(TournamentHelper.GetWeeklyPlacement(), "WEEKLY");
        _prizes.ShowBands(RewardBands.OfTournament(TournamentHelper.GetMyDivision()));
        _tableViewController.Initialize();
        _version = Version;
    }

    /// <summary>Shows the leaderboard of the week that is over.</summary>
    private void OnViewLeaderboard()
    {
        _isBeyondEndView = true;
        ShowLeaderboard();
        ShowWeeklyTab();
        StartAnimations();
    }

    private void StartAnimations() => StartAnimations(isReading: false);

    /// <param name="isReading">Whether the player is already reading the leaderboard, so that nothing is animated again.</param>
    private void StartAnimations(bool isReading)
    {
        if (_chart.IsActiveAndEnabled)
        {
            _ticker.StartTick(OnTimerEnd, RequestGameLists);
            if (isReading)
            {
                _topStats.Show();
                _tableViewController.FollowPlayer();
                return;
            }
            RequestGameLists();
            StopRoutines();
            Run(Animate());
        }
    }

    private void OnTimerEnd() => _playButton.SetActive(false);

    private IEnumerator Animate()
    {
        _topStats.Count();
        yield return Wait.Seconds(0.5f);
        _dayIndicator.Animate();
        _tableViewController.AnimateToPlayer();
    }

    /// <summary>The server sends the new day's ranks, and the rewards at the end of the tournament, together with the game lists.</summary>
    private static void RequestGameLists() => Backend.Games.GetAllGameLists().LogFailure();

    /// <summary>A player who reads the standings isn't disturbed: the list keeps its position, and is only rebuilt if it has changed.</summary>
    private void Refresh()
    {
        _playButton.Cost = TournamentTicket.Cost;
        if (_day != WeekSlider.Today)
        {
            ShowToday();
            StartAnimations();
            return;
        }
        var isReading = _chart.IsActiveAndEnabled;
        if (!isReading || _version != Version)
        {
            ShowState();
            StartAnimations(isReading);
        }
    }

    private void SetActiveTab(Tab tab)
    {
        if (_activeTab != tab)
        {
            _activeTab.Enable(false);
            tab.Enable(true);
            _activeTab = tab;
            _tableViewController.Show(tab.ContentPanel);
        }
    }

    /// <summary>One of the two leaderboards, with its title.</summary>
    public sealed class Tab(Tabs titles, int index, Component contentPanel)
    {
        public Component ContentPanel => contentPanel;

        public void Enable(bool enable)
        {
            contentPanel.SetActive(enable);
            if (enable)
            {
                titles.Selected = index;
            }
        }

        /// <param name="placement">Counted from 0; negative if the player has none.</param>
        public void SetTabText(int placement, string textKey)
        {
            var all = titles.Titles.ToArray();
            all[index] = placement < 0 ? Localize(textKey) : $"{Localize(textKey)} · {placement + 1}";
            titles.Titles = all;
        }
    }
}
