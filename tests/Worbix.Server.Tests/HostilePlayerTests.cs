/*
 * Sends the server what an honest game would not, and checks that it is refused, cut down or
 * without effect on other players. Each test starts its own server and registers its players
 * there. SendAsync stands for requests that must be answered and SendRefusedAsync for those that
 * must fail, with the error compared where the reason matters. Tests that depend on time move the
 * server's clock ahead instead of waiting. The last test posts raw bytes, as it needs bodies that
 * cannot be read.
 */
using System.Diagnostics;

namespace Worbix.Server.Tests;

/// <summary>Things that a player with a manipulated client could do to the others.</summary>
public class HostilePlayerTests
{
    [Fact]
    public async Task A_new_password_ends_all_other_ways_into_the_account()
    {
        await using var server = await TestServer.StartAsync();
        var owner = await TestClient.RegisterAsync(server, "anna");
        var thief = new TestClient(server, "thief");
        await thief.LoginAsync(new SessionUser { username = "anna", password = "5ec2e7" });
        // The login's answer has replaced the typed password with a key for this device. It is
        // kept to be tried again after the change.
        var key = thief.User!.password;
        // Somebody else's computer offers the account no more once its player has logged out.
        Assert.Empty((await thief.SendAsync(new RequestIdentify())).users!);
        var token = (await thief.SendAsync(new RequestGenerateAccountToken())).token;

        // The same object is sent twice below. Its requestId lets the server recognize the second
        // one as a repetition.
        var change = new RequestUpdateUserDict { user = new() { ["password"] = "new" }, requestId = "change" };
        await owner.SendAsync(change);

        // The owner's session survives the change that the owner made, while the thief's session
        // and the token drawn from it end.
        await owner.SendAsync(new RequestReadUsers { userIds = [] });
        Assert.Equal("wrong user", (await thief.SendRefusedAsync(new RequestReadUsers { userIds = [] })).ServerMessage);
        await thief.SendRefusedAsync(new RequestReadUserWithAccountToken(token!));
        foreach (var password in new[] { key, "5ec2e7" })
        {
            await thief.SendRefusedAsync(new RequestLogin { user = new SessionUser { username = "anna", password = password } });
        }

        // Anna's device never got the answer to the change of her password, and sends it again. Meanwhile, a laptop has logged in with the new
        // password. It must stay logged in.
        var laptop = new TestClient(server, "laptop");
        await laptop.LoginAsync(new SessionUser { username = "anna", password = "new" });
        // If the repetition were carried out like a new change, it would end the laptop's session,
        // and the next request would fail.
        await owner.SendAsync(change);
        await laptop.SendAsync(new RequestReadUsers { userIds = [] });

        // A new password also closes the device on which the account was made.
        key = (await owner.SendAsync(new RequestIdentify())).users!.Single().user!.password;
        // This needs another requestId, or it could be taken for one more repetition of the first
        // change.
        await laptop.SendAsync(new RequestUpdateUserDict { user = new() { ["password"] = "newer" }, requestId = "another change" });
        Assert.Empty((await owner.SendAsync(new RequestIdentify())).users!);
        await owner.SendRefusedAsync(new RequestLogin { user = new SessionUser { username = "anna", password = key } });
    }

    [Fact]
    public async Task Passwords_cannot_be_tried_without_end()
    {
        // A tunnel passes on what the thief writes.
        await using var server = await TestServer.StartAsync("http://my.tunnel:5080/api/");
        await TestClient.RegisterAsync(server, "anna");
        var thief = new TestClient(server, "thief");

        var answers = new List<string?>();
        // Each guess comes from another sender, so the refusal of the eleventh can't rest on a
        // count for each address. The guesses "0" to "9" are checked and found wrong, and "10" is
        // no longer checked.
        for (var i = 0; i < 11; i++)
        {
            answers.Add((await new TestClient(server, "thief") { Sender = $"203.0.113.{i}" }.SendRefusedAsync(Login($"{i}"))).ServerMessage);
        }
        Assert.Equal([.. Enumerable.Repeat("wrong password", 10), "too many attempts"], answers);
        // The right password must fail as well while the pause lasts. Otherwise, guessing could
        // simply go on.
        await thief.SendRefusedAsync(Login("5ec2e7"));

        server.Clock.Ahead += TimeSpan.FromMinutes(10);
        await thief.SendAsync(Login("5ec2e7"));

        static RequestLogin Login(string password) => new() { user = new SessionUser { username = "anna", password = password } };
    }

