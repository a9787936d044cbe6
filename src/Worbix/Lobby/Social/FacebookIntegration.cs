using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Worbix.Account;
using Worbix.Wire;

namespace Worbix.Lobby;

public delegate void OnFacebookLoggedIn(bool loggedIn);

public delegate void OnFacebookReceivedAllDataDone();

public delegate void LoadPictureCallback(Sprite picture);

/// <summary>Connects the player's account to the social network, finds friends who play, and turns their invitations into games and teams.</summary>
public sealed class FacebookIntegration : Singleton<FacebookIntegration>
{
    public const string k_FieldsForMe = "fields=id,name,apprequests,locale,";
    public const string k_FieldsForMyFriends = "friends.limit(1000).fields(name,id)";
    public const string k_MeQueryString = $"/me?{k_FieldsForMe}{k_FieldsForMyFriends}";

    private static readonly string[] ReadPermissionsDuringLogin = ["public_profile", "user_friends"];

    private readonly List<long> _teamIdsTeamPlayAppRequests = [];
    private OnFacebookLoggedIn? _facebookLoginCallback;
    private bool _loginOnStart;
    private int _readings;

    public event Action? OnFacebookInitialise;

    /// <summary>Called once, when <see cref="WorbixUsers"/> is loaded or can't be loaded.</summary>
    public OnFacebookReceivedAllDataDone? onFacebookReceivedAllDataDone { get; set; }

    /// <summary>True while a new player waits for a username, which is made from the name in <see cref="Profile"/>.</summary>
    public bool userDontHaveUsername { get; set; }

    /// <summary>The id of the player who has logged in to the social network. 0 if nobody has, or if the login happened outside Worbix.</summary>
    internal long Owner
    {
        get => Preferences.GetLong("socialOwner");
        set => Preferences.SetLong("socialOwner", value);
    }

    /// <summary>The player's "id", "name" and "locale" in the social network, as far as they are known.</summary>
    public Dictionary<string, string> Profile { get; private set; } = [];

    /// <summary>All friends from the social network, whether or not they play Worbix.</summary>
    public List<FacebookFriend> Friends { get; private set; } = [];

    /// <summary>Friends from the social network who play Worbix.</summary>
    public List<WorbixUser> WorbixUsers { get; } = [];

    /// <summary>The friends who have invited the player to a game. The ids are from the social network.</summary>
    public List<string> FacebookIdsAppRequests { get; } = [];

    /// <summary>The profile pictures that were loaded since the program's start. The key is a person's id in the social network.</summary>
    public Dictionary<string, Sprite> UsersFbProfileImages { get; } = [];

    private static SocialNetwork Network => Outside.SocialNetwork;

    private static ViewNavigationManager? Navigation =>
        ViewNavigationManager.Initialized ? Locator.FindReference<ViewNavigationManager>() : null;

    /// <param name="callback">Called with true if the player is now logged in to the social network.</param>
    public void Login(OnFacebookLoggedIn callback)
    {
        _facebookLoginCallback = callback;
        if (!IsEnabled)
        {
            _loginOnStart = true;
        }
        else if (Network.Account is null)
        {
            OnConfirmLogin();
        }
        else
        {
            callback(true);
        }
    }

    /// <summary>Lets the player log in to the social network if necessary, and finds out which friends play Worbix.</summary>
    /// <param name="found">Called when the friends are known or can't be loaded. If the player has to log in and doesn't, this isn't called.</param>
    /// <param name="loggedIn">Only called if the player had to log in. The argument says whether this succeeded.</param>
    public void FindFriends(OnFacebookReceivedAllDataDone found, OnFacebookLoggedIn? loggedIn = null)
    {
        if (Network.Account is not null && WorbixUsers.Count > 0)
        {
            found();
            return;
        }
        onFacebookReceivedAllDataDone = found;
        if (Network.Account is null)
        {
            Login(loggedIn ?? (static _ => { }));
        }
        else
        {
            FetchProfile();
        }
    }

    public void OnConfirmLogin() => LogIn().LogFailure();

