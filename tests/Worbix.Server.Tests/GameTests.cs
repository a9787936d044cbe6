/*
 * Plays games on a test server and checks their course: opponents, scores, ratings, chat,
 * deadlines, refreshes and campaigns. Each test starts its own server and moves server.Clock.Ahead
 * instead of waiting. CreateAsync starts a game or an invitation, Play builds a round from words
 * that the Solver finds on the board, and RefreshAsync returns the four lists in which a player
 * sees the games. Tests address these lists by index: 0 for invitations sent, 1 for those
 * received, 2 for running and 3 for finished games. The opponent -1 leaves the choice to the
 * server.
 */
using Newtonsoft.Json.Linq;
using Worbix.Look;
using Worbix.Ui;
using Worbix.Words;

namespace Worbix.Server.Tests;

public class GameTests
{
    [Fact]
    public async Task Game_against_a_bot_is_played_to_its_end()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var game = await CreateAsync(anna, opponent: -1);
        Assert.Equal(GameState.RUNNING, game.ParsedState);
        Assert.NotEqual(anna.User!.userId, game.player2User!.userId);

        for (var round = 0; round < 3; round++)
        {
            Assert.Equal(round, game.round);
            // The bot needs up to 120 seconds for a round. After two minutes it has played, so
            // Anna's round completes this one and the answer shows the next.
            server.Clock.Ahead += TimeSpan.FromMinutes(2);
            var answer = await anna.SendAsync(Play(game, round, words: 10));
            // Play reports 10 points of experience for each round, so the total is 10, 20 and then
            // 30.
            Assert.Equal(10 * (round + 1), answer.userProgress!.userExperience);
            game = answer.game!;
        }

        Assert.Equal(GameState.FINISHED, game.ParsedState);
        Assert.All(game.rounds!, round => Assert.True(round.player2Score > 0));
        Assert.Equal(game.rounds!.Sum(round => round.player1Score), game.player1Score);

        // The bot finds words of the board, each only once, and in the same time as a person.
        var last = 0;
        foreach (var round in game.rounds!)
        {
            var moves = GameHelper.DecodeMoves(round.player2Moves, round.player2MoveTimes);
            // This compares words instead of paths, because a board may contain the same word on
            // several paths.
            Assert.Equal(moves.Count, moves.DistinctBy(move => ReadBoard(game, round).GetWordWithoutSpecialCharacters(move.Sequence)).Count());
            // The sorted moves equal the unsorted ones only if the times never go back. So the
            // last move, used below, is also the latest.
            Assert.Equal(moves.OrderBy(move => move.TimeOffset), moves);
            last = Math.Max(last, moves[^1].TimeOffset);
        }
        Assert.InRange(last, 30_000, 120_000);
        Assert.True((await anna.SendAsync(new RequestReadAllPlayerStats { user = game.player2User })).statistics!.Single().swipeDistance > 0);

        var statistic = (await anna.SendAsync(new RequestReadAllPlayerStats())).statistics!.Single();
        Assert.Equal((1, 10), (statistic.matchesPlayed, statistic.mostWordsInRound));

        // Anna has a separate rating in each language. The list of friends shows her rating in the requested language.
        var bert = await TestClient.RegisterAsync(server, "bert");
        await bert.SendAsync(new Worbix.Wire.RequestAddFriend { user = anna.User });
        // The next language stands for one that Anna hasn't played, where her rating is 0.
        foreach (var (language, ranking) in new[] { (game.language, statistic.ranking), (game.language + 1, 0) })
        {
            Assert.Equal(ranking, (await bert.SendAsync(new RequestFriendList { gameLanguage = language })).users!.Single().ranking);
        }

        // Ten words in each round give Anna this rating. Her next opponent has a similar rating, and her last opponent keeps the old one.
        Assert.InRange(statistic.ranking, 700, 800);
        Assert.InRange((await CreateAsync(anna, opponent: -1)).player2User!.ranking, statistic.ranking - 200, statistic.ranking + 200);
        Assert.Equal(game.player2User!.ranking, (await anna.SendAsync(new RequestReadGame { game = game })).player2User!.ranking);

