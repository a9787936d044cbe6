using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>Finds friends by their names, or by the invitations that they have sent. A new search replaces a running one.</summary>
/// <param name="loading">Shows that a search is running.</param>
/// <param name="found">Called with the player who has the name.</param>
/// <param name="readFriends">Reads the player's friends again, because an invitation may have brought a new friend.</param>
internal sealed class PlayerSearch(Loading loading, Action<WorbixUser> found, Func<Task> readFriends)
{
    private int _last;

    public bool IsRunning => loading.Object.IsActive;

    /// <summary>Ignores the result of a running search, because the player does something else now.</summary>
    public void Forget()
    {
        _last++;
        loading.SetActive(false);
    }

    /// <param name="text">What the player has typed or pasted.</param>
    public async Task SearchFieldFinished(string text)
    {
        var invitation = Invitation.Read(text);
        if (invitation is not null && !Visits.IsHere(invitation))
        {
            Visits.Ask(invitation);
        }
        else if ((invitation?.Inviter ?? ShareTheLoveMethods.FindReference(text)) is { } reference)
        {
            await Accept(reference);
        }
        else if (text.Trim() is { Length: > 0 } name)
        {
            await FindByName(name);
        }
    }

    /// <summary>Makes friends of the player and the sender of the invitation.</summary>
    /// <returns>The id of the sender. Null if there is no other player who has sent it.</returns>
    public async Task<long?> Accept(string reference)
    {
        var request = ShareTheLoveMethods.Instance.RequestInstallationAttribute(reference);
        await IsWantedAfter(request);
        if (request.IsFaulted)
        {
            await ExplainInvitation(reference);
        }
        await readFriends();
        return request.IsCompletedSuccessfully ? request.Result.inviterUserId : null;
    }

    private static async Task ExplainInvitation(string reference)
    {
        if (!await ShareTheLoveMethods.Instance.LeadsToOwnAccount(reference))
        {
            RectViewController.ShowMessage(Localize("FRIENDS_NOT_FOUND"), Localize("FRIENDS_INVITATION_UNKNOWN"));
        }
        else if (!ServerChoice.IsAway)
        {
            // On another device, the player's own invitation has led them to their account. Here, they have only tried it.
            RectViewController.ShowMessage(App.ProductName, Localize("FRIENDS_NONE_NOTE", Localize("NEW_GAME_SHARE")));
        }
    }

    private async Task FindByName(string name)
    {
        var request = Backend.Friends.FindWxFriend(name);
        if (!await IsWantedAfter(request))
        {
            return;
        }
        try
        {
            var user = await request;
            if (user.userId == Backend.Player.GetUserId())
            {
                RectViewController.ShowMessage(user.usernameStripped ?? "", Localize("STATS_YOU"));
            }
            else
            {
                found(user);
            }
        }
        catch (SkylanceRequestException exception)
        {
            Explain(exception, name);
        }
    }

    /// <summary>Waits until a search has ended, successful or not. Returns true if the player is still waiting for its result.</summary>
    private async Task<bool> IsWantedAfter(Task search)
    {
        var number = ++_last;
        loading.SetActive(true);
        await search.ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.SuppressThrowing);
        var isWanted = number == _last;
        if (isWanted)
        {
            Host.Current.Attention.Act();
            loading.SetActive(false);
        }
        return isWanted;
    }

    /// <summary>Shows why nobody was found. The player may have pasted a long text as a name, so only its beginning is shown.</summary>
    private static void Explain(SkylanceRequestException failure, string name)
    {
        if (failure.ServerMessage == ServerError.USER_NOT_FOUND)
        {
            var shown = string.Concat(name.EnumerateRunes().Take(User.LongestName));
            RectViewController.ShowMessage(Localize("FRIENDS_NOT_FOUND"), Localize("FRIENDS_NOT_FOUND_NOTE", shown, Localize("NEW_GAME_SHARE")));
        }
        else
        {
            RectViewController.ShowConnectionErrorPopup();
        }
    }
}