    /// <summary>Also deletes the list of the player's friends, because the next player must not see it.</summary>
    public void FacebookLogOut()
    {
        Network.LogOut();
        (Profile, Friends) = ([], []);
        WorbixUsers.Clear();
        RefreshTopBar();
        RefreshTeamInvitations();
        if (Locator.FindReference<FacebookFriendsController>() is { IsActiveAndEnabled: true } friends)
        {
            friends.Initialize();
        }
    }

    /// <summary>Called while a player enters the game. Once they are in, their friends and invitations are fetched.</summary>
    internal void Expect() => Run(WaitForPlayer());

    /// <summary>Asks for the player's profile, friends and invitations.</summary>
    public void FetchProfile() => ReadProfile().LogFailure();

    public WorbixUser? GetUserNameFromFacebookId(string id) => WorbixUsers.Find(user => user.facebookId == id);

    /// <summary>The player's opponent in this game. Null if the opponent isn't a friend from the social network.</summary>
    public FacebookFriend? OpponentFBFriend(Game game) =>
        game.randomOpponent ? null : Friends.Find(friend => friend.id == game.Opponent?.facebookId);

    /// <summary>Does nothing if the picture can't be loaded.</summary>
    public async void LoadPictureFromURL(string url, LoadPictureCallback callback)
    {
        if (await Web.Get(url) is { Status: 200, Body: var body } && Sprite.Decode(url, body) is { } picture)
        {
            callback(picture);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance == this && !Network.IsInitialized)
        {
            Initialize().LogFailure();
        }
    }

    protected override void OnStarted()
    {
        if (_loginOnStart)
        {
            _loginOnStart = false;
            Login(_facebookLoginCallback!);
        }
    }

    private IEnumerator WaitForPlayer()
    {
        yield return Wait.Until(static () => ViewNavigationManager.Initialized);
        if (Network.Account is not null)
        {
            FetchProfile();
        }
    }

    private async Task Initialize()
    {
        await Network.Initialize();
        OnFacebookInitialise?.Invoke();
        if (Network.Account is not null)
        {
            await ReadProfile();
        }
    }

    private async Task LogIn()
    {
        var account = await Network.LogIn(ReadPermissionsDuringLogin);
        Owner = ViewNavigationManager.Initialized ? Backend.Player.GetUserId() : 0;
        RefreshTopBar();
        if (account is null)
        {
            RefreshTeamInvitations();
        }
        else
        {
            FetchProfile();
        }
        _facebookLoginCallback?.Invoke(account is not null);
    }

    private static void RefreshTopBar() => Navigation?.CurrentView?.Get<MainViewController>()?.SetTopbarProfile();

    private static void RefreshTeamInvitations() => Navigation?.CurrentView?.Get<TeamInviteFriendsController>()?.UpdateFacebookState();

    private async Task ReadProfile()
    {
        var number = ++_readings;
        var answer = await Network.Send(HttpMethod.Get, k_MeQueryString);
        var error = Json.Read<FacebookResponse>(answer)?.Error;
        Profile = error is null ? Util.DeserializeJSONProfile(answer) : [];
        if (userDontHaveUsername)
        {
            userDontHaveUsername = false;
            if (Locator.FindReference<LoginViewController>() is { Entrance.Attempt: { IsSocial: true, IsAwaited: true } } title)
            {
                title.Get<FacebookLogin>()!.SetUsernameFromFBName();
            }
        }

        // Friends are only loaded once the game is open, because another player may log in before that. If the profile was requested again in the
        // meantime, the later answer loads them.
        if (ViewNavigationManager.Initialized && number == _readings)
        {
            try
            {
                if (error is not null)
                {
                    Util.LogError(error.Message ?? "");
                }
                else if (Profile.GetValueOrDefault("id") == Backend.Player.FacebookData.GetId() || await HandleUser())
                {
                    await ProcessFacebookLogin(answer);
                }
            }
            finally
            {
                ReportAllData();
            }
        }
    }

