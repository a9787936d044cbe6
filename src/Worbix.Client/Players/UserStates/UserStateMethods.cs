namespace Worbix.Client;

/// <summary>
/// Synchronises the player's states between the device and the server. The game first changes the device's copy, and then sends it to the server. If
/// another device has sent a newer copy, the server refuses this device's copy. The two copies are then merged, and the result is sent. A derived
/// class sets the types of states that it uses, and merges the copies.
/// </summary>
public abstract class UserStateMethods<
    TPrivateClientReadWritePersistedData, TPrivateClientReadWriteData,
    TPrivateClientOnlyReadWritePersistedData, TPrivateClientOnlyReadWriteData,
    TPublicClientReadPersistedData, TPublicClientReadData,
    TPublicClientReadWritePersistedData, TPublicClientReadWriteData> : SkylanceMethods<UserRequests>
    where TPrivateClientReadWritePersistedData : UserStatePersistedData<TPrivateClientReadWriteData>
    where TPrivateClientReadWriteData : class, new()
    where TPrivateClientOnlyReadWritePersistedData : UserStatePersistedData<TPrivateClientOnlyReadWriteData>
    where TPrivateClientOnlyReadWriteData : class, new()
    where TPublicClientReadPersistedData : UserStatePersistedData<TPublicClientReadData>
    where TPublicClientReadData : class, new()
    where TPublicClientReadWritePersistedData : UserStatePersistedData<TPublicClientReadWriteData>
    where TPublicClientReadWriteData : class, new()
{
    private readonly Dictionary<UserStateType, Task<UserStateResponse>> _writes = [];
    private readonly Dictionary<UserStateType, Task<UserStateResponse>> _nextWrites = [];

    public event Action<UserStateType, UserStateResponse>? UserStateResponseReceived;

    public event Action? HasWrittenData;

    public TPrivateClientReadWritePersistedData? PrivateClientReadWriteTypeData { get; protected init; }

    public TPrivateClientOnlyReadWritePersistedData? PrivateClientOnlyReadWriteTypeData { get; protected init; }

    public TPublicClientReadPersistedData? PublicClientReadTypeData { get; protected init; }

    public TPublicClientReadWritePersistedData? PublicClientReadWriteTypeData { get; protected init; }

    public override void OnLogin(LoginResult loginResult) => RequestReadUserStates(writeBackToServer: true);

    /// <summary>Requests each type of state separately. If a request fails, the others still succeed.</summary>
    public void RequestReadUserStates(bool writeBackToServer)
    {
        Read(UserStateType.PrivateClientReadWriteType, PrivateClientReadWriteTypeData, MergePrivateClientReadWriteData, writeBackToServer);
        Read(
            UserStateType.PrivateClientOnlyReadWriteType, PrivateClientOnlyReadWriteTypeData, MergePrivateClientOnlyReadWriteData,
            writeBackToServer);
        Read(UserStateType.PublicClientReadType, PublicClientReadTypeData, MergePublicClientReadData, writeBackToServer: false);
        Read(UserStateType.PublicClientReadWriteType, PublicClientReadWriteTypeData, MergePublicClientReadWriteData, writeBackToServer);
    }

    /// <summary>
    /// Sends the device's copy of a state. If this is called again before the server has answered, a second copy is sent after the answer. It
    /// contains all changes made until then.
    /// </summary>
    public Task<UserStateResponse> RequestWriteUserState(UserStateType userStateType)
    {
        if (_nextWrites.TryGetValue(userStateType, out var next))
        {
            return next;
        }
        return _writes.TryGetValue(userStateType, out var running) && !running.IsCompleted
            ? _nextWrites[userStateType] = WriteAfter(running)
            : _writes[userStateType] = Write(userStateType);

        async Task<UserStateResponse> WriteAfter(Task before)
        {
            await Task.WhenAny(before);
            _nextWrites.Remove(userStateType);
            return await (_writes[userStateType] = Write(userStateType));
        }
    }

    /// <summary>Returns the state from the server's answer, or an empty state if the server has none.</summary>
    public static T GetServerData<T>(UserStateResponse? serverResponse)
        where T : new() =>
        serverResponse is null ? new T() : serverResponse.GetUserState<T>();

    protected async Task<T> RequestReadUserState<T>(
        UserStateType userStateType, UserStatePersistedData<T> persistedData, Func<T, T, T> merge, bool writeBackToServer)
        where T : class, new()
    {
        var answer = await Requests.ReadUserState($"{userStateType}");
        UserStateResponseReceived?.Invoke(userStateType, answer);
        var merged = Take(persistedData, merge, answer);
        if (writeBackToServer || persistedData.IsUnsent)
        {
            RequestWriteUserState(userStateType).LogFailure();
        }
        return merged;
    }

    /// <summary>Called before a state is sent. An override can prevent the request.</summary>
    protected virtual BeforeRequestWriteUserStateResult BeforeRequestWriteUserState(UserStateType userStateType, object localData) =>
        BeforeRequestWriteUserStateResult.Continue;

    protected abstract TPrivateClientReadWriteData MergePrivateClientReadWriteData(
        TPrivateClientReadWriteData localData, TPrivateClientReadWriteData serverData);

    protected abstract TPrivateClientOnlyReadWriteData MergePrivateClientOnlyReadWriteData(
        TPrivateClientOnlyReadWriteData localData, TPrivateClientOnlyReadWriteData serverData);

    protected abstract TPublicClientReadWriteData MergePublicClientReadWriteData(
        TPublicClientReadWriteData localData, TPublicClientReadWriteData serverData);

    protected abstract TPublicClientReadData MergePublicClientReadData(TPublicClientReadData localData, TPublicClientReadData serverData);

    private void Read<T>(UserStateType userStateType, UserStatePersistedData<T>? persistedData, Func<T, T, T> merge, bool writeBackToServer)
        where T : class, new()
    {
        if (persistedData != null)
        {
            RequestReadUserState(userStateType, persistedData, merge, writeBackToServer).LogFailure();
        }
    }

    private Task<UserStateResponse> Write(UserStateType userStateType) =>
        userStateType == UserStateType.PrivateClientReadWriteType
            ? Write(userStateType, PrivateClientReadWriteTypeData, MergePrivateClientReadWriteData)
        : userStateType == UserStateType.PrivateClientOnlyReadWriteType
            ? Write(userStateType, PrivateClientOnlyReadWriteTypeData, MergePrivateClientOnlyReadWriteData)
        : userStateType == UserStateType.PublicClientReadWriteType
            ? Write(userStateType, PublicClientReadWriteTypeData, MergePublicClientReadWriteData)
        : Task.FromException<UserStateResponse>(new NotSupportedException("UserStateType not supported for writing!"));

    private async Task<UserStateResponse> Write<T>(UserStateType userStateType, UserStatePersistedData<T>? persistedData, Func<T, T, T> merge)
        where T : class, new()
    {
        while (true)
        {
            var data = persistedData?.GetOrCreateNew() ?? throw new NotSupportedException("UserStateType not supported for writing!");
            if (BeforeRequestWriteUserState(userStateType, data) == BeforeRequestWriteUserStateResult.Abort)
            {
                throw new OperationCanceledException("Operation aborted.");
            }
            var (sent, known) = (Json.Write(data), persistedData.Known ?? "");
            var answer = await Requests.WriteUserState($"{userStateType}", data, known);
            var isWritten = answer.userStateData is not { } held || held == sent || held == known;
            if (isWritten && (persistedData.Known ?? "") == known)
            {
                persistedData.Set(persistedData.GetOrCreateNew(), sent);
            }
            else
            {
                // The server's copy has changed since this device last read it, so the copies must be merged.
                Take(persistedData, merge, answer);
            }
            if (isWritten)
            {
                HasWrittenData?.Invoke();
                return answer;
            }
        }
    }

    private static T Take<T>(UserStatePersistedData<T> persistedData, Func<T, T, T> merge, UserStateResponse answer)
        where T : class, new()
    {
        var held = answer.userStateData ?? "";
        var merged = merge(persistedData.GetOrCreateNew(), GetServerData<T>(answer));
        persistedData.Set(merged, held);
        return merged;
    }
}

/// <summary>Stores two states for each player: a private state, and a public state that other players can see.</summary>
public abstract class UserStateMethods<TPrivatePersistedData, TPrivateData, TPublicPersistedData, TPublicData> : UserStateMethods<
    TPrivatePersistedData, TPrivateData, TPrivatePersistedData, TPrivateData,
    TPublicPersistedData, TPublicData, TPublicPersistedData, TPublicData>
    where TPrivatePersistedData : UserStatePersistedData<TPrivateData>
    where TPrivateData : class, new()
    where TPublicPersistedData : UserStatePersistedData<TPublicData>
    where TPublicData : class, new()
{
    protected override TPrivateData MergePrivateClientOnlyReadWriteData(TPrivateData localData, TPrivateData serverData) =>
        throw new NotImplementedException();

    protected override TPublicData MergePublicClientReadData(TPublicData localData, TPublicData serverData) => throw new NotImplementedException();
}
