using System.Net;
using Worbix.Account;
using Worbix.Help;
using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>
/// Opens links that lead to the servers of friends. Any web page can contain such a link, so the game sends nothing to a server before the player has
/// agreed to go there.
/// </summary>
public static class Visits
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private static Invitation? _opened;

    static Visits() => Host.Resetting += static () => _opened = null;

    /// <summary>True if the player has opened a link to another server, and will be asked whether to go there.</summary>
    internal static bool IsAwaited => _opened is { } invitation && !IsHere(invitation);

    /// <summary>Called when the player has opened a link outside the game. The link is stored until a screen can ask the player about it.</summary>
    public static void Open(string link)
    {
        if (Invitation.Read(link) is { } invitation)
        {
            _opened = invitation;
            // While the terms of service are open, they would cover the question whether to open the link. So the home screen asks later.
            if (Locator.FindReference<MainViewController>() is not null
                || Locator.FindReference<LoginViewController>() is { IsActiveAndEnabled: true } && !TovCenter.IsOpen)
            {
                ViewNavigationManager.InTurn(Follow);
            }
            else if (IsAwaited)
            {
                Locator.FindReference<BootManager>()?.StopTellingNoConnection();
            }
        }
    }

    /// <summary>Opens the stored link. Only called when a question about the server doesn't disturb.</summary>
    internal static void Follow()
    {
        if (_opened is not { } invitation)
        {
            return;
        }
        if (!IsHere(invitation))
        {
            _opened = null;
            Ask(invitation);
        }
        else if (Skylance.Instance is { IsLoggedIn: true })
        {
            _opened = null;
            MainViewController.OpenInvitation(invitation.Inviter);
        }
    }

    /// <summary>
    /// True if the player is already on the invitation's server, whichever of its addresses the invitation names. If the friend's server doesn't answer, the
    /// result is false for a new address, so that the game changes to it.
    /// </summary>
    internal static bool IsHere(Invitation invitation) => invitation.LeadsTo(DeploymentSettings.Current)
        && (!ServerChoice.IsAway || !Backend.IsCutOff || invitation.Server == DeploymentSettings.Current.Address);

    /// <summary>The text and icon of a button that leads back: to the player's own server, or from there to a friend's.</summary>
    internal static (string Text, Sprite Icon) WayBack(Visit visit) => ServerChoice.IsAway
        ? (Localize("VISIT_END"), Icons.Home)
        : (Localize("VISIT_AGAIN", visit.Friend), Icons.Friends);

    /// <summary>A button that switches between the player's own server and the last friend's, for screens without a login.</summary>
    internal static Button SwitchButton()
    {
        if (ServerChoice.Visits is not [var latest, ..])
        {
            return QuietButton("", GoBack).Hidden();
        }
        var (text, icon) = WayBack(latest);
        return QuietButton(text, GoBack, icon);
    }

    /// <summary>The name with which the player skips the tutorial on another server. Null for new players, who haven't finished the tutorial.</summary>
    private static string? PlayerName =>
        Backend.Player.HasLocalUserData && !ViewNavigationManager.FirstTimeUser ? Backend.Player.corePlayerData.GetUserNameStripped() : null;

    internal static void Ask(Invitation invitation)
    {
        var isAsked = true;
        var addresses = new[] { invitation, invitation.AtHome ?? invitation }.Select(static link => Invitation.NameOf(link.Server)).Distinct();
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            titleText = Localize("VISIT_QUESTION", invitation.Friend),
            // Any web page can write any name into a link. So the player also sees where the link really leads.
            bodyText = $"{Localize("VISIT_NOTE")}\n{Localize("VISIT_ADDRESS", string.Join(", ", addresses))}",
            confirmButtonText = Localize("Play"),
            WaitsFor = () => Try(() => Go(invitation, () => isAsked)),
            OnWillHide = _ => isAsked = false,
        });
    }

    internal static void GoBack() => GoBack(ServerChoice.Visits[0]);

    internal static void GoBack(Visit visit) => Try(() =>
    {
        ServerChoice.GoBack(visit, PlayerName);
        return Task.CompletedTask;
    }).LogFailure();

    /// <summary>Changes the server. If the choice can't be stored, the player stays on the current server, and sees a message.</summary>
    private static async Task Try(Func<Task> travel)
    {
        try
        {
            await travel();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Where the player goes can't be kept: {exception.Message}");
            RectViewController.ShowMessage(App.ProductName, Localize("SERVER_DATA_UNUSABLE"));
        }
    }

    /// <param name="isWanted">Returns false if the player has cancelled before the server has answered.</param>
    /// <param name="isLast">True for the server's other address, which is tried once the first one hasn't answered.</param>
    private static async Task Go(Invitation invitation, Func<bool> isWanted, bool isLast = false)
    {
        if (ServerChoice.TryGoHome(invitation, PlayerName))
        {
            return;
        }
        if (invitation.Identity.Length == 0)
        {
            RectViewController.ShowMessage(Localize("FRIENDS_NOT_FOUND"), Localize("VISIT_OTHER_VERSION"));
            return;
        }
        var terms = Task.WhenAll(
            ReadTerms(DeploymentSettings.Current.Address, DeploymentSettings.Current.Identity), ReadTerms(invitation.Server, invitation.Identity));
        var (answer, welcome) = await ServerChoice.Knock(invitation);
        var hasSameTerms = await terms is [{ Status: (int)HttpStatusCode.OK } here, var there] && here.Body.SequenceEqual(there.Body);
        if (!isWanted())
        {
            return;
        }
        var isTooLate = answer.Status == (int)HttpStatusCode.Gone;
        if (isTooLate && ServerChoice.TryReturn(invitation, PlayerName))
        {
            return;
        }
        if (welcome is not null)
        {
            ServerChoice.GoTo(invitation, welcome, PlayerName, hasSameTerms);
            return;
        }
        // In the friend's home, the address for people elsewhere may lead nowhere. The text of the invitation or an earlier visit can tell the other one.
        if (!isTooLate && !isLast && (invitation.AtHome ?? ServerChoice.FindOther(invitation)) is { } other)
        {
            await Go(other, isWanted, isLast: true);
            return;
        }
        var reason = isTooLate ? Localize("VISIT_TOO_LATE")
            : $"{Localize("VISIT_NO_ANSWER", invitation.Friend)} {Localize("VISIT_NEW_LINK")}";
        // A Mac asks the player whether the game may use the local network. Until they agree, it claims that there is no way to the other computer.
        if (OperatingSystem.IsMacOS() && answer.HasNoRoute)
        {
            RectViewController.ShowMessage(Localize("FRIENDS_NOT_FOUND"), $"{Localize("VISIT_MAC")}\n{reason}", () => Ask(invitation));
            return;
        }
        RectViewController.ShowMessage(Localize("FRIENDS_NOT_FOUND"), reason);
    }

    private static Task<WebAnswer> ReadTerms(string? server, string? identity) =>
        Web.Get($"{server}terms", Patience, mostBytes: 100_000, Welcome.Check(identity));
}
