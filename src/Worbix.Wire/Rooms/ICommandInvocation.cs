namespace Worbix.Wire.Rooms;

/// <summary>Something that a player, or the server, has done in a room.</summary>
public interface ICommandInvocation
{
    /// <summary>In milliseconds since 1970. No two in a room have the same.</summary>
    long UtcTimeInMilliSeconds { get; }

    string Command { get; }

    IGenericPayload GenericPayload { get; }

    IPayload Payload { get; }

    /// <summary>-1 for what the game itself has done, not a player.</summary>
    long InvokerUserId { get; }
}

public class CommonCommandInvocation : ICommandInvocation
{
    public const long System = -1;

    public long UtcTimeInMilliSeconds { get; set; }

    public string Command { get; set; } = "";

    public IGenericPayload GenericPayload { get; set; } = new DictionaryGenericPayload();

    public IPayload Payload { get; set; } = new ByteArrayPayload();

    public long InvokerUserId { get; set; }
}

public sealed class MutableCommandInvocation : CommonCommandInvocation;
