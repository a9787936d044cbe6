using Worbix.Words;

namespace Worbix.Lobby;

public sealed partial class MainViewController
{
    /// <summary>Those that the player is asked about, one after another.</summary>
    private List<Game> _processedGameInvites = [];

    /// <summary>Those that he didn't want to answer now.</summary>
    private readonly HashSet<long> _putOff = [];

    private bool _showingInvitePopup;

    /// <summary>From a link outside the game.</summary>
    private static string? _openedInvitation;

    static MainViewController() => Host.Resetting += static () => _openedInvitation = null;

    /// <summary>The player has followed an invitation into the game. It waits for this screen, and so interrupts nothing.</summary>
    public static void OpenInvitation(string reference)
    {
        _openedInvitation = reference;
        Locator.FindReference<MainViewController>()?.FollowInvitation();
    }

    private void FollowInvitation()
    {
        if (_openedInvitation is { } reference && IsActiveAndEnabled && Navigation.IsActiveView(_viewController))
        {
            _openedInvitation = null;
            Locator.FindReference<FriendsViewController>()?.OpenInvitation(reference);
        }
    }

    internal void ShowGameInvitePopup(List<Game> invites)
    {
        if (_showingInvitePopup || Navigation.CurrentView != _viewController)
        {
            return;
        }
        _processedGameInvites = invites.FindAll(invitation => !_putOff.Contains(invitation.id));
        if (_processedGameInvites is not [var game, ..])
        {
            return;
        }
        if (game.type != TeamPlayHelper.TeamInviteType)
        {
            Ask(
                game, "Game Invite", string.Format(Localize("X has invited you to a game (Language: X)"), game.Opponent?.usernameStripped, LanguageOf(game)),
                "GAME_INVITE_ACCEPT", AnswerGameInvite);
        }
        else if (TeamPlayHelper.IsTeamPlayEnabledAndUnlocked())
        {
            var inviter = game.player1User;
            Ask(
                game, "TEAM_INVITE_TITLE",
                string.Format(Localize("TEAM_INVITE_DIALOG_LANGUAGE"), inviter?.usernameStripped, inviter?.teamDetails?.name, LanguageOf(game)),
                "JOIN", AnswerTeamInvite);
        }
        else
        {
            Backend.Games.DeclineGameInvite(game.id, game.language);
        }
    }

    private static string LanguageOf(Game game) => BoardConstants.GetLanguageStringForIndex(game.language);

    private void Ask(Game game, string title, string body, string confirm, Action<Game, bool> answer)
    {
        _showingInvitePopup = true;
        _putOff.Add(game.id);
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = Localize(title),
            bodyText = body,
            confirmButtonText = Localize(confirm),
            cancelButtonText = Localize("Cancel"),
            OnConfirm = () => Answer(true),
            OnCancel = () => Answer(false),
            OnHidden = InvitesPopupHidden,
        });

        void Answer(bool isAccepted)
        {
            _putOff.Remove(game.id);
            answer(game, isAccepted);
        }
    }

    /// <summary>One answer settles everything that this player has asked.</summary>
    private void AnswerGameInvite(Game game, bool isAccepted)
    {
        if (isAccepted)
        {
            Backend.Games.AcceptGameInvite(game.id, game.language, game.type);
        }
        else
        {
            Backend.Games.DeclineGameInvite(game.id, game.language);
        }
        _processedGameInvites.RemoveAll(other => other.Opponent?.userId == game.Opponent?.userId);
        RefreshGameList();
    }

    /// <summary>The invitation only looks like a game. It goes, whatever the answer.</summary>
    private void AnswerTeamInvite(Game game, bool isAccepted)
    {
        if (isAccepted && game.player1User?.teamDetails is { } team)
        {
            JoinTeam(team.teamId);
        }
        Backend.Games.DeclineGameInvite(game.id, game.language);
        _processedGameInvites.RemoveAll(other => other.player1User?.userId == game.player1User?.userId);
    }

    private async void JoinTeam(long team)
    {
        var isHere = Stay();
        try
        {
            await Backend.Teams.JoinTeam(team);
            if (isHere())
            {
                ShowTeamPlayView();
            }
        }
        catch (Exception error)
        {
            Debug.LogError(error);
            RectViewController.ShowConnectionErrorPopup();
        }
    }

    private void InvitesPopupHidden()
    {
        _showingInvitePopup = false;
        ShowGameInvitePopup(_processedGameInvites);
    }
}
