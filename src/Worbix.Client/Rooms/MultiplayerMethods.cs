/*
 * Queues the player's room requests and keeps CurrentRefreshResult in step with them. LeaveRoom
 * and InvokeEngineCommands first swap in a predicted snapshot and then go through Send, which also
 * completes the responses of the single commands. Both matchmaking methods go through Match, which
 * makes no prediction; only StartMatchmaking puts the returned rooms into the snapshot. Changes
 * are always made to a copy that is then assigned, so a snapshot handed out earlier stays valid.
 */
namespace Worbix.Client.Rooms;

/// <summary>
/// Sends all requests for rooms. After an action of the player, the client predicts the result, and changes <see cref="CurrentRefreshResult"/> at
/// once. The next refresh replaces the prediction with the server's result.
/// </summary>
public sealed partial class MultiplayerMethods
{
    public const string FinishedGame = "finished";

    /// <summary>
    /// The event is static and would otherwise keep its subscribers beyond a reset of the host.
    /// </summary>
    static MultiplayerMethods() => Host.Resetting += static () => OnNewRefreshResult = null;

    public MultiplayerMethods(QueueExecutor queueExecutor, TessaryCache tessaryCache)
    {
        (QueueExecutor, TessaryCache) = (queueExecutor, tessaryCache);
        // Must be registered before GetCachedResponse on the next line, because the serializer
        // turns the stored room keys back into rooms.
        tessaryCache.RegisterCacheSerializerV2(new MultiplayerRefreshResponseCacheSerializer());
        CurrentRefreshResult = new RefreshResult(GetCachedResponse());
    }

    public static event Action<RefreshResult>? OnNewRefreshResult;

    /// <summary>The present rooms and invitations. Each change creates a new object, so an object that a caller has stored never changes.</summary>
    public RefreshResult CurrentRefreshResult { get; private set; }

    public QueueExecutor QueueExecutor { get; }

    public TessaryCache TessaryCache { get; }

    public long GetSelfUserId() => QueueExecutor.UserId;

    /// <summary>
    /// A user id of 0 counts as "no player known". Predictions need the id as the invoker of the
    /// commands.
    /// </summary>
    public bool CanDoPredictions() => QueueExecutor.UserId != 0;

    public void StartMatchmaking(StartMatchmakingParameters parameters, Action<TessaryResult<MatchmakingResult>>? callback = null) =>
        Match(new RequestStartMatchmaking(), parameters, callback, updated =>
        {
            var result = new RefreshResult(CurrentRefreshResult);
            // Old copies go first, so that no room is listed twice. With rooms 1 and 2 known and 2
            // and 3 updated, the list becomes 1, 2, 3, with the new copy of 2.
            result.Rooms.RemoveAll(room => updated.Exists(other => other.id == room.Id));
            result.Rooms.AddRange(updated.Select(static room => new RoomFromTessaryConnector(room)));
            CurrentRefreshResult = result;
        });

    /// <summary>Requests the room that the player would join, but doesn't join it.</summary>
    public void PeekMatchmaking(StartMatchmakingParameters parameters, Action<TessaryResult<MatchmakingResult>>? callback = null) =>
        Match(new RequestPeekMatchmaking(), parameters, callback, static _ => { });

    /// <summary>
    /// The room disappears from the snapshot before the request is queued. A failed request doesn't
    /// bring it back by itself; that takes newer data from the server.
    /// </summary>
    public void LeaveRoom(LeaveRoomParameter parameter, Action<TessaryResult<IRoom>>? callback = null)
    {
        Predict(current => AsyncPredictionHandler.LeaveRoom(current, GetSelfUserId(), parameter));
        Send(new RequestMultiplayerLeaveRoom(), parameter.RoomId, parameter.InvokedCommands, callback);
    }

    public void InvokeEngineCommands(InvokeEngineCommandsParameter parameter, Action<TessaryResult<IRoom>>? callback = null)
    {
        Predict(current => AsyncPredictionHandler.InvokeEngineCommands(current, GetSelfUserId(), parameter));
        // The request carries the version of the cached room, as a refresh does. If the room isn't
        // cached, the entry is null.
        var request = new RequestMultiplayerInvokeEngineCommands
        {
            roomCacheEntry = GetCachedResponse().GetAllRooms().Find(room => room?.id == parameter.RoomId) is { } known
                ? CreateCacheEntry(known)
                : null,
        };
        Send(request, parameter.RoomId, parameter.InvokedCommands, callback, room =>
        {
            // The merge needs the old copy, so it has to run before DoCache overwrites that copy.
            // Without an old copy, the room is stored just as it came.
            if (TessaryCache.GetCacheEntry<MultiplayerRoom>(parameter.RoomId) is { } cached)
            {
                MultiplayerGameStateUtils.MergeRoomStates(cached, room);
            }
            TessaryCache.DoCache(room);
        });
    }

