using System.Net;
using Worbix.Round;
using Worbix.Wire;
using Worbix.Words;

namespace Worbix.Lobby;

/// <summary>
/// Brings two people into a game. If the other person has invited the player, or waits for their round, the player
/// needn't invite them. So every button that leads to a game with somebody calls <see cref="InvitePlayerToGame"/> or <see cref="TryPlay"/>.
/// </summary>
internal static class GameInvitation
{
    /// <summary>True if the player has invited this user to a game, and the user hasn't answered yet.</summary>
    public static bool AlreadyInvited(long userId) =>
        Backend.Games.FindPairing(userId, FilePersistantManager.GetCurrentLanguage()).Pairing == Pairing.HasInvited;

    /// <summary>True if the player has invited this user to their team, and the user hasn't answered yet.</summary>
    public static bool IsSentToTeam(long userId) => Backend.Games.GetAllGameListsFromCache().Requests
        .Exists(game => game.Opponent?.userId == userId && game.type == TeamPlayHelper.TeamInviteType);

    /// <summary>Requests the games regularly while the screen is shown, because the other person may invite the player, or accept an invitation.</summary>
    public static void Follow(RectViewController screen) =>
        RefreshFrequency.Repeat(screen, static () => Backend.Games.GetAllGameLists().LogFailure());

    /// <summary>A text that says how many friends haven't answered yet.</summary>
    public static string Unanswered(int count) => count == 1
        ? Localize("Waiting for 1 friend to accept game")
        : Localize("Waiting for X friends to accept game", count);

    /// <summary>
    /// Adds the player's link to a text. People who have the game become the player's friends by opening the link. People in the player's home may need
    /// another link than those who live elsewhere, so there can be two.
    /// </summary>
    public static string AddLink(string text)
    {
        var (link, atHome) = (ShareTheLoveMethods.Instance.Invitation, ShareTheLoveMethods.Instance.InvitationAtHome);
        return string.Join('\n', new[]
        {
            text,
            link,
            atHome is null ? null : $"{Localize("HOST_AT_HOME")} {atHome}",
            link is null || !ServerState.IsOpen ? null : Localize("HOST_LINK_NOTE"),
        }.OfType<string>());
    }

    /// <summary>Shares a link to the player's server. If the server is closed to other computers, the player is first asked to open it.</summary>
    /// <param name="write">Returns the text of the invitation. Called once there is a link.</param>
    /// <param name="ready">Called when there is a link, before the player sees that they can send the invitation.</param>
    public static async Task Share(Func<string> write, Action? ready = null)
    {
        if (!ServerState.IsOpen && ServerState.LetFriendsIn is { } letFriendsIn)
        {
            RectViewController.ShowPopup(new MessageChoiceAlertData
            {
                titleText = Localize("HOST_QUESTION"),
                bodyText = Localize("HOST_QUESTION_NOTE"),
                confirmButtonText = Localize("HOST_LET_IN"),
                cancelButtonText = Localize("Later"),
                WaitsFor = async () =>
                {
                    await letFriendsIn(true);
                    await AskRouter();
                },
                OnConfirm = () => ShareLink(write, ready).LogFailure(),
            });
            return;
        }
        await AskRouter();
        await ShareLink(write, ready);
    }

    private static Task AskRouter() => ServerState.AskRouter?.Invoke() ?? Task.CompletedTask;

    private static async Task ShareLink(Func<string> write, Action? ready)
    {
        // The link is made again, because this computer's address may have changed since the last invitation.
        if (!await ShareTheLoveMethods.Instance.RequestCreateAdjustShareLink().OrConnectionError())
        {
            return;
        }
        if (ShareTheLoveMethods.Instance.Invitation is not { } link)
        {
            RectViewController.ShowMessage(App.ProductName, Localize(ServerState.IsOpen ? "HOST_NO_NETWORK" : "HOST_REFUSED"));
            return;
        }
        ready?.Invoke();
        var isOnlyForHome = ServerState.IsOpen && IPAddress.TryParse(new Uri(link).Host, out var address) && PrivateAddresses.Contain(address);
        Outside.Sharing.Share(write(), note: isOnlyForHome ? WhyOnlyForHome : null);
    }

