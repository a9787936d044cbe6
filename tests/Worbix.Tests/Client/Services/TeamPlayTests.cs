/*
 * Plays the client's team features against a running test server: founding, joining and leaving a
 * team, wagered team games, the league with its reward, and the team chat. The tests act through
 * Backend.Teams and Backend.Player, then check the client's own copy of the team and game, often
 * through TeamPlayHelper. The game, the server and a guest have to be up before a team request;
 * BeginTeamGame and JoinATeam bundle these steps with the ones that lead to a running game or a
 * membership. Where a test is about late answers, it starts a request without waiting, changes
 * something, and only then lets the answer in.
 */
using Worbix.Lobby;
using Worbix.Words;

namespace Worbix.Tests.Client;

public sealed class TeamPlayTests : RealServer
{
    [Fact]
    public void A_team_game_is_played_for_chips_and_the_league()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        // The wager below is 50 chips, so they have to be bought first. Without this purchase the
        // wager is refused, as the test of the refused wager shows.
        Wait(Buy("AddOneChip", 50, SkylanceConfig.CurrencyId.Chips));
        Wait(Backend.Games.AddUserExperience(120));
        Assert.Equal(MainTableViewContoller.CellKind.TeamPlayNoTeam, TeamPlayHelper.GetTeamplayCellState());

        Wait(Backend.Teams.CreateTeam(new Team { name = "Wordsmiths", icon = 1001, privacy = 1 }));
        Assert.True(TeamPlayHelper.IsTeamCaptain());
        Assert.Equal("Wordsmiths", CoreSessionPlayerPersistedData.Instance.GetTeamName());

        var offers = Wait(Backend.Teams.RequestTeamGame()).games!;
        Wait(Backend.Teams.AcceptTeamGame(offers[^1], 50));
        Assert.Equal(MainTableViewContoller.CellKind.TeamPlayActiveGame, TeamPlayHelper.GetTeamplayCellState());
        for (var round = 0; round < 3; round++)
        {
            // The round number counts from 0 and is moved on by the submission of the previous
            // pass, so this also proves that the last round was closed.
            Assert.Equal(round, Backend.Teams.TeamGame!.round);
            var result = PlayAllWords(Backend.Teams.TeamGame.CurrentRound);
            // The expected total is worked out before the submission, because PlayTeamplayRound
            // adds the score to MyScore before the server has answered. With 40 points so far and
            // a round of 25, MyScore has to be 65 both before and after the wait; 90 afterwards
            // would mean that the answer had counted the round twice.
            var total = Backend.Teams.TeamGame.MyScore + result.Score;
            var submission = Backend.Teams.PlayTeamplayRound(result);
            Assert.Equal(total, Backend.Teams.TeamGame.MyScore);
            Wait(submission);
            Assert.Equal(total, Backend.Teams.TeamGame.MyScore);
        }
        Assert.True(Backend.Teams.TeamGame?.DidPlayerWin());
        // The 50 chips that were bought all went into the wager, so the balance is expected to
        // equal the payout alone. The payout depends on the odds of the accepted offer, so it is
        // calculated instead of written down.
        var share = new Winnings(Backend.Teams.TeamGame!.odds, 50).ForPlayer;
        Wait(() => Backend.Commerce.AvailableChips == share);
        Assert.Equal((1, 1), (TeamPlayHelper.GetPlayerTeamMember().stats!.won, Backend.Teams.Team!.stats!.won));
        Assert.Equal(7, Wait(Backend.Teams.ReadMyLeague())!.teams!.Count);

        // After a restart, the team, league and game are available before the server has answered.
        StartGame();
        Wait(() => Skylance.IsLoggedIn);
        Assert.Equal((1, 7, 3), (Backend.Teams.Team!.stats!.won, Backend.Teams.TeamLeague!.teams!.Count, Backend.Teams.TeamGame!.rounds!.Count));
        // TeamGame is still held after the restart, but its three rounds are played, so the cell
        // shows the team and no active game.
        Assert.Equal(MainTableViewContoller.CellKind.TeamPlayHasTeam, TeamPlayHelper.GetTeamplayCellState());

