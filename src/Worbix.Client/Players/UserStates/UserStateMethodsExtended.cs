namespace Worbix.Client;

/// <summary>
/// What the server keeps for the player: his campaigns, boosters and rewards, and the badge that others see. <see cref="StateMerge"/>
/// says how the copies of several devices become one.
/// </summary>
public sealed class UserStateMethodsExtended
    : UserStateMethods<PrivateUserStatePersistedData, PrivateUserState, PublicUserStatePersistedData, PublicUserState>
{
    /// <summary>With the kind and the player, it names the device's copy.</summary>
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

    /// <summary>Who is logged in, or is remembered; 0 for nobody.</summary>
    internal long Player => _executor?.UserId ?? 0;

    /// <summary>Hands over what the last login has brought, at once and whenever it comes anew.</summary>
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

    /// <summary>Call it before the device forgets the player. What the server has yet to hear of him stays.</summary>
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

    /// <summary>The player has come further: the device keeps it at once, and the server hears of it.</summary>
    public void UpdateProgress(Action<ProgressUserState> change)
    {
        PrivateUserStatePersistedData.Instance.UpdateData(state => change(state.Progress));
        Send(UserStateType.PrivateClientOnlyReadWriteType);
    }

    /// <summary>Whether the player has seen something that is introduced once. A mark on this device counts for all its players.</summary>
    public static bool IsIntroduced(string mark) => FilePersistantManager.IsKeyOnValue(mark) || AchievementHelper.Progress.Introduced.Contains(mark);

    /// <summary>Whether something is still to be introduced to the player. Whoever asks also shows it: once, whichever device he sits at.</summary>
    public bool IntroduceOnce(string mark)
    {
        var isNews = !IsIntroduced(mark);
        if (isNews)
        {
            UpdateProgress(progress => progress.Introduced.Add(mark));
        }
        return isNews;
    }

    /// <summary>Gives the player boosters, or those back that a round has used up without counting.</summary>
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
