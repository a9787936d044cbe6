using System.Collections;
using Worbix.Client.Rooms;
using Worbix.Shop;
using Worbix.Wire.Games;
using static Worbix.Client.LocalizationManager;

namespace Worbix.Events;

/// <summary>The week's tournament: an invitation at first, then the leaderboards, and at the end what the player has won.</summary>
public sealed partial class TournamentOverviewControllerV2 : BehaviourBase
{
    /// <summary>Seconds that the server has for the places of a week that has just ended.</summary>
    private const float SettlingTime = 3;

    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private ModalNavigationController m_ModalNavigationController = null!;
    private InstantiatedViews m_InstantiatedViews = null!;
    private TournamentRewardControllerV2 m_RewardController = null!;
    private TournamentAllDivisionsController m_DivisionsController = null!;
    private TournamentBoosterController m_TournamentBoosterController = null!;
    private Tab m_ActiveTab;

    private static TournamentMethodsExtended Service => TournamentMethodsExtended.Instance;

    public void OpenView() => m_NavigationManager.Push(m_ViewController);

    public void Play()
    {
        if (TournamentTicket.Check(m_ModalNavigationController))
        {
            m_TournamentBoosterController.Open();
        }
    }

    public void Claim()
    {
        if (Service.Tournament is not { } tournament)
        {
            m_NavigationManager.Pop();
            return;
        }
        m_ClaimButton.IsInteractable = false;
        var reward = Service.GetWeeklyReward() ?? new TournamentReward();
        m_RewardController.Initialize(new TournamentRewardData(reward, tournament.division, TournamentHelper.GetWeeklyPlacement()));
        Tracking.TrackClaimTournamentReward(tournament.division, reward);
        TournamentClaim.Claim(tournament).LogFailure(nameof(TournamentOverviewControllerV2));
        m_RewardController.Open();
    }

    public void ShowDailyTab() => SetActiveTab(m_DailyTab);

    public void ShowWeeklyTab() => SetActiveTab(m_weeklyTab);

    public void SeeAllDivisions()
    {
        m_DivisionsController.Open();
        Tracking.TrackTournamentSeeAllDivisionsClicked();
    }

    public void OpenMoreInfoPopup() => m_InstantiatedViews.OpenModalOnClick(nameof(TournamentsMoreInfoPopup));

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_ModalNavigationController);
        Locator.LocateFirst(out m_InstantiatedViews);
        Locator.LocateFirst(out m_RewardController);
        Locator.LocateFirst(out m_DivisionsController);
        Locator.LocateFirst(out m_TournamentBoosterController);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += ShowState;
        m_ViewController.OnShown += StartAnimations;
        m_ViewController.OnHidden += m_TableViewController.ResetTableView;
    }

    protected override void OnEnabled() => Service.LeaderboardRefreshed += OnLeaderboardRefreshed;

    protected override void OnDisabled() => Service.LeaderboardRefreshed -= OnLeaderboardRefreshed;

    private void ShowState()
    {
        var division = TournamentHelper.GetMyDivision();
        m_DivisionText.Text = TournamentHelper.GetDivisionName(division);
        m_DivisionImage.Sprite = BadgeUtils.GetDivisionBadge(division).icon;
        var isFinished = TournamentHelper.IsTournamentFinished();
        m_ClaimButton.SetActive(isFinished);
        m_ClaimButton.IsInteractable = true;
        m_PlayButton.SetActive(!isFinished);
        m_PlayButton.Cost = TournamentTicket.Cost;
        if (isFinished)
        {
            m_TournamentEndView.Initialize(OnViewLeaderboard);
            Show(m_TournamentEndView, Localize("TOURNAMENT_HAS_ENDED"));
        }
        else if (Service.Tournament is null || TournamentHelper.StartedTournamentButNotPlayed())
        {
            m_TournamentWelcomeView.Initialize();
            Show(m_TournamentWelcomeView, Localize("FEATURE_Tournaments_SUBTITLE"));
        }
        else
        {
            ShowLeaderboard();
        }
    }

    private void ShowLeaderboard()
    {
        Show(m_Chart, string.Format(Localize("TOURNAMENT_MENU_CELL_DAY_X"), Math.Max(1, TournamentHelper.GetCurrentDay())));
        m_DailyTab.SetTabText(TournamentHelper.GetDailyPlacement(), "DAILY");
        m_weeklyTab.SetTabText(TournamentHelper.GetWeeklyPlacement(), "WEEKLY");
        m_TableViewController.Initialize();
        m_DayIndicator.Reset();
    }

    private void OnViewLeaderboard()
    {
        ShowLeaderboard();
        StartAnimations();
    }

    private void StartAnimations()
    {
        if (m_Chart.IsActiveAndEnabled)
        {
            m_Ticker.StartTick(OnTimerEnd);
            StopRoutines();
            Run(Animate());
        }
    }

    private IEnumerator Animate()
    {
        m_TopStats.Count();
        yield return Wait.Seconds(0.5f);
        m_DayIndicator.Animate();
        m_TableViewController.AnimateToPlayer();
    }

    /// <summary>No further round would count.</summary>
    private void OnTimerEnd()
    {
        m_PlayButton.SetActive(false);
        if (!TournamentHelper.IsTournamentFinished())
        {
            Invoke(AskForEnd, SettlingTime);
        }
    }

    /// <summary>What the player has won comes with the lists.</summary>
    private void AskForEnd()
    {
        if (IsActiveAndEnabled)
        {
            GameMethodsExtended.Instance.GetAllGameLists().LogFailure(nameof(TournamentOverviewControllerV2));
        }
    }

    /// <summary>The server has counted the last round, or the week is over. The bots move first.</summary>
    private void OnLeaderboardRefreshed() => Invoke(Refresh, 0);

    private void Refresh()
    {
        if (m_NavigationManager.IsActiveView(m_ViewController))
        {
            ShowState();
            StartAnimations();
        }
    }

    private void SetActiveTab(Tab tab)
    {
        if (m_ActiveTab != tab)
        {
            m_ActiveTab.Enable(false);
            tab.Enable(true);
            m_ActiveTab = tab;
            m_TableViewController.Show(tab.ContentPanel);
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

        /// <param name="placement">Counted from 0.</param>
        public void SetTabText(int placement, string textKey)
        {
            var all = titles.Titles.ToArray();
            all[index] = $"{Localize(textKey)} - {RewardBands.GetText(new IntRange(placement))}".InCapitals();
            titles.Titles = all;
        }
    }
}
