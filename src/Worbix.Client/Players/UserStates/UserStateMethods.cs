namespace Worbix.Client;

/// <summary>
/// Keeps what the server holds for the player in step with the device. A game changes its copy first and then has it written.
/// It sets the records of the kinds that it uses, and says how its copy and the server's become one. The server takes no copy from a
/// device that doesn't know what another one has written: both become one first.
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

    /// <summary>With the player and the kind, it names what the server held when it was last heard of.</summary>
    protected const string KnownPrefix = "knownState_";

    private readonly Dictionary<UserStateType, Task<UserStateResponse>> _writes = [];
    private readonly Dictionary<UserStateType, Task<UserStateResponse>> _nextWrites = [];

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

    /// <summary>Sends the device's copy. One is on its way at a time: what changes meanwhile goes together with the next.</summary>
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
        var merged = Take(userStateType, persistedData, merge, answer);
        if (writeBackToServer || IsUnsent(userStateType, persistedData))
        {
            RequestWriteUserState(userStateType).LogFailure(Tag);
        }
        return merged;
    }

    /// <summary>What the server held when the device last heard of it; null when it never did.</summary>
    internal T? GetKnown<T>(UserStateType userStateType)
        where T : class, new() =>
        Services.Persistence.Get<string>(GetKnownName(userStateType)) is { } known ? new UserStateResponse { userStateData = known }.GetUserState<T>() : null;

    /// <summary>Whether the device has changed something that the server doesn't know yet.</summary>
    protected bool IsUnsent<T>(UserStateType userStateType, SkylancePersistedData<T> persistedData)
        where T : class, new() =>
        persistedData.Get() is { } data && Json.Write(data) != Json.Write(GetKnown<T>(userStateType) ?? new T());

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

    private Task<UserStateResponse> Write(UserStateType userStateType) =>
        userStateType == UserStateType.PrivateClientReadWriteType
            ? Write(userStateType, PrivateClientReadWriteTypeData, MergePrivateClientReadWriteData)
        : userStateType == UserStateType.PrivateClientOnlyReadWriteType
            ? Write(userStateType, PrivateClientOnlyReadWriteTypeData, MergePrivateClientOnlyReadWriteData)
        : userStateType == UserStateType.PublicClientReadWriteType
            ? Write(userStateType, PublicClientReadWriteTypeData, MergePublicClientReadWriteData)
        : Task.FromException<UserStateResponse>(new NotSupportedException("UserStateType not supported for writing!"));

    private async Task<UserStateResponse> Write<T>(UserStateType userStateType, SkylancePersistedData<T>? persistedData, Func<T, T, T> merge)
        where T : class, new()
    {
        while (true)
        {
            var data = persistedData?.GetOrCreateNew() ?? throw new NotSupportedException("UserStateType not supported for writing!");
            if (BeforeRequestWriteUserState(userStateType, data) == BeforeRequestWriteUserStateResult.Abort)
            {
                throw new OperationCanceledException("Operation aborted.");
            }
            var (sent, known) = (Json.Write(data), Services.Persistence.Get(GetKnownName(userStateType), "")!);
            var answer = await Requests.WriteUserState($"{userStateType}", data, known);
            var isWritten = answer.userStateData is not { } held || held == sent || held == known;
            if (isWritten && Services.Persistence.Get(GetKnownName(userStateType), "") == known)
            {
                persistedData.Save();
                Remember(userStateType, sent, persistedData);
            }
            else
            {
                // Another device was there first, or has taken back what was read of it meanwhile.
                Take(userStateType, persistedData, merge, answer);
            }
            if (isWritten)
            {
                HasWrittenData?.Invoke();
                return answer;
            }
        }
    }

    private T Take<T>(UserStateType userStateType, SkylancePersistedData<T> persistedData, Func<T, T, T> merge, UserStateResponse answer)
        where T : class, new()
    {
        if (!persistedData.IsSet())
        {
            // What the device has forgotten is no wish to delete anything.
            Services.Persistence.Remove(GetKnownName(userStateType));
        }
        var merged = merge(persistedData.GetOrCreateNew(), GetServerData<T>(answer));
        // In this order: a program that ends between the two merges once more, and loses nothing.
        persistedData.Set(merged);
        Remember(userStateType, answer.userStateData ?? "", persistedData);
        return merged;
    }

    /// <summary>
    /// Notes the server's copy beside the device's own. On a full disk both stay old, and then become new in this order: the next start would take any
    /// other difference for the player's wish.
    /// </summary>
    private void Remember<T>(UserStateType userStateType, string known, SkylancePersistedData<T> own)
        where T : class, new()
    {
        var name = GetKnownName(userStateType);
        if (own.IsSaved)
        {
            if (Services.Persistence.Put(name, known))
            {
                return;
            }
            // The older one doesn't go with the device's own any more.
            Services.Persistence.Remove(name);
        }
        Services.Persistence.Put(name, known, memoryOnly: true);
        own.SaveAfterwards(name, known);
    }

    protected string GetKnownName(UserStateType userStateType) => $"{KnownPrefix}{Services.QueueExecutor.UserId}_{userStateType}";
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
