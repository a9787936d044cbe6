using Worbix.Account;
using Worbix.Events;
using Worbix.Round;

namespace Worbix.Lobby;

/// <summary>The screen on which the player starts a game: with anybody, with friends, for a team, or alone.</summary>
public sealed partial class NewGameController : ScreenBase
{
    /// <summary>The text that invites friends who aren't on the player's server.</summary>
    public static string Invitation => GameInvitation.AddLink(
        Localize("NEW_GAME_TWITTER_TWEET_TEXT", Backend.Player.corePlayerData.GetUserNameStripped()));

    private LanguagePickerViewController Languages => field ??= Locator.Get<LanguagePickerViewController>();

    public void Open() => Navigation.Push(Controller);

    public void FriendsClicked() => Locator.Get<FriendsViewController>().Open();

    public void OpenEvents() => Views.OpenViewOnClick(typeof(EventListView));

    public void OpenTeamPlay() => TeamPlayEntrance.Open(TeamPlayHelper.GetTeamplayCellState());

    /// <summary>Starts a practice round. The server gets no data about it.</summary>
    public void PracticeModeClicked()
    {
        Tracking.TrackPracticeModeStarted();
        Locator.Get<GameController>().OpenView(
            new Game { language = FilePersistantManager.GetCurrentLanguage(), rounds = [new GameRound()] },
            AbstractGameController.GameMode.PracticeMode);
    }

    /// <summary>
    /// Lets the player send friends a link that leads to the player's server. The home screen then shows the games with those who come. Players who have
    /// gone to another screen meanwhile stay there.
    /// </summary>
    public Task SendWhatsAppMessage()
    {
        // The friends' screen calls this, too. So this asks about the screen on top, and not only about this one.
        var isHere = Navigation.Stay();
        return GameInvitation.Share(static () => Invitation, () =>
        {
            if (isHere())
            {
                Navigation.PopToRoot();
            }
        });
    }

    /// <summary>Posts the link in a social network. This counts towards the achievement for inviting friends.</summary>
    public Task TwitterFollowersClicked() => GameInvitation.Share(static () => Invitation, static () =>
    {
        Challenge.UpdateChallengeAchievement(Backend.Achievements);
        AchievementHelper.ShowAchievementDetailPopup(0);
    });

    /// <param name="game">The game that the search for an opponent has found, or null if the search has found no game yet.</param>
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
            // The home screen then shows the search.
            Backend.Games.RequestRandomOpponent(FilePersistantManager.GetCurrentLanguage()).LogFailure();
            Navigation.Pop();
        }
    }

    protected override void OnCreated()
    {
        _randomOpponentCellController.onCellClicked += OnRandomOpponentClick;
        Controller.OnBackPressed += RandomOpponentCellController.ResetRandomOpponentGame;
        Controller.OnWillShow += _carousel.ShowKnown;
        RefreshFrequency.Repeat(Controller, () => Backend.Games.GetAllGameLists().Then(_randomOpponentCellController.OnGameListRefreshed));
    }
}