        Wait(Backend.Teams.LeaveTeam(Backend.Teams.Team.teamId));
        Assert.False(TeamPlayHelper.IsInTeam());
        Assert.Null(Backend.Teams.TeamGame);
    }

    [Fact]
    public void A_refused_wager_leaves_no_game_behind()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Wait(Backend.Teams.CreateTeam(new Team { name = "Wordsmiths" }));
        var offer = Wait(Backend.Teams.RequestTeamGame()).games![0];

        // The guest has bought no chips, so the server refuses the 50. The game is nevertheless
        // present right after the call, which is why it has to be checked before the first wait.
        var accepted = Backend.Teams.AcceptTeamGame(offer, 50);
        Assert.NotNull(Backend.Teams.TeamGame);
        // Waits for completion only, as the task is expected to fail and its failure is checked
        // separately.
        Wait(() => accepted.IsCompleted);

        Assert.True(accepted.IsFaulted);
        Assert.Null(Backend.Teams.TeamGame);
    }

    [Fact]
    public void A_game_given_up_on_another_device_makes_room_for_the_next()
    {
        BeginTeamGame();
        // ResignTeamGame tells the server but leaves the client's copy of the game in place, as
        // the next assertion confirms. That is the situation after giving up on another device.
        // ResignGame, used in the next test, also ends the game locally.
        Wait(Backend.Teams.ResignTeamGame(Backend.Teams.Team!.teamId, TeamPlayHelper.GetUserId()));
        Assert.True(TeamPlayHelper.HasActiveTeamGame());

        // The content of the round doesn't matter. The client learns from the server's response
        // that the game is over and has to drop its copy, or the player could never begin another.
        Wait(Backend.Teams.PlayTeamplayRound(new GameRoundResult()));

        Assert.False(TeamPlayHelper.HasActiveTeamGame());
    }

    [Fact]
    public void A_game_that_was_given_up_is_not_brought_back_by_an_earlier_answer()
    {
        BeginTeamGame();

        // This question is asked while the game is still running, so its answer may still contain
        // the game. It is awaited only after the resignation, and must not restore what the player
        // has given up.
        var earlier = Backend.Teams.ReadMyTeam();
        Backend.Teams.ResignGame(Backend.Teams.Team!.teamId, TeamPlayHelper.GetUserId());
        Wait(earlier);

        Assert.False(TeamPlayHelper.HasActiveTeamGame());
    }

    [Theory]
    [InlineData("readOwnUser", true)]
    [InlineData("readOwnUser", false)]
    [InlineData("updateUser", false)]
    public void A_late_answer_about_a_player_takes_neither_their_new_team_nor_what_they_have_bought(string question, bool hasBought)
    {
        StartServer();
        StartGame();
        RegisterGuest();
        Host.Advance(61);
        // The delay has to be planned before the question is asked. The answer then stays away for
        // 5 seconds, long enough for the purchase or the new team to come first.
        Weather.Plan(question, Fate.Answered, seconds: 5);
        _ = question == "updateUser" ? Backend.Player.UpdateUser(new() { ["email"] = "ann@example.com" }) : Backend.Player.ReadAgain();
        // The frame and LetArrive bring the question to the server before anything changes, so the
        // delayed answer describes the player without the purchase or team.
        Host.Frame();
        Weather.LetArrive();

        Wait(hasBought ? Buy("WidgetWordCount") : Backend.Teams.CreateTeam(new Team { name = "Wordsmiths" }));
        // Six seconds are more than the planned five, so the outdated answer has come in before
        // the checks.
        Host.Advance(6);

        // Without this check, the test would also pass if the question had never been sent.
        Assert.Contains(Weather.Log, request => request.Path.EndsWith(question));
        Assert.True(hasBought ? Backend.Player.HasInventory("WidgetWordCount") : TeamPlayHelper.IsInTeam());
    }

    [Fact]
    public void A_late_answer_about_the_team_takes_no_experience()
    {
        JoinATeam();
        Weather.Plan("readTeam", Fate.Answered, seconds: 5);
        // Reading the player again also asks for the team, and it is that answer which is held
        // back. The experience is added while it is under way, so the answer still carries the
        // lower number.
        _ = Backend.Player.ReadAgain();
        Host.Advance(1);
        Wait(Backend.Games.AddUserExperience(100));
        var experience = Backend.Player.Experience;
        Host.Advance(6);
        Assert.Equal(experience, Backend.Player.Experience);
    }

    [Fact]
    public void A_player_who_is_removed_from_their_team_hears_of_it_on_any_screen()
    {
        var (player, captain) = JoinATeam();
        Team? former = null;
        // The handler has to be in place before the refresh, since the event is raised when the
        // client finds out about the removal.
        Backend.Teams.Removed += (team, _) => former = team;
        captain.RemoveFromTeam(player);
        Host.Advance(61);

        Backend.Player.TryRefreshData();
        Wait(() => former is not null);

        Assert.StartsWith("Inkwell", former?.name);
        Assert.Null(Backend.Teams.Team);
    }

    [Fact]
    public void A_player_who_was_removed_from_their_team_while_the_game_was_closed_hears_of_it_at_the_start()
    {
        var (player, captain) = JoinATeam();

        captain.RemoveFromTeam(player);
        StartGame();
        Wait(() => Skylance.IsLoggedIn);
        Assert.StartsWith("Inkwell", Backend.Teams.TakeFormerTeam());
        // TakeFormerTeam hands out the name once and forgets it, so the player isn't told twice.
        Assert.Null(Backend.Teams.TakeFormerTeam());
    }

    [Fact]
    public void A_player_who_leaves_their_team_while_the_server_is_off_has_left_it_for_good()
    {
        JoinATeam();
        StopServer();
        // No answer can come while the server is off, so the task is not awaited. The second that
        // follows gives the game time to keep the request for the next start.
        Backend.Teams.LeaveTeam(Backend.Teams.Team!.teamId);
        Host.Advance(1);

        StartGame();
        StartServerAgain();
        Wait(() => Skylance.IsLoggedIn);
        Wait(static () => !TeamPlayHelper.IsInTeam());
        // Reads the player once more from the server. If only the client had forgotten the team,
        // this would bring it back.
        Wait(Backend.Player.ReadAgain());

        Assert.False(TeamPlayHelper.IsInTeam());
    }

    [Fact]
    public void A_reward_that_was_collected_on_another_device_is_not_offered_again()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Wait(Backend.Teams.CreateTeam(new Team { name = "Wordsmiths" }));
        // Plants a reward that the server knows nothing about, as if it had been collected
        // elsewhere. The next answer about the team has to remove it.
        Backend.Teams.ArchivedLeague = new TeamLeague();

        Wait(Backend.Teams.ReadMyTeam());

        Assert.Null(Backend.Teams.ArchivedLeague);
    }

    [Fact]
    public void A_reward_that_was_just_collected_is_not_offered_again_by_an_earlier_answer()
    {
        BeginTeamGame();
        // Moves the clock past the end of the league, so that the next reading brings an archived
        // league with a reward to collect.
        Clock.Ahead += TimeSpan.FromDays(8);
        Wait(Backend.Teams.ReadMyTeam());
        Assert.NotNull(Backend.Teams.ArchivedLeague);

        // Asked before the claim and awaited after it, so the answer may still offer the reward
        // that has been collected in between.
        var earlier = Backend.Teams.ReadMyTeam();
        Wait(Backend.Teams.ClaimLeaguePrice());
        Wait(earlier);

        Assert.Null(Backend.Teams.ArchivedLeague);
    }

    [Fact]
    public void What_was_read_in_the_team_is_read_on_every_device()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Wait(Backend.Teams.CreateTeam(new Team { name = "Wordsmiths" }));
        Backend.Teams.Team!.chatConversation = new GameChatConversation { messages = [new GameChatMessage { sender = 9, timeSent = 5000 }] };
        Assert.Equal(1, Unread());
        // The mark equals the time of the message, and the message counts as read: the limit is
        // inclusive.
        Backend.Teams.MarkTeamChatRead(5000);
        Assert.Equal(0, Unread());

        // Another device only gets the data that the server has stored.
        Wait(Backend.States.RequestWriteUserState(UserStateType.PrivateClientOnlyReadWriteType));
        // Throws away the local mark, so the message counts as unread again. Only then does the
        // last check prove that the mark came from the server.
        PrivateUserStatePersistedData.Instance.ClearMemoryAndFile();
        Assert.Equal(1, Unread());
        Wait(Backend.States.RequestPrivateUserState(writeBackToServer: false));
        Assert.Equal(0, Unread());

        static int Unread() => TeamPlayHelper.GetNumberOfUnreadChatMessages(Backend.Teams.Team!.chatConversation);
    }

    /// <summary>
    /// Rebuilds the board from the round's record and lets the solver collect the moves it can
    /// find. The score is the sum of their TotalScore, so moves of 5, 8 and 12 points give 25. Such
    /// a high score lets the player win against the opponent.
    /// </summary>
    private static GameRoundResult PlayAllWords(GameRound round)
    {
        var (board, words, moves) = (new Board(), new HashSet<string>(), new List<GameRoundMove>());
        var record = round.board!;
        board.GenerateBoard(0, record.bonus, record.board, record.words, null);
        new Solver().FindAllWords(board, words, moves);
        return new GameRoundResult { Moves = moves, Score = moves.Sum(move => move.TotalScore) };
    }

    /// <summary>
    /// Gets the player into a team that somebody else leads, so that they can be removed from it.
    /// The neighbour has to register before inviting. The team's id is taken from the sender of the
    /// invitation, and Single fails unless there is exactly one. Returns the player's id and the
    /// captain, who needs that id to remove them.
    /// </summary>
    private (long Player, Neighbour Captain) JoinATeam()
    {
        StartServer();
        StartGame();
        var player = RegisterGuest();
        var captain = new Neighbour(Clock);
        captain.Register();
        captain.Invite(player);
        Wait(Backend.Games.AddUserExperience(100));
        Wait(Backend.Teams.JoinTeam(Wait(Backend.Games.GetAllGameLists()).Invites.Single().player1User!.teamDetails!.teamId));
        return (player, captain);
    }

    /// <summary>
    /// Leaves a guest with a team of their own and an accepted game in which no round has been
    /// played. The chips have to be bought before the offer is accepted.
    /// </summary>
    private void BeginTeamGame()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Wait(Buy("AddOneChip", 50, SkylanceConfig.CurrencyId.Chips));
        Wait(Backend.Teams.CreateTeam(new Team { name = "Wordsmiths" }));
        Wait(Backend.Teams.AcceptTeamGame(Wait(Backend.Teams.RequestTeamGame()).games![0], 50));
    }
}
