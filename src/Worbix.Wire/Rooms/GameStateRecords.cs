/*
 * Holds the parts of a game state in the shape of their JSON, for the converters to fill and to
 * read. Lists and dictionaries are null when the JSON lacks them, and the converters then use
 * empty ones. The payload properties start with empty payloads instead, which remain if the key is
 * missing.
 */
using Newtonsoft.Json;

namespace Worbix.Wire.Rooms;

public sealed class JsonGameMetadata
{
    public long? initializationUtcTimeInMilliseconds { get; set; }
    public Dictionary<string, string?>? serverParameters { get; set; }
    public Dictionary<string, string?>? clientParameters { get; set; }
}

public sealed class JsonCommandInvocationStack
{
    /// <summary>
    /// Can be greater than the number of commands in the list.
    /// </summary>
    public int totalInvocations { get; set; }

    /// <summary>The commands, the oldest first.</summary>
    public List<JsonCommandInvocation>? invocations { get; set; }
}

public sealed class JsonCommandInvocation
{
    public string? command { get; set; }
    public long utcTimeInMilliSeconds { get; set; }

    [JsonConverter(typeof(GenericPayloadJsonConverter))]
    public IGenericPayload dictionaryPayload { get; set; } = new DictionaryGenericPayload();

    [JsonConverter(typeof(Base64PayloadJsonConverter))]
    public IPayload bytePayload { get; set; } = new ByteArrayPayload();

    public long participantUserId { get; set; }
}

public sealed class JsonParticipantStates
{
    public List<JsonParticipantState>? states { get; set; }
}

public sealed class JsonParticipantState
{
    /// <summary>
    /// Must be unique in the list, because it becomes a dictionary key.
    /// </summary>
    public long userId { get; set; }

    [JsonConverter(typeof(GenericPayloadJsonConverter))]
    public IGenericPayload dictionaryState { get; set; } = new DictionaryGenericPayload();

    [JsonConverter(typeof(Base64PayloadJsonConverter))]
    public IPayload byteState { get; set; } = new ByteArrayPayload();
}
