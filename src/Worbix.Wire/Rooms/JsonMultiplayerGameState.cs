/*
 * Converts a multiplayer game state to JSON text and back, with a separate converter for each
 * part. ToJson writes the current parts, and FromJson has Json.NET construct an object and then
 * replace the parts that the text names. The property initialisers have run by then, which is why
 * an absent part stays empty instead of null.
 */
using Newtonsoft.Json;

namespace Worbix.Wire.Rooms;

/// <summary>A game state in the form in which it is sent and stored. Parts that the JSON doesn't contain are empty.</summary>
public sealed class JsonMultiplayerGameState : IMultiplayerGameState
{
    [JsonConstructor]
    public JsonMultiplayerGameState()
    {
    }

    /// <summary>Creates a state that uses the same parts as the given state.</summary>
    public JsonMultiplayerGameState(IMultiplayerGameState state)
    {
        // Only references are taken, so a change inside a part shows in both states, while
        // assigning another part here leaves the source state alone.
        GameMetadata = state.GameMetadata;
        GenericState = state.GenericState;
        State = state.State;
        CommandInvocationStack = state.CommandInvocationStack;
        ParticipantStates = state.ParticipantStates;
    }

    [JsonProperty("gameMetadata"), JsonConverter(typeof(GameMetadataJsonConverter))]
    public IGameMetadata GameMetadata { get; set; } = new CommonGameMetadata();

    [JsonProperty("dictionaryState"), JsonConverter(typeof(GenericPayloadJsonConverter))]
    public IGenericPayload GenericState { get; set; } = new DictionaryGenericPayload();

    [JsonProperty("byteState"), JsonConverter(typeof(Base64PayloadJsonConverter))]
    public IPayload State { get; set; } = new ByteArrayPayload();

    [JsonProperty("commandInvocationStack"), JsonConverter(typeof(CommandInvocationStackJsonConverter))]
    public ICommandInvocationStack CommandInvocationStack { get; set; } = new ListCommandInvocationStack();

    [JsonProperty("participantStates"), JsonConverter(typeof(ParticipantStatesStackJsonConverter))]
    public IParticipantStates ParticipantStates { get; set; } = new DictionaryParticipantStates();

    /// <summary>
    /// A null result, as for the JSON text null, becomes an exception, so callers need no null
    /// check.
    /// </summary>
    public static IMultiplayerGameState FromJson(string json) =>
        Json.Read<JsonMultiplayerGameState>(json) ?? throw new JsonSerializationException("The game state is missing");

    public string ToJson() => Json.Write(this);
}
