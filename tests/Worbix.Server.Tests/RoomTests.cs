/*
 * Checks rooms, which hold events with many participants, games for two and happenings. Clients
 * join or create a room, then send EngineCommand objects that change its state, and read the
 * result with a refresh. The helpers at the end build these requests: Update and Round make
 * commands, Invoke sends them to a room, and RefreshAsync with ReadState turns the answer into a
 * state that can be examined. Each test has its own server, and moving server.Clock.Ahead brings
 * about what depends on time, such as the end of an event or a missed round.
 */
using System.Text;
using Newtonsoft.Json.Linq;
using Worbix.Wire.Rooms;

namespace Worbix.Server.Tests;

public class RoomTests
{
    [Fact]
    public async Task An_event_ends_and_its_room_closes_later()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var join = JoinDailyEvent("""{"m_Score":7}""");
        // A request that is sent again with the same id must lead to the same room, not to a
        // second one. Clients can therefore repeat a join whose answer they haven't received.
        join.requestId = "join";
        var id = (await anna.SendAsync(join)).roomId;
        Assert.Equal(id, (await anna.SendAsync(join)).roomId);

        // The other players' clients couldn't read this score, so the server refuses it.
        await anna.SendRefusedAsync(Invoke(id, Update("""{"m_Score":"many"}""")));

        // The other device sends a lower score, because it hasn't received the player's best round yet.
        await anna.SendAsync(Invoke(id, Update("""{"m_Score":3}""")));

        server.Clock.Ahead += TimeSpan.FromDays(1);
        // The event is over, but its room is still open: "end_event" is the last command while the
        // status stays "running". The room is finished only at the end of the test.
        var ended = Assert.Single(await RefreshAsync(anna))!;
        var state = ReadState(ended);
        Assert.Equal(("running", "end_event"), (ended.roomStatus, state.CommandInvocationStack.GetLastInvocation()!.Command));
        var scores = state.ParticipantStates.GetAllParticipantState().Select(player => (int)BytePayloadUtil.FromJson<JObject>(player.State)["m_Score"]!).ToList();
        // There are 11 participants, though the request allows 20. The last state is Anna's, with
        // the 7 she joined with, since the 3 from the other device didn't replace it.
        Assert.Equal((11, 7), (scores.Count, scores[^1]));
        // Among equals, clients give the best place to the first participant. So people come before bots.
        Assert.Equal(anna.User!.userId, ended.participants![0].userId);
        Assert.All(scores, score => Assert.True(score > 0));

        // The event has ended, so Anna gets another event when she joins again.
        join.requestId = "again";
        Assert.NotEqual(id, (await anna.SendAsync(join)).roomId);
        // The room is still running at this point, but a client may not send the command that ends
        // an event.
        await anna.SendRefusedAsync(Invoke(id, new EngineCommand { command = "end_event" }));

