namespace Worbix.Wire.Rooms;

/// <summary>A command that a player or the server has run in a room.</summary>
public interface ICommandInvocation
{
    /// <summary>The time of the command, in milliseconds since 1970. Each command in a room has a different time.</summary>
    long UtcTimeInMilliSeconds { get; }

    string Command { get; }

    IGenericPayload GenericPayload { get; }

    IPayload Payload { get; }

    /// <summary>The id of the player who has run the command. -1 for the server.</summary>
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