    /// <summary>
    /// An expected null means that nothing visible is left and the name is refused. Invisible
    /// characters go, and a no-break space next to a plain one becomes a single space. Joiners and
    /// variation selectors stay where an emoji needs them, but a joiner at the end goes. A
    /// zero-width non-joiner stays between Arabic letters that would otherwise connect. It goes at
    /// the end, between Latin letters, and after letters such as "ا" and "ر", which don't connect
    /// to the next one anyway.
    /// </summary>
    [Theory]
    [InlineData("an\u200Bna", "anna")]
    [InlineData("\u202Eanna\uFE0F ", "anna")]
    [InlineData("a\u180Bn\u2065n\uFFF0a\U0001D173", "anna")]
    [InlineData("an\u00A0 na", "an na")]
    [InlineData("👩‍🚀 ❤️ 1️⃣", "👩‍🚀 ❤️ 1️⃣")]
    [InlineData("🏴󠁧󠁢󠁳󠁣󠁴󠁿", "🏴󠁧󠁢󠁳󠁣󠁴󠁿")]
    [InlineData("😀\u200D", "😀")]
    [InlineData("ع\u200Cلی\u200Cرضا\u200C", "ع\u200Cلی\u200Cرضا")]
    [InlineData("دا\u200Cر\u200Cا an\u200Cna", "دارا anna")]
    [InlineData("\u3164\u2800", null)]
    public async Task Names_are_what_others_see(string name, string? expected)
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        var rename = new RequestUpdateUserDict { user = new() { ["username"] = name } };