        // New players count as better than Anna. So she rises by more than half of the possible 32 points when she beats Bert.
        await bert.SendAsync(new RequestResignGame { game = await bert.SendAsync(new RequestAcceptGame { game = await CreateAsync(anna, bert.User!.userId) }) });
        Assert.InRange((await anna.SendAsync(new RequestReadPlayerStats())).ranking - statistic.ranking, 17, 32);
    }

    /// <summary>
    /// Repeats the search for opponents with six new players, so that each animal a newcomer can
    /// get is tried as the player's own.
    /// </summary>
    [Fact]
    public async Task A_new_player_and_six_random_opponents_are_seven_different_animals()
    {
        await using var server = await TestServer.StartAsync();
        // New players get one of six animals in turn.
        for (var animal = 0; animal < 6; animal++)
        {
            var anna = new TestClient(server, $"{animal}");
            anna.User = await anna.SendAsync(new RequestAutoRegister { user = new SessionUser() });
            List<WorbixUser> players = [];
            for (var i = 0; i < 6; i++)
            {
                var game = await CreateAsync(anna, opponent: -1);
                // Anna is added only with the first game. Otherwise her own picture would be in
                // the list six times, and the check for likeness would fail.
                players.AddRange(i == 0 ? [game.player1User!, game.player2User!] : [game.player2User!]);
            }

            var pictures = players.ConvertAll(player => SpriteManager.GetAvatarFromId(player.avatarId));
            // Each picture is like itself. So exactly one match means that no other player looks
            // alike.
            Assert.All(pictures, picture => Assert.Single(pictures, other => Characters.AreAlike(picture, other)));
            // The next player doesn't meet this one, who is offline by then.
            server.Clock.Ahead += TimeSpan.FromMinutes(2);
        }
    }

    [Fact]
    public async Task A_player_who_only_looks_around_in_the_first_game_can_make_up_for_it()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);

        // Anna finds no words in her first game, and gets the lowest rating (500). Nine words in each round of the next game raise it.
        foreach (var (words, least, most) in new[] { (0, 500, 500), (9, 600, 800) })
        {
            var game = await CreateAsync(anna, opponent: -1);
            for (var round = 0; round < 3; round++)
            {
                server.Clock.Ahead += TimeSpan.FromMinutes(2);
                game = (await anna.SendAsync(Play(game, round, words))).game!;
                // Without words, the rating stays 0 until the third round ends the first game. In
                // the second game, Anna already has a rating, so it is above 0 after each round.
                Assert.Equal(round == 2 || words > 0, (await anna.SendAsync(new RequestReadAllPlayerStats())).statistics!.Single().ranking > 0);
            }
            Assert.InRange((await anna.SendAsync(new RequestReadAllPlayerStats())).statistics!.Single().ranking, least, most);
        }
    }

    [Fact]
    public async Task The_weakest_players_dont_meet_the_same_opponent_for_ever()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var opponents = new HashSet<long>();
        for (var i = 0; i < 8; i++)
        {
            var game = await CreateAsync(anna, opponent: -1);
            opponents.Add(game.player2User!.userId);
            // The game ends before the next one begins. So a running game can't be what keeps the
            // server from choosing the same opponent again.
            await anna.SendAsync(new RequestResignGame { game = game });
        }

        Assert.InRange(opponents.Count, 3, 8);
    }

    [Fact]
    public async Task A_block_ends_invitations_in_both_directions()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        await CreateAsync(anna, bert.User!.userId);
        // This second invitation is in another language, so the block must find more than one
        // between the two players.
        await anna.SendAsync(new RequestCreateGame { game = new Game { language = 1, player2User = new WorbixUser { userId = bert.User.userId } } });
        await anna.SendAsync(new RequestBlockUser { user = bert.User });

        // The invitations disappear completely. They don't move to the finished games in list 3
        // either.
        Assert.Equal([[], [], [], []], await RefreshAsync(anna));
        Assert.Equal([[], [], [], []], await RefreshAsync(bert));

        // Bert must not notice that he is blocked. So he still sees his own invitation.
        var unheard = await CreateAsync(bert, anna.User!.userId);
        Assert.Equal([[], [], [], []], await RefreshAsync(anna));
        Assert.Equal([unheard.id], (await RefreshAsync(bert))[0]);

        // When both look for anybody, they don't meet, whoever comes first.
        List<long> games = [(await CreateAsync(anna, -1)).id, (await CreateAsync(bert, -1)).id, (await CreateAsync(anna, -1)).id];
        // If two of these searches had met, they would have returned the same game, and its id
        // would be in the list twice.
        Assert.Distinct(games);
    }

    [Fact]
    public async Task A_player_of_any_language_meets_equals_in_events()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var game = await anna.SendAsync(new RequestCreateGame { game = new Game { language = 5, player2User = new WorbixUser { userId = -1 } } });
        // One word in each round ends the game with a low rating in language 5, by which the event
        // must choose the rivals.
        for (var round = 0; round < 3; round++)
        {
            server.Clock.Ahead += TimeSpan.FromMinutes(2);
            game = (await anna.SendAsync(Play(game, round, words: 1))).game!;
        }

        var search = await anna.SendAsync(new RequestStartMatchmaking { matchmakerTemplateName = "daily_event" });
        foreach (var rival in search.updatedRooms!.Single().participants!.Where(participant => participant.userId != anna.User!.userId))
        {
            // A rating of 0 would mean that the rival has none, so the range begins at 1. The
            // upper end keeps strong players away from Anna, who has only found three words.
            Assert.InRange((await anna.SendAsync(new Worbix.Wire.Games.RequestFindFriend { user = new WorbixUser { username = rival.username } })).ranking, 1, 1300);
        }
    }

    [Fact]
    public async Task Players_who_invite_each_other_play_one_game()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));

        var invitation = await CreateAsync(anna, bert.User!.userId);
        // Bert doesn't answer the invitation but sends his own. The server recognises the pair and
        // returns Anna's game, which runs at once.
        var game = await CreateAsync(bert, anna.User!.userId);

        Assert.Equal((invitation.id, GameState.RUNNING), (game.id, game.ParsedState));
        Assert.Equal([[], [], [game.id], []], await RefreshAsync(anna));
    }

    [Fact]
    public async Task Invitation_becomes_a_game_that_both_see()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server, "anna");
        var bert = await TestClient.RegisterAsync(server, "bert");

        var invitation = await CreateAsync(anna, bert.User!.userId);
        // Inviting the same player again returns the open invitation instead of adding another.
        Assert.Equal(invitation.id, (await CreateAsync(anna, bert.User.userId)).id);
        Assert.Equal([invitation.id], (await RefreshAsync(anna))[0]);
        Assert.Equal([invitation.id], (await RefreshAsync(bert))[1]);

        var game = await bert.SendAsync(new RequestAcceptGame { game = new Game { id = invitation.id } });
        Assert.Equal([game.id], (await RefreshAsync(anna))[2]);
        await anna.SendAsync(new RequestSendChatMessage { game = new Game { id = game.id, chatMessage = "Good luck!" } });
        var read = await bert.SendAsync(new RequestMarkChatRead { game = new Game { id = game.id } });
        Assert.Equal(("Good luck!", true), (read.chatConversation!.messages!.Single().message, read.chatConversation.messages![0].read));
        // A message must not give a player more time for their turn.
        Assert.Equal(game.lastUpdated, read.lastUpdated);

        var resigned = await bert.SendAsync(new RequestResignGame { game = new Game { id = game.id } });
        // Bert gave up himself, so ranOut is false. It is true for a game that ends because a
        // player stayed away too long.
        Assert.Equal((300L, 0L, false), (resigned.player1Score, resigned.player2Score, resigned.ranOut));
        Assert.Equal([game.id], (await RefreshAsync(anna))[3]);

        var declined = await CreateAsync(bert, anna.User!.userId);
        await anna.SendAsync(new RequestDeclineGame { game = new Game { id = declined.id } });
        Assert.Empty((await RefreshAsync(bert))[0]);

        var accepted = new Game { id = (await CreateAsync(bert, anna.User!.userId)).id };
        await anna.SendAsync(new RequestAcceptGame { game = accepted });
        // Bert's refusal comes after Anna has accepted. The answer must still contain the game
        // with its rounds.
        Assert.NotEmpty((await bert.SendAsync(new RequestDeclineGame { game = accepted })).rounds!);
        // This client has never registered, so it must not read the game of two others.
        await new TestClient(server, "x").SendRefusedAsync(new RequestReadGame { game = new Game { id = game.id } });
    }

    [Fact]
    public async Task A_game_on_another_server_can_ask_whether_a_person_waits_here()
    {
        await using var server = await TestServer.StartAsync();
        using var elsewhere = new HttpClient();
        var (anna, bert) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        // Without a player's link, the question says nothing about anybody, and the answer is "0".
        Assert.Equal("0", await elsewhere.GetStringAsync($"{server.Address}turn"));

        // One of the server's own players waits for Anna, but no person.
        await CreateAsync(anna, opponent: -1);
        Assert.Equal("00", await AskAsync());
        var game = await CreateAsync(anna, bert.User!.userId);
        Assert.Equal("01", await AskAsync());
        game = await bert.SendAsync(new RequestAcceptGame { game = game });
        // In a new round, both can play, so each of them is awaited. As soon as Bert has played,
        // only Anna is, until her round opens the next one for both.
        Assert.Equal("11", await AskAsync());
        await bert.SendAsync(Play(game, 0, words: 1));
        Assert.Equal("10", await AskAsync());
        await anna.SendAsync(Play(game, 0, words: 1));
        Assert.Equal("11", await AskAsync());
        await anna.SendAsync(new RequestBlockUser { user = bert.User });
        // Anna no longer hears of Bert after the block. Bert's answer stays the same, since a
        // change would tell him about it.
        Assert.Equal("01", await AskAsync());
        await bert.SendAsync(new RequestResignGame { game = game });
        Assert.Equal("00", await AskAsync());

        // Returns one digit for Anna, then one for Bert: 1 if a person waits for them. The
        // question comes from the player's share link, whose placeholder for the server must be
        // replaced first, and is sent by a plain HttpClient without registration or session.
        async Task<string> AskAsync() => string.Concat(await Task.WhenAll(new[] { anna, bert }.Select(async player =>
        {
            var link = (await player.SendAsync(new CreateShareLinkRequest())).link!.Replace("{server}", server.Address);
            return await elsewhere.GetStringAsync(Invitation.Read(link)!.TurnQuestion);
        })));
    }

    [Fact]
    public async Task Players_continue_their_conversation_in_the_rematch()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert, carl) =
            (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        // These are Anna's copies of her games. FindUnreadAsync sends them with each refresh and
        // then updates them, so the result also depends on earlier calls.
        var copies = new GameList { games = [] };
        var first = await anna.SendAsync(new RequestAcceptGame { game = await CreateAsync(bert, anna.User!.userId) });
        await anna.SendAsync(new RequestResignGame { game = first });
        await SayAsync("Rematch?");
        Assert.Equal([first.id], await FindUnreadAsync());

        var second = await bert.SendAsync(new RequestAcceptGame { game = await CreateAsync(anna, bert.User!.userId) });
        var other = await carl.SendAsync(new RequestAcceptGame { game = await CreateAsync(anna, carl.User!.userId) });
        // The unread message has moved from the finished game to the rematch. It must not appear
        // in both, nor in the game with Carl.
        Assert.Equal([second.id], await FindUnreadAsync());
        // The order stays right, although the server's clock is put back.
        server.Clock.Ahead -= TimeSpan.FromHours(1);
        await SayAsync("Good luck!");
        // Both messages are unread and shown in the rematch, so its id comes twice, although Bert
        // wrote into the first game.
        Assert.Equal([second.id, second.id], await FindUnreadAsync());

        await carl.SendAsync(new RequestSendChatMessage { game = new Game { id = other.id, chatMessage = "Hello!" } });
        // Marking the chat through the old game covers the whole conversation with Bert, including
        // what the rematch shows. Carl's message stays unread.
        await anna.SendAsync(new RequestMarkChatRead { game = first });
        Assert.Equal([other.id], await FindUnreadAsync());
        Assert.Equal(["Rematch?", "Good luck!"], await ReadAsync(anna, first));
        Assert.Equal(["Rematch?", "Good luck!"], await ReadAsync(bert, second));
        Assert.Equal(["Hello!"], await ReadAsync(anna, other));

        // Bert still has the first game's chat open.
        Task SayAsync(string text) => bert.SendAsync(new RequestSendChatMessage { game = new Game { id = first.id, chatMessage = text } });

        async Task<IEnumerable<string?>> ReadAsync(TestClient reader, Game game) =>
            (await reader.SendAsync(new RequestReadGame { game = game })).chatConversation!.messages!.Select(message => message.message);

        // For each unread message, the game that shows it. Like a client, Anna keeps her copies of games that haven't changed.
        async Task<IEnumerable<long>> FindUnreadAsync()
        {
            var answer = await anna.SendAsync(new RequestRefreshCache { requests = [new RequestGameList().InitWithGameList(copies)] });
            // An unchanged game arrives only with its id and the status CACHE_OK, so Anna's copy
            // takes its place. If the server called a game unchanged after its messages had moved,
            // the old copy would still show them, and the checks above would fail.
            copies.games = answer.cacheableGameList!.SelectMany(list => list.games!)
                .Select(game => game.status == "CACHE_OK" ? copies.games!.Single(copy => copy.id == game.id) : game).ToList();
            return copies.games.SelectMany(game => game.chatConversation!.messages!.Where(message => !message.read).Select(_ => game.id));
        }
    }

    [Fact]
    public async Task Statistics_tell_an_opponent_nothing_of_rounds_still_to_play()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server, "anna"), await TestClient.RegisterAsync(server, "bert"));
        var game = await CreateAsync(anna, bert.User!.userId);
        game = await bert.SendAsync(new RequestAcceptGame { game = game });
        await anna.SendAsync(Play(game, 0, words: 10));

        Task<UserStatistics> Read(TestClient reader) => reader.SendAsync(new RequestReadAllPlayerStats { user = anna.User });
        Assert.Equal(10, (await Read(anna)).statistics!.Single().mostWordsInRound);
        // Anna has played this round and Bert hasn't. Her ten words would tell him what he has to
        // beat, so he sees no statistics until the game is over.
        Assert.Empty((await Read(bert)).statistics!);

        await bert.SendAsync(new RequestResignGame { game = game });
        Assert.Equal(10, (await Read(bert)).statistics!.Single().mostWordsInRound);
    }

    [Fact]
    public async Task Figures_follow_the_order_in_which_games_ended_and_the_days()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server, "anna"), await TestClient.RegisterAsync(server, "bert"));
        var games = new List<Game>();
        // Anna wins, loses and wins again, so her streak is 1. In a wrong order, it would be 0
        // with the defeat last, or 2 with both victories last.
        foreach (var loser in new[] { bert, anna, bert })
        {
            // The games end a second apart, so their order is clear from the times.
            server.Clock.Ahead += TimeSpan.FromSeconds(1);
            games.Add(await bert.SendAsync(new RequestAcceptGame { game = await CreateAsync(anna, bert.User!.userId) }));
            await loser.SendAsync(new RequestResignGame { game = games[^1] });
        }
        server.Clock.Ahead += TimeSpan.FromSeconds(1);
        // This message changes the game that Anna lost, after the others have ended. If the server
        // went by the last change, the defeat would come last and the streak would be 0.
        await bert.SendAsync(new RequestSendChatMessage { game = new Game { id = games[1].id, chatMessage = "Good game!" } });

        var statistic = (await anna.SendAsync(new RequestReadAllPlayerStats())).statistics!.Single();
        Assert.Equal((2, 1, 1), (statistic.won, statistic.lost, statistic.winningStreak));
        Assert.Equal(1, (await bert.SendAsync(new RequestReadAllPlayerStats())).statistics!.Single().won);

        // There is one entry for each day, and midnight may have passed during the test.
        Assert.InRange(statistic.rankingOverTime!.Count, 1, 2);
    }

    [Fact]
    public async Task A_player_who_leaves_a_game_loses()
    {
        await using var server = await TestServer.StartAsync();
        // A player visits the server while its clock is fast.
        server.Clock.Ahead = TimeSpan.FromDays(60);
        // The request makes the server see a time 60 days ahead. When the clock is right again,
        // this must not disturb the count of the time for which players have been away.
        await TestClient.RegisterAsync(server);

        server.Clock.Ahead = TimeSpan.Zero;
        var anna = await TestClient.RegisterAsync(server, "anna");
        var bert = await TestClient.RegisterAsync(server, "bert");
        var game = await bert.SendAsync(new RequestAcceptGame { game = new Game { id = (await CreateAsync(anna, bert.User!.userId)).id } });
        // After these three rounds, only Bert still has to play round 1. So it is his absence that
        // counts.
        foreach (var (player, round) in new[] { (anna, 0), (bert, 0), (anna, 1) })
        {
            await player.SendAsync(Play(game, round, words: 1));
        }

        // The game is still running after these 20 days, because the time while the server is off doesn't count.
        await server.StopAsync();
        server.Clock.Ahead += TimeSpan.FromDays(20);
        await server.RestartAsync();
        Assert.Equal([game.id], (await RefreshAsync(anna))[2]);
        // With 73 hours, the server has now been on for more than the three days that a player has
        // for a turn.
        server.Clock.Ahead += TimeSpan.FromHours(73);
        Assert.Equal([game.id], (await RefreshAsync(bert))[3]);
        var ended = await anna.SendAsync(new RequestReadGame { game = new Game { id = game.id } });
        Assert.Equal((Game.ResignedScore, 0, true), (ended.player1Score, ended.player2Score, ended.ranOut));

        // A round that Bert plays after the end doesn't reopen the game. A round that he played before the end does, even if it arrives later.
        Assert.Equal(GameState.FINISHED, (await bert.SendAsync(Play(game, 2, words: 1))).game!.ParsedState);
        var kept = Play(game, 1, words: 1);
        // The server came back 73 hours ago, so 40 hours ago was its hour 33. The game was still
        // running then, and the round counts.
        kept.requestTime = Utils.Clock.GetUtcNow().AddHours(-40).ToUnixTimeMilliseconds();
        var resumed = (await bert.SendAsync(kept)).game!;
        // Both players found the same word in each of the two rounds, so this sum is right for
        // either of them.
        var score = Play(game, 0, words: 1).round!.player1Score + kept.round!.player1Score;
        Assert.Equal((GameState.RUNNING, 2, score), (resumed.ParsedState, resumed.round, (int)resumed.player1Score));
        Assert.Equal(GameState.FINISHED, (await anna.SendAsync(new RequestResignGame { game = game })).ParsedState);
    }

    [Fact]
    public async Task A_player_who_never_finds_the_server_on_has_not_given_up()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server, "anna"), await TestClient.RegisterAsync(server, "bert"));
        server.Clock.Ahead += TimeSpan.FromMinutes(5);
        var game = await bert.SendAsync(new RequestAcceptGame { game = new Game { id = (await CreateAsync(anna, bert.User!.userId)).id } });
        // Now it is Bert's turn, and only his time can run out.
        await anna.SendAsync(Play(game, 0, words: 1));

        // The server only runs for a moment each evening. So Bert can't play, and must not lose the game.
        for (var day = 1; day < 6; day++)
        {
            // The clock moves only while the server is off. So five days pass, but almost no time
            // in which Bert could have played.
            await server.StopAsync();
            server.Clock.Ahead += TimeSpan.FromDays(1);
            await server.RestartAsync();
            Assert.Equal([game.id], (await RefreshAsync(anna))[2]);
        }

        // Anna's computer sleeps for four days while her game is open.
        server.IsInGame = true;
        await server.RestartAsync();
        // The server isn't stopped here, but its clock jumps. While it runs inside a game, such a
        // jump is taken for sleep, and doesn't count as Bert's time.
        server.Clock.Ahead += TimeSpan.FromDays(4);
        Assert.Equal([game.id], (await RefreshAsync(bert))[2]);

        // Now the server stays on. After 70 hours, the game still runs (list 2). After 74 hours, more than three days, Bert has lost it (list 3).
        server.IsInGame = false;
        await server.RestartAsync();
        // The hours add up: 70 are still below the limit of 72, and 4 more make 74.
        foreach (var (hours, list) in new[] { (70, 2), (4, 3) })
        {
            server.Clock.Ahead += TimeSpan.FromHours(hours);
            Assert.Equal([game.id], (await RefreshAsync(anna))[list]);
        }
    }

    [Fact]
    public async Task How_long_one_of_the_servers_own_players_has_waited_is_told()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var game = await CreateAsync(anna, opponent: -1);
        server.Clock.Ahead += TimeSpan.FromMinutes(5);
        // This answer is the one to compare with, from before the server is turned off.
        game = await anna.SendAsync(new RequestReadGame { game = game });

        await server.StopAsync();
        server.Clock.Ahead += TimeSpan.FromDays(10);
        await server.RestartAsync();
        // The time at which the round opened stays the same over the ten days off. So a wait that
        // is calculated from it includes them.
        Assert.Equal(game.roundOpened, (await anna.SendAsync(new RequestReadGame { game = game })).roundOpened);
    }

    [Fact]
    public async Task Game_that_nobody_played_counts_for_nobody()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        var invitation = await CreateAsync(anna, bert.User!.userId);
        await bert.SendAsync(new RequestAcceptGame { game = new Game { id = invitation.id } });
        // After 40 hours, the game is still within the three days. Another 40 make 80, and it
        // ends.
        server.Clock.Ahead += TimeSpan.FromHours(40);
        Assert.Equal([invitation.id], (await RefreshAsync(anna))[2]);
        server.Clock.Ahead += TimeSpan.FromHours(40);
        Assert.Equal([invitation.id], (await RefreshAsync(anna))[3]);
        // Neither player has played a round, so this end is no victory for one and no defeat for
        // the other.
        Assert.Empty((await anna.SendAsync(new RequestReadAllPlayerStats())).statistics!);

        // The game that nobody played doesn't count. So the next game still determines Anna's first rating.
        var game = await CreateAsync(anna, opponent: -1);
        for (var round = 0; round < 3; round++)
        {
            server.Clock.Ahead += TimeSpan.FromMinutes(2);
            game = (await anna.SendAsync(Play(game, round, words: 1))).game!;
        }
        Assert.InRange((await anna.SendAsync(new RequestReadAllPlayerStats())).statistics!.Single().ranking, 400, 800);
    }

    [Fact]
    public async Task People_who_seek_an_opponent_find_each_other()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var bert = await TestClient.RegisterAsync(server);
        var carl = await TestClient.RegisterAsync(server);
        await RefreshAsync(bert);

        // Anna first plays against a bot, so that she needn't wait. Then Bert looks for an opponent, and takes the bot's place.
        var first = await CreateAsync(anna, opponent: -1);
        Assert.Equal((GameState.RUNNING, 3), (first.ParsedState, first.rounds!.Count));
        // The ids up to 100 belong to the server's own players, so Anna hasn't met a person yet.
        Assert.InRange(first.player2User!.userId, 1, 100);
        // Carl seeks an opponent in another language.
        Assert.NotEqual(first.id, (await carl.SendAsync(new RequestCreateGame { game = new Game { id = -1, language = first.language + 1 } })).id);
        var joined = await CreateAsync(bert, opponent: -1);
        // The id shows that Bert has joined Anna's game instead of getting a new one, and that he
        // is now her opponent there.
        Assert.Equal((first.id, bert.User!.userId), (joined.id, joined.player2User!.userId));

        // Anna and Bert already play with each other, so they get other opponents.
        var second = await CreateAsync(anna, opponent: -1);
        Assert.NotEqual(second.id, (await CreateAsync(bert, opponent: -1)).id);

        // After two minutes, the bot has played its first round. From then on, Carl can't take the bot's place.
        server.Clock.Ahead += TimeSpan.FromMinutes(2);
        await RefreshAsync(anna);
        Assert.NotEqual(second.id, (await CreateAsync(carl, opponent: -1)).id);
    }

    [Fact]
    public async Task Rounds_count_once_in_any_order_and_only_for_words_on_the_board()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var game = await CreateAsync(anna, opponent: -1);
        server.Clock.Ahead += TimeSpan.FromMinutes(2);

        // Round 1 arrives before round 0, as can happen with rounds that were played offline.
        await anna.SendAsync(Play(game, 1, words: 5));
        var forged = Play(game, 0, words: 5);
        // This sends the found words a second time, and adds moves that the Solver hasn't found.
        // The server must count each word once, and drop what doesn't fit the board.
        forged.round!.player1Moves += forged.round.player1Moves + "1" + "0F" + "3" + "0101";
        forged.round.player1MoveTimes = null;
        // The server must calculate the score from the moves. The check below compares it with
        // that of an honest round of the same five words.
        forged.round.player1Score = 1_000_000;
        // Boosters can't be used in ordinary games.
        forged.round.player1Bonus = [.. Enumerable.Repeat("W", 16)];
        var first = await anna.SendAsync(forged);
        Assert.Null(first.game!.rounds![0].player1Bonus);
        Assert.Equal(Play(game, 0, words: 5).round!.player1Score, first.game.rounds[0].player1Score);
        // Two rounds with 10 points each make 20. The repeated round after the restart must leave
        // it there.
        Assert.Equal(20, first.userProgress!.userExperience);

        await server.RestartAsync();
        var again = await anna.SendAsync(forged);
        Assert.Equal((first.game.player1Score, 20), (again.game!.player1Score, again.userProgress!.userExperience));
    }

    [Fact]
    public async Task A_player_who_came_by_a_social_invitation_invites_its_sender()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var bert = await TestClient.RegisterAsync(server);
        var token = LocalSocialAccount.CreateToken();
        // The id is derived from the token. Anna's account gets both, so that Bert can find her by
        // the id alone.
        var annaElsewhere = LocalSocialAccount.GetUserId(token);
        await anna.SendAsync(new RequestUpdateUserDict { user = new() { ["facebookId"] = annaElsewhere, ["facebookAccessToken"] = token } });

        // Nobody has the first id. The server must pass over it and invite the owner of the
        // second.
        var game = await bert.SendAsync(new RequestAutoCreateGame { facebookIds = ["nobody", annaElsewhere], game = new Game { id = -1 } });

        Assert.Equal([game.id], (await RefreshAsync(anna))[1]);
        // If none of the ids is known, the request is refused instead of finding somebody else.
        Assert.Equal(
            ServerError.USER_NOT_FOUND, (await bert.SendRefusedAsync(new RequestAutoCreateGame { facebookIds = ["nobody"] })).ServerMessage);
    }

    [Fact]
    public async Task Games_are_sent_once_and_again_when_they_have_changed()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        var game = await CreateAsync(bert, anna.User!.userId);
        game = await anna.SendAsync(new RequestAcceptGame { game = game });
        // Anna's copy is the answer to her own request, so it must already count as current.
        await IsNewsAsync(false);

        await bert.SendAsync(Play(game, 0, words: 1));
        await IsNewsAsync(true);
        await bert.SendAsync(new RequestSendChatMessage { game = new Game { id = game.id, chatMessage = "Hello" } });
        await IsNewsAsync(true);
        // A game also shows the opponent's picture and experience. So a change of Bert's account
        // must reach Anna as news of the game, although no round was played.
        await bert.SendAsync(new RequestUpdateUserDict { user = new() { ["avatarId"] = 7 } });
        await IsNewsAsync(true);
        await bert.SendAsync(new RequestUpdateExperience { xpGained = 100 });
        await IsNewsAsync(true);
        await bert.SendAsync(new RequestResignGame { game = game });
        await IsNewsAsync(true);

        // Bert had played this round before he gave up, but it arrives late.
        await bert.SendAsync(Play(game, 1, words: 1));
        await IsNewsAsync(true);

        // Refreshes twice with the copy that Anna has. After a change, the first answer must
        // contain the game, and the second must say that nothing is new. The copy is replaced in
        // between, and is also what the next call starts from.
        async Task IsNewsAsync(bool isNews)
        {
            for (var i = 0; i < 2; i++)
            {
                var known = new RequestGameList().InitWithGameList(new GameList { games = [game] });
                var answer = await anna.SendAsync(new RequestRefreshCache { requests = [known] });
                var told = Assert.Single(answer.cacheableGameList!.SelectMany(list => list.games!));
                Assert.Equal(isNews && i == 0, told.status != "CACHE_OK");
                game = told.status == "CACHE_OK" ? game : told;
            }
        }
    }

    [Fact]
    public async Task What_is_written_after_a_backup_was_restored_is_news_also_to_those_who_have_seen_more()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        var game = await anna.SendAsync(new RequestAcceptGame { game = await CreateAsync(bert, anna.User!.userId) });
        // The timestamp has two parts, separated by a space. The first is the version of the game,
        // and the second must stay the same for the server to compare versions.
        var dictionary = game.cacheTimestamp!.Split(' ')[1];

        // Anna has seen the changes that followed this backup.
        await server.QueryAsync("UPDATE games SET version = 7");
        await server.RestartAsync();
        // These are copies with the versions 8 to 27, which Anna may have seen before the backup
        // was restored.
        var seen = Enumerable.Range(8, 20).Select(version => new Game { id = game.id, cacheTimestamp = $"{version} {dictionary}" });
        await bert.SendAsync(new RequestSendChatMessage { game = new Game { id = game.id, chatMessage = "Hello" } });

        var answer = await anna.SendAsync(new RequestRefreshCache { requests = [new RequestGameList().InitWithGameList(new GameList { games = [.. seen] })] });
        // The message is a change after version 7. If the server simply counted on to 8, one of
        // Anna's copies would seem current, and she would get the game without its conversation.
        Assert.NotNull(Assert.Single(answer.cacheableGameList!.SelectMany(static list => list.games!)).chatConversation);
    }

    /// <summary>
    /// A negative or unknown choice of opponent is up to the server: with -1, the answer is a
    /// running game. With a person's id, it is an invitation, unless that person already waits for
    /// this player.
    /// </summary>
    private static async Task<Game> CreateAsync(TestClient client, long opponent) =>
        await client.SendAsync(new RequestCreateGame { game = new Game { player2User = new WorbixUser { userId = opponent } } });

    /// <summary>The ids of requests, invitations, running and finished games.</summary>
    private static async Task<List<List<long>>> RefreshAsync(TestClient client) =>
        (await client.SendAsync(new RequestRefreshCache())).cacheableGameList!.ConvertAll(list => list.games!.ConvertAll(game => game.id));

    [Fact]
    public async Task Rival_plays_at_once_and_pays_for_its_first_defeat()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var settings = await anna.SendAsync(new RemoteSettingsRequest());
        // The rival's id comes from the settings that a client gets, so the test plays the first
        // rival of the first campaign.
        var rival = (long)settings.GetProperty("BotCampaignSettings_V3")!.GetValue<JObject>()!.SelectToken("campaigns[0].weeks[0].bots[0].id")!;
        for (var attempt = 0; attempt < 4; attempt++)
        {
            var game = await CreateAsync(anna, rival);
            for (var round = 0; round < 3; round++)
            {
                // Anna loses the first game without a word, and wins the next three with 60 words
                // in each round. The clock stands still meanwhile, so the rival must answer
                // immediately.
                var turn = Play(game, round, words: attempt == 0 ? 0 : 60);
                turn.xpGained = 0;
                game = (await anna.SendAsync(turn)).game!;
            }

            Assert.Equal((GameState.FINISHED, attempt > 0), (game.ParsedState, game.player1Score > game.player2Score));
            // The balance is 0 after the defeat, 10 after the first victory, and still 10 after
            // the other two.
            Assert.Equal(attempt == 0 ? 0 : 10, (await anna.SendAsync(new RequestGetBalance { currency = "1" })).amount);
        }

        // The update is empty. It changes nothing, and its answer contains the player with the
        // inventory.
        var player = await anna.SendAsync(new RequestUpdateUserDict { user = [] });
        // The picture is a prize of the first victory too, so three victories leave one in the
        // inventory.
        Assert.Equal(1, player.inventory!.Single(item => item.name == "AvatarPrize38").count);
    }

    [Fact]
    public async Task Each_season_has_a_campaign_and_the_next_is_announced_when_it_is_over()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var seen = new List<(string Name, bool IsRunning)>();
        for (var week = 0; week < 52; week++)
        {
            var settings = await anna.SendAsync(new RemoteSettingsRequest());
            var now = DateTimeOffset.FromUnixTimeMilliseconds(settings.timestamp).UtcDateTime;
            // Single throws if no campaign is announced or running, and also if two are at once.
            // So each of the 52 weeks must have exactly one.
            var shown = settings.GetProperty("BotCampaignSettings_V3")!.GetValue<JObject>()!["campaigns"]!
                .Single(campaign => (DateTime)campaign["announceDate"]! < now && now < (DateTime)campaign["endDate"]!);
            // A campaign is shown before it starts. The second value tells whether it is already
            // running.
            seen.Add(((string)shown["name"]!, (DateTime)shown["startDate"]! < now));
            server.Clock.Ahead += TimeSpan.FromDays(7);
        }

        // Distinct keeps the order in which the pairs first came up, so this also checks the order
        // of the seasons.
        Assert.Equal(
            [("Christmas", true), ("Spring", false), ("Spring", true), ("Summer", false), ("Summer", true), ("Autumn", false), ("Autumn", true), ("Christmas", false)],
            seen.Distinct().Take(8));
        // One look a week finds each campaign running four times. For Christmas, these are 5, 12,
        // 19 and 26 December.
        Assert.All(seen.CountBy(static week => week).Where(static weeks => weeks.Key.IsRunning), static weeks => Assert.Equal(4, weeks.Value));
    }

    [Fact]
    public async Task Round_that_arrives_after_its_campaign_leaves_the_next_one_its_prize()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var game = await CreateAsync(anna, opponent: 101);

        // All tests begin on 5 December, so now it is 1 January. The campaign ended on 31 December.
        server.Clock.Ahead += TimeSpan.FromHours((27 * 24) + 2);
        // The first game is dated 48 hours back, to 30 December, and earns the 10 coins of the old
        // campaign. The second counts for the new campaign and brings 10 more. The third is
        // another victory in the same campaign, so the balance stays at 20.
        foreach (var (hoursAgo, coins) in new[] { (48, 10), (0, 20), (0, 20) })
        {
            for (var round = 0; round < 3; round++)
            {
                var turn = Play(game, round, words: 60);
                (turn.xpGained, turn.requestTime) = (0, Utils.Clock.GetUtcNow().AddHours(-hoursAgo).ToUnixTimeMilliseconds());
                await anna.SendAsync(turn);
            }
            Assert.Equal(coins, (await anna.SendAsync(new RequestGetBalance { currency = "1" })).amount);
            // The next game begins only now, after the new campaign has started. The first one was
            // created while the old campaign was running.
            game = await CreateAsync(anna, opponent: 101);
        }
    }

    [Fact]
    public async Task Marks_of_boosters_count_but_no_others()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var game = await CreateAsync(anna, opponent: 101);
        // This is the array of the board itself. Marks that are written into it below change what
        // Play calculates from the game, and the array is also the expected result at the end.
        var bonus = game.rounds![0].board!.bonus!;
        // Marks count only on tiles that the words pass.
        var tiles = FindWords(game, game.rounds[0])[..50].SelectMany(word => word.Sequence).Distinct().Order();
        var plain = tiles.Where(tile => !"DTVW".Contains(bonus[tile])).ToList();
        var before = Play(game, 0, words: 50).round!.player1Score;
        (bonus[plain[0]], bonus[plain[1]], bonus[plain[2]]) = ("W", "T", "D");
        var turn = Play(game, 0, words: 50);
        Assert.True(turn.round!.player1Score > before);

        // Boosters never add two marks of the same kind. So the server must ignore the later "W", which only a manipulated client can send.
        turn.round.player1Bonus = [.. bonus];
        turn.round.player1Bonus[plain[3]] = "W";
        var played = (await anna.SendAsync(turn)).game!.rounds![0];
        // The score was calculated before the surplus mark was added. It would differ if the
        // server counted that mark.
        Assert.Equal(turn.round.player1Score, played.player1Score);
        Assert.Equal(bonus, played.player1Bonus);
        // The marks belong to Anna's side of the round, and must not appear on the rival's.
        Assert.Null(played.player2Bonus);
    }

    /// <summary>Plays some of the board's words, as the game's client would.</summary>
    private static RequestPlayRound Play(Game game, int index, int words)
    {
        // The range throws if the board has fewer words than requested.
        var moves = FindWords(game, game.rounds![index])[..words];
        // The sender's moves go into the fields of player 1, even if the sender is the second
        // player of the game, as Bert often is. Tests that need a late round set requestTime
        // afterwards.
        return new RequestPlayRound
        {
            xpGained = 10,
            round = new GameRound
            {
                gameId = game.id,
                round = index,
                player1Score = moves.Sum(move => move.TotalScore),
                player1Moves = GameHelper.EncodeMoves(moves),
                player1MoveTimes = GameHelper.EncodeMoveTimes(moves),
            },
        };
    }

    /// <summary>
    /// Returns the words in the order in which the Solver finds them. Tests that build the same
    /// round twice, to compare scores, rely on this order being the same for the same board.
    /// </summary>
    private static List<GameRoundMove> FindWords(Game game, GameRound round)
    {
        var moves = new List<GameRoundMove>();
        new Solver().FindAllWords(ReadBoard(game, round), new HashSet<string>(), moves);
        return moves;
    }

    /// <summary>
    /// Builds the board from the data that the server has sent, including the marks. So the scores
    /// that Play calculates can be compared with the server's.
    /// </summary>
    private static Board ReadBoard(Game game, GameRound round)
    {
        var board = new Board();
        board.GenerateBoard(game.language, round.board!.bonus, round.board.board, round.board.words, blackList: null);
        return board;
    }
}