        // Together with the first day, 30 days have passed. Anna is in a second room by now, so
        // the first one is looked up by its id.
        server.Clock.Ahead += TimeSpan.FromDays(29);
        Assert.Equal("finished", (await RefreshAsync(anna)).Find(room => room!.id == id)!.roomStatus);
        await anna.SendRefusedAsync(Invoke(id, Update("{}")));
    }

    [Fact]
    public async Task Blocks_keep_people_apart_in_events_and_nobody_else()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, ben, carl) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        var id = (await anna.SendAsync(JoinDailyEvent("{}"))).roomId;
        // This query runs only when First is called below, but it reads the state fetched here,
        // from before Ben and Carl join.
        var others = ReadState(Assert.Single(await RefreshAsync(anna))!).ParticipantStates.GetAllParticipantState().Select(static player => player.UserId);
        // Ben blocks a participant who isn't a person, as Anna is the only one who has joined so
        // far. Such a block must not keep him out of her room, while Carl's block of Anna must
        // lead him to another.
        await ben.SendAsync(new RequestBlockUser { user = new User { userId = others.First(player => player != anna.User!.userId) } });
        await carl.SendAsync(new RequestBlockUser { user = anna.User });

        Assert.Equal(id, (await ben.SendAsync(JoinDailyEvent("{}"))).roomId);
        Assert.NotEqual(id, (await carl.SendAsync(JoinDailyEvent("{}"))).roomId);
    }

    [Fact]
    public async Task Rounds_of_two_devices_add_up_in_whatever_order_they_arrive()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        // Of the 1300 points, 1254 are marked as gained on the laptop, so 46 come from elsewhere.
        // The points by device let the server see which part of a later report is new.
        var id = (await anna.SendAsync(JoinDailyEvent("""{"m_Score":1300,"m_Gained":{"laptop":1254},"m_HasClaimedReward":true}"""))).roomId;

        // The desktop reports 270 points. Then the laptop reports older points, and does so twice. Each point must count once.
        await anna.SendAsync(Invoke(id, Update("""{"m_Score":1570,"m_Gained":{"laptop":1254,"desktop":270}}""")));
        foreach (var _ in (string[])["first", "again"])
        {
            var late = Invoke(id, Update("""{"m_Score":1762,"m_Gained":{"laptop":1716}}"""));
            // The report carries a time one hour back, so it looks older than the desktop's, which
            // the server already has.
            late.requestTime = server.Clock.GetUtcNow().AddHours(-1).ToUnixTimeMilliseconds();
            await anna.SendAsync(late);
        }

        // The laptop has already collected the prize, which the desktop doesn't know.
        var players = ReadState(Assert.Single(await RefreshAsync(anna))!).ParticipantStates.GetAllParticipantState();
        // The laptop's points rise from 1254 to 1716, which adds 462, and the desktop's 270 stay:
        // 1300 + 462 + 270 = 2032. Taking the highest score would give 1762, and adding the late
        // report twice would give 2494. The prize stays collected although the later reports don't
        // mention it.
        Assert.Contains(
            (1300 + 462 + 270, true),
            players.Select(static player => BytePayloadUtil.FromJson<EventPlayerState>(player.State)).Select(static state => (state.Score, state.HasClaimedReward)));
    }

    [Fact]
    public async Task Rivals_stay_beaten_and_stages_collected_whatever_another_device_still_knows()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        // The first stage is finished: its rival is beaten and its prize collected. In the second,
        // the player has tried once. With room for one participant, the room holds nobody but
        // Anna.
        var id = (await anna.SendAsync(new RequestStartMatchmaking
        {
            matchmakerTemplateName = "weekly_event",
            matchmakerParameters = new()
            {
                clientParameters = [new("eventId", "7"), new("maxParticipants", "1")],
                commands = [Update("""{"m_SoloProgresses":[{"m_Claimed":true,"m_BotProgresses":[{"m_IsBeat":true}]},{"m_BotProgresses":[{"m_TryCount":1}]}]}""")],
            },
        })).roomId;

        // This report knows only the first stage, and neither the victory nor the prize there.
        // Nothing may get lost: the first stage stays beaten and claimed, and the second keeps its
        // one try.
        await anna.SendAsync(Invoke(id, Update("""{"m_SoloProgresses":[{"m_BotProgresses":[{"m_TryCount":3}]}]}""")));
        Assert.Equal((true, true, 1, false), await ReadProgress());

        // On one device, the player has paid for the second try ("m_Unlocked"). The other device doesn't know this, and must not undo it.
        foreach (var rival in (string[])["""{"m_TryCount":2,"m_Unlocked":true}""", """{"m_TryCount":2}"""])
        {
            // In a raw string with two dollar signs, only double braces insert a value, so the
            // single ones remain part of the JSON.
            await anna.SendAsync(Invoke(id, Update($$"""{"m_SoloProgresses":[{"m_BotProgresses":[{"m_IsBeat":true}]},{"m_BotProgresses":[{{rival}}]}]}""")));
            Assert.Equal((true, true, 2, true), await ReadProgress());
        }

        // Reads two facts from the first stage, claimed and beaten, and two from the second, the
        // tries and whether it is unlocked.
        async Task<(bool IsClaimed, bool IsBeaten, int Tries, bool IsUnlocked)> ReadProgress()
        {
            var player = Assert.Single(ReadState(Assert.Single(await RefreshAsync(anna))!).ParticipantStates.GetAllParticipantState());
            var stages = BytePayloadUtil.FromJson<EventPlayerState>(player.State).SoloProgresses!;
            return (stages[0].Claimed, stages[0].BotProgresses[0].IsBeat, stages[1].BotProgresses[0].TryCount, stages[1].BotProgresses[0].Unlocked);
        }
    }

    [Fact]
    public async Task Clients_get_only_the_changes_of_rooms_they_know()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, ben) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        // Nobody else is searching yet, so Anna gets a status but no room. Ben's search then finds
        // her, and the room appears at her next refresh without another search.
        Assert.Equal("ongoing", (await anna.SendAsync(Search())).status);
        Assert.Empty(await RefreshAsync(anna));
        var id = (await ben.SendAsync(Search())).roomId;
        var known = Assert.Single(await RefreshAsync(anna))!;

        // Nothing has happened since the room was fetched, so a short status takes the place of
        // its content.
        Assert.Equal("CACHE_OK", Assert.Single(await RefreshAsync(anna, known))!.status);

        await ben.SendAsync(Invoke(id, Round(0)));
        var news = Assert.Single(await RefreshAsync(anna, known))!;
        // Only the round is new to Anna. Participants and generic state come back empty, which
        // means that what she has is still valid, not that they are gone.
        Assert.Empty(news.participants!);
        var state = ReadState(news);
        // The total still counts all commands, two to join and one round, but only the round is
        // sent along. A client can tell from this that it has to keep the earlier ones.
        Assert.Equal((3, "submit_round"), (state.CommandInvocationStack.TotalInvocations, Assert.Single(state.CommandInvocationStack.GetAllAvailableInvocations()).Command));
        Assert.True(state.GenericState.Empty);

        static RequestStartMatchmaking Search() => new()
        {
            matchmakerTemplateName = "two_players",
            matchmakerParameters = new() { clientParameters = [new("poolId", "en")], commands = [new() { command = "join_game", payload = "e30=" }] },
        };
    }

    [Fact]
    public async Task A_round_counts_once_and_a_player_who_misses_one_is_out()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, ben, carl) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        // Ben is named twice: in the invitees of the request and in a command, which becomes part
        // of the room's history. The fixed request id makes the repeated request below return the
        // same room.
        var create = new RequestMultiplayerCreateRoom
        {
            requestId = "create",
            roomTemplateName = "two_players",
            invitees = [ben.User!.userId],
            commands = [new() { command = "join_game" }, new() { command = "invite_to_game", genericPayload = $$"""{"invitees":[{{ben.User.userId}}]}""" }],
        };
        var id = (await anna.SendAsync(create)).room!.id;
        Assert.Equal(id, (await anna.SendAsync(create)).room!.id);

        // Carl has no invitation, so he can neither join nor send commands to a room whose id he
        // knows.
        await carl.SendRefusedAsync(new RequestMultiplayerJoinRoom { roomId = id });
        await carl.SendRefusedAsync(Invoke(id, Round(0)));
        await ben.SendAsync(new RequestMultiplayerJoinRoom { roomId = id, commands = [new() { command = "join_game" }, Round(0)] });
        // The same round twice in one request is accepted but counts once. Round 3 is refused
        // because Anna has played only round 0 so far.
        await anna.SendAsync(Invoke(id, Round(0), Round(0)));
        await anna.SendRefusedAsync(Invoke(id, Round(3)));
        var room = (await anna.SendAsync(Invoke(id, Round(1)))).room!;
        // The six commands are Anna's join and invitation, Ben's join and round 0, and Anna's
        // rounds 0 and 1. Her repeated round 0 would make it seven. Both have played round 0, so
        // the current round is 1.
        Assert.Equal((1, 6), (ReadState(room).GenericState.GetPayload<RoundBasedDictionaryState>().CurrentRoundIndex, ReadState(room).CommandInvocationStack.TotalInvocations));

        // In round 1 only Ben's turn is missing. After a little more than three days he is out,
        // and the command that ends the game names him.
        server.Clock.Ahead += TimeSpan.FromDays(3.1);
        var end = Assert.Single(await RefreshAsync(ben))!;
        var last = ReadState(end).CommandInvocationStack.GetLastInvocation()!;
        Assert.Equal(("finished", "timeout_round_player"), (end.roomStatus, last.Command));
        Assert.Equal(ben.User.userId, last.GenericPayload.GetPayload<TimeoutRoundPlayerDictionaryPayload>().UserId);

        // Ben no longer sees the room after leaving it, but Anna still does, with him in the
        // history of its participants.
        await ben.SendAsync(new RequestMultiplayerLeaveRoom { roomId = id });
        Assert.Empty(await RefreshAsync(ben));
        Assert.Equal(ben.User.userId, Assert.Single(Assert.Single(await RefreshAsync(anna))!.participantHistory!).userId);
    }

    [Fact]
    public async Task Happenings_can_be_joined_while_they_are_on()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var now = server.Clock.GetUtcNow();
        // Searches the next 14 days. At least two game events must be found, because the test
        // needs one that is over and one that is on.
        var instances = (await anna.SendAsync(new HappeningsRequests.ListHappeningsRequest
        {
            SearchStartEpochSecondsClientTimeZone = now.ToUnixTimeSeconds(), SearchDurationSeconds = 14 * 86400,
        })).instances!.FindAll(static instance => instance.baseType == "gameEvent");
        Assert.InRange(instances.Count, 2, 3);

        // Moves the clock to one minute after the second event begins. The first can't be joined
        // any more by then, and the second can.
        server.Clock.Ahead += TimeSpan.FromMilliseconds(instances[1].msUntilStart + 60_000);
        await anna.SendRefusedAsync(Join(instances[0].id!));
        var room = Assert.Single((await anna.SendAsync(Join(instances[1].id!))).updatedRooms!);
        Assert.Equal("happenings", room.gameType);

        static RequestStartMatchmaking Join(string instance) => new()
        {
            matchmakerTemplateName = "happenings_matchmaker_template", matchmakerParameters = new() { clientParameters = [new("happeningsInstanceId", instance)] },
        };
    }

    /// <summary>
    /// Fetches the client's rooms. Without known rooms it gets them in full. For each room passed
    /// in, it sends back the cache key and the timestamps from the earlier answer, so the server
    /// can leave out what hasn't changed. Pass a room as an earlier refresh returned it, with its
    /// participants, as they are read without a check for null.
    /// </summary>
    private static async Task<List<MultiplayerRoom?>> RefreshAsync(TestClient client, params MultiplayerRoom[] known) =>
        (await client.SendAsync(new RequestMultiplayerRefresh
        {
            roomCacheEntries =
            [
                .. known.Select(room => new RoomCacheEntryMultiplayerRequest
                {
                    roomId = room.id,
                    cacheKey = room.cacheKey,
                    cacheTimestamp = room.cacheTimestamp,
                    cachedParticipants = room.participants!.ConvertAll(participant => new UserIdTimeStampPair(participant.userId, participant.timestamp)),
                    gameDataCacheTimestamps = new()
                    {
                        gameStateUpdatedTimestamp = room.gameStateUpdatedTimestamp, latestCommandInvocationTimestamp = room.latestCommandInvocationTimestamp,
                    },
                }),
            ],
        })).rooms!;

    /// <summary>
    /// Works for full and for partial answers. After a refresh with known rooms, the state holds
    /// only what the server sent, so missing parts must not be read as empty ones.
    /// </summary>
    private static IMultiplayerGameState ReadState(MultiplayerRoom room) => JsonMultiplayerGameState.FromJson(room.gameState!.json!);

    /// <summary>
    /// Joins the daily event and sends the player's first state along as a command. The request has
    /// no id, so a test that repeats a join has to set one.
    /// </summary>
    private static RequestStartMatchmaking JoinDailyEvent(string state) => new()
    {
        matchmakerTemplateName = "daily_event",
        matchmakerParameters = new() { clientParameters = [new("eventId", "2"), new("maxParticipants", "20")], commands = [Update(state)] },
    };

    /// <summary>
    /// Sends all commands in one request, in the order given. The room may be null only for the
    /// compiler's sake, as the ids in answers are nullable.
    /// </summary>
    private static RequestMultiplayerInvokeEngineCommands Invoke(string? room, params EngineCommand[] commands) => new() { roomId = room, commands = [.. commands] };

    /// <summary>
    /// The state travels as JSON in Base64, unlike the generic payload of Round, which is plain
    /// JSON text.
    /// </summary>
    private static EngineCommand Update(string state) =>
        new() { command = "update_participant_state", payload = Convert.ToBase64String(Encoding.UTF8.GetBytes(state)) };

    /// <summary>
    /// Only the index of the round varies. The score is the same for both players, so these tests
    /// say nothing about who wins by points.
    /// </summary>
    private static EngineCommand Round(int round) => new() { command = "submit_round", genericPayload = $$"""{"roundIndex":{{round}},"score":9.5}""", payload = "e30=" };
}
