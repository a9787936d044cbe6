using Worbix.Wire.Rooms;

namespace Worbix.Client.Rooms;

public static class RoundBasedGameType
{
    public const string Live = "round_based";

    /// <summary>The type of a game in which the opponent's rounds were recorded in an earlier game.</summary>
    public const string Recorded = "recorded_round_based";
}

/// <summary>Gives access to games between two players with several rounds. The players needn't play at the same time.</summary>
/// <typeparam name="TPlayerState">The data that a player adds when they join the game.</typeparam>
/// <typeparam name="TRoundPayload">The data of a player's round.</typeparam>
/// <typeparam name="TRoundObject">
/// The game's class for a room. Its constructor has the parameters <see cref="MultiplayerMethods"/> and <see cref="IRoom"/>.
/// </typeparam>
public abstract class RoundBasedBackend<TPlayerState, TRoundPayload, TRoundObject>
    where TRoundPayload : IRoundBasedRound
    where TRoundObject : RoundBasedRoom<TPlayerState, TRoundPayload, TRoundObject>
{
    private const string NoRoom = "didn't get a recorded room from server, this should never happen!";

    private readonly MultiplayerMethods _multiplayerMethods;
    private readonly ObservableHandler _refreshObservableHandler;

    static RoundBasedBackend()
    {
        PredictionMultiplayerEngine.RegisterEngine<RoundBasedPredictionMultiplayerEngine>(RoundBasedGameType.Live);
        PredictionMultiplayerEngine.RegisterEngine<RoundBasedRecordedPredictionMultiplayerEngine>(RoundBasedGameType.Recorded);
    }

    /// <param name="multiplayerMethods">Sends the requests for rooms.</param>
    /// <param name="clientPushHandler">Receives the server's messages.</param>
    /// <param name="autoRefreshInSec">
    /// In seconds. If there was no change for this time, the rooms are requested anyway. Null to switch this off.
    /// </param>
    protected RoundBasedBackend(MultiplayerMethods multiplayerMethods, ClientPushHandler clientPushHandler, float? autoRefreshInSec = null)
    {
        _multiplayerMethods = multiplayerMethods;
        _refreshObservableHandler = new ObservableHandler(clientPushHandler, new ObservablePath("multiplayer"), autoRefreshInSec);
        _refreshObservableHandler.NotfiyListeners += _ => _multiplayerMethods.Refresh(_ => Guard.Raise(OnRefresh));
        Refresh();
    }

    /// <summary>Raised after every refresh, even if it has failed.</summary>
    public event Action? OnRefresh;

    public List<TRoundObject> GetAllSentInvites() =>
        Wrap(_multiplayerMethods.CurrentRefreshResult.SentInvites.Select(static invite => invite.Room));

    public List<TRoundObject> GetAllReceivedInvites() =>
        Wrap(_multiplayerMethods.CurrentRefreshResult.ReceivedInvites.Select(static invite => invite.Room));

    /// <summary>Returns the player's games. Games to which the player has invited somebody who hasn't answered yet come first.</summary>
    public List<TRoundObject> GetAllCurrentRooms()
    {
        var invited = GetAllSentInvites();
        var ids = invited.Select(static room => room.Id).ToHashSet();
        return
        [
            .. invited,
            .. Wrap(_multiplayerMethods.CurrentRefreshResult.Rooms.Where(room => !ids.Contains(room.Id)))
                .Where(static room => room.GetStatus() != RoundStatus.Declined),
        ];
    }

    public TRoundObject? GetRoom(string id) =>
        GetAllSentInvites().Concat(GetAllReceivedInvites()).Concat(GetAllCurrentRooms()).FirstOrDefault(room => room.Id == id);

    public void CreateNewRoomAndInviteFriend(
        RoomTemplateName roomTemplateName, TPlayerState myPlayerState, List<IParticipant> invitees,
        IDictionary<string, string?>? clientParameters, Action<TessaryResult<TRoundObject>>? callback)
    {
        var parameter = new CreateRoomParameter
        {
            RoomTemplateName = roomTemplateName,
            Invitees = invitees,
            GameInitParameter = new CreateRoomGameInitParameter { ClientParameters = Copy(clientParameters) },
            InvokedCommands =
            [
                new AsyncInvokedCommand(RoundBasedCommands.CreateJoinCommand(myPlayerState)),
                new AsyncInvokedCommand(RoundBasedCommands.CreateInviteCommand(invitees.Select(static invitee => invitee.UserId))),
            ],
        };
        _multiplayerMethods.CreateRoom(parameter, answer => callback?.Invoke(answer.Select(CreateRoundBasedRoom)));
    }

    public void FindRoundBasedRecording(
        IEnumerable<RoomTemplateName> roomTemplateNames, string namespaceForRecording, RecordingQualityPayload desiredQuality,
        Action<TessaryResult<TRoundObject>>? callback) =>
        FindRoundBasedRecording(
            roomTemplateNames, namespaceForRecording, desiredQuality, new MatchmakerTemplateName("bucketed_quality_matchmaker"),
            new Dictionary<string, string?>(), callback);

    /// <summary>Lets the player play against the recording of another player's game.</summary>
    /// <param name="namespaceForRecording">The group of recordings to search, for example "en" for games in English.</param>
    /// <param name="desiredQuality">How well the recorded player should have played, and how far a recording may differ from that.</param>
    public void FindRoundBasedRecording(
        IEnumerable<RoomTemplateName> roomTemplateNames, string namespaceForRecording, RecordingQualityPayload desiredQuality,
        MatchmakerTemplateName matchmakerTemplateName, IDictionary<string, string?> clientParameters,
        Action<TessaryResult<TRoundObject>>? callback)
    {
        ArgumentNullException.ThrowIfNull(clientParameters);
        var parameters = Copy(clientParameters);
        parameters["namespace"] = namespaceForRecording;
        parameters["roomTemplateNames"] = string.Join(',', roomTemplateNames.Select(static template => template.Identifier));
        parameters["quality"] = Json.Write(desiredQuality);
        Match(matchmakerTemplateName, parameters, null, "request for recording failed", static result => result.UpdatedRooms.FirstOrDefault(), callback);
    }

    public void StartSimpleTwoPlayerMatchmaking(
        MatchmakerTemplateName matchmakerTemplateName, string poolId, TPlayerState myPlayerState, Dictionary<string, string?>? clientParameters,
        Action<TessaryResult<TRoundObject>>? callback)
    {
        clientParameters ??= [];
        clientParameters["poolId"] = poolId;
        Match(
            matchmakerTemplateName, clientParameters, [new AsyncInvokedCommand(RoundBasedCommands.CreateJoinCommand(myPlayerState))],
            "request for matchmaking failed", static result => result.FoundRoom, callback);
    }

    public void Refresh() => _refreshObservableHandler.Notify();

    public void PauseAutomaticRefresh() => _refreshObservableHandler.Pause();

    public void UnpauseAutomaticRefresh() => _refreshObservableHandler.Unpause();

    /// <summary>Must be called in every frame.</summary>
    public void Update() => _refreshObservableHandler.Update();

    private static Dictionary<string, string?> Copy(IDictionary<string, string?>? parameters) => parameters is null ? [] : new(parameters);

    private static bool IsRoundBased(IRoom room) => room.GameType is RoundBasedGameType.Live or RoundBasedGameType.Recorded;

    private List<TRoundObject> Wrap(IEnumerable<IRoom> rooms) =>
        [.. rooms.Where(IsRoundBased).Select(CreateRoundBasedRoom)];

    private TRoundObject CreateRoundBasedRoom(IRoom room) =>
        (TRoundObject)Activator.CreateInstance(typeof(TRoundObject), _multiplayerMethods, room)!;

    private void Match(
        MatchmakerTemplateName template, Dictionary<string, string?> clientParameters, List<AsyncInvokedCommand>? commands, string failure,
        Func<MatchmakingResult, IRoom?> findRoom, Action<TessaryResult<TRoundObject>>? callback)
    {
        var parameters = new StartMatchmakingParameters
        {
            MatchmakerTemplateName = template,
            MatchmakerParameters = new StartMatchmakingMatchmakerParameters { ClientParameters = clientParameters, Commands = commands },
        };
        _multiplayerMethods.StartMatchmaking(parameters, answer => callback?.Invoke(
            answer.HasError() ? TessaryResult<TRoundObject>.CreateWithError(failure)
            : findRoom(answer.Result) is { } room ? TessaryResult<TRoundObject>.CreateWithResult(CreateRoundBasedRoom(room))
            : TessaryResult<TRoundObject>.CreateWithError(NoRoom)));
    }
}

public sealed class RoundBasedMatchmakingResult<TRoundObject>(
    MatchmakingResult result, RoundBasedMatchmakingResult<TRoundObject>.MatchmakingResponseRoomMapper mapper)
{
    public delegate TRoundObject MatchmakingResponseRoomMapper(IRoom room, RoomParticipant? inviterOrInvitee);

    public string? Status { get; } = result.Status;

    public string? RoomId { get; } = result.RoomId;

    public string? MatchId { get; } = result.MatchId;

    public List<TRoundObject> UpdatedRooms { get; set; } = result.UpdatedRooms.ConvertAll(room => mapper(room, null));
}
