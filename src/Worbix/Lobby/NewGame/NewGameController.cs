using System.Collections;
using Worbix.Account;
using Worbix.Events;
using Worbix.Round;

namespace Worbix.Lobby;

/// <summary>Where the player starts a game: with anybody, with friends, for a team, or alone.</summary>
public sealed partial class NewGameController : ScreenBase
{
    private static readonly RefreshFrequency RefreshFrequency = new();

    private Routine? _refreshing;

    /// <summary>What friends who play elsewhere are told.</summary>
    public static string Invitation => GameInvitation.AddLink(
        string.Format(LocalizationManager.Localize("NEW_GAME_TWITTER_TWEET_TEXT"), CoreSessionPlayerPersistedData.Instance.GetUserNameStripped()));

    private LanguagePickerViewController Languages => field ??= Locator.Get<LanguagePickerViewController>();

    public void Open() => Navigation.Push(Controller);

    public void FriendsClicked() => Locator.Get<FriendsViewController>().Open();

    public void OpenEvents() => Views.OpenViewOnClick(typeof(EventListView));

    public void OpenTeamPlay() => TeamPlayEntrance.Open(TeamPlayHelper.GetTeamplayCellState());

    /// <summary>A round for oneself, which no server hears of.</summary>
    public void PracticeModeClicked()
    {
        Tracking.TrackPracticeModeStarted();
        Locator.Get<GameController>().OpenView(
            new Game { language = FilePersistantManager.GetCurrentLanguage(), rounds = [new GameRound()] },
            AbstractGameController.GameMode.PracticeMode);
    }

    /// <summary>Tells friends who aren't here yet where to find the player.</summary>
    public void SendWhatsAppMessage() => GameInvitation.Share(static () => Invitation);

    /// <summary>Tells everybody.</summary>
    public void TwitterFollowersClicked() => GameInvitation.Share(static () => Invitation, static () =>
    {
        Challenge.UpdateChallengeAchievement(Backend.Achievements);
        AchievementHelper.ShowAchievementDetailPopup(0);
    });

    /// <param name="game">None: there is no opponent yet.</param>
    public void OnRandomOpponentClick(Game? game)
    {
        if (game is not null)
        {
            game.IsNew = false;
            Locator.Get<ClassicGameSummaryController>().Open(game);
        }
        else if (NewMatchmakingFailSafeSetting.Current.UseNewMatchmaking)
        {
            Views.OpenViewOnClick(typeof(GameBoardTransitionView));
        }
        else
        {
            // Home shows that somebody is being looked for.
            Backend.Games.RequestRandomOpponent(FilePersistantManager.GetCurrentLanguage()).LogFailure();
            Navigation.Pop();
        }
    }

    protected override void OnCreated()
    {
        _randomOpponentCellController.onCellClicked += OnRandomOpponentClick;
        Controller.OnBackPressed += RandomOpponentCellController.ResetRandomOpponentGame;
        Controller.OnWillShow += OnWillShow;
        Controller.OnShown += () =>
        {
            _refreshing?.Stop();
            _refreshing = Run(Refresh());
        };
        Controller.OnWillHide += () => _refreshing?.Stop();
    }

    private void OnWillShow()
    {
        _carousel.ShowKnown();
        RefreshFrequency.Follow(Backend.Settings.MainRefreshTime);

        // This computer may have got another address since the login, or its first.
        ShareTheLoveMethods.Instance.RequestCreateAdjustShareLink().LogFailure();
    }

    private IEnumerator Refresh()
    {
        while (true)
        {
            FetchGameLists().LogFailure();
            yield return Wait.Seconds(RefreshFrequency.Seconds);
        }
    }

    private async Task FetchGameLists() => _randomOpponentCellController.OnGameListRefreshed(await Backend.Games.GetAllGameLists());
}