        if (expected is null)
        {
            await client.SendRefusedAsync(rename);
        }
        else
        {
            Assert.Equal(expected, (await client.SendAsync(rename)).username);
        }
    }

    [Fact]
    public async Task Nobody_can_ask_for_more_than_others_can_wait_for()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        // The same name 51 times: a check that counted different names would see just one.
        var names = Enumerable.Repeat("words:found", 51).ToList();
        // The 40,000 bytes become 53,336 characters of Base64.
        var long32 = Convert.ToBase64String(new byte[40_000]);

        await client.SendRefusedAsync(new RequestGetLeaderboardForStatistic { leaderboardRequestEntries = [new() { statisticNames = names, retention = "daily" }] });
        await client.SendRefusedAsync(new RequestGetStatistics { entries = [new() { statisticNames = names, aggregation = "daily", includeLeaderboard = true }] });
        await client.SendRefusedAsync(new RequestUpdateStatistics { statisticUpdates = names.ConvertAll(name => new UpdateStatisticEntry { name = name }) });
        await client.SendRefusedAsync(new RequestIdentify { walletCurrencies = [.. Enumerable.Range(0, 51)] });
        await client.SendRefusedAsync(new RequestWriteUserState2("public_client_read_write_type", new string('x', 5000)));
        await client.SendRefusedAsync(new RequestMultiplayerCreateRoom
        {
            roomTemplateName = "two_players", initEngineParameters = new() { clientParameters = [new("note", long32)] },
        });
        // This room is real, so the commands below are refused for what they contain and not for
        // want of a room.
        var room = (await client.SendAsync(new RequestMultiplayerCreateRoom { roomTemplateName = "two_players" })).room!.id;
        // Each command travels in a request of its own. Sent together, one bad command could hide
        // that another is accepted.
        foreach (var command in new EngineCommand[]
        {
            new() { command = "join_game", payload = long32 }, new() { command = "submit_quality" }, new() { command = "submit_quality", payload = "IngiCg==" },
        })
        {
            await client.SendRefusedAsync(new RequestMultiplayerInvokeEngineCommands { roomId = room, commands = [command] });
        }
        // After all these refusals, the same session still gets answers. A player without a team
        // reads a team with the number 0, not an error.
        Assert.Equal(0, (await client.SendAsync(new RequestReadTeam())).team!.teamId);
    }

    /// <summary>Hashing a password takes a tenth of a second on purpose.</summary>
    [Fact]
    public async Task Nobody_keeps_the_server_busy_with_passwords()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        // The user exists but the session is invented, so the request has to fail as SESSION_ENDED
        // before any password is hashed.
        var stranger = new TestClient(server, "stranger") { User = new SessionUser { userId = client.User!.userId, session = "guessed" } };
        // Bit i of the number decides whether letter i becomes a capital: 0 gives "password", 1
        // "Password", 3 "PAssword" and 255 "PASSWORD". Together, these are all 256 spellings,
        // which are different keys in the dictionary.
        var spellings = Enumerable.Range(0, 256).Select(static number => string.Concat("password".Select((letter, i) => (number >> i & 1) == 0 ? letter : char.ToUpper(letter))));
        var change = new RequestUpdateUserDict { user = spellings.ToDictionary(static key => key, static object? (_) => "new") };

        var watch = Stopwatch.StartNew();
        Assert.Equal(ServerError.SESSION_ENDED, (await stranger.SendRefusedAsync(change)).ServerKey);
        await client.SendRefusedAsync(change);
        // Hashing once for each spelling would take about 25 seconds for a single request, so
        // staying below 10 shows that neither request got that far.
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 10);

        change.user = new() { ["password"] = "new" };
        // Even changes that succeed are counted: ten pass, and the eleventh is refused although
        // its session is valid.
        for (var i = 0; i < 10; i++)
        {
            await client.SendAsync(change);
        }
        Assert.Equal("too many attempts", (await client.SendRefusedAsync(change)).ServerMessage);
    }

    [Fact]
    public async Task Only_a_few_short_buckets_of_a_player_are_kept()
    {
        await using var server = await TestServer.StartAsync();
        var (liar, other) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        // The first three entries are unusable: a null, one without a namespace and one whose name
        // has 101 characters. They must neither break the request nor take up room.
        var buckets = new List<OnlinePresenceBucketUpdate?> { null, new(), new() { Namespace = new string('x', 101) } };
        buckets.AddRange(Enumerable.Range(0, 6).Select(static number => new OnlinePresenceBucketUpdate { Namespace = $"{number}" }));
        await liar.SendAsync(new RequestUpdateOnlinePresence { applicationActivityStatus = new() { PresenceBucketUpdates = buckets! } });

        // "4" is the fifth usable bucket but the eighth entry of the list. That it is kept and "5"
        // is not shows that the limit of five counts usable buckets.
        Assert.Single(await FindAsync("4"));
        Assert.Empty(await FindAsync("5"));
        Assert.Empty(await FindAsync(new string('x', 101)));

        // Another player does the search, so what counts is what others get to see. An empty list
        // means that the bucket was dropped.
        async Task<List<UserWithStats>> FindAsync(string name) =>
            (await other.SendAsync(new RequestFindOnlineUsers { onlineNamespace = name, desiredNumberOfUsers = 10 })).users!;
    }

    /// <summary>A manipulated game can name any wallet, team or game in its requests.</summary>
    [Fact]
    public async Task Nobody_can_use_what_belongs_to_others()
    {
        await using var server = await TestServer.StartAsync();
        var (owner, thief) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        var team = await FoundAsync(owner, "Owners");
        var ownTeam = await FoundAsync(thief, "Thieves");
        await owner.SendAsync(new RequestPurchase2 { product = new CommerceProduct { name = "AddOneChip" }, currency = "8", numberOfProducts = 5 });
        // The accepted offer yields a running game with a real number, which the thief then names
        // in a request of their own.
        var offer = (await owner.SendAsync(new RequestRequestTeamGame())).games![0];
        var game = (await owner.SendAsync(new RequestAcceptTeamGame { game = offer, betAmount = 1 })).game!;

        // The login's answer brings the key of the thief's own device.
        await thief.LoginAsync(new SessionUser { userId = thief.User!.userId, password = "5ec2e7" });
        // A device's key opens the account it was given for. Together with the owner's number, it
        // must be worthless.
        await thief.SendRefusedAsync(new RequestLogin { user = new SessionUser { userId = owner.User!.userId, password = thief.User.password } });
        await thief.SendRefusedAsync(new SyncWalletsRequest { SyncSourceUserId = owner.User.userId });
        await thief.SendRefusedAsync(new RequestPlayTeamplayRound { round = new GameRound { gameId = game.id } });
        await thief.SendRefusedAsync(new RequestUpdateTeam { team = new Team { teamId = team, name = "Mine" } });
        // The thief leads a team, too, but the owner isn't in it.
        await thief.SendAsync(new RequestKickFromTeam { teamId = ownTeam, memberId = owner.User.userId });
        // The kick was answered without an error, so this reading is what shows that it did
        // nothing to the owner's team.
        Assert.Equal(owner.User.userId, (await owner.SendAsync(new RequestReadTeam { teamId = team })).team!.captainId);

        static async Task<long> FoundAsync(TestClient founder, string name) =>
            (await founder.SendAsync(new RequestCreateTeam { team = new Team { name = name } })).team!.teamId;
    }

    [Fact]
    public async Task A_day_holds_only_so_much_experience()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);
        var gains = new List<int>();
        // Gains that are too large are answered but not added. 50,001 is too much at once and
        // leaves 0. Two gains of 20,000 make 40,000. The third would make 60,000 and is left out
        // as a whole, not cut to fit. The final 0 confirms that the total stays put.
        foreach (var gain in new[] { 50_001, 20_000, 20_000, 20_000, 0 })
        {
            gains.Add(await AddAsync(gain));
        }
        Assert.Equal([0, 20_000, 40_000, 40_000, 40_000], gains);

        // The limit applies to what a day adds and not to the total, so the next day goes on from
        // 40,000 to 45,000.
        server.Clock.Ahead += TimeSpan.FromDays(1);
        Assert.Equal(45_000, await AddAsync(5_000));

        // The total is read back by looking up the player's own name, so it is what the server has
        // stored.
        async Task<int> AddAsync(int gain)
        {
            await client.SendAsync(new RequestUpdateExperience { xpGained = gain });
            var self = new WorbixUser { username = client.User!.username };
            return (await client.SendAsync(new Worbix.Wire.Games.RequestFindFriend { user = self })).userProgress!.userExperience;
        }
    }

    [Fact]
    public async Task Of_many_messages_the_last_ones_travel()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, ben) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        // Taken before the first message, this is the earliest time that a message may truthfully
        // carry.
        var start = Utils.GetEpochTimestamp();
        var game = await anna.SendAsync(new RequestCreateGame { game = new Game { player2User = new WorbixUser { userId = ben.User!.userId } } });
        await ben.SendAsync(new RequestAcceptGame { game = game });
        // The other player is user 1, so Ben is a stranger to this game and may not write in it.
        var quiet = await anna.SendAsync(new RequestCreateGame { game = new Game { player2User = new WorbixUser { userId = 1 } } });
        await SayAsync(ben, quiet.id, "Not mine", isRefused: true);
        await SayAsync(anna, quiet.id, "Hello");
        for (var i = 0; i < 201; i++)
        {
            await SayAsync(ben, game.id, $"{i}");
        }

        // An empty text adds no message but still brings the conversation. Ben sent "0" to "200",
        // which is 201 messages, so "0" has dropped out and "1" is now the first.
        var messages = await SayAsync(anna, game.id, "");
        Assert.Equal((200, "1", "200"), (messages.Count, messages[0].message, messages[^1].message));
        // The other game keeps its "Hello", as messages are counted for each game separately.
        Assert.Single(await SayAsync(anna, quiet.id, ""));
        Assert.InRange(messages[0].timeSent, start, long.MaxValue);

        // Anna no longer sees Ben's messages, but he must not notice that.
        await anna.SendAsync(new RequestBlockUser { user = new User { userId = ben.User.userId } });
        Assert.Equal("Still there?", (await SayAsync(ben, game.id, "Still there?"))[^1].message);
        // Her own message is all that Anna gets, although Ben's are still stored.
        Assert.Equal("Bye", Assert.Single(await SayAsync(anna, game.id, "Bye")).message);

        // Unblocking brings messages back without a new one being sent. The timestamp has to
        // change all the same, or a game that compares it would keep showing the shortened
        // conversation.
        var whileBlocked = await anna.SendAsync(new RequestReadGame { game = game });
        await anna.SendAsync(new RequestUnblockUser { user = new User { userId = ben.User.userId } });
        var afterwards = await anna.SendAsync(new RequestReadGame { game = game });
        Assert.NotEqual(whileBlocked.cacheTimestamp, afterwards.cacheTimestamp);
        Assert.Equal(["Still there?", "Bye"], afterwards.chatConversation!.messages!.TakeLast(2).Select(message => message.message));
        // "Still there?" and "Bye" have pushed out two more, so old messages leave the table
        // itself and not just the answers.
        Assert.Equal(200L, await server.QueryAsync($"SELECT count(*) FROM messages WHERE game = {game.id}"));

        // Returns the conversation as this player sees it after sending, or an empty list if the
        // request had to be refused.
        async Task<List<GameChatMessage>> SayAsync(TestClient client, long id, string text, bool isRefused = false)
        {
            // A player can't date a message back.
            var request = new RequestSendChatMessage { game = new Game { id = id, chatMessage = text }, requestTime = start - 3_600_000 };
            if (isRefused)
            {
                await client.SendRefusedAsync(request);
                return [];
            }
            return (await client.SendAsync(request)).chatConversation!.messages!;
        }
    }

    [Fact]
    public async Task Unreadable_requests_are_refused_with_a_reason()
    {
        await using var server = await TestServer.StartAsync();
        var client = await TestClient.RegisterAsync(server);

        // The second argument dates the request 366 days back. The refusal must name the clock as
        // the reason, so that it isn't mistaken for a bad session.
        var old = await client.SendRefusedAsync(new RequestReadUsers { userIds = [] }, Utils.GetEpochTimestamp() - (long)TimeSpan.FromDays(366).TotalMilliseconds);
        Assert.Equal(ServerError.WRONG_CLOCK, old.ServerKey);
        // This body can be decrypted, but a number stands where a list belongs. The reason has to
        // name the field.
        Assert.Contains("userIds", await DescribeAsync(Tessary.SerializeBody(client.Key, Vector, new { userIds = 5.5 })));
        // Both bodies are unreadable, one in spite of its plausible length and one because it is
        // too short. The answer must not tell them apart.
        Assert.Equal(await DescribeAsync(new byte[32]), await DescribeAsync(new byte[3]));

        // Goes around the client's own encoding, so that any bytes can be sent, and opens the
        // answer with the client's key.
        async Task<string> DescribeAsync(byte[] body) =>
            Tessary.DeserializeErrorResponse(client.Key, Vector, (await client.PostAsync("user/readUsers", Vector, body)).Body).ServerDescription!;
    }

    /// <summary>
    /// The initializer runs once, so the body, the request and the reading of its answer share the
    /// same bytes. Written with an arrow, the property would return new bytes at each use, and the
    /// three would no longer fit together.
    /// </summary>
    private static byte[] Vector { get; } = Encryption.SecuredRandom(16);
}
