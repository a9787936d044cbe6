using System.Net;
using Worbix.Account;
using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>
/// Takes the player to the servers of friends. Any page can have links to them, so the game says nothing to a server before the player
/// wants to go there.
/// </summary>
public static class Visits
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private static Invitation? _opened;

    static Visits() => Host.Resetting += static () => _opened = null;

    /// <summary>The player has opened a link outside the game. It waits until he can be asked.</summary>
    public static void Open(string link)
    {
        if (Invitation.Read(link) is { } invitation)
        {
            _opened = invitation;
            if (Locator.FindReference<MainViewController>() is not null || Locator.FindReference<LoginViewController>() is { IsActiveAndEnabled: true })
            {
                Follow();
            }
        }
    }

    /// <summary>For screens on which the player can be asked.</summary>
    internal static void Follow()
    {
        if (_opened is not { } invitation)
        {
            return;
        }
        var isLoggedIn = Skylance.Instance is { IsLoggedIn: true };
        if (!invitation.LeadsTo(DeploymentSettings.Current) || (ServerChoice.IsAway && !isLoggedIn))
        {
            _opened = null;
            Ask(invitation);
        }
        else if (isLoggedIn)
        {
            _opened = null;
            MainViewController.OpenInvitation(invitation.Inviter);
        }
    }

    /// <summary>Leads home or, from there, back to the friend's server that the player was on last.</summary>
    internal static Button SwitchButton()
    {
        var button = ServerChoice.IsAway
            ? QuietButton(Localize("VISIT_END"), ServerChoice.GoBack, Icons.Home)
            : QuietButton(string.Format(Localize("VISIT_AGAIN"), ServerChoice.FriendsServer), ServerChoice.GoBack, Icons.Friends);
        return ServerChoice.FriendsServer is null ? button.Hidden() : button;
    }

    internal static void Ask(Invitation invitation) => RectViewController.ShowPopup(new MessageChoiceAlertData
    {
        titleText = string.Format(Localize("VISIT_QUESTION"), Invitation.NameOf(invitation.Server)),
        bodyText = Localize("VISIT_NOTE"),
        confirmButtonText = Localize("Play"),
        cancelButtonText = Localize("Cancel"),
        OnConfirm = () => Go(invitation).LogFailure(nameof(Visits)),
    });

    private static async Task Go(Invitation invitation)
    {
        var answer = await Web.Get(invitation.Door, Patience, Invitation.MaxLength, isStraight: true);
        var isTooLate = answer.Status == (int)HttpStatusCode.Gone;
        if ((isTooLate ? ServerChoice.FindSettings(invitation) : invitation.Open(answer.Body)) is { } settings)
        {
            ServerChoice.GoTo(settings, invitation.Inviter);
            return;
        }
        RectViewController.ShowMessage(
            Localize("FRIENDS_NOT_FOUND"),
            isTooLate ? Localize("VISIT_TOO_LATE") : string.Format(Localize("VISIT_NO_SERVER"), Invitation.NameOf(invitation.Server)));
    }
}
