/*
 * Checks what players can do with their accounts: export and delete data, log in elsewhere, make
 * or block friends, earn rewards, and store or count things. Each test starts its own TestServer
 * and talks to it through TestClient objects, so no accounts or games pass from one test to
 * another. SendAsync stands for a request that must succeed and SendRefusedAsync for one that the
 * server must turn down. Time passes only on paper: tests move server.Clock.Ahead, then send
 * another request and look at the answer. Local functions at the end of a test repeat a query, so
 * that the same reading can be compared before and after a change.
 */
using ICSharpCode.SharpZipLib.Zip;

namespace Worbix.Server.Tests;

public class PlayerTests
{
    /// <summary>
    /// Ben blocks Anna before she asks for her copy. That is something the server knows about her
    /// but which belongs to him, so neither his name nor a list of blocked users may turn up in her
    /// archive.
    /// </summary>
    [Fact]
    public async Task A_copy_holds_what_is_kept_of_the_player_and_nothing_of_others()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, ben) = (await TestClient.RegisterAsync(server, "anna"), await TestClient.RegisterAsync(server, "ben"));
        await ben.SendAsync(new RequestBlockUser { user = anna.User });
        var game = await anna.SendAsync(new RequestCreateGame { game = new Game { player2User = new WorbixUser { userId = 1 } } });
        await anna.SendAsync(new RequestSendChatMessage { game = new Game { id = game.id, chatMessage = "Good luck" } });

        var copy = (await anna.SendAsync(new RequestDataDumpRequest())).dataRequestStatus!;
        Assert.Equal(DataRequestState.Ready, copy.GetState());
        // The password comes in the same answer as the archive and has to be set before an entry
        // is opened, because the entries are encrypted.
        using var archive = new ZipFile(new MemoryStream(copy.archive!)) { Password = copy.password };
        // Reads each entry to its end and keys the text by file name. ToDictionary throws on a
        // duplicate key, so this step also fails if two entries share a name.
        var files = archive.Cast<ZipEntry>().ToDictionary(
            static entry => entry.Name, entry => new StreamReader(archive.GetInputStream(entry)).ReadToEnd());

        Assert.All(archive.Cast<ZipEntry>(), static entry => Assert.Equal(256, entry.AESKeySize));
        Assert.Contains("\"anna\"", files["accounts.json"]);
        Assert.Contains("Good luck", files["messages.json"]);
        // The search text has a space after the colon, so this check depends on the layout of the
        // JSON as well as on its content.
        Assert.Contains($"\"id\": {game.id}", files["games.json"]);
        Assert.DoesNotContain("blocked_users.json", files.Keys);
        // With the device's id, anybody could log in without the password.
        Assert.DoesNotContain(files.Values, text => text.Contains("\"ben\"") || text.Contains("password") || text.Contains(anna.User!.deviceId!));
    }

    [Fact]
    public async Task New_players_look_different_and_read_the_ratings_of_the_best()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, ben) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        Assert.NotEqual(anna.User!.avatarId, ben.User!.avatarId);

        // The first entry of the first ranking serves as a known player with a rating, whom Anna
        // has never played. The same rating must then come back when she asks for that player's
        // statistics.
        var best = (await anna.SendAsync(new RequestGlobalRankings())).rankingWrapper![0].ranking!;
        var statistics = await anna.SendAsync(new RequestReadAllPlayerStats { user = new WorbixUser { userId = best.userId } });
        Assert.Equal(best.ranking, statistics.statistics!.Single().ranking);

        // Adding a game to the request selects the language of the statistics. Without one, as in
        // the request above, the answer still holds exactly one entry, which Single checks.
        const int German = 5;
        var request = new RequestReadAllPlayerStats { user = new WorbixUser { userId = best.userId }, game = new Game { language = German } };
        Assert.Equal(German, (await anna.SendAsync(request)).statistics!.Single().language);
    }

    /// <summary>
    /// Anna asks for her removal after one finished and one running game against Ben. The test then
    /// follows both games past the deletion: Ben must keep his results, while Anna's name, her
    /// messages and her login disappear.
    /// </summary>
    [Fact]
    public async Task Games_against_a_deleted_player_stay()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, ben) = (await TestClient.RegisterAsync(server, "anna"), await TestClient.RegisterAsync(server, "ben"));
        var annaId = anna.User!.userId;
        var game = await Begin();
        // Ben plays all words and Anna hands in rounds without any, so Ben wins this game clearly
        // and has best scores that can be compared later.
        for (var round = 0; round < 3; round++)
        {
            await ben.SendAsync(new RequestPlayRound { round = TeamTests.PlayAllWords(game, round) });
            await anna.SendAsync(new RequestPlayRound { round = new GameRound { gameId = game.id, round = round } });
        }
        // This second game gets no rounds. It is still running when Anna is deleted.
        await Begin();
        await anna.SendAsync(new RequestSendChatMessage { game = new Game { id = game.id, chatMessage = "It's me, anna" } });
        await anna.SendAsync(new RequestDataRemovalRequest());
        var before = await ReadStatistic();
        Assert.True(before.bestScoreInRound > 0);

        // The steps add up, because Ahead is increased and not set: the checks run after 13 days
        // and 1 minute, and after 15 days and 2 minutes. Anna must still get in at the first and
        // be gone at the second, so the deletion has to fall between them.
        foreach (var days in (int[])[13, 2])
        {
            server.Clock.Ahead += TimeSpan.FromDays(days);
            // Ben sends a request before and after the extra minute, so the server has traffic
            // from somebody else before Anna's own requests are checked.
            await ben.SendAsync(new RequestReadUsers { userIds = [] });
            server.Clock.Ahead += TimeSpan.FromMinutes(1);
            await ben.SendAsync(new RequestReadUsers { userIds = [] });
            // The expected value is the comparison itself: true in the round with 13 days, false
            // in the round with 2. TrySendAsync is used because a refusal is a valid result here.
            // The old session and a new login are checked separately, since both have to stop
            // working. The login on day 13 doesn't call off the deletion.
            Assert.Equal(days == 13, await anna.TrySendAsync(new RequestReadUsers { userIds = [] }) is { Answer: not null });
            var login = new RequestLogin { user = new SessionUser { username = "anna", password = "5ec2e7" } };
            Assert.Equal(days == 13, await anna.TrySendAsync(login) is { Answer: not null });
        }
        var lists = (await ben.SendAsync(new RequestRefreshCache())).cacheableGameList!;
        var after = await ReadStatistic();

        // Ben has won the game that was running.
        Assert.Equal((before.won + 1, before.bestScoreInRound, before.bestScoreInMatch), (after.won, after.bestScoreInRound, after.bestScoreInMatch));
        // The end of the running game adds one entry to the history of ratings. Without that last
        // entry, the history must be the same as before, so the deletion hasn't rewritten older
        // ratings.
        Assert.Equal(before.rankingOverTime!.Select(entry => entry.ranking), after.rankingOverTime!.SkipLast(1).Select(entry => entry.ranking));
        // List 2 held the running game and list 3 holds the finished ones. Both games are now in
        // list 3, with a dash in place of Anna's name and without her chat message.
        Assert.Empty(lists[2].games!);
        Assert.Equal(["—", "—"], lists[3].games!.Select(finished => finished.player2User!.username));
        Assert.All(lists[3].games!, finished => Assert.Empty(finished.chatConversation!.messages!));

        // What Ben can still do with a player who is gone: he can't invite or block her, not even
        // with the user object from his own game list, but removing her as a friend succeeds.
        await ben.SendRefusedAsync(new RequestCreateGame { game = new Game { player2User = new WorbixUser { userId = annaId } } });
        await ben.SendRefusedAsync(new RequestBlockUser { user = lists[3].games![0].player2User });
        await ben.SendAsync(new Wire.Games.RequestRemoveFriend { user = new WorbixUser { userId = annaId } });
        Assert.Equal(ServerError.UNKOWN_USERNAME, (await anna.SendRefusedAsync(new RequestLogin { user = new SessionUser { username = "anna" } })).ServerMessage);

        // Takes both steps that a game needs, Ben's invitation and Anna's acceptance, and returns
        // the game as Anna receives it. It works only while Anna's account exists.
        async Task<Game> Begin()
        {
            var invitation = await ben.SendAsync(new RequestCreateGame { game = new Game { player2User = new WorbixUser { userId = annaId } } });
            return await anna.SendAsync(new RequestAcceptGame { game = invitation });
        }

        async Task<UserStatistic> ReadStatistic() => (await ben.SendAsync(new RequestReadAllPlayerStats())).statistics!.Single();
    }

    [Fact]
    public async Task An_account_token_opens_the_account_on_another_device_for_a_while()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server, "anna");
        var token = (await anna.SendAsync(new RequestGenerateAccountToken())).token;

        // The tablet has no account of its own. It trades the token for Anna's user and logs in
        // with that, so both devices end up with the same user id.
        var tablet = new TestClient(server, "tablet");
        await tablet.LoginAsync(await tablet.SendAsync(new RequestReadUserWithAccountToken(token)));
        Assert.Equal(anna.User!.userId, tablet.User!.userId);

        // The same token worked a moment ago, so only the two hours can be the reason for the
        // refusal.
        server.Clock.Ahead = TimeSpan.FromHours(2);
        Assert.Equal("invalid account token", (await tablet.SendRefusedAsync(new RequestReadUserWithAccountToken(token))).ServerMessage);
    }

    [Fact]
    public async Task Friends_are_those_who_both_want_to_be()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server, "anna");
        var bert = await TestClient.RegisterAsync(server, "bert");
        var carl = await TestClient.RegisterAsync(server, "carl");
        // Anna blocks Carl before he invites her. His invitation is sent like Bert's and isn't
        // expected to be refused, yet it must not appear among those that Anna has received.
        await anna.SendAsync(new RequestBlockUser { user = carl.User });
        foreach (var client in new[] { bert, carl })
        {
            await client.SendAsync(new RequestInviteToFriendship { FriendUserId = anna.User!.userId });
        }

        var list = await anna.SendAsync(new RequestListFriends());
        Assert.Equal("bert", list.pendingFriendshipRequestsReceived!.Single().username);
        // Bert's invitation alone doesn't make him a friend. He moves to this list only after Anna
        // accepts.
        Assert.Empty(list.users!);

        await anna.SendAsync(new RequestAcceptFriendshipInvite { FriendUserId = bert.User!.userId });
        Assert.Equal("anna", (await bert.SendAsync(new RequestListFriends())).users!.Single().username);
        // There is no invitation from Carl that Anna could accept, even if she names his id
        // directly.
        await anna.SendRefusedAsync(new RequestAcceptFriendshipInvite { FriendUserId = carl.User!.userId });
    }

    [Fact]
    public async Task Blocking_a_guest_ends_all_that_they_have_sent()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, guest) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        var id = anna.User!.userId;
        await guest.SendAsync(new RequestCreateGame { game = new Game { player2User = new WorbixUser { userId = id } } });
        await guest.SendAsync(new RequestInviteToFriendship { FriendUserId = id });
        await guest.SendAsync(new RequestMultiplayerCreateRoom { roomTemplateName = "two_players", invitees = [id] });
        // All three kinds of invitation have to be there first. Otherwise the zeros below would
        // prove nothing.
        Assert.Equal((1, 1, 1), await CountAsync());

        await anna.SendAsync(new RequestBlockUser { user = guest.User });
        // Anna lifts the block before the second count. If the block only hid the invitations,
        // they would come back now, so zeros show that they have ended.
        await anna.SendAsync(new RequestUnblockUser { user = guest.User });
        Assert.Equal((0, 0, 0), await CountAsync());

        // Counts what waits for Anna: invitations to games (list 1 of the game lists), to
        // friendship and to rooms, in this order.
        async Task<(int Games, int Friendships, int Rooms)> CountAsync() => (
            (await anna.SendAsync(new RequestRefreshCache())).cacheableGameList![1].games!.Count,
            (await anna.SendAsync(new RequestListFriends())).pendingFriendshipRequestsReceived!.Count,
            (await anna.SendAsync(new RequestMultiplayerRefresh())).receivedInvites!.Count);
    }

    [Fact]
    public async Task An_invitation_counts_once_and_makes_friends()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server, "anna");
        var bert = await TestClient.RegisterAsync(server, "bert");
        var link = (await anna.SendAsync(new CreateShareLinkReferenceRequest())).linkReference;

        // Bert uses the same link twice. The second request must succeed too, but the count stays
        // at 1 and the friendship isn't doubled.
        for (var i = 0; i < 2; i++)
        {
            await bert.SendAsync(new CreateInstallationAttributionRequest { linkReference = link, beFriends = true });
        }

        Assert.Equal(1, (await anna.SendAsync(new InstallCountRequest())).installCount);
        // Two different requests list friends, RequestListFriends and RequestFriendList. Using one
        // for each side checks that they agree and that the friendship holds in both directions.
        Assert.Equal("bert", (await anna.SendAsync(new RequestListFriends())).users!.Single().username);
        Assert.Equal("anna", (await bert.SendAsync(new RequestFriendList())).users!.Single().username);
        // Anna can't be counted as invited by her own link.
        await anna.SendRefusedAsync(new CreateInstallationAttributionRequest { linkReference = link });

        // A player who was invited once can still become a friend of others through their links.
        var carl = await TestClient.RegisterAsync(server, "carl");
        link = (await carl.SendAsync(new CreateShareLinkReferenceRequest())).linkReference;
        await bert.SendAsync(new CreateInstallationAttributionRequest { linkReference = link, beFriends = true });
        // Bert was already counted for Anna, so Carl's count stays at 0. The friendship is made
        // all the same, which gives Bert two friends.
        Assert.Equal((0, 2), ((await carl.SendAsync(new InstallCountRequest())).installCount, (await bert.SendAsync(new RequestFriendList())).users!.Count));
    }

    [Fact]
    public async Task A_bot_leaves_its_name_to_a_person_until_nobody_has_it()
    {
        await using var server = await TestServer.StartAsync();
        var person = await TestClient.RegisterAsync(server, "otis");
        // The person has taken "otis" in small letters, and the bot's name still begins with
        // "Otis". This prefix check passes with or without an addition to the name. Only after the
        // restart must the bot's name differ from the plain "Otis".
        Assert.StartsWith("Otis", await ReadBotAsync());
        await server.RestartAsync();
        Assert.NotEqual("Otis", await ReadBotAsync());

        // The person gives the name up. After another restart, the bot has the plain name again.
        await person.SendAsync(new RequestUpdateUserDict { user = new() { ["username"] = "Anna" } });
        await server.RestartAsync();
        Assert.Equal("Otis", await ReadBotAsync());

        // Reads the name of user 26, the bot of this test. The ids are strings in this request.
        async Task<string?> ReadBotAsync() => (await person.SendAsync(new RequestReadUser { userIds = ["26"] })).username;
    }

    [Fact]
    public async Task Every_level_rewards_a_player_once()
    {
        await using var server = await TestServer.StartAsync();
        var client = new TestClient(server, "phone");
        await client.LoginAsync(await client.SendAsync(new RequestAutoRegister()));
        Assert.Equal([100, 30], await ReadWallets());

        // The loss of 50 and the gain of 50 after it cancel out: counted as sent, the sum goes
        // 120, 70, 120, 460. A level that is reached a second time on such a way must not pay
        // again.
        foreach (var experience in new[] { 120, -50, 50, 340 })
        {
            await client.SendAsync(new RequestUpdateExperience { xpGained = experience });
        }
        // Identifies and logs in again before the wallets are read, as a client does at its next
        // start.
        await client.LoginAsync((await client.SendAsync(new RequestIdentify())).users!.Single().user!);
        // The player had 100 coins, and has reached three new levels. They pay 20, 20 and 50 coins.
        Assert.Equal([190, 30], await ReadWallets());

        // Returns the amounts of currencies 1 and 8 in the order of the answer. Only the first,
        // the coins, changes in this test.
        async Task<IEnumerable<long>> ReadWallets() =>
            (await client.SendAsync(new RequestGetMultipleBalances { currencies = [1, 8] })).wallet!.Select(wallet => wallet.amount);
    }

    [Fact]
    public async Task Others_read_what_is_public_and_write_nothing()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var bert = await TestClient.RegisterAsync(server);
        var id = anna.User!.userId;
        const string Public = "public_client_read_write_type";
        const string Private = "private_client_only_read_write_type";
        // Owner 0 means the sender: Bert finds the value "1" under Anna's id below. The second
        // entry names her id outright, and both forms work for writing.
        await anna.SendAsync(new RequestWriteUserStateBatched([new(0, Public, null, "1"), new(id, Private, "diary", "2")]));

        Assert.Equal("1", (await bert.SendAsync(new RequestReadUserStateBatched([new(id, Public, null, null)]))).BatchedResponse!.Single().Data);
        // Bert may read Anna's public state but not her private one, and may not write even to the
        // public one.
        await bert.SendRefusedAsync(new RequestReadUserStateBatched([new(id, Private, "diary", null)]));
        await bert.SendRefusedAsync(new RequestWriteUserStateBatched([new(id, Public, null, "3")]));
        // Being the owner isn't enough for this type: clients can read it but not write it.
        await anna.SendRefusedAsync(new RequestWriteUserState2("public_client_read_type", 4));
        Assert.Equal("2", (await anna.SendAsync(new RequestReadUserState2(Private, "diary"))).userStateData);
    }

    [Fact]
    public async Task What_clients_count_is_summed_up_by_period_and_ranked()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server, "anna");
        var bert = await TestClient.RegisterAsync(server, "bert");
        // On the first day Bert leads with 7 words to 5. Anna's 3 words on the next day bring her
        // to 8 in total, which puts her ahead of him.
        await Count(anna, 5);
        await Count(bert, 7);
        server.Clock.Ahead = TimeSpan.FromDays(1);

        var changes = await Count(anna, 3);
        // The update asks for daily and all-time figures, so the answer can hold a change for
        // each. Only the all-time ranking spans both days and shows the overtaking.
        var place = changes.getUpdatedLeaderboardPositionResponses!.Single(change => change.leaderboardInfo!.retention == "all_time");
        Assert.Equal((2, 1), (place.before!.entry!.rank, place.after!.entry!.rank));
        Assert.Equal("bert", place.after.belowEntries!.Single().ownerAsUser!.username);

        // Bert asks for Anna's sums, so these can be read by others. The offset counts periods
        // back from now: daily 0 is today with 3, daily 1 is yesterday with 5, and all_time adds
        // them up to 8.
        var sums = await bert.SendAsync(new RequestGetStatistics
        {
            entries = [.. new[] { ("daily", 0), ("daily", 1), ("all_time", 0) }.Select(period => new GetStatisticsRequestEntry
            {
                ownerType = "user", ownerId = $"{anna.User!.userId}", statisticNames = ["words:default"], aggregation = period.Item1,
                aggregationOffset = period.Item2,
            })],
        });
        Assert.Equal([3L, 5L, 8L], sums.entries!.Select(entry => entry.result!.Single().entries!.Single().value));

        static Task<UpdateStatisticsResponse> Count(TestClient client, long words) => client.SendAsync(new RequestUpdateStatistics
        {
            statisticUpdates =
            [
                new()
                {
                    name = "words:default", value = words,
                    responseQuery = new() { aggregations = ["daily", "all_time"], statisticChangesInResponse = true, leaderboardChangesInResponse = true },
                },
            ],
        });
    }

    [Fact]
    public async Task Players_who_are_online_are_found_by_how_near_they_are()
    {
        await using var server = await TestServer.StartAsync();
        var clients = new Dictionary<long, TestClient>();
        // The level serves as name, as reference value and as key, so a client can be picked by
        // its level below.
        foreach (var level in new[] { 1L, 5, 20 })
        {
            clients[level] = await TestClient.RegisterAsync(server, $"level{level}");
            await clients[level].SendAsync(new RequestUpdateOnlinePresence
            {
                applicationActivityStatus = new() { ActivityId = 3, PresenceBucketUpdates = [new() { Namespace = "level", ReferenceValue = level }] },
            });
        }

        // Seen from 4, level 5 is 1 away, level 1 is 3 away and level 20 is 16 away. The two
        // nearest must come in this order, although the players registered in another.
        var search = new RequestFindOnlineUsers { onlineNamespace = "level", referenceValue = 4, desiredNumberOfUsers = 2 };
        Assert.Equal(["level5", "level1"], (await clients[20].SendAsync(search)).users!.Select(found => found.user!.username));

        var ask = new RequestCheckOnlineStatusForUsers { FriendsToCheck = [clients[1].User!.userId] };
        var status = (await clients[5].SendAsync(ask)).onlineStatuses!.Single();
        Assert.Equal((true, 3), (status.online, status.applicationActivityId));
        // Player 1 has sent nothing since the presence update. After five minutes that no longer
        // counts as online, even though another player keeps asking.
        server.Clock.Ahead = TimeSpan.FromMinutes(5);
        Assert.False((await clients[5].SendAsync(ask)).onlineStatuses!.Single().online);
    }
}
