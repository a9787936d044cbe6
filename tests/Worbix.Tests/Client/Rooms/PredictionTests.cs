/*
 * Checks the client's own forecast of what a command does to a room, without any server. Each test
 * starts from a Snapshot, sends commands through AsyncPredictionHandler and looks at the
 * RefreshResult it returns. The handler picks the engine by the room's game type, which is why the
 * engines are registered by name first. Several tests also check that the result they started from
 * has not changed.
 */
using Worbix.Client.Rooms;
using Worbix.Wire.Rooms;

namespace Worbix.Tests.Client;

public sealed class PredictionTests
{
    private const long Anna = 1;
    private const long Ben = 2;

    /// <summary>
    /// Registration is static, so it is done once, before the first test of this class runs.
    /// </summary>
    static PredictionTests()
    {
        PredictionMultiplayerEngine.RegisterEngine<RoundBasedPredictionMultiplayerEngine>("round_based");
        PredictionMultiplayerEngine.RegisterEngine<RoundBasedRecordedPredictionMultiplayerEngine>("recorded_round_based");
        PredictionMultiplayerEngine.RegisterEngine<MultiplayerEventPredictionMultiplayerEngine>("event_multiplayer");
        PredictionMultiplayerEngine.RegisterEngine<LeaguePredictionMultiplayerEngine>("leagues");
    }

    /// <summary>
    /// A move is a player's letter and a round number, or "-" for resigning. With three rounds, a
    /// normal game moves on once both have played: "A0" stays at 0 and "A0 B0" goes to 1. It stays
    /// at index 2 when it finishes, whereas a recorded game needs only Anna's moves and ends at 3.
    /// Resigning ends a game without moving the round.
    /// </summary>
    [Theory]
    [InlineData("round_based", "A0", 0, "running")]
    [InlineData("round_based", "A0 B0", 1, "running")]
    [InlineData("round_based", "A2 B0", 1, "running")]
    [InlineData("round_based", "A0 B0 A1 B1 A2 B2", 2, "finished")]
    [InlineData("round_based", "A0 B-", 0, "finished")]
    [InlineData("recorded_round_based", "A0 A1", 2, "running")]
    [InlineData("recorded_round_based", "A0 A1 A2", 3, "finished")]
    [InlineData("recorded_round_based", "A-", 0, "finished")]
    public void Rounds_move_on_when_all_have_played(string gameType, string moves, int round, string status)
    {
        var start = Snapshot(gameType);
        var current = Invoke(start, Anna, RoundBasedCommands.CreateJoinCommand("state"), RoundBasedCommands.CreateInviteCommand([Ben]));
        foreach (var move in moves.Split(' '))
        {
            // The digit's character code less that of '0' gives the round number, so a move can
            // only name rounds 0 to 9.
            current = Invoke(current, move[0] == 'A' ? Anna : Ben, move[1] == '-'
                ? RoundBasedCommands.ResignCommand()
                : RoundBasedCommands.CreateSubmitRoundCommand(move[1] - '0', 10, "words"));
        }

        var room = current.Rooms.Single();
        Assert.Equal((round, status), (room.GameState!.GenericState.GetPayload<RoundBasedDictionaryState>().CurrentRoundIndex, room.Status));
        // The join and the invitation are the 2. Each move adds one more, a resignation included.
        Assert.Equal(2 + moves.Split(' ').Length, room.GameState.CommandInvocationStack.TotalInvocations);
        // The first snapshot must still be at round 0, because a forecast works on a copy.
        Assert.Equal(0, start.Rooms.Single().GameState!.GenericState.GetPayload<RoundBasedDictionaryState>().CurrentRoundIndex);
    }

    [Fact]
    public void Players_states_are_replaced_without_a_trace()
    {
        var update = new LeagueScoreUpdate { AddScore = 5, TotalScore = 12 };
        foreach (var (gameType, score) in new[] { ("event_multiplayer", (long?)null), ("leagues", 12) })
        {
            // Both commands write Ben's byte state, first 1 and then 2, and only the 2 may remain.
            var room = Invoke(
                Snapshot(gameType), Ben, MultiplayerEventCommands.CreatePlayerUpdateCommand(1), LeagueCommands.UpdateLeagueWithScore(update, 2)).Rooms.Single();

            var state = room.GameState!.ParticipantStates.GetParticipantState(Ben)!;
            Assert.Equal(2, BytePayloadUtil.FromJson<int>(state.State));
            // Only the league engine stores a score report. It holds the TotalScore of 12, not the
            // 5 that were added.
            Assert.Equal(score, state.GenericState.GetPayloadOrNull<LeagueScoreReport>()?.Score);
            // These engines keep no list of commands, so the count stays at 0, unlike in games of
            // rounds.
            Assert.Equal(0, room.GameState.CommandInvocationStack.TotalInvocations);
        }
    }

    [Fact]
    public void Invitations_and_rooms_show_the_same_copy()
    {
        var anna = new RoomParticipant { UserId = Anna };
        var start = Snapshot("round_based");
        var ben = new RoomParticipant { UserId = Ben };
        // Three invitees go in, Ben twice and one known only by id, and a single sent invitation
        // comes out. It must point to the same room object as the room list, or the two would
        // drift apart.
        var invited = AsyncPredictionHandler.InviteToRoom(
            start, Anna, new() { RoomId = "A", Invitees = [ben, ben, new UserIdParticipant(3)], InvokedCommands = [] });
        Assert.Same(invited.Rooms.Single(), Assert.Single(invited.SentInvites).Room);
        Assert.Empty(start.SentInvites);

        var received = new RefreshResult(start);
        // Two players have invited to the same room, so declining has to go by the inviter as well
        // as the room.
        received.ReceivedInvites.AddRange([new(start.Rooms[0], anna), new(start.Rooms[0], new() { UserId = 3 })]);
        var declined = AsyncPredictionHandler.DeclineInviteToRoom(received, new() { RoomId = "A", Inviter = 3 });
        Assert.Same(anna, Assert.Single(declined.ReceivedInvites).Inviter);
        // Joining uses up both invitations to the room, and the room is not listed a second time.
        var joined = AsyncPredictionHandler.JoinRoom(received, Ben, new() { RoomId = "A", InvokedCommands = [] });
        Assert.Equal((1, 0), (joined.Rooms.Count, joined.ReceivedInvites.Count));
        Assert.Empty(AsyncPredictionHandler.LeaveRoom(joined, Ben, new() { RoomId = "A" }).Rooms);
    }

    /// <summary>
    /// The state has no players, player states or command list, so the engines must cope with their
    /// absence. The limit of three rounds is given as text in the server parameters.
    /// </summary>
    private static RefreshResult Snapshot(string gameType) => new(new MultiplayerRefreshResponse
    {
        rooms =
        [
            new()
            {
                id = "A",
                gameType = gameType,
                roomStatus = "running",
                gameState = new() { json = """{"gameMetadata":{"serverParameters":{"maxRounds":"3"}},"dictionaryState":{"currentRoundIndex":0}}""" },
            },
        ],
    });

    /// <summary>
    /// Sends the commands in one request, in the order given, and returns the new result. The
    /// caller has to pass that on to the next call to build on it.
    /// </summary>
    private static RefreshResult Invoke(RefreshResult current, long player, params IEngineCommandRequest[] commands) =>
        AsyncPredictionHandler.InvokeEngineCommands(
            current, player, new() { RoomId = "A", InvokedCommands = [.. commands.Select(command => new AsyncInvokedCommand(command))] });
}
