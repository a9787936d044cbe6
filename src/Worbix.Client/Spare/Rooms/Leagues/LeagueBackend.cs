/*
 * Finds or joins a league room and treats rooms with the league game type as its own.
 * GetOngoingLeague first looks through the rooms that the client already knows and starts
 * matchmaking only if none of them is ongoing in that league. Both paths end in the same callback:
 * at once for a known room, otherwise with the matchmaking answer. The static constructor
 * registers the prediction engine for the game type before the backend is first used.
 */
using System.Globalization;

namespace Worbix.Client.Rooms;

/// <summary>Gives access to events whose players also have a score in a league.</summary>
public class LeagueBackend<TPlayerState, TRoomObject, TBytePayload>(MultiplayerMethods multiplayerMethods, string matchmakerTemplateName)
    : MultiplayerEventBackend<TPlayerState, TRoomObject, TBytePayload>(multiplayerMethods)
    where TPlayerState : notnull
    where TRoomObject : LeagueRoom<TPlayerState, TRoomObject, TBytePayload>
{
    public const string LeaguesGameType = "leagues";
    /// <summary>
    /// Sent with matchmaking and read back from a room's client parameters to recognise its league,
    /// so both places must use the same key.
    /// </summary>
    public const string LeagueIdParameterName = "eventId";
    public const string MaxParticipantsParameterName = "maxParticipants";

    static LeagueBackend() => PredictionMultiplayerEngine.RegisterEngine<LeaguePredictionMultiplayerEngine>(LeaguesGameType);

    /// <summary>Finds the player's running room in the league. If there is none, the player joins one.</summary>
    public void GetOngoingLeague(string leagueId, int maxParticipants, Action<TessaryResult<TRoomObject?>>? callback)
    {
        // The limit on participants plays no part here: a running room is returned whatever its
        // size.
        if (FindAll(MultiplayerMethods.CurrentRefreshResult.Rooms).Find(static room => room.GetStatus() == EventStatus.Ongoing) is { } ongoing)
        {
            callback?.Invoke(TessaryResult<TRoomObject?>.CreateWithResult(ongoing));
            return;
        }

        var parameters = new StartMatchmakingParameters
        {
            MatchmakerTemplateName = new MatchmakerTemplateName(matchmakerTemplateName),
            MatchmakerParameters = new StartMatchmakingMatchmakerParameters
            {
                ClientParameters = new()
                {
                    [LeagueIdParameterName] = leagueId,
                    [MaxParticipantsParameterName] = maxParticipants.ToString(CultureInfo.InvariantCulture),
                },
            },
        };
        // The error is tested first, because the next cases read the result. A status other than
        // Done becomes the error text. Otherwise, the callback gets the first updated room of this
        // league, or null if there is none. Its event status isn't checked here.
        MultiplayerMethods.StartMatchmaking(parameters, answer => callback?.Invoke(
            answer.HasError() ? TessaryResult<TRoomObject?>.CreateWithError("trouble connecting to a league")
            : answer.Result.Status != MatchmakingStatus.Done ? TessaryResult<TRoomObject?>.CreateWithError(answer.Result.Status ?? "")
            : answer.Select(result => FindAll(result.UpdatedRooms).FirstOrDefault())));

        List<TRoomObject> FindAll(List<IRoom> rooms) =>
        [
            .. rooms.Where(room => IsEventBased(room)
                && room.GameState?.GameMetadata.ClientParameters.Get(LeagueIdParameterName) == leagueId).Select(CreateRoom),
        ];
    }

    protected override bool IsEventBased(IRoom room) => room.GameType == LeaguesGameType;
}
