/*
 * Sends damaged, oversized and contradictory input to a test server and checks that it keeps
 * answering, that its memory and disk use stay bounded, and that other players keep their data.
 * The first test takes its input from BodyMaker, which encodes a request and then, in a part of
 * the draws, damages or replaces it. The other two send typed requests with huge or extreme
 * contents. Each test has a server of its own, but the memory is measured for the whole process.
 */
using System.Net;
using System.Text;
using Newtonsoft.Json.Linq;

namespace Worbix.Server.Tests;

public class BadInputTests
{
    /// <summary>
    /// The memory baseline is taken at index 2,000, a fifth of this, so the remaining 7,999 bodies
    /// are the ones whose growth counts.
    /// </summary>
    private const int Bodies = 10_000;

    private static readonly string[] Paths =
    [
        "commerce/purchase2", "commerce/purchaseAndConsumeBundleProduct", "commerce/getBalance", "userstate/writeUserState2",
        "user/updateUser", "user/identify", "user/readUsers", "user/blockUser", "game/common/registerCustomEventBatch", "game/clavor/settings",
        "user/nothing", "",
    ];

    [Fact]
    public async Task Nothing_that_arrives_stops_the_server()
    {
        await using var server = await TestServer.StartAsync();
        var victim = await TestClient.RegisterAsync(server, "victim");
        await victim.SendAsync(new RequestWriteUserState2("private_client_only_read_write_type", "precious"));
        var attacker = await TestClient.RegisterAsync(server, "attacker");
        // The fixed seed repeats the choice of paths, odd values and kinds of damage. Vectors,
        // times and the bytes from SecuredRandom still differ in each run, so a failure may not
        // repeat exactly.
        var bodies = new BodyMaker(new Random(20251223), server.Deployment, attacker.User!, victim.User!);

        var memory = 0L;
        for (var i = 0; i < Bodies; i++)
        {
            var (path, vector, body) = bodies.Next();
            var (status, answer) = await attacker.PostAsync(path, vector, body);
            Assert.True(status is HttpStatusCode.OK or HttpStatusCode.InternalServerError, $"{path}: {status}");
            // Even a refusal must be a JSON object that can be decoded with the client's key and
            // the vector of its request. An empty answer fails here too, as it has no first
            // character.
            Assert.Equal('{', Tessary.DeserializeResponseToString(attacker.Key, vector, answer).TrimStart('\uFEFF')[0]);

            if (i % 500 == 0)
            {
                await victim.SendAsync(new RequestReadUsers { userIds = [] });
            }
            // By now, what the server allocates once on first use is part of the baseline, and
            // isn't mistaken for growth.
            if (i == Bodies / 5)
            {
                memory = GC.GetTotalMemory(forceFullCollection: true);
            }
        }

        // The limit is 16 MiB, about 2 KB for each of the 7,999 bodies, so keeping a small part of
        // each would fail. Shrinking is allowed.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - memory, long.MinValue, 16 << 20);
        // The state comes back as JSON text, so the string has its quotes.
        Assert.Equal("\"precious\"", (await victim.SendAsync(new RequestReadUserState2("private_client_only_read_write_type", null))).userStateData);
        Assert.Equal("victim", (await victim.SendAsync(new RequestUnblockUser())).username);
        Assert.DoesNotContain(server.Log, line => line.Contains(attacker.User!.session!) || line.Contains("5ec2e7") || line.Contains('\n'));
    }

    /// <summary>
    /// The test above measures the memory, so it must run first. The large requests of this test would still be in memory, and would count
    /// there.
    /// </summary>
    [Fact]
    public async Task Nobody_fills_the_disk()
    {
        await using var server = await TestServer.StartAsync();
        var (vandal, other) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        // This gives 933,336 characters. Compression can win back little more than the overhead of
        // Base64, because the bytes are random.
        var text = Convert.ToBase64String(Encryption.SecuredRandom(700_000));
        var requests = 0;
        // Each write uses a new name, so the states add up until the server refuses one. The 40
        // only ends the loop if it never does.
        while (requests < 40 && await WriteAsync(vandal, $"{requests}") == HttpStatusCode.OK)
        {
            requests++;
        }
        Assert.InRange(requests, 10, 20);
        // The limit is per player: another one can still write, and the vandal can still send
        // requests that store nothing.
        Assert.Equal(HttpStatusCode.OK, await WriteAsync(other, "0"));
        await vandal.SendAsync(new RequestReadUsers { userIds = [] });

        // A state that replaces another one of the same size needs no additional disk space.
        Assert.Equal(HttpStatusCode.OK, await WriteAsync(vandal, "0"));
        server.Clock.Ahead += TimeSpan.FromDays(1);
        Assert.Equal(HttpStatusCode.OK, await WriteAsync(vandal, "new"));

        async Task<HttpStatusCode> WriteAsync(TestClient client, string name)
        {
            // PostAsync gives the status of a refused write, which the loop needs. It must get the
            // vector that the body was encoded with.
            var vector = Encryption.SecuredRandom(16);
            var request = new RequestWriteUserState2("private_client_only_read_write_type", name, text);
            return (await client.PostAsync(request.GetAttribute().uri, vector, client.Encode(request, vector))).Status;
        }
    }

