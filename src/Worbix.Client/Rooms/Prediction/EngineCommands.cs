/*
 * Carries a command for a room with its two payloads, and the object through which its result
 * comes back. AsyncInvokedCommand pairs the request with an optional response object; RoomObject
 * wraps its commands this way without one. Whoever fills the response sets its properties first
 * and then calls InvokeCallback, because setting them notifies nobody.
 */
using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

/// <summary>A command to execute in a room.</summary>
public interface IEngineCommandRequest
{
    string Command { get; }

    IMutablePayload Payload { get; }

    IMutableGenericPayload GenericPayload { get; }
}

public sealed class CommonEngineCommandRequest(string command) : IEngineCommandRequest
{
    public string Command { get; } = command;

    public IMutablePayload Payload { get; } = new ByteArrayPayload();

    public IMutableGenericPayload GenericPayload { get; } = new DictionaryGenericPayload();
}

public interface IEngineCommandResponse
{
    event Action<IEngineCommandResponse>? ReceivedCallback;

    bool Received { get; }

    bool Rejected { get; }

    string? RejectedReason { get; }
}

public sealed class AsyncEngineCommandResponse : IEngineCommandResponse
{
    public event Action<IEngineCommandResponse>? ReceivedCallback;

    public bool Received { get; set; }

    public bool Rejected { get; set; }

    public string? RejectedReason { get; set; }

    /// <summary>
    /// Handlers get this same object and read the values that it holds now. A handler added after
    /// this call isn't told about it.
    /// </summary>
    public void InvokeCallback() => ReceivedCallback?.Invoke(this);
}

public sealed class AsyncInvokedCommand
{
    public AsyncInvokedCommand()
    {
    }

    public AsyncInvokedCommand(IEngineCommandRequest request) => EngineCommandRequest = request;

    public IEngineCommandRequest? EngineCommandRequest { get; set; }

    /// <summary>The object that receives the result. Null if the result isn't needed.</summary>
    public AsyncEngineCommandResponse? AsyncEngineCommandResponse { get; set; }
}
