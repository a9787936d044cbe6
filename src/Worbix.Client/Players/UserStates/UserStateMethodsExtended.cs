namespace Worbix.Client;

/// <summary>
/// Synchronises the player's campaigns, boosters, rewards and badge with the server. <see cref="StateMerge"/> merges the copies of several devices.
/// </summary>
public sealed class UserStateMethodsExtended
    : UserStateMethods<PrivateUserStatePersistedData, PrivateUserState, PublicUserStatePersistedData, PublicUserState>
{
    /// <summary>The beginning of the file name of each state on the device. The type of the state and the player's id follow.</summary>
    internal const string CopyPrefix = "userState_";

    private readonly Completable<PrivateUserState> _privateUserStateCompletable = new();
    private readonly Completable<PublicUserState> _publicUserStateCompletable = new();
    private QueueExecutor? _executor;

    public UserStateMethodsExtended()
    {
        PrivateClientReadWriteTypeData = PrivateClientOnlyReadWriteTypeData = PrivateUserStatePersistedData.Instance;
        PublicClientReadWriteTypeData = PublicUserStatePersistedData.Instance;
    }

    public static UserStateMethodsExtended Instance => OnePerGame<UserStateMethodsExtended>.Instance;

    /// <summary>The id of the player whose data is on this device. 0 if there is none.</summary>
    internal long Player => _executor?.UserId ?? 0;

    /// <summary>Publishes the player's state each time that it has been read from the server.</summary>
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

    /// <summary>True if this file contains a player's state. It isn't deleted at logout, because the server may not have all changes yet.</summary>
    public static bool IsKept(string name) => name.StartsWith(CopyPrefix, StringComparison.Ordinal);

    /// <summary>
    /// Deletes the stored states of the player, because the server has them. A state with unsent changes stays on the device until the player's next
    /// login. Must be called before the logout.
    /// </summary>
    public void ForgetSent()
    {
        if (Player != 0)
        {
            ForgetSent(PrivateUserStatePersistedData.Instance);
            ForgetSent(PublicUserStatePersistedData.Instance);
        }
    }

    /// <summary>Clears only the memory. The player's files stay on the device, because they may contain changes that the server lacks.</summary>
    public override void OnLogout(bool clearPersistence) => _privateUserStateCompletable.Clear();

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

    /// <summary>
    /// True if the player has already seen this introduction. If the introduction is marked in the device's preferences, this is true for all players
    /// on the device.
    /// </summary>
    public static bool IsIntroduced(string mark) => FilePersistantManager.IsKeyOnValue(mark) || AchievementHelper.Progress.Introduced.Contains(mark);

    /// <summary>True if the player hasn't seen this introduction yet. Marks it as seen on all devices, so the caller must then show it.</summary>
    public bool IntroduceOnce(string mark)
    {
        var isNew = !IsIntroduced(mark);
        if (isNew)
        {
            UpdateProgress(progress => progress.Introduced.Add(mark));
        }
        return isNew;
    }

    /// <summary>Gives the player boosters. This is also used to return boosters if their round didn't count.</summary>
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

    /// <summary>Sends the player's state without waiting for the answer. If this fails, the state is sent after the next login.</summary>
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
        var merged = await RequestReadUserState(kind, data, merge, writeBackToServer);
        completable.OnNext(merged);
        return merged;
    }
}
