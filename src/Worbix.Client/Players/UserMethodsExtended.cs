using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The player's login, experience and levels.</summary>
public sealed partial class UserMethodsExtended : UserMethods
{
    /// <summary>The requests whose answers contain the player's experience.</summary>
    private static readonly Type[] Earning =
        [typeof(RequestPlayRound), typeof(RequestPlayTournamentRound), typeof(RequestPlayTeamplayRound), typeof(RequestUpdateExperience)];

    private static readonly TimeSpan RefreshInterval = TimeSpan.FromMinutes(1);

    private readonly Completable<UserProgressData> _onUserProgressRefreshed = new();

    /// <summary>The time of the last request for the player's account. Null if nobody is logged in.</summary>
    private TimeMark? _readAt;
    private Task _refresh = Task.CompletedTask;

    /// <summary>The highest level whose reward is already included in the balances on this device.</summary>
    private int _rewardedLevel;

    public static UserMethodsExtended Instance => OnePerGame<UserMethodsExtended>.Instance;

    public CoreSessionPlayerPersistedData corePlayerData => CorePlayerData;

    /// <summary>Sends the player's level and experience to each new subscriber, and again after each change.</summary>
    public IObservable<UserProgressData> OnUserProgressRefreshed => _onUserProgressRefreshed;

    public int Experience => CorePlayerData.GetUserExperience();

    /// <summary>The number of times that the game was started on this device.</summary>
    public int LaunchCount
    {
        get => Preferences.GetInt("launchCount");
        set => Preferences.SetInt("launchCount", value);
    }

    public void IncrementLaunchCount() => LaunchCount++;

    /// <summary>Does nothing, because the first scene does the login. It may have to show questions to the player.</summary>
    public override void LoginOrRegister()
    {
    }

    public override void OnLogin(LoginResult loginResult)
    {
        base.OnLogin(loginResult);
        Services.QueueExecutor.ListenToRequests(OnUpdateUserProgress, Earning);
        _rewardedLevel = CorePlayerData.GetUserLevel();
        _readAt = TimeMark.Now;
    }

    /// <summary>
    /// Requests the player's account, team and games, but not more than once a minute. Other players, or the player on another device, may have changed
    /// them. Screens are updated after a change.
    /// </summary>
    public override void TryRefreshData()
    {
        if (_readAt?.Passed > RefreshInterval && _refresh.IsCompleted)
        {
            _readAt = TimeMark.Now;
            _refresh = Task.WhenAll(ReadAgain(), Backend.Games.GetAllGameLists());
            _refresh.LogFailure();
        }
    }

    /// <summary>Always deletes the player's account from the device, so that the next start doesn't log them in again.</summary>
    public override void OnLogout(bool clearPersistence)
    {
        base.OnLogout(clearPersistence: true);
        _readAt = null;
        _onUserProgressRefreshed.Clear();
    }

    /// <summary>Adds experience on the device, before the server has confirmed it.</summary>
    public void AddExperienceLocally(int experience)
    {
        CorePlayerData.AddUserExperience(experience);
        if (ShouldLevelUp())
        {
            CorePlayerData.SetUserLevel(CorePlayerData.GetUserLevel() + 1);
        }
    }

    /// <summary>Sends the server this device's address for push messages.</summary>
    public void RegisterPushId(string pushId) => RequestRegisterPushId(pushId).LogFailure();

    /// <summary>Stores the player's experience from an answer of the server, and sends the player's progress to all subscribers.</summary>
    public void OnUpdateUserProgress(Type? request = null, Response? response = null)
    {
        var progress = response switch
        {
            GameResponse answer => answer.userProgress,
            TeamResult answer => answer.userProgress,
            UpdatedExperienceResponse { userWithWallets.user: WorbixSessionUser user } => user.userProgress,
            _ => null,
        };
        TakeProgress(progress);
        PublishProgress();
        if (response is not null && CorePlayerData.GetUserLevel() > _rewardedLevel)
        {
            // The server has added the reward for the new level to the balances.
            _rewardedLevel = CorePlayerData.GetUserLevel();
            Backend.Commerce.RequestGetAllBalancesBatch().LogFailure();
        }
    }

    /// <summary>Stores the progress from the server. Less experience than on the device is ignored, as the server may lack recent rounds.</summary>
    public void TakeProgress(UserProgress? progress)
    {
        if (progress?.userExperience >= Experience)
        {
            CorePlayerData.SetUserProgress(progress);
        }
    }

    /// <summary>Stores the player's data. The server sends no progress for new players, so this sets their level to 1.</summary>
    public override void OnSessionUserReceived(SessionUser user)
    {
        if (user is WorbixUser { userId: > 0, userProgress: null } player)
        {
            player.userProgress = new UserProgress { userExperienceLevel = 1 };
        }
        base.OnSessionUserReceived(user);
        PublishProgress();
    }

    /// <summary>Requests the player's account, team, achievements, states and balances again.</summary>
    public async Task ReadAgain()
    {
        var before = Describe();
        var player = (WorbixSessionUser)await Requests.ReadOwnUser();
        if (CorePlayerData.IsOnATeam() && player.teamDetails?.teamId != CorePlayerData.GetTeamId())
        {
            // The player is no longer in the team. The answer about the team removes it from the device, and raises TeamplayMethodsExtended.Removed.
            await Backend.Teams.ReadMyTeam();
        }
        OnSessionUserReceived(player);
        if (CorePlayerData.IsOnATeam())
        {
            // Others in the team may have written. The player's record mustn't wait for this, or it could replace a newer one.
            await Backend.Teams.ReadMyTeam();
        }

        // The achievements must be read first. Otherwise, the player could see a message that they have already seen on another device.
        await Backend.Achievements.GetAchievementList();
        await Backend.States.RequestPrivateUserState(writeBackToServer: false);
        await Backend.States.RequestPublicUserState(writeBackToServer: false);

        // The balances are read last, because a changed balance makes screens show all data again. The other data must be new by then.
        await Backend.Commerce.RequestGetAllBalancesBatch();
        if (Describe() != before)
        {
            Backend.RaiseChanged();
        }

        string Describe()
        {
            var state = PrivateUserStatePersistedData.Instance.GetOrCreateNew();
            return Json.Write((
                CorePlayerData.Get(), InventoryData.Get(), PublicUserStatePersistedData.Instance.Get(),
                (state.Campaigns, state.Boosters, state.BundleUserStates), Backend.Commerce.AvailableCoins, Backend.Commerce.AvailableChips));
        }
    }

    private void PublishProgress()
    {
        if (UserProgressData.From(CorePlayerData.GetUserProgressRequestObject()) is { } progress)
        {
            _onUserProgressRefreshed.OnNext(progress);
        }
    }
}
