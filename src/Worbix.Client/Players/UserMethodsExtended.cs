using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The player's login and standing: experience and levels.</summary>
public sealed partial class UserMethodsExtended : UserMethods
{
    /// <summary>Their answers tell the player's experience. He may have asked before the last start.</summary>
    private static readonly Type[] Earning =
        [typeof(RequestPlayRound), typeof(RequestPlayTournamentRound), typeof(RequestPlayTeamplayRound), typeof(RequestUpdateExperience)];

    private static readonly TimeSpan RefreshInterval = TimeSpan.FromMinutes(1);

    private readonly Completable<UserProgressData> _onUserProgressRefreshed = new();

    /// <summary>When the account was last asked for; null while nobody is logged in.</summary>
    private TimeMark? _readAt;
    private Task _refresh = Task.CompletedTask;

    /// <summary>The level up to which the purse has the rewards.</summary>
    private int _rewardedLevel;

    static UserMethodsExtended() => Host.Resetting += static () => Instance = new UserMethodsExtended();

    public static UserMethodsExtended Instance { get; private set; } = new();

    public CoreSessionPlayerPersistedData corePlayerData => CorePlayerData;

    /// <summary>Hands over the player's level and experience at once, and whenever they are told anew.</summary>
    public IObservable<UserProgressData> OnUserProgressRefreshed => _onUserProgressRefreshed;

    public int Experience => CorePlayerData.GetUserExperience();

    /// <summary>How often the game was started on this device.</summary>
    public int LaunchCount
    {
        get => Preferences.GetInt("launchCount");
        set => Preferences.SetInt("launchCount", value);
    }

    public void IncrementLaunchCount() => LaunchCount++;

    /// <summary>The first scene sees to the login, since it may have to ask the player.</summary>
    public override void LoginOrRegister()
    {
    }

    public override void OnLogin(LoginResult loginResult)
    {
        base.OnLogin(loginResult);
        Services.QueueExecutor.UnsubscribeFromRequests(OnUpdateUserProgress, Earning);
        Services.QueueExecutor.ListenToRequests(OnUpdateUserProgress, Earning);

        // After the level is known.
        Services.QueueExecutor.UnsubscribeFromRequests(ReceiveLevelReward, Earning);
        Services.QueueExecutor.ListenToRequests(ReceiveLevelReward, Earning);
        _rewardedLevel = CorePlayerData.GetUserLevel();
        _readAt = TimeMark.Now;
    }

    /// <summary>
    /// Once a minute, but not during a round, the game asks what others have done, and what the player has done on another device. When
    /// something has changed, screens follow.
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

    /// <summary>Whoever has logged out is not logged in again by the next start.</summary>
    public override void OnLogout(bool clearPersistence)
    {
        base.OnLogout(clearPersistence: true);
        _readAt = null;
        _onUserProgressRefreshed.Clear();
    }

    /// <summary>The player has earned experience that the server doesn't know yet.</summary>
    public void AddExperienceLocally(int experience)
    {
        CorePlayerData.AddUserExperience(experience);
        if (ShouldLevelUp())
        {
            CorePlayerData.SetUserLevel(CorePlayerData.GetUserLevel() + 1);
        }
    }

    /// <summary>Tells the server where push messages reach this device. Nobody waits for it, so a failure is only logged.</summary>
    public async void RegisterPushId(string pushId)
    {
        try
        {
            await RequestRegisterPushId(pushId);
        }
        catch (Exception exception)
        {
            Debug.LogError(exception);
        }
    }

    /// <summary>The server has the last word on what a round brought. Without an answer, what is known is told again.</summary>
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
    }

    /// <summary>Progress never falls: the answer may be an old one that was lost, and other rounds may still be on their way.</summary>
    public void TakeProgress(UserProgress? progress)
    {
        if (progress?.userExperience >= Experience)
        {
            CorePlayerData.SetUserProgress(progress);
        }
    }

    /// <summary>New players stand at the foot of the ladder, though the server says nothing of it.</summary>
    public override void OnSessionUserReceived(SessionUser user)
    {
        if (user is WorbixUser { userId: > 0, userProgress: null } player)
        {
            player.userProgress = new UserProgress { userExperienceLevel = 1 };
        }
        base.OnSessionUserReceived(user);
        PublishProgress();
    }

    /// <summary>Asks for what the server keeps of the player.</summary>
    public async Task ReadAgain()
    {
        var before = Describe();
        var player = (WorbixSessionUser)await Requests.ReadOwnUser();
        if (CorePlayerData.IsOnATeam() && player.teamDetails?.teamId != CorePlayerData.GetTeamId())
        {
            // He is told at home, by the team's own news: he may be playing for it.
            player.teamDetails = CorePlayerData.GetTeamDetailsRequestObject();
        }
        OnSessionUserReceived(player);

        // The awards come first: what he has been told of elsewhere is not news.
        await Backend.Achievements.GetAchievementList();
        await Backend.States.RequestPrivateUserState(writeBackToServer: false);
        await Backend.States.RequestPublicUserState(writeBackToServer: false);

        // Screens follow the balances, and then ask what else has changed.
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

    /// <summary>The server has paid for a new level together with the round that brought it.</summary>
    private void ReceiveLevelReward(Type request, Response response)
    {
        if (CorePlayerData.GetUserLevel() > _rewardedLevel)
        {
            _rewardedLevel = CorePlayerData.GetUserLevel();
            Backend.Commerce.RequestGetAllBalancesBatch().LogFailure();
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
