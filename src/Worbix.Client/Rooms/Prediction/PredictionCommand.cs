using System.Reflection;
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>Marks a method that predicts the result of a command.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PredictionCommand(string key) : Attribute
{
    public string Key { get; } = key;
}

public sealed record PredictionCommandMethodInfo(PredictionCommand PredictionCommand, MethodInfo MethodInfo);

public sealed class PredictionCommandRequest
{
    public string Command { get; set; } = "";

    public IGenericPayload GenericPayload { get; set; } = new DictionaryGenericPayload();

    public IPayload Payload { get; set; } = new ByteArrayPayload();

    public long InvokerUserId { get; set; }
}

/// <summary>A command that no player has sent. It follows automatically from a player's command.</summary>
public sealed class PredictionSystemCommandInvocation
{
    public string Command { get; set; } = "";

    public IPayload? Payload { get; set; }

    public IGenericPayload? GenericPayload { get; set; }
}

/// <summary>A player's command in a room. <see cref="PredictionMultiplayerEngine"/> predicts its result before the server answers.</summary>
public sealed class PredictionCommandContext(ICommandInvocation commandInvocation, ICommandInvocationStack predictedInvocationStack)
{
    private readonly List<PredictionSystemCommandInvocation> _systemCommandInvocations = [];
    private bool _isPersisting = true;

    public T? GetGenericPayload<T>() => commandInvocation.GenericPayload.GetPayloadOrNull<T>();

    public Dictionary<string, object?>? GetGenericPayload() =>
        commandInvocation.GenericPayload.Empty ? null : commandInvocation.GenericPayload.GetPayloadDictionary();

    public IPayload GetPayload() => commandInvocation.Payload;

    public long GetInvokerUserId() => commandInvocation.InvokerUserId;

    /// <summary>Adds a command that the game executes after this one.</summary>
    public void AddSystemCommandInvocation(PredictionSystemCommandInvocation systemCommandInvocation) =>
        _systemCommandInvocations.Add(systemCommandInvocation);

    public List<PredictionSystemCommandInvocation> GetSystemCommandInvocations() => _systemCommandInvocations;

    /// <summary>Returns all commands in the room up to now, including this one.</summary>
    public ICommandInvocationStack GetPredictedInvocationStack() => predictedInvocationStack;

    /// <summary>False if the room stores only the result of the command, not the command itself.</summary>
    public bool IsPersistingCommandInvocation() => _isPersisting;

    public void SetPersistingCommandInvocation(bool isPersisting) => _isPersisting = isPersisting;
}

public sealed class PredictionRoomAdapter(MutableRoom room)
{
    public string? GetRoomStatus() => room.Status;

    public void SetRoomStatus(string status) => room.Status = status;

    public string? GetRoomId() => room.Id;
}
