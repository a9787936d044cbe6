using Worbix.Words;

namespace Worbix.Lobby;

internal static class GameInvitation
{
    /// <summary>True if the player has invited this user, and the user hasn't answered yet.</summary>
    /// <param name="toTeam">True for an invitation to a team, false for one to a game.</param>
    public static bool IsSentTo(long userId, bool toTeam = false) => (!toTeam && Backend.Games.IsInviting(userId))
        || Backend.Games.GetAllGameListsFromCache().Requests
            .Exists(game => game.Opponent?.userId == userId && (game.type == TeamPlayHelper.TeamInviteType) == toTeam);

    /// <summary>A text that says how many friends haven't answered yet.</summary>
    public static string Unanswered(int count) => count == 1
        ? Localize("Waiting for 1 friend to accept game")
        : string.Format(Localize("Waiting for X friends to accept game"), count);

    /// <summary>Adds the player's link to a text. People who have the game become the player's friends by opening the link.</summary>
    public static string AddLink(string text) => $"{text}\n{ShareTheLoveMethods.Instance.Invitation}".TrimEnd();

    /// <summary>Shares a link to the player's server. If the server is closed to other computers, the player is first asked to open it.</summary>
    /// <param name="write">Returns the text of the invitation. Called once there is a link.</param>
    /// <param name="shared">Called when the player can send the invitation.</param>
    public static void Share(Func<string> write, Action? shared = null)
    {
        if (ShareTheLoveMethods.Instance.Invitation is null && !ServerState.IsOpen && ServerState.LetFriendsIn is { } letFriendsIn)
        {
            RectViewController.ShowPopup(new MessageChoiceAlertData
            {
                titleText = Localize("HOST_QUESTION"),
                bodyText = Localize("HOST_QUESTION_NOTE"),
                confirmButtonText = Localize("HOST_LET_IN"),
                cancelButtonText = Localize("Later"),
                WaitsFor = () => letFriendsIn(true),
                OnConfirm = () => ShareLink(write, shared).LogFailure(),
            });
        }
        else
        {
            ShareLink(write, shared).LogFailure();
        }
    }

    private static async Task ShareLink(Func<string> write, Action? shared)
    {
        if (ShareTheLoveMethods.Instance.Invitation is null)
        {
            // There was no link yet, because other computers couldn't reach the server. This may have changed, so the link is requested again.
            await ShareTheLoveMethods.Instance.RequestCreateAdjustShareLink().OrConnectionError();
        }
        if (ShareTheLoveMethods.Instance.Invitation is null)
        {
            RectViewController.ShowMessage(App.ProductName, Localize("HOST_NO_NETWORK"));
            return;
        }
        Outside.Sharing.Share(write());
        shared?.Invoke();
    }

    /// <summary>A button that shares the player's link, for people who don't have the game, or who play elsewhere.</summary>
    public static Button ShareButton() =>
        Button(Localize("NEW_GAME_SHARE"), static () => Locator.Get<NewGameController>().SendWhatsAppMessage(), Icons.Share);

    /// <summary>The text that asks whether to invite somebody to a game. It names the game's language, which the player can't choose here.</summary>
    public static string Question(string? name, int language) =>
        string.Format(Localize("Invite X to a game?"), name, BoardConstants.GetLanguageStringForIndex(language));

    /// <param name="show">Shows whether the player is invited: called when the invitation is sent, and when the server has answered.</param>
    /// <param name="sent">Called when the server has accepted the invitation.</param>
    public static void Confirm(long userId, string? name, Action show, Action? sent = null) => RectViewController.ShowPopup(new MessageChoiceAlertData
    {
        titleText = Question(name, FilePersistantManager.GetCurrentLanguage()),
        confirmButtonText = Localize("Invite"),
        cancelButtonText = Localize("Cancel"),
        OnConfirm = () => Send(userId, show, sent).LogFailure(),
    });

    /// <summary>If the other player is a bot, or has already invited this player, the game begins at once. The home screen then shows it.</summary>
    /// <returns>False when the server refuses. Then the player has seen a message.</returns>
    public static async Task<bool> Send(long userId, int language)
    {
        var invitation = Backend.Games.SendGameInvite(userId, language);
        if (!await invitation.OrConnectionError())
        {
            return false;
        }
        if ((await invitation).ParsedState == GameState.RUNNING)
        {
            Locator.FindReference<MainViewController>()?.ShowNewGame();
        }
        return true;
    }

    private static async Task Send(long userId, Action show, Action? sent)
    {
        var invitation = Send(userId, FilePersistantManager.GetCurrentLanguage());
        show();
        var isSent = await invitation;
        show();
        if (isSent)
        {
            sent?.Invoke();
        }
    }
}
