using System.Globalization;

namespace Worbix.Client.Rooms;

/// <summary>Gives access to the rooms of events. Players who compete with each other in an event are in the same room.</summary>
/// <typeparam name="TPlayerState">The data that the room stores for each player.</typeparam>
/// <typeparam name="TRoomObject">
/// The game's class for a room. Its constructor has the parameters <see cref="MultiplayerMethods"/> and <see cref="IRoom"/>.
/// </typeparam>
/// <typeparam name="TBytePayload">The data that all players in the room share.</typeparam>
public class MultiplayerEventBackend<TPlayerState, TRoomObject, TBytePayload>(MultiplayerMethods multiplayerMethods)
    where TPlayerState : notnull
    where TRoomObject : MultiplayerEventRoom<TPlayerState, TRoomObject, TBytePayload>
{
    public const string GameType = "event_multiplayer";

    private const string EventIdParameterName = "eventId";
    private const string MaxParticipantsParameterName = "maxParticipants";

    static MultiplayerEventBackend() => PredictionMultiplayerEngine.RegisterEngine<MultiplayerEventPredictionMultiplayerEngine>(GameType);

    protected MultiplayerMethods MultiplayerMethods { get; } = multiplayerMethods;

    public List<TRoomObject> GetAllEvents() => [.. MultiplayerMethods.CurrentRefreshResult.Rooms.Where(IsEventBased).Select(CreateRoom)];

    public TRoomObject? GetRoom(string roomId) =>
        MultiplayerMethods.CurrentRefreshResult.Rooms.Find(room => room.Id == roomId) is { } room ? CreateRoom(room) : null;

    /// <param name="matchmakerName">The name of the server's template for finding a room.</param>
    /// <param name="eventId">The id of the event. Only players of the same event are in a room.</param>
    /// <param name="maxParticipants">The highest number of players in the room.</param>
    /// <param name="callback">Called with the id of the room.</param>
    /// <param name="parameters">More parameters for the room.</param>
    public void CustomJoinMultiplayerEvent(
        string matchmakerName, string eventId, long maxParticipants, Action<TessaryResult<string>>? callback,
        IDictionary<string, string?>? parameters = null)
    {
        var clientParameters = CreateParameters(eventId, maxParticipants);
        foreach (var (key, value) in parameters ?? new Dictionary<string, string?>())
        {
            clientParameters.Add(key, value);
        }
        MultiplayerMethods.StartMatchmaking(
            CreateMatchmaking(matchmakerName, clientParameters), answer => callback?.Invoke(answer.Select(static result => result.RoomId!)));
    }

    /// <summary>Finds a room, and enters it with the player's first state.</summary>
    public void CustomJoinMultiplayerEventAndUpdateState(
        string matchmakerName, string eventId, long maxParticipants, TPlayerState playerState, Action<TessaryResult<TRoomObject>>? callback) =>
        MultiplayerMethods.StartMatchmaking(
            CreateMatchmaking(
                matchmakerName, CreateParameters(eventId, maxParticipants), MultiplayerEventCommands.CreatePlayerUpdateCommand(playerState)),
            answer => callback?.Invoke(
                answer.HasError() || answer.Result.FoundRoom != null
                    ? answer.Select(result => CreateRoom(result.FoundRoom!))
                    : TessaryResult<TRoomObject>.CreateWithError("The server told no room.")));

    /// <summary>Finds the room that the player would join, but doesn't join it. The result is null if there is none.</summary>
    public void CustomPeekMultiplayerEvent(string matchmakerName, string eventId, Action<TessaryResult<TRoomObject?>>? callback) =>
        MultiplayerMethods.PeekMatchmaking(
            CreateMatchmaking(matchmakerName, new() { [EventIdParameterName] = eventId }),
            answer => callback?.Invoke(answer.Select(result => result.FoundRoom is { } room ? CreateRoom(room) : null)));

    protected TRoomObject CreateRoom(IRoom room) => (TRoomObject)Activator.CreateInstance(typeof(TRoomObject), MultiplayerMethods, room)!;

    protected virtual bool IsEventBased(IRoom room) => room.GameType == GameType;

    private static Dictionary<string, string?> CreateParameters(string eventId, long maxParticipants) => new()
    {
        [EventIdParameterName] = eventId,
        [MaxParticipantsParameterName] = maxParticipants.ToString(CultureInfo.InvariantCulture),
    };

    private static StartMatchmakingParameters CreateMatchmaking(
        string matchmakerName, Dictionary<string, string?> clientParameters, IEngineCommandRequest? command = null) => new()
    {
        MatchmakerTemplateName = new MatchmakerTemplateName(matchmakerName),
        MatchmakerParameters = new StartMatchmakingMatchmakerParameters
        {
            ClientParameters = clientParameters, Commands = command is null ? null : [new AsyncInvokedCommand(command)],
        },
    };
}