    [Fact]
    public async Task Impossible_numbers_hurt_nobody_else()
    {
        await using var server = await TestServer.StartAsync();
        var liar = await TestClient.RegisterAsync(server);
        var other = await TestClient.RegisterAsync(server);
        var tournament = new RequestPlayTournamentRound { score = int.MaxValue, round = new GameRound() };
        var count = new RequestUpdateStatistics { statisticUpdates = [new() { name = "words:found", value = long.MaxValue }] };
        // The second day repeats the extremes, so plain sums would overflow: unchecked,
        // long.MaxValue + long.MaxValue is -2.
        for (var day = 0; day < 2; day++)
        {
            await liar.SendAsync(tournament);
            await liar.SendAsync(count);
            var game = await liar.SendAsync(new RequestCreateGame { game = new Game { player2User = new WorbixUser { userId = 1 } } });
            var round = TeamTests.PlayAllWords(game, 0);
            round.swipeDistance = long.MaxValue;
            await liar.SendAsync(new RequestPlayRound { round = round });
            await other.SendAsync(new RequestPlayTournamentRound { score = 10, round = new GameRound() });
            server.Clock.Ahead += TimeSpan.FromDays(1);
        }

        Assert.NotNull((await other.SendAsync(new RequestRefreshCache { includeTournaments = true })).tournament);
        await other.SendAsync(new RequestReadPlayerStats { user = new WorbixUser { userId = liar.User!.userId } });
        await other.SendAsync(new LeaderboardRequests.RequestGetLeaderboardPosition { fullLeaderboardId = "words:found/all_time" });

        // The request asks for the events of millions of years. If the server didn't limit the time span, its search would never end.
        await other.SendAsync(new HappeningsRequests.ListHappeningsRequest
        {
            SearchStartEpochSecondsClientTimeZone = long.MaxValue / 1000, SearchDurationSeconds = long.MaxValue,
        });
    }

    /// <summary>Creates requests as a broken or hostile client would send them, from random bytes to well-encoded nonsense.</summary>
    private sealed class BodyMaker(Random random, DeploymentSettings deployment, SessionUser attacker, SessionUser victim)
    {
        /// <summary>
        /// The null entry stands for JSON null, which Write creates for it.
        /// </summary>
        private static readonly JToken?[] Oddities =
        [
            null, "", -1, long.MaxValue, 1e300, "\u0000'; DROP TABLE accounts; --", true, new JArray(), new JObject(), new JArray(1, JValue.CreateNull(), "x"),
            new string('x', 5000), JToken.Parse(new string('[', 60) + new string(']', 60)),
        ];

        private readonly byte[] _key = Encryption.StringToByteArray(deployment.SharedKey);

        /// <summary>
        /// Draws a number below 2,000 for the kind of body. From 800 on, 60 % of the draws, the
        /// encoded request goes out unchanged. Each of the three huge bodies has a single number,
        /// so about five of each come in 10,000 draws.
        /// </summary>
        public (string Path, byte[] Vector, byte[] Body) Next()
        {
            var path = random.GetItems(Paths, 1)[0];
            var vector = Encryption.SecuredRandom(16);
            var body = Encode(_key, vector, Encoding.UTF8.GetBytes(Write(path)));
            switch (random.Next(2000))
            {
                case 0:
                    return (path, vector, new byte[Tessary.MaxRequestLength + random.Next(1 << 20)]);
                case 1:
                    // These 256 MiB of zeros shrink to roughly a thousandth, so the length of the
                    // request doesn't reveal them.
                    return (path, vector, Encode(_key, vector, new byte[1 << 28]));
                case 2:
                    // A parser that calls itself for each bracket would overflow the stack, which
                    // ends a .NET process without a chance to catch it.
                    return (path, vector, Encode(_key, vector, Encoding.UTF8.GetBytes(new string('[', 500_000))));
                case < 200:
                    return (path, vector, Encryption.SecuredRandom(random.Next(300)));
                case < 400:
                    return (path, vector, body[..random.Next(body.Length)]);
                case < 600:
                    return (path, vector, Encode(Encryption.SecuredRandom(32), vector, "{}"u8.ToArray()));
                case < 800:
                    // The value is never 0, so the byte really changes.
                    body[random.Next(body.Length)] ^= (byte)random.Next(1, 256);
                    return (path, vector, body);
                default:
                    return (path, vector, body);
            }
        }

        private static byte[] Encode(byte[] key, byte[] vector, byte[] json) =>
            Encryption.Encrypt(Encryption.CompressWithGzip(json), key, vector);

        private string Write(string path)
        {
            // A price of -5 times a count of -3 is a plausible 15, so looking at the total alone
            // wouldn't reveal the negative numbers.
            var product = new JObject { ["name"] = "WidgetWordCount", ["prices"] = new JArray(new JObject { ["currency"] = 1, ["amount"] = -5 }) };
            // The ticket is made from this time, so both fields must carry the same one.
            var time = $"{Utils.GetEpochTimestamp()}";
            var request = new JObject
            {
                ["userId"] = random.Next(4) == 0 ? victim.userId : attacker.userId,
                ["session"] = attacker.session,
                ["timestamp"] = time,
                ["ticket"] = deployment.CreateTicket(path, null, random.Next(4) == 0 ? victim.session : attacker.session, time),
                ["user"] = new JObject { ["userId"] = victim.userId, ["username"] = "victim", ["email"] = "x" },
                ["product"] = product,
                ["currency"] = "1",
                ["numberOfProducts"] = -3,
                ["userIds"] = new JArray(victim.userId),
                ["userStateType"] = "private_client_only_read_write_type",
                ["batchedEvents"] = new JArray(new JObject { ["name"] = "event" }),
            };

            var fields = request.Properties().ToList();
            for (var changes = random.Next(3); changes > 0; changes--)
            {
                // Without the clone, the shared token would become a part of this request, and
                // would keep it in memory.
                random.GetItems(fields.ToArray(), 1)[0].Value = random.GetItems(Oddities, 1)[0]?.DeepClone() ?? JValue.CreateNull();
            }
            return request.ToString();
        }
    }
}
