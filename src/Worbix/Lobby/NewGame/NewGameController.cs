using System.Collections;
using Worbix.Account;
using Worbix.Events;
using Worbix.Round;
using Worbix.Wire.Games;

namespace Worbix.Lobby;

/// <summary>Where the player starts a game: with anybody, with friends, for a team, or alone.</summary>
public sealed partial class NewGameController : BehaviourBase
{
    private const string Tag = nameof(NewGameController);

    private static readonly RefreshFrequency s_RefreshFrequency = new();

    private GameController m_GameController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private RectViewController m_ViewController = null!;
    private FriendsViewController m_FriendsViewController = null!;
    private LanguagePickerViewController _languages = null!;
    private InstantiatedViews m_InstantiatedViews = null!;
    private ClassicGameSummaryController m_ClassicGameSummaryController = null!;
    private Routine? _refreshing;

    private static GameMethodsExtended Games => GameMethodsExtended.Instance;

    /// <summary>What friends who play elsewhere are told.</summary>
    public static string Invitation =>
        string.Format(LocalizationManager.Localize("NEW_GAME_TWITTER_TWEET_TEXT"), CoreSessionPlayerPersistedData.Instance.GetUserNameStripped());

    public void Open() => m_NavigationManager.Push(m_ViewController);

    public void FriendsClicked() => m_FriendsViewController.Open();

    public void OpenEvents() => m_InstantiatedViews.OpenViewOnClick(typeof(EventListView));

    public void OpenTeamPlay() => TeamPlayEntrance.Open(TeamPlayHelper.GetTeamplayCellState());

    /// <summary>A round for oneself, which no server hears of.</summary>
    public void PracticeModeClicked()
    {
        Tracking.TrackPracticeModeStarted();
        m_GameController.OpenView(
            new Game { language = FilePersistantManager.GetCurrentLanguage(), rounds = [new GameRound()] },
            AbstractGameController.GameMode.PracticeMode);
    }

    /// <summary>Tells friends who aren't here yet where to find the player.</summary>
    public void SendWhatsAppMessage() => Outside.Sharing.Share(Invitation);

    /// <summary>Tells everybody.</summary>
    public void TwitterFollowersClicked()
    {
        var social = SocialManager.Instance!;
        if (social.IsTwitterAvailable())
        {
            social.TwitterShare(Invitation, static isShared =>
            {
                if (isShared)
                {
                    Challenge.UpdateChallengeAchievement(AchievementMethodsExtended.Instance);
                    AchievementHelper.ShowAchievementDetailPopup(0);
                }
            });
        }
    }

    /// <param name="game">None: there is no opponent yet.</param>
    public void OnRandomOpponentClick(Game? game)
    {
        if (game is not null)
        {
            game.IsNew = false;
            m_ClassicGameSummaryController.Open(game);
        }
        else if (NewMatchmakingFailSafeSetting.Current.UseNewMatchmaking)
        {
            m_InstantiatedViews.OpenViewOnClick(typeof(GameBoardTransitionView));
        }
        else
        {
            // Home shows that somebody is being looked for.
            Games.RequestRandomOpponent(FilePersistantManager.GetCurrentLanguage()).LogFailure(Tag);
            m_NavigationManager.Pop();
        }
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_GameController);
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_FriendsViewController);
        Locator.LocateFirst(out _languages);
        Locator.LocateFirst(out m_InstantiatedViews);
        Locator.LocateFirst(out m_ClassicGameSummaryController);
        m_RandomOpponentCellController.onCellClicked += OnRandomOpponentClick;
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnBackPressed += RandomOpponentCellController.ResetRandomOpponentGame;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnShown += () =>
        {
            _refreshing?.Stop();
            _refreshing = Run(Refresh());
        };
        m_ViewController.OnWillHide += () => _refreshing?.Stop();
    }

    private static void OnWillShow() => s_RefreshFrequency.Follow(CommonMethodsExtended.Instance.MainRefreshTime);

    private IEnumerator Refresh()
    {
        while (true)
        {
            FetchGameLists().LogFailure(Tag);
            yield return Wait.Seconds(s_RefreshFrequency.Seconds);
        }
    }

    private async Task FetchGameLists() => m_RandomOpponentCellController.OnGameListRefreshed(await Games.GetAllGameLists());

    private void ChooseLanguage()
    {
        _languages.m_languageButtonController = _language;
        _languages.Open();
    }
}