    /// <summary>Removes all rooms, because they belong to the player who has logged out.</summary>
    public void OnLogout()
    {
        MultiplayerGameStateUtils.ClearCache();
        var result = CurrentRefreshResult;
        // Rooms can be held by the list or by an invitation, so all three places are searched.
        // OfType passes over predicted rooms, which are MutableRoom objects and have no Dispose.
        foreach (var room in result.Rooms
            .Concat(result.SentInvites.Select(static invite => invite.Room))
            .Concat(result.ReceivedInvites.Select(static invite => invite.Room)).OfType<RoomFromTessaryConnector>())
        {
            room.Dispose();
        }
        // OnNewRefreshResult isn't raised here, so screens that only listen to the event don't
        // learn of the empty snapshot.
        CurrentRefreshResult = new RefreshResult();
    }

    /// <summary>
    /// A null list stays null, and an empty payload is sent as null. Byte payloads travel as
    /// Base64, so the bytes 1, 2, 3 become "AQID".
    /// </summary>
    private static List<EngineCommand>? ToEngineCommands(List<AsyncInvokedCommand>? commands) => commands?.ConvertAll(static command =>
    {
        var request = command.EngineCommandRequest!;
        return new EngineCommand
        {
            command = request.Command,
            genericPayload = request.GenericPayload.Empty ? null : Json.Write(request.GenericPayload.GetPayloadDictionary()),
            payload = request.Payload.Empty ? null : Convert.ToBase64String(request.Payload.GetByteArray()),
        };
    });

    /// <summary>
    /// Completes each command that has a response object; OfType skips those without one. The
    /// fields are set before the callback runs, so the callback sees the final state. Received
    /// becomes true on an error too, together with Rejected and the reason.
    /// </summary>
    private static void HandleResponseForCommands(List<AsyncInvokedCommand>? commands, Error? error)
    {
        foreach (var response in (commands ?? []).Select(static command => command.AsyncEngineCommandResponse).OfType<AsyncEngineCommandResponse>())
        {
            if (error != null)
            {
                (response.Rejected, response.RejectedReason) = (true, $"connector error: {error.Message}");
            }
            response.Received = true;
            response.InvokeCallback();
        }
    }

    /// <summary>Stores the request's probable result. An error in this prediction is only logged, so that the request is still sent.</summary>
    private void Predict(Func<RefreshResult, RefreshResult> predict)
    {
        if (!CanDoPredictions())
        {
            return;
        }
        try
        {
            // The assignment happens only if the prediction succeeds, so an exception leaves the
            // previous snapshot in place.
            CurrentRefreshResult = predict(CurrentRefreshResult);
        }
        catch (Exception exception)
        {
            Log.Error($"could not do prediction, error\n{exception}");
        }
    }

    private void Send(
        RoomRequest request, string? roomId, List<AsyncInvokedCommand>? commands, Action<TessaryResult<IRoom>>? callback,
        Action<MultiplayerRoom>? take = null)
    {
        (request.roomId, request.commands) = (roomId, ToEngineCommands(commands));
        Send(request, commands, callback, take);
    }

    private void Send(
        Request<MultiplayerRoomResponse> request, List<AsyncInvokedCommand>? commands, Action<TessaryResult<IRoom>>? callback,
        Action<MultiplayerRoom>? take)
    {
        QueueExecutor.QueueRequest(request, (answer, error) =>
        {
            // Order matters to callers: first the commands' callbacks, then the cache update in
            // take, and last the caller's callback, which can rely on both.
            HandleResponseForCommands(commands, error);
            // An answer without a room is reported as an error, even if the server sent none.
            if (error is null && answer?.room is { } room)
            {
                take?.Invoke(room);
                callback?.Invoke(TessaryResult<IRoom>.CreateWithResult(new RoomFromTessaryConnector(room)));
            }
            else
            {
                callback?.Invoke(TessaryResult<IRoom>.CreateWithError(error ?? new Error("The server told no room.")));
            }
        });
    }

    /// <summary>
    /// Shared by starting and peeking, which differ only in the request and in take. Missing
    /// matchmaker parameters are sent as null.
    /// </summary>
    private void Match(
        MatchmakingRequest request, StartMatchmakingParameters parameters, Action<TessaryResult<MatchmakingResult>>? callback,
        Action<List<MultiplayerRoom>> take)
    {
        request.matchmakerTemplateName = parameters.MatchmakerTemplateName?.Identifier;
        request.matchmakerParameters = parameters.MatchmakerParameters is { } matchmaker
            ? new MatchmakerParameters
            {
                clientParameters = Worbix.Wire.Utils.ToKeyValueArray(matchmaker.ClientParameters), commands = ToEngineCommands(matchmaker.Commands),
            }
            : null;
        QueueExecutor.QueueRequest(request, (answer, error) =>
        {
            if (error != null)
            {
                callback?.Invoke(TessaryResult<MatchmakingResult>.CreateWithError(error));
                return;
            }
            var updated = answer!.updatedRooms ?? [];
            // Runs before the callback, so that after StartMatchmaking the caller already finds
            // the rooms in CurrentRefreshResult. A missing list arrives here as an empty one.
            take(updated);
            callback?.Invoke(TessaryResult<MatchmakingResult>.CreateWithResult(new MatchmakingResult
            {
                Status = answer.status,
                RoomId = answer.roomId,
                MatchId = answer.matchId,
                UpdatedRooms = updated.ConvertAll<IRoom>(static room => new RoomFromTessaryConnector(room)),
            }));
        });
    }
}
