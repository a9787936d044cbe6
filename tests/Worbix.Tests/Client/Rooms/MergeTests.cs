/*
 * Checks how a room from a fresh server answer is completed with what the client had stored about
 * it. The merge writes into the fresh answer, and the test then reads that through
 * RoomFromTessaryConnector. Both states are JSON text in which different parts are missing, so
 * each assertion shows which side a part was taken from.
 */
using Worbix.Client.Rooms;
using Worbix.Wire.Rooms;

namespace Worbix.Tests.Client;

public sealed class MergeTests
{
    [Fact]
    public void What_the_server_leaves_out_is_known_from_before()
    {
        // The stored room knows three players, two commands and the byte states of players 1 and
        // 2. It is passed in as a received invitation, while the fresh one is a joined room, so
        // the merge has to find it there too.
        var cached = Room(latest: 20, [1, 2, 3], """
            {"gameMetadata":null,"dictionaryState":{"round":1},"byteState":"AQ==",
            "commandInvocationStack":{"totalInvocations":5,"invocations":[{"command":"a","utcTimeInMilliSeconds":10},{"command":"b","utcTimeInMilliSeconds":20}]},
            "participantStates":{"states":[{"userId":1,"byteState":"AQ=="},{"userId":2,"byteState":"Ag=="}]}}
            """);
        // Lacks the room's byte state, command "a" and all that was known of player 1. Command "b"
        // is on both sides with the same time and must not be doubled.
        var refreshed = Room(latest: 21, [4], """
            {"dictionaryState":{"round":2},
            "commandInvocationStack":{"totalInvocations":6,"invocations":[{"command":"b","utcTimeInMilliSeconds":20},{"command":"c","utcTimeInMilliSeconds":21}]},
            "participantStates":{"states":[{"userId":2,"dictionaryState":{"score":3}},{"userId":4,"byteState":"BA=="}]}}
            """);
        refreshed.participantHistory = [new() { userId = 3 }];

        RoomParticipantMergeHelper.MergeLocallyCachedPlayersIntoResult(
            new() { receivedInvites = [new() { room = cached }] }, new() { rooms = [refreshed] });

        var room = new RoomFromTessaryConnector(refreshed);
        // The server's current player comes first. Player 3 is in the fresh history as well as in
        // the stored room, but is listed once.
        Assert.Equal([4, 1, 2, 3], room.AllParticipants.Select(participant => participant.UserId));
        var state = room.GameState!;
        // A second wrapper around the same room returns the same state object, so the state isn't
        // parsed again for each wrapper.
        Assert.Same(state, new RoomFromTessaryConnector(refreshed).GameState);
        Assert.Equal("""{"round":2}""", Json.Write(state.GenericState.GetPayloadDictionary()));
        Assert.Equal([1], state.State.GetByteArray());
        Assert.Equal(6, state.CommandInvocationStack.TotalInvocations);
        Assert.Equal(["a", "b", "c"], state.CommandInvocationStack.EnumeratorFromTheBeginning().Select(done => done.Command));
        // Player 2 is put together from both sides: bytes 02 from the store and the score from the
        // server. Player 1 comes only from the store and player 4 only from the server. Player 3
        // has no state on either side and is left out.
        Assert.Equal(
            ["1 01 ", "2 02 score", "4 04 "],
            state.ParticipantStates.GetAllParticipantState().Select(participant =>
                $"{participant.UserId} {Convert.ToHexString(participant.State.GetByteArray())} {participant.GenericState.GetPayloadOrNull<Dictionary<string, int>>()?.Keys.Single()}"));

        // Reading and writing the stored state would add missing parts. Because this changes nothing, the whole state was stored.
        Assert.Equal(refreshed.gameState!.json, new JsonMultiplayerGameState(JsonMultiplayerGameState.FromJson(refreshed.gameState.json!)).ToJson());
        // The merge must leave the stored room as it was.
        Assert.Equal(20, cached.latestCommandInvocationTimestamp);
    }

    /// <summary>
    /// The md5Hex here is no real hash, just a text that differs between the two states.
    /// </summary>
    private static MultiplayerRoom Room(long latest, long[] participants, string state) => new()
    {
        id = "A",
        latestCommandInvocationTimestamp = latest,
        participants = [.. participants.Select(id => new MultiplayerRoomParticipant { userId = id })],
        gameState = new() { json = state, md5Hex = $"merge {latest}" },
    };
}
