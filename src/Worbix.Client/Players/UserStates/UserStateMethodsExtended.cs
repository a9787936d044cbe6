namespace Worbix.Client;

/// <summary>
/// The player's states on the server: campaigns, boosters and rewards, and the badge that others see. <see cref="StateMerge"/>
/// says how the copies of several devices become one.
/// </summary>
public sealed class UserStateMethodsExtended
    : UserStateMethods<PrivateUserStatePersistedData, PrivateUserState, PublicUserStatePersistedData, PublicUserState>
{
    /// <summary>The beginning of the name of the device's copy. The kind and the player's id follow.</summary>
    internal const string CopyPrefix = "userState_";

    private readonly Completable<PrivateUserState> _privateUserStateCompletable = new();
    private readonly Completable<PublicUserState> _publicUserStateCompletable = new();
    private QueueExecutor? _executor;

    static UserStateMethodsExtended() => Host.Resetting += static () => Instance = new UserStateMethodsExtended();

    private UserStateMethodsExtended()
    {
        PrivateClientReadWriteTypeData = PrivateClientOnlyReadWriteTypeData = PrivateUserStatePersistedData.Instance;
        PublicClientReadWriteTypeData = PublicUserStatePersistedData.Instance;
    }

    public static UserStateMethodsExtended Instance { get; private set; } = new();

    /// <summary>The id of the player who is logged in or remembered; 0 for nobody.</summary>
    internal long Player => _executor?.UserId ?? 0;

    /// <summary>Passes on the player's state once it has been read after the login, and whenever it is read again.</summary>
    public IObservable<PrivateUserState> PrivateUserStateCompletable => _privateUserStateCompletable;

    /// <inheritdoc cref="PrivateUserStateCompletable"/>
    public IObservable<PublicUserState> PublicUserStateCompletable => _publicUserStateCompletable;

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        _executor = parameters.QueueExecutor;
    }

    public override void OnLogin(LoginResult loginResult)
    {
        RequestPrivateUserState(writeBackToServer: false);
        RequestPublicUserState(writeBackToServer: false);
    }

    /// <summary>Whether the file is a player's copy. <see cref="ForgetSent"/> removes those that nobody needs any more.</summary>
    public static bool IsKept(string name) => name.StartsWith(CopyPrefix, StringComparison.Ordinal);

    /// <summary>Call it before the device forgets the player. Copies that the server doesn't know yet stay for the next login.</summary>
    public void ForgetSent()
    {
        if (Player != 0)
        {
            ForgetSent(PrivateUserStatePersistedData.Instance);
            ForgetSent(PublicUserStatePersistedData.Instance);
        }
    }

    public override void OnLogout(bool clearPersistence)
    {
        base.OnLogout(clearPersistence);
        _privateUserStateCompletable.Clear();
    }

    public Task<PrivateUserState> RequestPrivateUserState(bool writeBackToServer) => Request(
        UserStateType.PrivateClientOnlyReadWriteType, PrivateUserStatePersistedData.Instance, MergePrivateClientOnlyReadWriteData,
        _privateUserStateCompletable, writeBackToServer);

    public Task<PublicUserState> RequestPublicUserState(bool writeBackToServer) => Request(
        UserStateType.PublicClientReadWriteType, PublicUserStatePersistedData.Instance, MergePublicClientReadWriteData,
        _publicUserStateCompletable, writeBackToServer);

    /// <summary>Changes the player's progress on the device, and sends it to the server.</summary>
    public void UpdateProgress(Action<ProgressUserState> change)
    {
        PrivateUserStatePersistedData.Instance.UpdateData(state => change(state.Progress));
        Send(UserStateType.PrivateClientOnlyReadWriteType);
    }

    /// <summary>Whether the player has seen something that is introduced once. A mark on this device counts for all its players.</summary>
    public static bool IsIntroduced(string mark) => FilePersistantManager.IsKeyOnValue(mark) || AchievementHelper.Progress.Introduced.Contains(mark);

    /// <summary>Whether something is still to be introduced to the player. If so, the caller shows it: no device shows it again.</summary>
    public bool IntroduceOnce(string mark)
    {
        var isNew = !IsIntroduced(mark);
        if (isNew)
        {
            UpdateProgress(progress => progress.Introduced.Add(mark));
        }
        return isNew;
    }

    /// <summary>Gives the player boosters. Also gives boosters back when their round didn't count.</summary>
    public void AddBoosters(BoosterPlacement placement, BoosterSubtype boosters)
    {
        if (boosters != BoosterSubtype.None)
        {
            PrivateUserStatePersistedData.Instance.UpdateData(state =>
                state.Boosters.SetPlayerBoosters(placement, state.Boosters.GetPlayerBoosters(placement) | boosters));
            Send(UserStateType.PrivateClientOnlyReadWriteType);
            Backend.RaiseChanged();
        }
    }

    /// <summary>Sends the player's state without waiting for the answer. What doesn't arrive is sent with the next login.</summary>
    public void Send(UserStateType userStateType) => RequestWriteUserState(userStateType).LogFailure();

    protected override PrivateUserState MergePrivateClientReadWriteData(PrivateUserState localData, PrivateUserState serverData) => serverData;

    protected override PrivateUserState MergePrivateClientOnlyReadWriteData(PrivateUserState localData, PrivateUserState serverData) =>
        StateMerge.Merge(PrivateUserStatePersistedData.Instance.GetKnown(), localData, serverData);

    protected override PublicUserState MergePublicClientReadWriteData(PublicUserState localData, PublicUserState serverData) =>
        StateMerge.Merge(PublicUserStatePersistedData.Instance.GetKnown(), localData, serverData);

    private static void ForgetSent<T>(UserStatePersistedData<T> data)
        where T : class, new()
    {
        if (!data.IsUnsent)
        {
            data.ClearFile();
        }
    }

    private async Task<T> Request<T>(
        UserStateType kind, UserStatePersistedData<T> data, Func<T, T, T> merge, Completable<T> completable, bool writeBackToServer)
        where T : class, new()
    {
        try
        {
            var merged = await RequestReadUserState(kind, data, merge, writeBackToServer);
            completable.OnNext(merged);
            return merged;
        }
        catch (Exception exception)
        {
            Debug.LogError(exception);
            throw;
        }
    }
}
