namespace Worbix.Client;

/// <summary>
/// Keeps what the server holds for the player in step with the device. A game changes its copy first and then has it written.
/// It sets the records of the kinds that it uses, and says how its copy and the server's become one.
/// </summary>
public abstract class UserStateMethods<
    TPrivateClientReadWritePersistedData, TPrivateClientReadWriteData,
    TPrivateClientOnlyReadWritePersistedData, TPrivateClientOnlyReadWriteData,
    TPublicClientReadPersistedData, TPublicClientReadData,
    TPublicClientReadWritePersistedData, TPublicClientReadWriteData> : SkylanceMethods<UserRequests>
    where TPrivateClientReadWritePersistedData : SkylancePersistedData<TPrivateClientReadWriteData>
    where TPrivateClientReadWriteData : class, new()
    where TPrivateClientOnlyReadWritePersistedData : SkylancePersistedData<TPrivateClientOnlyReadWriteData>
    where TPrivateClientOnlyReadWriteData : class, new()
    where TPublicClientReadPersistedData : SkylancePersistedData<TPublicClientReadData>
    where TPublicClientReadData : class, new()
    where TPublicClientReadWritePersistedData : SkylancePersistedData<TPublicClientReadWriteData>
    where TPublicClientReadWriteData : class, new()
{
    private const string Tag = "User state";

    public event Action<UserStateType, UserStateResponse>? UserStateResponseReceived;

    public event Action? HasWrittenData;

    public TPrivateClientReadWritePersistedData? PrivateClientReadWriteTypeData { get; protected init; }

    public TPrivateClientOnlyReadWritePersistedData? PrivateClientOnlyReadWriteTypeData { get; protected init; }

    public TPublicClientReadPersistedData? PublicClientReadTypeData { get; protected init; }

    public TPublicClientReadWritePersistedData? PublicClientReadWriteTypeData { get; protected init; }

    public override void OnLogin(LoginResult loginResult) => RequestReadUserStates(writeBackToServer: true);

    public override void OnLogout(bool clearPersistence)
    {
        if (!clearPersistence)
        {
            return;
        }
        PrivateClientReadWriteTypeData?.ClearMemoryAndFile();
        PrivateClientOnlyReadWriteTypeData?.ClearMemoryAndFile();
        PublicClientReadTypeData?.ClearMemoryAndFile();
        PublicClientReadWriteTypeData?.ClearMemoryAndFile();
    }

    /// <summary>Each kind goes its own way: what fails with one leaves the others alone.</summary>
    public void RequestReadUserStates(bool writeBackToServer)
    {
        Read(UserStateType.PrivateClientReadWriteType, PrivateClientReadWriteTypeData, MergePrivateClientReadWriteData, writeBackToServer);
        Read(
            UserStateType.PrivateClientOnlyReadWriteType, PrivateClientOnlyReadWriteTypeData, MergePrivateClientOnlyReadWriteData,
            writeBackToServer);
        Read(UserStateType.PublicClientReadType, PublicClientReadTypeData, MergePublicClientReadData, writeBackToServer: false);
        Read(UserStateType.PublicClientReadWriteType, PublicClientReadWriteTypeData, MergePublicClientReadWriteData, writeBackToServer);
    }

    /// <summary>Sends the device's copy as it is now.</summary>
    public virtual Task<UserStateResponse> RequestWriteUserState(UserStateType userStateType) =>
        userStateType == UserStateType.PrivateClientReadWriteType ? Write(userStateType, PrivateClientReadWriteTypeData)
        : userStateType == UserStateType.PrivateClientOnlyReadWriteType ? Write(userStateType, PrivateClientOnlyReadWriteTypeData)
        : userStateType == UserStateType.PublicClientReadWriteType ? Write(userStateType, PublicClientReadWriteTypeData)
        : Task.FromException<UserStateResponse>(new NotSupportedException("UserStateType not supported for writing!"));

    /// <summary>A player of whom the server holds nothing yet begins with an empty state.</summary>
    public static T GetServerData<T>(UserStateResponse? serverResponse)
        where T : new() =>
        serverResponse is null ? new T() : serverResponse.GetUserState<T>();

    protected async Task<T> RequestReadUserState<T>(
        UserStateType userStateType, SkylancePersistedData<T> persistedData, Func<T, T, T> merge, bool writeBackToServer)
        where T : class, new()
    {
        var answer = await Requests.ReadUserState($"{userStateType}");
        UserStateResponseReceived?.Invoke(userStateType, answer);
        var merged = merge(persistedData.GetOrCreateNew(), GetServerData<T>(answer));
        persistedData.Set(merged);
        if (writeBackToServer)
        {
            RequestWriteUserState(userStateType).LogFailure(Tag);
        }
        return merged;
    }

    /// <summary>May keep the state from being written.</summary>
    protected virtual BeforeRequestWriteUserStateResult BeforeRequestWriteUserState(UserStateType userStateType, object localData) =>
        BeforeRequestWriteUserStateResult.Continue;

    protected abstract TPrivateClientReadWriteData MergePrivateClientReadWriteData(
        TPrivateClientReadWriteData localData, TPrivateClientReadWriteData serverData);

    protected abstract TPrivateClientOnlyReadWriteData MergePrivateClientOnlyReadWriteData(
        TPrivateClientOnlyReadWriteData localData, TPrivateClientOnlyReadWriteData serverData);

    protected abstract TPublicClientReadWriteData MergePublicClientReadWriteData(
        TPublicClientReadWriteData localData, TPublicClientReadWriteData serverData);

    protected abstract TPublicClientReadData MergePublicClientReadData(TPublicClientReadData localData, TPublicClientReadData serverData);

    private void Read<T>(UserStateType userStateType, SkylancePersistedData<T>? persistedData, Func<T, T, T> merge, bool writeBackToServer)
        where T : class, new()
    {
        if (persistedData != null)
        {
            RequestReadUserState(userStateType, persistedData, merge, writeBackToServer).LogFailure(Tag);
        }
    }

    private async Task<UserStateResponse> Write<T>(UserStateType userStateType, SkylancePersistedData<T>? persistedData)
        where T : class, new()
    {
        var data = persistedData?.GetOrCreateNew() ?? throw new NotSupportedException("UserStateType not supported for writing!");
        if (BeforeRequestWriteUserState(userStateType, data) == BeforeRequestWriteUserStateResult.Abort)
        {
            throw new OperationCanceledException("Operation aborted.");
        }
        var answer = await Requests.WriteUserState($"{userStateType}", data);
        HasWrittenData?.Invoke();
        return answer;
    }
}

/// <summary>For games that keep one record for the player alone and one for all to see.</summary>
public abstract class UserStateMethods<TPrivatePersistedData, TPrivateData, TPublicPersistedData, TPublicData> : UserStateMethods<
    TPrivatePersistedData, TPrivateData, TPrivatePersistedData, TPrivateData,
    TPublicPersistedData, TPublicData, TPublicPersistedData, TPublicData>
    where TPrivatePersistedData : SkylancePersistedData<TPrivateData>
    where TPrivateData : class, new()
    where TPublicPersistedData : SkylancePersistedData<TPublicData>
    where TPublicData : class, new()
{
    protected override TPrivateData MergePrivateClientOnlyReadWriteData(TPrivateData localData, TPrivateData serverData) =>
        throw new NotImplementedException();

    protected override TPublicData MergePublicClientReadData(TPublicData localData, TPublicData serverData) => throw new NotImplementedException();
}
