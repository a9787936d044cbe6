namespace Worbix.Client;

/// <summary>
/// What the server keeps for the player: his campaigns, boosters and rewards, and the badge that others see. The server's copy counts,
/// unless the device could not send its own.
/// </summary>
public sealed class UserStateMethodsExtended
    : UserStateMethods<PrivateUserStatePersistedData, PrivateUserState, PublicUserStatePersistedData, PublicUserState>
{
    private const string KeptPrefix = "unsentState_";

    private readonly Completable<PrivateUserState> _privateUserStateCompletable = new();
    private readonly Completable<PublicUserState> _publicUserStateCompletable = new();

    static UserStateMethodsExtended() => Host.Resetting += static () => Instance = new UserStateMethodsExtended();

    private UserStateMethodsExtended()
    {
        PrivateClientReadWriteTypeData = PrivateClientOnlyReadWriteTypeData = PrivateUserStatePersistedData.Instance;
        PublicClientReadWriteTypeData = PublicUserStatePersistedData.Instance;
    }

    public static UserStateMethodsExtended Instance { get; private set; } = new();

    /// <summary>Hands over what the last login has brought, at once and whenever it comes anew.</summary>
    public IObservable<PrivateUserState> PrivateUserStateCompletable => _privateUserStateCompletable;

    /// <inheritdoc cref="PrivateUserStateCompletable"/>
    public IObservable<PublicUserState> PublicUserStateCompletable => _publicUserStateCompletable;

    /// <summary>Whether something is kept until its player logs in again.</summary>
    public static bool IsKept(string name) => name.StartsWith(KeptPrefix, StringComparison.Ordinal);

    public override void OnLogin(LoginResult loginResult)
    {
        Restore(UserStateType.PrivateClientOnlyReadWriteType, PrivateUserStatePersistedData.Instance);
        Restore(UserStateType.PublicClientReadWriteType, PublicUserStatePersistedData.Instance);
        RequestPrivateUserState(writeBackToServer: false);
        RequestPublicUserState(writeBackToServer: false);
    }

    public override Task OnWillLogout()
    {
        Keep(UserStateType.PrivateClientOnlyReadWriteType, PrivateUserStatePersistedData.Instance);
        Keep(UserStateType.PublicClientReadWriteType, PublicUserStatePersistedData.Instance);
        return base.OnWillLogout();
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

    /// <summary>Until the server has answered, the device's copy is known to be the newer one, even after a restart.</summary>
    public override async Task<UserStateResponse> RequestWriteUserState(UserStateType userStateType)
    {
        var (key, mark) = (GetUnsentKey(userStateType), MarkUnsent(userStateType));
        var answer = await base.RequestWriteUserState(userStateType);
        if (Preferences.GetText(key) == mark)
        {
            Preferences.Delete(key);
        }
        return answer;
    }

    /// <summary>The player has come further: the device keeps it at once, and the server hears of it.</summary>
    public void UpdateProgress(Action<ProgressUserState> change)
    {
        PrivateUserStatePersistedData.Instance.UpdateData(state => change(state.Progress));
        Send(UserStateType.PrivateClientOnlyReadWriteType);
    }

    /// <summary>Sends the player's state without waiting for the answer. What doesn't arrive is sent with the next login.</summary>
    public void Send(UserStateType userStateType) => RequestWriteUserState(userStateType).LogFailure(nameof(UserStateMethodsExtended));

    protected override PrivateUserState MergePrivateClientReadWriteData(PrivateUserState localData, PrivateUserState serverData) => serverData;

    protected override PrivateUserState MergePrivateClientOnlyReadWriteData(PrivateUserState localData, PrivateUserState serverData)
    {
        var merged = serverData;
        if (IsUnsent(UserStateType.PrivateClientOnlyReadWriteType))
        {
            merged = localData;
            merged.Progress.Merge(serverData.Progress);
        }
        merged.Progress.TakeFromDevice();
        return merged;
    }

    protected override PublicUserState MergePublicClientReadWriteData(PublicUserState localData, PublicUserState serverData) =>
        IsUnsent(UserStateType.PublicClientReadWriteType) ? localData : serverData;

    /// <summary>The device forgets whoever logs out, but not what the server has yet to hear of him.</summary>
    private void Keep<T>(UserStateType kind, SkylancePersistedData<T> data)
        where T : class, new()
    {
        if (IsUnsent(kind))
        {
            Services.Persistence.Put(GetKeptName(kind), data.GetOrCreateNew());
        }
    }

    private void Restore<T>(UserStateType kind, SkylancePersistedData<T> data)
        where T : class, new()
    {
        if (Services.Persistence.Get<T>(GetKeptName(kind)) is { } kept)
        {
            data.Set(kept);
            MarkUnsent(kind);
            Services.Persistence.Remove(GetKeptName(kind));
        }
    }

    private static string GetKeptName(UserStateType kind) => $"{KeptPrefix}{CoreSessionPlayerPersistedData.Instance.GetUserId()}_{kind}";

    private static string MarkUnsent(UserStateType kind)
    {
        var mark = $"{CoreSessionPlayerPersistedData.Instance.GetUserId()}:{Guid.NewGuid()}";
        Preferences.SetText(GetUnsentKey(kind), mark);
        // At once, like the state itself: else a program that is killed now takes the server's older copy at its next start.
        Preferences.Save();
        return mark;
    }

    private static string GetUnsentKey(UserStateType userStateType) => $"userState.unsent.{userStateType}";

    private static bool IsUnsent(UserStateType userStateType) =>
        Preferences.GetText(GetUnsentKey(userStateType)).StartsWith($"{CoreSessionPlayerPersistedData.Instance.GetUserId()}:", StringComparison.Ordinal);

    private async Task<T> Request<T>(
        UserStateType kind, SkylancePersistedData<T> data, Func<T, T, T> merge, Completable<T> completable, bool writeBackToServer)
        where T : class, new()
    {
        try
        {
            var merged = await RequestReadUserState(kind, data, merge, writeBackToServer || IsUnsent(kind) || ProgressUserState.IsLeftOnDevice);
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
