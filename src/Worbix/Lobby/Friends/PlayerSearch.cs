using Worbix.Wire;

namespace Worbix.Lobby;

/// <summary>Looks for a player by name, shows that it does, and says why when it finds nobody. Only the last search counts.</summary>
internal sealed class PlayerSearch(Loading loading, Action<WorbixUser> found)
{
    private int _last;

    /// <summary>The player has turned to something else.</summary>
    public void Forget() => _last++;

    public async Task Find(string name)
    {
        var search = ++_last;
        loading.SetActive(true);
        try
        {
            var user = await Backend.Friends.FindWxFriend(name);
            if (search != _last)
            {
                return;
            }
            if (user.userId == Backend.Player.GetUserId())
            {
                RectViewController.ShowMessage(user.usernameStripped ?? "", Localize("STATS_YOU"));
            }
            else
            {
                found(user);
            }
        }
        catch (SkylanceRequestException exception) when (search == _last)
        {
            Explain(exception, name);
        }
        finally
        {
            if (search == _last)
            {
                loading.SetActive(false);
            }
        }
    }

    /// <summary>Whoever pastes a whole letter isn't shown all of it.</summary>
    private static void Explain(SkylanceRequestException failure, string name)
    {
        if (failure.ServerMessage == ServerError.USER_NOT_FOUND)
        {
            var shown = string.Concat(name.EnumerateRunes().Take(User.LongestName));
            RectViewController.ShowMessage(Localize("FRIENDS_NOT_FOUND"), string.Format(Localize("FRIENDS_NOT_FOUND_NOTE"), shown));
        }
        else
        {
            RectViewController.ShowConnectionErrorPopup();
        }
    }
}