    /// <summary>Connects the social account with this player, unless it belongs to another player. Returns true if it is this player's account.</summary>
    private async Task<bool> HandleUser()
    {
        if (Network.Account is not { } account)
        {
            return false;
        }
        SessionUser known;
        try
        {
            known = await Backend.Player.FetchFacebookUser(account.UserId, account.AccessToken);
        }
        catch (SkylanceRequestException exception) when (exception.ServerMessage == ServerError.UNKOWN_USERNAME)
        {
            if (Owner != Backend.Player.GetUserId())
            {
                // Another player has logged in to the social network on this device, but didn't enter Worbix. Their social account must not be
                // connected with this player's account.
                FacebookLogOut();
                return false;
            }
            await Backend.Player.UpdateUser(new() { ["facebookId"] = account.UserId, ["facebookAccessToken"] = account.AccessToken });
            Backend.Player.FacebookData.SetFacebookId(account.UserId);
            return true;
        }
        if (known.userId == Backend.Player.GetUserId())
        {
            Util.Log("Facebook Account has been successfully logged in");
            return true;
        }
        ViewNavigationManager.InTurn(() => OfferSwitch(known));
        return false;
    }

    private void OfferSwitch(SessionUser known)
    {
        var isSwitching = false;
        RectViewController.ShowPopup(new MessageChoiceAlertData
        {
            bodyText = Localize("This device have previously been used by user 'X', do you want to use this account?", known.username),
            confirmButtonText = Localize("GAME_PAUSE_POPUP_ACCEPT"),
            WaitsFor = () =>
            {
                isSwitching = true;
                return SwitchUser(known);
            },
            // A player who doesn't switch to the other account is logged out of the social network, even if the back key has closed the popup.
            OnWillHide = _ =>
            {
                if (!isSwitching)
                {
                    FacebookLogOut();
                }
            },
        });
    }

    /// <summary>Restarts the game with the account of another player.</summary>
    private static async Task SwitchUser(SessionUser player)
    {
        await Skylance.Instance!.Logout(
            clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true);
        SettingsAccountController.OnLogoutCompleted();
        Backend.Player.corePlayerData.Set(player);
        Backend.Player.FacebookData.Set(player);
    }

    private async Task ProcessFacebookLogin(string answer)
    {
        Friends = Util.DeserializeJSONFriends(answer);
        await RemoveAppRequests(Util.DeserializeJSONFacebookRequests(answer));
        await GetFriendsWithWorbix();
    }

    private async Task GetFriendsWithWorbix()
    {
        if (Friends.Count > 0)
        {
            var found = await Backend.Player.GetFacebookUsersById(Friends.ConvertAll(static friend => friend.id));
            WorbixUsers.AddRange((found.user ?? []).AsEnumerable().Reverse().ExceptBy(WorbixUsers.Select(static user => user.facebookId), static user => user.facebookId));
        }
    }

    private void ReportAllData()
    {
        var listener = onFacebookReceivedAllDataDone;
        onFacebookReceivedAllDataDone = null;
        listener?.Invoke();
    }

    /// <summary>Accepts friends' invitations to games and teams, and deletes them from the social network, so that each is used once.</summary>
    private async Task RemoveAppRequests(List<JObject> requests)
    {
        foreach (var request in requests)
        {
            Accept(request);
            var answer = await Network.Send(HttpMethod.Delete, $"/{request["id"]}");
            if (Json.Read<FacebookResponse>(answer)?.Error is { } error)
            {
                Util.LogError(error.Message ?? "");
            }
        }
        if (FacebookIdsAppRequests.Count > 0)
        {
            Backend.Games.AutoCreateGame([.. FacebookIdsAppRequests], FilePersistantManager.GetCurrentLanguage());
            FacebookIdsAppRequests.Clear();
        }
        if (_teamIdsTeamPlayAppRequests.Count > 0)
        {
            Backend.Teams.AutoJoinTeam([.. _teamIdsTeamPlayAppRequests]).LogFailure();
            _teamIdsTeamPlayAppRequests.Clear();
        }
    }

    private void Accept(JObject request)
    {
        FacebookSharing.Invitation? invitation = null;
        try
        {
            invitation = Json.Read<FacebookSharing.Invitation>(request.Value<string>("data") ?? "");
        }
        catch (JsonException)
        {
            // Requests that aren't invitations from this game are ignored.
        }
        if (invitation is { teamplay: true, teamId: > 0 })
        {
            _teamIdsTeamPlayAppRequests.Add(invitation.teamId);
        }
        else if (invitation is { teamplay: false } && request["from"] is JObject sender && sender.Value<string>("id") is { } id)
        {
            FacebookIdsAppRequests.Add(id);
        }
    }
}
