/*
 * Checks that the server's limits let through exactly as many attempts as they should, and that a
 * player who costs it too much time has to pause. A table pairs each limit's number with a
 * function that makes one attempt and tells whether it succeeded. The theory takes an entry by its
 * name, starts one attempt more than allowed, all at once, and counts the successes. A Visit hands
 * each attempt the server, two registered guests and a number that sets it apart from the others.
 */
using System.Net;
using Worbix.Wire.Rooms;

namespace Worbix.Server.Tests;

/// <summary>Limits how much work and data a single player can cause for the server and for other players.</summary>
public class LimitTests
{
    /// <summary>The server's limits. Each has a name, how often a guest can do something, and a function that does it once.</summary>
    private static readonly Dictionary<string, (int Most, Func<Visit, Task<bool>> Do)> Limits = new()
    {
        ["new accounts of an address"] = (200, static visit => TryAsync(new TestClient(visit.Server, $"{visit.Number}"), new RequestAutoRegister { user = new() })),
        ["new accounts of a machine with many addresses"] = (200, static visit =>
            TryAsync(new TestClient(visit.Server, $"{visit.Number}") { Sender = $"2001:db8::{visit.Number}" }, new RequestAutoRegister { user = new() })),
        // The guest registers again, as after a lost answer.
        ["passwords checked for an address"] = (80, static visit =>
            TryAsync(visit.Guest, new RequestRegister { user = new() { userNameForTag = "Guest", password = "5ec2e7" } })),
        ["new friends by a link"] = (80, static async visit =>
        {
            // Each attempt uses a new link and a new guest, so the limit has to be counted for the
            // player who hands out the links.
            var link = (await visit.Victim.SendAsync(new CreateShareLinkReferenceRequest())).linkReference;
            return await TryAsync(await visit.MeetAsync(), new CreateInstallationAttributionRequest { linkReference = link, beFriends = true });
        }),
        ["invitations by strangers"] = (20, static async visit => await TryAsync(await visit.MeetAsync(), Invite(visit.Victim))),
        ["invitations by a player"] = (3, static visit => TryAsync(visit.Guest, Invite(visit.Victim, visit.Number))),
        ["open games"] = (200, static visit => TryAsync(visit.Guest, new RequestCreateGame { game = new Game { player2User = new WorbixUser { userId = 1 } } })),
        ["rooms"] = (200, static visit => TryAsync(visit.Guest, new RequestMultiplayerCreateRoom { roomTemplateName = "two_players" })),
        ["invitations to rooms"] = (20, static visit => TryAsync(
            visit.Guest, new RequestMultiplayerCreateRoom { roomTemplateName = "two_players", invitees = [visit.Victim.User!.userId] })),
        ["letters in a room"] = (2, static async visit =>
        {
            var room = (await visit.Guest.SendAsync(new RequestStartMatchmaking { matchmakerTemplateName = "weekly_event" })).roomId;
            // The attempts write 5000 times "a", "b" or "c". Different keys add up instead of
            // replacing each other, and the third no longer fits.
            var device = new EventPlayerState { Gained = new() { [new string((char)('a' + visit.Number), 5000)] = 1 } };
            return await TryAsync(visit.Guest, new RequestMultiplayerInvokeEngineCommands
            {
                roomId = room, commands = [new() { command = "update_participant_state", payload = Convert.ToBase64String(BytePayloadUtil.ToJson(device)) }],
            });
        }),
    };

    /// <summary>
    /// xUnit gets just the names, because functions can't be written down as test data. The test
    /// looks up the rest.
    /// </summary>
    public static TheoryData<string> Names => [.. Limits.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public async Task A_limit_ends_what_only_a_program_would_do(string name)
    {
        await using var server = await TestServer.StartAsync();
        var visit = new Visit(server, await TestClient.RegisterAsync(server, sender: "10.0.0.1"), await TestClient.RegisterAsync(server, sender: "10.0.0.2"));
        var (most, doAsync) = Limits[name];
        // All attempts run at the same time. A limit that is checked first and counted later would
        // let too many through here, though not one after another.
        var attempts = await Task.WhenAll(Enumerable.Range(0, most + 1).Select(number => doAsync(visit with { Number = number })));
        // Which attempts succeed is left to chance, but their number must be exact. A limit that
        // is too strict fails, too.
        Assert.Equal(most, attempts.Count(static hasSucceeded => hasSucceeded));
    }

    [Fact]
    public async Task Who_keeps_the_server_busy_for_long_must_wait()
    {
        await using var server = await TestServer.StartAsync();
        var (vandal, other) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server, sender: "10.0.0.1"));

        // Each request now seems to take 80 seconds. The second is still answered after 80, but
        // the third is refused after 160. The other player, at another address, isn't affected.
        server.Clock.Delay = TimeSpan.FromSeconds(80);
        HttpStatusCode[] answers = [await AskAsync(vandal), await AskAsync(vandal), await AskAsync(vandal), await AskAsync(other)];
        Assert.Equal([HttpStatusCode.OK, HttpStatusCode.OK, HttpStatusCode.TooManyRequests, HttpStatusCode.OK], answers);
        server.Clock.Ahead += TimeSpan.FromMinutes(10);
        Assert.Equal(HttpStatusCode.OK, await AskAsync(vandal));

        static async Task<HttpStatusCode> AskAsync(TestClient client)
        {
            // Posts by hand because the test needs the HTTP status. Encoding and sending must use
            // the same vector.
            var (request, vector) = (new RequestReadOwnUser(), Encryption.SecuredRandom(16));
            return (await client.PostAsync(request.GetAttribute().uri, vector, client.Encode(request, vector))).Status;
        }
    }

    /// <summary>
    /// A guest who invites repeatedly passes a different language each time, so that each
    /// invitation asks for a game of its own.
    /// </summary>
    private static RequestCreateGame Invite(TestClient victim, int language = 0) =>
        new() { game = new Game { language = language, player2User = new WorbixUser { userId = victim.User!.userId } } };

    /// <summary>
    /// A refusal becomes false and not an exception, which would make Task.WhenAll fail before
    /// anything is counted.
    /// </summary>
    private static async Task<bool> TryAsync<T>(TestClient client, Request<T> request)
        where T : Response =>
        (await client.TrySendAsync(request)).Answer != null;

    private sealed record Visit(TestServer Server, TestClient Victim, TestClient Guest)
    {
        /// <summary>The number of the attempt. All are made at the same time.</summary>
        public int Number { get; init; }

        /// <summary>Another guest, on a machine of their own.</summary>
        public Task<TestClient> MeetAsync() => TestClient.RegisterAsync(Server, sender: $"10.0.1.{Number}");
    }
}
