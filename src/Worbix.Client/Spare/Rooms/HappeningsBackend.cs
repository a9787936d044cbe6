namespace Worbix.Client.Rooms;

/// <summary>Gives access to rooms in which players take part in happenings: events that the server offers for a limited time.</summary>
public class HappeningsBackend<TPlayerState, TRoomObject, TBytePayload>(MultiplayerMethods multiplayerMethods)
    where TPlayerState : notnull
    where TRoomObject : MultiplayerEventRoom<TPlayerState, TRoomObject, TBytePayload>
{
    static HappeningsBackend() => PredictionMultiplayerEngine.RegisterEngine<HappeningsPredictionEngine>("happenings");

    public List<TRoomObject> getAllConnectedHappeningRooms(Func<IRoom, bool> roomFilter) =>
        [.. multiplayerMethods.CurrentRefreshResult.Rooms.Where(roomFilter).Select(CreateRoom)];

    public TRoomObject? GetRoom(string roomId) => Find(multiplayerMethods.CurrentRefreshResult.Rooms, roomId);

    /// <summary>Lets the player take part in a happening: an event that the server offers for a limited time.</summary>
    /// <param name="languageCode">The player's language. Only players with the same language are in a room.</param>
    /// <param name="happeningNamespace">A name that separates rooms with different purposes.</param>
    /// <param name="parameters">More parameters for the room. They must not repeat the other arguments.</param>
    /// <param name="callback">Called with the room, or with null if the server has sent none.</param>
    public void JoinHappening(
        string happeningInstanceId, string languageCode, string happeningNamespace, IDictionary<string, string?>? parameters,
        Action<TessaryResult<TRoomObject?>>? callback)
    {
        var clientParameters = new Dictionary<string, string?>
        {
            ["happeningsInstanceId"] = happeningInstanceId, ["namespace"] = happeningNamespace, ["locale"] = languageCode,
        };
        foreach (var (key, value) in parameters ?? new Dictionary<string, string?>())
        {
            clientParameters.Add(key, value);
        }

        var matchmaking = new StartMatchmakingParameters
        {
            MatchmakerTemplateName = new MatchmakerTemplateName("happenings_matchmaker_template"),
            MatchmakerParameters = new StartMatchmakingMatchmakerParameters { ClientParameters = clientParameters },
        };
        multiplayerMethods.StartMatchmaking(
            matchmaking, answer => callback?.Invoke(answer.Select(result => Find(result.UpdatedRooms, result.RoomId))));
    }

    private TRoomObject? Find(List<IRoom> rooms, string? id) => rooms.Find(room => room.Id == id) is { } room ? CreateRoom(room) : null;

    private TRoomObject CreateRoom(IRoom room) => (TRoomObject)Activator.CreateInstance(typeof(TRoomObject), multiplayerMethods, room)!;
}

public class HappeningsRoom<TPlayerState, TSelf, TBytePayload>(MultiplayerMethods multiplayerMethods, IRoom room)
    : MultiplayerEventRoom<TPlayerState, TSelf, TBytePayload>(multiplayerMethods, room)
    where TPlayerState : notnull
    where TSelf : HappeningsRoom<TPlayerState, TSelf, TBytePayload>;

public class HappeningsParticipant<TPlayerState> : MultiplayerEventParticipant<TPlayerState>;

public class HappeningsCommands : MultiplayerEventCommands;

public sealed class HappeningsPredictionEngine : MultiplayerEventPredictionMultiplayerEngine;
