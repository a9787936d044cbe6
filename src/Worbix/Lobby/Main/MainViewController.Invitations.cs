using Worbix.Words;

namespace Worbix.Lobby;

public sealed partial class MainViewController
{
    /// <summary>The invitations that the player is asked about, one after another.</summary>
    private List<Game> _processedGameInvites = [];

    /// <summary>The ids of invitations that were shown. They aren't shown again before the player comes back to this screen.</summary>
    private readonly HashSet<long> _putOff = [];

    private bool _showingInvitePopup;

    /// <summary>The invitation whose link the player has opened outside the game.</summary>
    private static string? _openedInvitation;

    static MainViewController() => Host.Resetting += static () => (_openedInvitation, IsInvited) = (null, false);

    /// <summary>True if the player has opened an invitation's link since the game was started.</summary>
    internal static bool IsInvited { get; private set; }

    /// <summary>Called when the player opens an invitation's link. The link is stored until this screen or the friends' screen is shown.</summary>
    public static void OpenInvitation(string reference)
    {
        (_openedInvitation, IsInvited) = (reference, true);
        Locator.FindReference<MainViewController>()?.FollowInvitation();
    }

    /// <summary>Accepts the opened invitation. New players first finish the tutorial and choose a name.</summary>
    internal void FollowInvitation()
    {
        if (_openedInvitation is not null && !ViewNavigationManager.FirstTimeUser)
        {
            Navigation.WhenFree(() =>
            {
                var friends = Locator.FindReference<FriendsViewController>();
                if (_openedInvitation is { } reference
                    && ((IsActiveAndEnabled && Navigation.IsActiveView(Controller)) || Navigation.IsActiveView(friends?.Controller)))
                {
                    _openedInvitation = null;
                    friends?.OpenInvitation(reference);
                }
            });
        }
    }

    /// <summary>Asks about the invitations when that doesn't disturb the player. If they leave this screen before, they are asked when they come back.</summary>
    internal void ShowGameInvitePopup(List<Game> invites)
    {
        if (!_showingInvitePopup)
        {
            _processedGameInvites = invites;
            Navigation.WhenCalm(WhileHere(AskAboutNext));
        }
    }

    private void AskAboutNext()
    {
        if (_showingInvitePopup || Navigation.CurrentView != Controller)
        {
            return;
        }
        _processedGameInvites = _processedGameInvites.FindAll(invitation => !_putOff.Contains(invitation.id) && CanAccept(invitation));
        if (_processedGameInvites is not [var game, ..])
        {
            return;
        }
        if (game.type != TeamPlayHelper.TeamInviteType)
        {
            Ask(
                game, "Game Invite", Localize("X has invited you to a game (Language: X)", game.Opponent?.usernameStripped, LanguageOf(game)),
                "GAME_INVITE_ACCEPT", GameInvitation.Accept);
        }
        else
        {
            var inviter = game.player1User;
            Ask(
                game, "TEAM_INVITE_TITLE",
                Localize("TEAM_INVITE_DIALOG_LANGUAGE", inviter?.usernameStripped, inviter?.teamDetails?.name, LanguageOf(game)),
                "JOIN", JoinTeam);
        }
    }

    /// <summary>An invitation to a team waits until the player's level allows teams, and they are in no other team.</summary>
    private static bool CanAccept(Game invitation) =>
        invitation.type != TeamPlayHelper.TeamInviteType || (TeamPlayHelper.IsTeamPlayEnabledAndUnlocked() && !TeamPlayHelper.IsInTeam());

    private static string LanguageOf(Game game) => BoardConstants.GetLanguageStringForIndex(game.language);

    private void Ask(Game game, string title, string body, string confirm, Func<Game, Task> accept)
    {
        _showingInvitePopup = true;
        _putOff.Add(game.id);
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = Localize(title),
            bodyText = body,
            confirmButtonText = Localize(confirm),
            cancelButtonText = Localize("TIME_EXTENSION_DECLINE"),
            WaitsFor = () => Accept(game, accept),
            OnCancel = () => Decline(game),
            OnHidden = InvitesPopupHidden,
        });
    }

    /// <summary>If the invitation can't be accepted, the player sees a message. They are asked again as long as the invitation exists.</summary>
    private async Task Accept(Game game, Func<Game, Task> accept)
    {
        Settle(game);
        if (await accept(game).OrConnectionError())
        {
            _tableView.ShowTop();
        }
        else
        {
            _putOff.Remove(game.id);
        }
        RefreshGameList();
    }

    private void Decline(Game game)
    {
        Settle(game);
        Backend.Games.DeclineGameInvite(game.id, game.language);
        RefreshGameList();
    }

    /// <summary>Removes all invitations from the same person, because the player's answer applies to all of them.</summary>
    private void Settle(Game game) => _processedGameInvites.RemoveAll(other => other.Opponent?.userId == game.Opponent?.userId);

    /// <summary>An invitation to a team is stored as a game. After the player has joined, it must be removed.</summary>
    private async Task JoinTeam(Game invitation)
    {
        var isHere = Stay();
        await Backend.Teams.JoinTeam(invitation.player1User?.teamDetails?.teamId ?? 0);
        Backend.Games.DeclineGameInvite(invitation.id, invitation.language);
        if (isHere())
        {
            ShowTeamPlayView();
        }
    }

    private void InvitesPopupHidden()
    {
        _showingInvitePopup = false;
        ShowGameInvitePopup(_processedGameInvites);
    }
}