    /// <summary>On a Mac, the game finds no router until the player allows it to use the local network.</summary>
    private static string WhyOnlyForHome => (OperatingSystem.IsMacOS() ? $"{Localize("VISIT_MAC")}\n" : "") + Localize("HOST_ONLY_AT_HOME");

    /// <summary>A button that shares the player's link, for people who don't have the game, or who play on another server.</summary>
    public static Button ShareButton() =>
        ShareButton("NEW_GAME_SHARE", Icons.Share, static () => Locator.Get<NewGameController>().SendWhatsAppMessage());

    /// <summary>A button that looks busy until the player's link is there and can be shared.</summary>
    public static Button ShareButton(string text, Sprite icon, Func<Task> share)
    {
        var button = Button(Localize(text), icon: icon);
        button.Clicked += () => button.WaitFor(share()).LogFailure();
        return button;
    }

    /// <summary>The text that asks whether to invite somebody to a game. It names the game's language, which the player can't choose here.</summary>
    public static string Question(string? name, int language) =>
        Localize("Invite X to a game?", name, BoardConstants.GetLanguageStringForIndex(language));

    /// <summary>Leads to a game with this person. If nothing is open between the two, the player is asked whether to invite them.</summary>
    /// <param name="sent">Called when the invitation is sent, and the other person has to answer it.</param>
    public static void InvitePlayerToGame(long userId, string? name, Action? sent = null)
    {
        var language = FilePersistantManager.GetCurrentLanguage();
        if (!TryPlay(userId, language))
        {
            RectViewController.ShowPopup(new MessageChoiceAlertData
            {
                titleText = Question(name, language),
                confirmButtonText = Localize("Invite"),
                OnConfirm = () => Invite(userId, language, sent).LogFailure(),
            });
        }
    }

    /// <summary>Opens the game with this person, or accepts their invitation.</summary>
    /// <returns>False if nothing is open between the two. Then the player can invite them.</returns>
    public static bool TryPlay(long userId, int language)
    {
        var (pairing, game) = Backend.Games.FindPairing(userId, language);
        if (pairing == Pairing.Playing)
        {
            Open(game!);
        }
        else if (pairing == Pairing.IsInvited)
        {
            Accept(game!).OrConnectionError().LogFailure();
        }
        return pairing != Pairing.Nothing;
    }

    /// <summary>Invites this person, unless they have invited the player meanwhile. If this fails, the player sees a message, and the task fails.</summary>
    public static Task Invite(long userId, int language, Action? sent = null) =>
        TryPlay(userId, language) ? Task.CompletedTask : Send(userId, language, sent);

    /// <summary>Accepts an invitation and opens the game, so that the player can begin at once.</summary>
    public static async Task Accept(Game invitation)
    {
        var isHere = Locator.Get<ViewNavigationManager>().Stay();
        await Backend.Games.AcceptGameInvite(invitation.id, invitation.language, invitation.type);
        if (isHere() && Backend.Games.GetGameFromCache(invitation.id) is { } game)
        {
            Open(game);
        }
    }

    /// <summary>If the other player is a bot, or has invited this player in the meantime, the game begins at once, and opens.</summary>
    private static async Task Send(long userId, int language, Action? sent)
    {
        var isHere = Locator.Get<ViewNavigationManager>().Stay();
        var invitation = Backend.Games.SendGameInvite(userId, language);
        await invitation.OrConnectionError();
        var game = await invitation;
        if (game.ParsedState == GameState.REQUEST)
        {
            sent?.Invoke();
        }
        else if (isHere())
        {
            Open(game);
        }
    }

    /// <summary>Opens a game that the player has asked for. The server's answer may have come a moment after their press.</summary>
    private static void Open(Game game)
    {
        Host.Current.Attention.Act();
        Locator.Get<ClassicGameSummaryController>().Open(game);
    }
}
