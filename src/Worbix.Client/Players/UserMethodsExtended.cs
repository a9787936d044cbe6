using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The player's login, experience and levels.</summary>
public sealed partial class UserMethodsExtended : UserMethods
{
    /// <summary>The requests whose answers contain the player's experience. Some may have been made before the last start.</summary>
    private static readonly Type[] Earning =
        [typeof(RequestPlayRound), typeof(RequestPlayTournamentRound), typeof(RequestPlayTeamplayRound), typeof(RequestUpdateExperience)];

    private static readonly TimeSpan RefreshInterval = TimeSpan.FromMinutes(1);

    private readonly Completable<UserProgressData> _onUserProgressRefreshed = new();

    /// <summary>When the account was last asked for; null while nobody is logged in.</summary>
    private TimeMark? _readAt;
    private Task _refresh = Task.CompletedTask;

    /// <summary>The highest level whose reward is in the balances on this device.</summary>
    private int _rewardedLevel;

    static UserMethodsExtended() => Host.Resetting += static () => Instance = new UserMethodsExtended();

    public static UserMethodsExtended Instance { get; private set; } = new();

    public CoreSessionPlayerPersistedData corePlayerData => CorePlayerData;

    /// <summary>Passes on the player's level and experience at once, and again after each change.</summary>
    public IObservable<UserProgressData> OnUserProgressRefreshed => _onUserProgressRefreshed;

    public int Experience => CorePlayerData.GetUserExperience();

    /// <summary>How often the game was started on this device.</summary>
    public int LaunchCount
    {
        get => Preferences.GetInt("launchCount");
        set => Preferences.SetInt("launchCount", value);
    }

    public void IncrementLaunchCount() => LaunchCount++;

    /// <summary>Does nothing, because the first scene logs in: it may have to ask the player.</summary>
    public override void LoginOrRegister()
    {
    }

    public override void OnLogin(LoginResult loginResult)
    {
        base.OnLogin(loginResult);
        Services.QueueExecutor.UnsubscribeFromRequests(OnUpdateUserProgress, Earning);
        Services.QueueExecutor.ListenToRequests(OnUpdateUserProgress, Earning);

        // This listener comes second, because it needs the new level.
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

    /// <summary>Always forgets the player, so that the next start doesn't log them in again.</summary>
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

    /// <summary>Stores the player's experience from an answer. Without an answer, publishes what is known.</summary>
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

    /// <summary>
    /// Stores the server's progress. A lower progress is ignored: it comes from an old answer, or the server hasn't received the latest rounds.
    /// </summary>
    public void TakeProgress(UserProgress? progress)
    {
        if (progress?.userExperience >= Experience)
        {
            CorePlayerData.SetUserProgress(progress);
        }
    }

    /// <summary>New players begin at level 1. The server sends no progress for them.</summary>
    public override void OnSessionUserReceived(SessionUser user)
    {
        if (user is WorbixUser { userId: > 0, userProgress: null } player)
        {
            player.userProgress = new UserProgress { userExperienceLevel = 1 };
        }
        base.OnSessionUserReceived(user);
        PublishProgress();
    }

    /// <summary>Reads the player's account, awards, states and balances from the server again.</summary>
    public async Task ReadAgain()
    {
        var before = Describe();
        var player = (WorbixSessionUser)await Requests.ReadOwnUser();
        if (CorePlayerData.IsOnATeam() && player.teamDetails?.teamId != CorePlayerData.GetTeamId())
        {
            // The player may be in a team game right now. The home screen finds out about the new team, and tells them.
            player.teamDetails = CorePlayerData.GetTeamDetailsRequestObject();
        }
        OnSessionUserReceived(player);

        // The awards go first: the player must not be told again of awards that they saw on another device.
        await Backend.Achievements.GetAchievementList();
        await Backend.States.RequestPrivateUserState(writeBackToServer: false);
        await Backend.States.RequestPublicUserState(writeBackToServer: false);

        // The balances go last: when they change, screens also read everything else.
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

    /// <summary>When a round brings a new level, the server pays the reward at once. So the balances are read again.</summary>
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
