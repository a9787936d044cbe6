/*
 * Turns the parts of a game state, which are interfaces, into plain objects for the JSON
 * serializer and back. The base class exchanges the plain object with the serializer, and each
 * subclass maps between the two forms in Read and Write. Payloads inside commands and participant
 * states are handed over as they are, because those properties of the plain classes have
 * converters of their own. JSON null becomes an empty part.
 */
using Newtonsoft.Json;

namespace Worbix.Wire.Rooms;

/// <summary>Converts a part of a game state to JSON and back. It uses a simple object that has the same form as the JSON.</summary>
public abstract class GameStatePartConverter<TPart, TJson> : JsonConverter<TPart>
    where TPart : class
    where TJson : class
{
    public override TPart ReadJson(JsonReader reader, Type objectType, TPart? existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        Read(serializer.Deserialize<TJson>(reader));

    public override void WriteJson(JsonWriter writer, TPart? value, JsonSerializer serializer) =>
        serializer.Serialize(writer, value is null ? null : Write(value));

    /// <summary>
    /// Gets null for JSON null, and must then return an empty part.
    /// </summary>
    protected abstract TPart Read(TJson? json);

    /// <summary>
    /// A null result is written as JSON null.
    /// </summary>
    protected abstract TJson? Write(TPart part);
}

public sealed class GenericPayloadJsonConverter : GameStatePartConverter<IGenericPayload, Dictionary<string, object?>>
{
    protected override IGenericPayload Read(Dictionary<string, object?>? json) => json is null ? new DictionaryGenericPayload() : new(json);

    /// <summary>
    /// The check comes first because GetPayloadDictionary throws when a DictionaryGenericPayload is
    /// empty. A payload set from an empty dictionary isn't Empty, so it is written as an object
    /// without keys, not as null.
    /// </summary>
    protected override Dictionary<string, object?>? Write(IGenericPayload part) => part.Empty ? null : part.GetPayloadDictionary();
}

/// <summary>
/// The serializer writes a byte array as Base64 text: the bytes 1, 2, 3 become AQID.
/// </summary>
public sealed class Base64PayloadJsonConverter : GameStatePartConverter<IPayload, byte[]>
{
    protected override IPayload Read(byte[]? json) => json is null ? new ByteArrayPayload() : new(json);

    protected override byte[]? Write(IPayload part) => part.Empty ? null : part.GetByteArray();
}

public sealed class GameMetadataJsonConverter : GameStatePartConverter<IGameMetadata, JsonGameMetadata>
{
    /// <summary>The stored initialization time is ignored, because nothing uses it.</summary>
    protected override IGameMetadata Read(JsonGameMetadata? json) => new CommonGameMetadata
    {
        InitializationUtcTimeInMilliseconds = 0,
        ServerParameters = new DictionaryParameters(json?.serverParameters),
        ClientParameters = new DictionaryParameters(json?.clientParameters),
    };

    /// <summary>
    /// Read sets the time to 0, so a state that was read and is written again has the time 0.
    /// </summary>
    protected override JsonGameMetadata Write(IGameMetadata part) => new()
    {
        initializationUtcTimeInMilliseconds = part.InitializationUtcTimeInMilliseconds,
        serverParameters = part.ServerParameters.GetDictionary(),
        clientParameters = part.ClientParameters.GetDictionary(),
    };
}

public sealed class CommandInvocationStackJsonConverter : GameStatePartConverter<ICommandInvocationStack, JsonCommandInvocationStack>
{
    /// <summary>
    /// The total is kept apart from the list, because older commands may be missing: a total of 12
    /// with 3 commands stays so. Null gives a total of 0 and no commands.
    /// </summary>
    protected override ICommandInvocationStack Read(JsonCommandInvocationStack? json) => new ListCommandInvocationStack(
        json?.totalInvocations ?? 0,
        json?.invocations?.ConvertAll<ICommandInvocation>(static invocation => new CommonCommandInvocation
        {
            Command = invocation.command ?? "",
            UtcTimeInMilliSeconds = invocation.utcTimeInMilliSeconds,
            GenericPayload = invocation.dictionaryPayload,
            Payload = invocation.bytePayload,
            InvokerUserId = invocation.participantUserId,
        }) ?? []);

    /// <summary>
    /// The list must run from the oldest command to the newest, because Read passes it to the stack
    /// in the same order.
    /// </summary>
    protected override JsonCommandInvocationStack Write(ICommandInvocationStack part) => new()
    {
        totalInvocations = part.TotalInvocations,
        invocations =
        [
            .. part.EnumeratorFromTheBeginning().Select(static invocation => new JsonCommandInvocation
            {
                command = invocation.Command,
                utcTimeInMilliSeconds = invocation.UtcTimeInMilliSeconds,
                dictionaryPayload = invocation.GenericPayload,
                bytePayload = invocation.Payload,
                participantUserId = invocation.InvokerUserId,
            }),
        ],
    };
}

public sealed class ParticipantStatesStackJsonConverter : GameStatePartConverter<IParticipantStates, JsonParticipantStates>
{
    protected override IParticipantStates Read(JsonParticipantStates? json)
    {
        var states = new DictionaryParticipantStates();
        foreach (var state in json?.states ?? [])
        {
            // Add throws an ArgumentException if a user id occurs twice. The dictionary keeps the
            // order of the list.
            states.Dictionary.Add(state.userId, new CommonParticipantState
            {
                UserId = state.userId, GenericState = state.dictionaryState, State = state.byteState,
            });
        }
        return states;
    }

    protected override JsonParticipantStates Write(IParticipantStates part) => new()
    {
        states = part.GetAllParticipantState().ConvertAll(static state => new JsonParticipantState
        {
            userId = state.UserId, dictionaryState = state.GenericState, byteState = state.State,
        }),
    };
}
