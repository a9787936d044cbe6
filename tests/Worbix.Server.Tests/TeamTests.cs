/*
 * Plays through the life of teams and their leagues from the client's side: founding, inviting,
 * chat, captains, wagers, weekly results and rewards. The server in each test has its own clock,
 * and days pass only when a test moves Ahead. What falls due in the meantime is seen with the next
 * request, so many tests move the clock first and then read the team. WinLeagueAsync prepares a
 * team that is sure to win, and PlayAllWords produces a round that finds every word on the board.
 * The chip balance shows whether a bet was taken, paid out or given back.
 */
using Worbix.Words;

namespace Worbix.Server.Tests;

public class TeamTests
{
    private const int Chips = 8;

    [Fact]
    public async Task Team_is_founded_joined_and_led()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server, "anna");
        var bert = await TestClient.RegisterAsync(server, "bert");
        var (annaId, bertId) = (anna.User!.userId, bert.User!.userId);

        var founded = await anna.SendAsync(Create("Wordsmiths", isOpen: false));
        var id = founded.team!.teamId;
        // The founder becomes the captain and belongs to the team at once.
        Assert.Equal((id, annaId), (founded.user!.teamDetails!.teamId, founded.team.captainId));
        // Team names are unique without regard to case.
        Assert.Equal(ServerError.INVALID_TEAMNAME, (await bert.SendRefusedAsync(Create("wordsmiths", isOpen: true))).ServerMessage);

        // Only invited players can join a closed team.
        await bert.SendRefusedAsync(new RequestJoinTeam { teamId = id });
        // An invitation opens the closed team for Bert, who was refused just before.
        await anna.SendAsync(new RequestInviteUser { friendId = bertId });

        // Bert can't play in a team yet, so Anna's invitation is hidden from him. After he has gained a level, it appears.
        Assert.Empty((await bert.SendAsync(new RequestRefreshCache())).cacheableGameList![1].games!);
        await bert.SendAsync(new RequestUpdateExperience { xpGained = 100 });
        // Invitations come as games in the second list of the cache. They have type 3, and the
        // first player's team is the one that invites.
        var invitation = Assert.Single((await bert.SendAsync(new RequestRefreshCache())).cacheableGameList![1].games!);
        Assert.Equal((3, id), (invitation.type, invitation.player1User!.teamDetails!.teamId));
        // Members are listed in the order in which they joined.
        Assert.Equal([annaId, bertId], Members(await bert.SendAsync(new RequestJoinTeam { teamId = id })));

        await bert.SendAsync(new RequestSendTeamChatMessage { teamId = id, chatMessage = "Hello!" });
        var read = await anna.SendAsync(new RequestReadTeam { teamId = id });
        Assert.Equal(("Hello!", bertId), (read.team!.chatConversation!.messages!.Single().message, read.team.chatConversation.messages![0].sender));

        // Anna no longer sees Bert's messages.
        await anna.SendAsync(new RequestBlockUser { user = bert.User });
        Assert.Empty((await anna.SendAsync(new RequestReadTeam { teamId = id })).team!.chatConversation!.messages!);

        // Only the captain may remove members, and Bert isn't the captain before the next request.
        await bert.SendRefusedAsync(new RequestKickFromTeam { teamId = id, memberId = annaId });
        await anna.SendAsync(new RequestResignCaptain { teamId = id, memberId = bertId });
        // Anna writes before she is removed, so that the chat still contains a message from
        // someone who is no longer a member.
        await anna.SendAsync(new RequestSendTeamChatMessage { teamId = id, chatMessage = "Lead us well!" });
        var alone = await bert.SendAsync(new RequestKickFromTeam { teamId = id, memberId = annaId });
        Assert.Equal([bertId], Members(alone));
        // She has moved from the members to the former members of the chat.
        Assert.Equal(annaId, alone.team!.chatConversation!.formerMembers!.Single().userId);
        // Others can still read the team, but its chat is left out for them.
        Assert.Null((await anna.SendAsync(new RequestReadTeam { teamId = id })).team!.chatConversation);

        // Anna is in a new team now. Her message to the old team must be refused, and not appear in the new one.
        await anna.SendAsync(Create("Strangers", isOpen: false));
        await anna.SendRefusedAsync(new RequestSendTeamChatMessage { teamId = id, chatMessage = "Why, Bert?" });

        // The new privacy of 1 opens the team, which puts it on the list of available teams.
        await bert.SendAsync(new RequestUpdateTeam { team = new Team { teamId = id, name = "Wordsmiths", privacy = 1 } });
        Assert.Contains((await anna.SendAsync(new RequestRequestAvailableTeams())).teams!, team => team.teamId == id);
        Assert.Null((await bert.SendAsync(new RequestLeaveTeam { teamId = id })).user!.teamDetails);
        // Reading a team that everyone has left is answered with an empty list of members and not
        // refused.
        Assert.Empty((await anna.SendAsync(new RequestReadTeam { teamId = id })).team!.members!);
    }

    [Fact]
    public async Task While_the_captain_is_away_for_long_the_next_person_leads()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        var team = (await anna.SendAsync(Create("Wordsmiths", isOpen: true))).team!.teamId;
        await bert.SendAsync(new RequestJoinTeam { teamId = team });
        // Only a captain may send this, so it serves as a probe for who leads at the moment.
        // Privacy isn't set and stays 0, which closes the team.
        var close = new RequestUpdateTeam { team = new Team { teamId = team, name = "Wordsmiths" } };

        // The limit lies between the two probes: after 29 days Anna still counts as captain, after
        // 31 days Bert leads.
        server.Clock.Ahead += TimeSpan.FromDays(29);
        await bert.SendRefusedAsync(close);
        server.Clock.Ahead += TimeSpan.FromDays(2);
        Assert.Equal(bert.User!.userId, (await bert.SendAsync(close)).team!.captainId);

        // When Anna comes back, she leads again.
        Assert.Equal(anna.User!.userId, (await anna.SendAsync(new RequestReadTeam { teamId = team })).team!.captainId);
        // Reading the team was enough to make Anna captain again, so the request that has just
        // worked for Bert is refused.
        await bert.SendRefusedAsync(close);

        // After a year, the server has forgotten Anna's last visit.
        foreach (var _ in (string[])["spring", "autumn"])
        {
            // Two steps of 200 days make more than a year. Bert sends a request after each, so
            // only Anna is away all the time.
            server.Clock.Ahead += TimeSpan.FromDays(200);
            await bert.SendAsync(new RequestReadTeam { teamId = team }, server.Clock.GetUtcNow().ToUnixTimeMilliseconds());
        }
        // Bert leads again. A captain without a known last visit must count as absent and not as
        // present.
        await bert.SendAsync(close, server.Clock.GetUtcNow().ToUnixTimeMilliseconds());
    }

    [Fact]
    public async Task Team_ends_when_its_last_person_is_forgotten()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        await anna.SendAsync(Create("Wordsmiths", isOpen: false));
        // The removal doesn't happen at once: the team can still be found right after the request.
        await anna.SendAsync(new RequestDataRemovalRequest());
        Assert.Single((await bert.SendAsync(new RequestFindTeam { teamName = "Wordsmiths" })).teams!);

        server.Clock.Ahead += TimeSpan.FromDays(15);
        // The answer doesn't matter here. What counts is that a request reaches the server after
        // the 15 days and before the search that follows a minute later.
        await bert.SendAsync(new RequestReadUsers { userIds = [] });
        server.Clock.Ahead += TimeSpan.FromMinutes(1);
        Assert.Empty((await bert.SendAsync(new RequestFindTeam { teamName = "Wordsmiths" })).teams!);
        // Other teams are still offered, so only the team without people has gone.
        Assert.NotEmpty((await bert.SendAsync(new RequestRequestAvailableTeams())).teams!);
    }

    [Fact]
    public async Task First_player_finds_teams_of_the_servers_own_players_to_join()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        // The teams offered depend on the language of the request. Here it is 7, and the team
        // found by name has to carry it as well.
        var french = new RequestRequestAvailableTeams { gameLanguage = 7 };
        var teams = (await anna.SendAsync(french)).teams!;
        Assert.Equal(7, (await anna.SendAsync(new RequestFindTeam { teamName = teams[0].name })).teams![0].language);
        var team = (await anna.SendAsync(new RequestJoinTeam { teamId = teams[0].teamId })).team!;

        // The team keeps its bots and its language, and Anna leads it.
        Assert.Equal(Members(new TeamResult { team = teams[0] }).Prepend(anna.User!.userId), Members(new TeamResult { team = team }));
        // Anna becomes captain although the bots were there before her.
        Assert.Equal((anna.User.userId, 7), (team.captainId, team.language));
        var league = (await anna.SendAsync(new RequestReadTeamLeague { leagueId = team.leagueId })).league!;
        Assert.Contains(league.teams!, rival => rival.teamId == team.teamId);
        // Joining has placed the team in a league, but another team from the same offer doesn't
        // play in it.
        Assert.DoesNotContain(league.teams!, rival => rival.teamId == teams[1].teamId);
        // Only those who have points already are before Anna's new team. Among equals, people come before bots.
        Assert.All(league.teams!.TakeWhile(rival => rival.teamId != team.teamId), static rival => Assert.True(rival.stats!.score > 0));

        // At each start, the server creates missing teams of bots. Anna's team was only renamed, so its old name must not appear again.
        await anna.SendAsync(new RequestUpdateTeam { team = new Team { teamId = team.teamId, name = "Mots doux" } });
        // The restart makes the server look for missing teams while the renamed one exists. The
        // variable team was read before the renaming and still holds the old name, which the
        // search must not find.
        await server.RestartAsync();
        Assert.Empty((await anna.SendAsync(new RequestFindTeam { teamName = team.name })).teams!);

        // Once Anna has left, a team with the old name waits for players again.
        await anna.SendAsync(new RequestLeaveTeam { teamId = team.teamId });
        Assert.Contains((await anna.SendAsync(french)).teams!, waiting => waiting.name == team.name);
    }

    [Fact]
    public async Task Wager_is_taken_and_paid_out_once_and_counts_in_the_league()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var team = (await anna.SendAsync(Create("Wordsmiths", isOpen: true))).team!;
        await anna.SendAsync(new RequestPurchase2 { product = new CommerceProduct { name = "AddOneChip" }, currency = $"{Chips}", numberOfProducts = 100 });

        var offers = (await anna.SendAsync(new RequestRequestTeamGame())).games!;
        // There are three offers, and asking again brings the same ones in the same order, so a
        // player can't ask until an easier opponent comes.
        Assert.Equal(3, offers.Count);
        Assert.All(offers, static offer => Assert.InRange(offer.player2User!.ranking, 1, 1400));
        Assert.Equal(offers.Select(offer => offer.id), (await anna.SendAsync(new RequestRequestTeamGame())).games!.Select(offer => offer.id));
        // A bet of 101 exceeds the 100 chips. The refusal must leave the offer usable, because the
        // next request accepts the same one.
        await anna.SendRefusedAsync(new RequestAcceptTeamGame { game = offers[2], betAmount = 101 });
        var accept = new RequestAcceptTeamGame { game = offers[2], betAmount = 40 };
        var game = (await anna.SendAsync(accept)).game!;
        // Accepting twice takes the bet once: 100 - 40 = 60. The rounds below are sent twice for
        // the same reason, and the second answer must still contain the game.
        await anna.SendAsync(accept);
        Assert.Equal(60, await ReadChipsAsync(anna));

        for (var round = 0; round < 3; round++)
        {
            // The opponent has already played, and has points. But their round only counts as done when Anna has played it, too.
            Assert.Equal((false, true), (game.rounds![round].player2Done, game.rounds[round].player2Score > 0));
            var play = new RequestPlayTeamplayRound { round = PlayAllWords(game, round), xpGained = 10 };
            await anna.SendAsync(play);
            game = (await anna.SendAsync(play)).game!;
        }

        // Anna has found every word, so she has won.
        Assert.Equal(GameState.FINISHED, game.ParsedState);
        Assert.True(game.player1Score > game.player2Score && game.player2Score > 0);
        // The odds multiply the bet, and fractions are dropped. The player gets half of the
        // winnings, with an odd chip rounded up, but at least the bet. Winnings of 85 give 85 - 42
        // = 43 to the player, while winnings of 70 would give 35 and are raised to 40.
        var winnings = (int)(game.odds * 40);
        var share = Math.Max(40, winnings - (winnings / 2));
        Assert.Equal(60 + share, await ReadChipsAsync(anna));

        // Three days give the rivals time to play, but the league's week isn't over yet.
        server.Clock.Ahead += TimeSpan.FromDays(3);
        var league = (await anna.SendAsync(new RequestReadTeamLeague { leagueId = team.leagueId })).league!;
        var own = league.teams!.Single(other => other.teamId == team.teamId).stats!;
        Assert.Equal((1, 1), (own.played, own.won));
        // What the player doesn't get counts as points for the team, 42 in the example of 85.
        Assert.Equal(winnings - share, own.score);
        // OrderByDescending keeps the order of equal scores, so this holds exactly when the list
        // already runs from the highest score to the lowest.
        Assert.Equal(league.teams!.OrderByDescending(other => other.stats!.score), league.teams!);
        Assert.Contains(league.teams!, other => other.teamId != team.teamId && other.stats!.score > 0);

        // The opponent's skills must be the same on the page of their team as in Anna's game against them.
        var rivals = await anna.SendAsync(new RequestReadTeam { teamId = game.player2User!.teamDetails!.teamId });
        var rival = rivals.team!.members!.Single(member => member.user!.userId == game.player2User.userId);
        Assert.Equal(Skills(game.statistics!), Skills(rival.memberStatistics!));
        var members = (await anna.SendAsync(new RequestReadTeam { teamId = team.teamId })).team!.members!;
        // The comparisons in the pattern are also false for null, so Anna's skills must have been
        // calculated from the game.
        Assert.True(members.Single(member => member.user!.userId == anna.User!.userId).memberStatistics is { speed: > 0, creativity: > 0 });

        static (double? Speed, double? Accuracy, double? Creativity) Skills(UserStatistic player) => (player.speed, player.accuracy, player.creativity);
    }

    /// <summary>
    /// A draw is forced by sending the opponent's own moves and times back as Anna's.
    /// </summary>
    [Fact]
    public async Task Draw_gives_the_wager_back()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        await anna.SendAsync(Create("Wordsmiths", isOpen: true));
        await anna.SendAsync(new RequestPurchase2 { product = new CommerceProduct { name = "AddOneChip" }, currency = $"{Chips}", numberOfProducts = 100 });
        var offer = (await anna.SendAsync(new RequestRequestTeamGame())).games![0];
        var game = (await anna.SendAsync(new RequestAcceptTeamGame { game = offer, betAmount = 40 })).game!;
        for (var round = 0; round < 3; round++)
        {
            // The game already contains the opponent's moves for this round before Anna has played
            // it.
            var opponent = game.rounds![round];
            game = (await anna.SendAsync(new RequestPlayTeamplayRound
            {
                round = new GameRound
                {
                    gameId = game.id, round = round, player1Moves = opponent.player2Moves, player1MoveTimes = opponent.player2MoveTimes,
                },
            })).game!;
        }

        Assert.Equal((GameState.FINISHED, game.player2Score), (game.ParsedState, game.player1Score));
        // The bet comes back in full: 60 + 40 = 100, without any winnings.
        Assert.Equal(100, await ReadChipsAsync(anna));
        var next = (await anna.SendAsync(new RequestRequestTeamGame())).games!;
        // Someone Anna has just played against isn't among her next opponents.
        Assert.DoesNotContain(game.player2User!.userId, next.Select(static offer => offer.player2User!.userId));
    }

    /// <summary>
    /// All cases start in division 2. Places 1 and 2 rise to division 3, places 3 to 5 stay, and
    /// places 6 and 7 fall to division 1. The cases are the places on both sides of each border.
    /// </summary>
    [Theory]
    [InlineData(2, 3)]
    [InlineData(3, 2)]
    [InlineData(5, 2)]
    [InlineData(6, 1)]
    public async Task Of_seven_teams_two_climb_and_two_fall(int place, int division)
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var team = (await anna.SendAsync(Create("Wordsmiths", isOpen: true))).team!;
        // The points are far apart, so that the games of the week don't change the places.
        await server.QueryAsync(
            $"""
            UPDATE leagues SET division = 2;
            INSERT INTO league_results (league, team, account, result, points)
            SELECT league, team, {anna.User!.userId}, 1, iif(of_bots, 200000 * row_number() OVER (PARTITION BY of_bots), {100_000 * (15 - (2 * place))})
            FROM league_teams JOIN teams ON id = team
            """);
        // The rows were written past the server's own code, so it starts again and reads them from
        // the database.
        await server.RestartAsync();
        server.Clock.Ahead += TimeSpan.FromDays(7);
        Assert.Equal(division, (await anna.SendAsync(new RequestReadTeam { teamId = team.teamId })).team!.division);
    }

    /// <summary>
    /// Adds up the games of all teams in the league after each of six days. The sum has to grow
    /// daily, which fails if the rivals start late, stop early or play everything at once. Anna
    /// doesn't play, so each game comes from the others.
    /// </summary>
    [Fact]
    public async Task Rivals_play_from_the_first_day_of_a_league_to_its_last()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var read = new RequestReadTeamLeague { leagueId = (await anna.SendAsync(Create("Wordsmiths", isOpen: true))).team!.leagueId };
        var played = 0;
        // The loop stops at day 6, because after seven days the league would be over.
        for (var day = 1; day < 7; day++)
        {
            server.Clock.Ahead += TimeSpan.FromDays(1);
            var before = played;
            played = (await anna.SendAsync(read)).league!.teams!.Sum(static team => team.stats!.played);
            Assert.True(played > before, $"Nobody has played on day {day}");
        }
    }

    [Fact]
    public async Task League_ends_with_reward_and_the_next_division()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, team) = await WinLeagueAsync(server);

        // A whole week is enough to end the league, whatever day it is in.
        server.Clock.Ahead += TimeSpan.FromDays(7);
        var read = await anna.SendAsync(new RequestReadTeam { teamId = team.teamId });
        // The archived league is the one that was won, in division 1. The team itself is already
        // in division 2, in a new league with no points.
        Assert.Equal((1, 2, 0), (read.archivedLeague!.division, read.team!.division, read.team.stats!.score));
        Assert.NotEqual(team.leagueId, read.team.leagueId);
        // The first team in the archived list is the winner, and its only member has earned the
        // reward of 1000 coins.
        var winner = read.archivedLeague.teams![0];
        Assert.Equal((team.teamId, 1000L), (winner.teamId, winner.members!.Single().reward!.amount));

        // The second claim is answered like the first but pays nothing. Claiming also removes the
        // archived league from later answers.
        for (var i = 0; i < 2; i++)
        {
            await anna.SendAsync(new RequestClaimTeamLeaguePrice { teamId = team.teamId });
        }
        Assert.Equal(1000, await ReadCoinsAsync(anna));
        Assert.Null((await anna.SendAsync(new RequestReadTeam { teamId = team.teamId })).archivedLeague);
    }

    [Fact]
    public async Task What_is_left_from_an_earlier_week_is_shown_only_to_whom_it_belongs()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, team) = await WinLeagueAsync(server);
        var bert = await TestClient.RegisterAsync(server);
        // Bert joins after the winning game but before the league's week ends.
        await bert.SendAsync(new RequestJoinTeam { teamId = team.teamId });
        // Anna sends nothing for two weeks, while Bert's requests carry the team through two
        // league ends. Her unclaimed reward must outlast the second one.
        for (var week = 0; week < 2; week++)
        {
            server.Clock.Ahead += TimeSpan.FromDays(7);
            await bert.SendAsync(new RequestReadTeam { teamId = team.teamId });
        }

        Assert.Equal(1000, await ReadRewardOfCaptainAsync(anna));
        // Anna still gets the league from the first week, although another has ended since.
        Assert.Equal(1, (await anna.SendAsync(new RequestReadTeam { teamId = team.teamId })).archivedLeague!.division);
        // Read by Bert, the captain's reward is 0, so the archive depends on who asks.
        Assert.Equal(0, await ReadRewardOfCaptainAsync(bert));

        // The first request after a league's week ends the league. Here, Carl sends it by joining, but he must not get a share of the reward.
        server.Clock.Ahead += TimeSpan.FromDays(7);
        var carl = await TestClient.RegisterAsync(server);
        await carl.SendAsync(new RequestJoinTeam { teamId = team.teamId });
        // Carl joined when the week was already over, so there is no past league to show him.
        Assert.Null((await carl.SendAsync(new RequestReadTeam { teamId = team.teamId })).archivedLeague);

        // Returns the reward of the first member of the team, taken from the archived league that
        // the given reader receives. It throws if the reader has no archived league.
        async Task<long> ReadRewardOfCaptainAsync(TestClient reader) => (await reader.SendAsync(new RequestReadTeam { teamId = team.teamId }))
            .archivedLeague!.teams!.Find(other => other.teamId == team.teamId)!.members![0].reward!.amount;
    }

    /// <summary>
    /// In the first case Anna leaves during the league's week, in the second after its end but
    /// before she has claimed anything. Both have to pay her the same.
    /// </summary>
    [Theory]
    [InlineData(0, 7)]
    [InlineData(7, 0)]
    public async Task A_player_who_leaves_a_team_still_gets_what_their_points_have_won(int daysBefore, int daysAfter)
    {
        await using var server = await TestServer.StartAsync();
        var (anna, team) = await WinLeagueAsync(server);
        var bert = await TestClient.RegisterAsync(server);
        await bert.SendAsync(new RequestJoinTeam { teamId = team.teamId });
        var read = new RequestReadTeam { teamId = team.teamId };

        server.Clock.Ahead += TimeSpan.FromDays(daysBefore);
        // In the second case, this request comes after the week and lets the league end while Anna
        // is still a member.
        await anna.SendAsync(read);
        // Nothing is claimed in this test. The reward of someone who has left has to reach the
        // wallet by itself.
        await anna.SendAsync(new RequestLeaveTeam { teamId = team.teamId });
        server.Clock.Ahead += TimeSpan.FromDays(daysAfter);

        // Bert, who is the only one left in the team, doesn't play meanwhile.
        Assert.Equal(1000, await ReadCoinsAsync(anna));
    }

    [Fact]
    public async Task A_bot_that_joins_in_mid_week_brings_no_games_from_before_and_plays_from_then_on()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var read = new RequestReadTeam { teamId = (await anna.SendAsync(Create("Wordsmiths", isOpen: true))).team!.teamId };
        // Four days of the league pass before the bot joins. Games for these days must not be
        // added afterwards.
        server.Clock.Ahead += TimeSpan.FromDays(4);
        var nell = await anna.SendAsync(new Worbix.Wire.Games.RequestFindFriend { user = new WorbixUser { username = "Nell" } });
        // No answer from the invited bot is needed: it joins the team on its own.
        await anna.SendAsync(new RequestInviteUser { friendId = nell.userId });
        Assert.Equal(0, await CountGamesAsync());

        server.Clock.Ahead += TimeSpan.FromDays(2);
        // Two days after joining, the bot has played at least once. More than two games would mean
        // that earlier days were counted as well.
        Assert.InRange(await CountGamesAsync(), 1, 2);

        // Counts the games of Anna's team in its current league. Anna doesn't play, so they are
        // the bot's. The team is read anew each time to get the present league id.
        async Task<int> CountGamesAsync()
        {
            var team = (await anna.SendAsync(read)).team!;
            var league = (await anna.SendAsync(new RequestReadTeamLeague { leagueId = team.leagueId })).league!;
            return league.teams!.Single(other => other.teamId == team.teamId).stats!.played;
        }
    }

    [Fact]
    public async Task A_bet_is_lost_only_in_play_or_by_giving_up()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        var team = (await anna.SendAsync(Create("Wordsmiths", isOpen: true))).team!.teamId;
        // One request object serves for both times Bert joins.
        var join = new RequestJoinTeam { teamId = team };
        await bert.SendAsync(new RequestPurchase2 { product = new CommerceProduct { name = "AddOneChip" }, currency = $"{Chips}", numberOfProducts = 100 });

        // Bert joins the team and bets. When Anna removes him during the game, he gets his bet back, and later rounds don't count.
        await bert.SendAsync(join);
        var game = await Bet();
        // One round is played before the removal, so the game is under way when the bet goes back.
        await bert.SendAsync(new RequestPlayTeamplayRound { round = PlayAllWords(game, 0) });
        await anna.SendAsync(new RequestKickFromTeam { teamId = team, memberId = bert.User!.userId });
        // The bet of 40 has returned to the 60 chips that were left.
        Assert.Equal(100, await ReadChipsAsync(bert));
        // The late rounds are answered, not refused, but without a game and with a team that has
        // no members. They must not change the chips either.
        foreach (var round in new[] { 1, 2 })
        {
            var late = await bert.SendAsync(new RequestPlayTeamplayRound { round = PlayAllWords(game, round) });
            Assert.Equal((null, 0), (late.game, late.team!.members!.Count));
        }
        Assert.Equal(100, await ReadChipsAsync(bert));
        // The round that Bert played as a member still counts in his statistics, although the game
        // was broken off.
        Assert.True((await bert.SendAsync(new RequestReadAllPlayerStats())).statistics!.Single().bestScoreInRound > 0);

        // Bert joins again and bets. When he founds another team during the game, he gets his bet back.
        await bert.SendAsync(join);
        await Bet();
        // Founding a team takes Bert out of the old one without a separate request to leave.
        var founded = (await bert.SendAsync(Create("Bees", isOpen: true))).team!.teamId;
        Assert.Equal(100, await ReadChipsAsync(bert));

        await Bet();
        // This time Bert leaves of his own accord without joining or founding another team. That
        // counts as giving up, and the 40 chips are gone.
        await bert.SendAsync(new RequestLeaveTeam { teamId = founded });
        Assert.Equal(60, await ReadChipsAsync(bert));

        async Task<TeamGame> Bet()
        {
            var offer = (await bert.SendAsync(new RequestRequestTeamGame())).games![0];
            return (await bert.SendAsync(new RequestAcceptTeamGame { game = offer, betAmount = 40 })).game!;
        }
    }

    [Fact]
    public async Task Only_people_lead_a_team_and_only_those_without_one_are_invited()
    {
        await using var server = await TestServer.StartAsync();
        var (anna, bert) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        var team = (await anna.SendAsync(new RequestRequestAvailableTeams())).teams![0];
        await anna.SendAsync(new RequestJoinTeam { teamId = team.teamId });
        // The list of members was read before Anna joined, so its first member is a bot, and a bot
        // can't become captain.
        await anna.SendRefusedAsync(new RequestResignCaptain { teamId = team.teamId, memberId = team.members![0].user!.userId });

        // The bots joined before Bert, but the next captain must be a person.
        await bert.SendAsync(new RequestJoinTeam { teamId = team.teamId });
        await anna.SendAsync(new RequestLeaveTeam { teamId = team.teamId });
        Assert.Equal(bert.User!.userId, (await bert.SendAsync(new RequestReadTeam { teamId = team.teamId })).team!.captainId);

        // The invitation is sent while Anna has no team. It disappears once she founds one, and a
        // new invitation to her is refused.
        await bert.SendAsync(new RequestInviteUser { friendId = anna.User!.userId });
        await anna.SendAsync(Create("Bees", isOpen: true));
        Assert.Empty((await anna.SendAsync(new RequestRefreshCache())).cacheableGameList![1].games!);
        await bert.SendRefusedAsync(new RequestInviteUser { friendId = anna.User.userId });

        // Nobody gets an invitation to a team that is full.
        var carl = await TestClient.RegisterAsync(server);
        // Without enough experience, Carl wouldn't see any invitation, and the check for a full
        // team would prove nothing.
        await carl.SendAsync(new RequestUpdateExperience { xpGained = 1500 });
        await anna.SendAsync(new RequestInviteUser { friendId = carl.User!.userId });
        Assert.Single(await ReadInvitationsAsync());
        var bees = (await anna.SendAsync(new RequestFindTeam { teamName = "Bees" })).teams![0].teamId;
        // With Anna, five more players make six, which fills the team. Carl's invitation was valid
        // before and has to vanish now.
        for (var place = 1; place < 6; place++)
        {
            await (await TestClient.RegisterAsync(server)).SendAsync(new RequestJoinTeam { teamId = bees });
        }
        Assert.Empty(await ReadInvitationsAsync());

        async Task<List<Game>> ReadInvitationsAsync() => (await carl.SendAsync(new RequestRefreshCache())).cacheableGameList![1].games!;
    }

    /// <summary>
    /// Privacy is 1 for an open team, which anyone may join, and 0 for a closed one, which needs an
    /// invitation.
    /// </summary>
    private static RequestCreateTeam Create(string name, bool isOpen) =>
        new() { team = new Team { name = name, icon = 1010, privacy = isOpen ? 1 : 0 } };

    /// <summary>
    /// Keeps the order of the answer, so comparisons with it also check who comes first.
    /// </summary>
    private static IEnumerable<long> Members(TeamResult result) => result.team!.members!.Select(member => member.user!.userId);

    /// <summary>Creates a team that nobody can overtake in its first league.</summary>
    private static async Task<(TestClient Captain, Team Team)> WinLeagueAsync(TestServer server)
    {
        var captain = await TestClient.RegisterAsync(server);
        // Chips are free but limited per day, so the bet is saved up over five days: 5 * 1800 =
        // 9000. This happens before the team is founded, so that none of these days are taken from
        // the league's week.
        for (var day = 0; day < 5; day++)
        {
            server.Clock.Ahead += TimeSpan.FromDays(1);
            await captain.SendAsync(new RequestPurchase2 { product = new CommerceProduct { name = "AddOneChip" }, currency = $"{Chips}", numberOfProducts = 1800 });
        }

        var team = (await captain.SendAsync(Create("Wordsmiths", isOpen: true))).team!;
        var game = (await captain.SendAsync(new RequestRequestTeamGame())).games![0];
        // All 9000 chips are bet on one game. The part of the winnings that goes to the team is
        // then far more than the rivals collect in a week.
        await captain.SendAsync(new RequestAcceptTeamGame { game = game, betAmount = 9000 });
        // Finding all words wins the game, and only a finished game brings points to the league.
        for (var round = 0; round < 3; round++)
        {
            await captain.SendAsync(new RequestPlayTeamplayRound { round = PlayAllWords(game, round) });
        }
        return (captain, team);
    }

    private static async Task<long> ReadCoinsAsync(TestClient client) => (await client.SendAsync(new RequestGetBalance { currency = "1" })).amount;

    private static async Task<long> ReadChipsAsync(TestClient client) => (await client.SendAsync(new RequestGetBalance { currency = $"{Chips}" })).amount;

    /// <summary>
    /// Makes a perfect round for the player who sends it. The board is rebuilt from the record in
    /// the game, the solver collects a move for each word on it, and the moves are encoded as
    /// player 1's. The index must belong to a round that already has a board.
    /// </summary>
    internal static GameRound PlayAllWords(Game game, int index)
    {
        var record = game.rounds![index].board!;
        var board = new Board();
        // The record holds the bonus, letters and words of the board. With the game's language,
        // they give the same board as the server's, so the moves fit it.
        board.GenerateBoard(game.language, record.bonus, record.board, record.words, blackList: null);
        var moves = new List<GameRoundMove>();
        // The solver adds the moves it finds to the list, from which both the moves and their
        // times are encoded below.
        new Solver().FindAllWords(board, new HashSet<string>(), moves);
        return new GameRound
        {
            gameId = game.id, round = index, player1Moves = GameHelper.EncodeMoves(moves), player1MoveTimes = GameHelper.EncodeMoveTimes(moves),
        };
    }
}
