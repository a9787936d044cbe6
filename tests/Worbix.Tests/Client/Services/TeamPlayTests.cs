using Worbix.Client;
using Worbix.Lobby;
using Worbix.Wire.Games;
using Worbix.Words;

namespace Worbix.Tests.Client;

public sealed class TeamPlayTests : RealServer
{
    private static TeamplayMethodsExtended Teams => TeamplayMethodsExtended.Instance;

    [Fact]
    public void A_team_game_is_played_for_chips_and_the_league()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Wait(Buy("AddOneChip", 50, Worbix.Client.SkylanceConfig.CurrencyId.Chips));
        Wait(GameMethodsExtended.Instance.AddUserExperience(120));
        Assert.Equal(MainTableViewContoller.CellKind.TeamPlayNoTeam, TeamPlayHelper.GetTeamplayCellState());

        Wait(Teams.CreateTeam(new Team { name = "Wordsmiths", icon = 1001, privacy = 1 }));
        Assert.True(TeamPlayHelper.IsTeamCaptain());
        Assert.Equal("Wordsmiths", CoreSessionPlayerPersistedData.Instance.GetTeamName());

        var offers = Wait(Teams.RequestTeamGame()).games!;
        Wait(Teams.AcceptTeamGame(offers[^1], 50));
        Assert.Equal(MainTableViewContoller.CellKind.TeamPlayActiveGame, TeamPlayHelper.GetTeamplayCellState());
        for (var round = 0; round < 3; round++)
        {
            Assert.Equal(round, Teams.TeamGame!.round);
            var result = PlayAllWords(Teams.TeamGame.CurrentRound);
            var total = Teams.TeamGame.MyScore + result.Score;
            var submission = Teams.PlayTeamplayRound(result);
            Assert.Equal(total, Teams.TeamGame.MyScore);
            Wait(submission);
            Assert.Equal(total, Teams.TeamGame.MyScore);
        }
        Assert.True(Teams.TeamGame?.DidPlayerWin());
        var share = new Winnings(Teams.TeamGame!.odds, 50).ForPlayer;
        Wait(() => CommerceMethodsExtended.Instance.AvailableChips == share);
        Assert.Equal((1, 1), (TeamPlayHelper.GetPlayerTeamMember().stats!.won, Teams.Team!.stats!.won));
        Assert.Equal(7, Wait(Teams.ReadMyLeague())!.teams!.Count);

        // All of it is there again before the server has answered.
        StartGame();
        Wait(() => Backend.IsLoggedIn);
        Assert.Equal((1, 7, 3), (Teams.Team!.stats!.won, Teams.TeamLeague!.teams!.Count, Teams.TeamGame!.rounds!.Count));
        Assert.Equal(MainTableViewContoller.CellKind.TeamPlayHasTeam, TeamPlayHelper.GetTeamplayCellState());

        Wait(Teams.LeaveTeam(Teams.Team.teamId));
        Assert.False(TeamPlayHelper.IsInTeam());
        Assert.Null(Teams.TeamGame);
    }

    [Fact]
    public void A_refused_wager_leaves_no_game_behind()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Wait(Teams.CreateTeam(new Team { name = "Wordsmiths" }));
        var offer = Wait(Teams.RequestTeamGame()).games![0];

        var accepted = Teams.AcceptTeamGame(offer, 50);
        Assert.NotNull(Teams.TeamGame);
        Wait(() => accepted.IsCompleted);

        Assert.True(accepted.IsFaulted);
        Assert.Null(Teams.TeamGame);
    }

    [Fact]
    public void A_game_given_up_on_another_device_makes_room_for_the_next()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        Wait(Buy("AddOneChip", 50, Worbix.Client.SkylanceConfig.CurrencyId.Chips));
        Wait(Teams.CreateTeam(new Team { name = "Wordsmiths" }));
        Wait(Teams.AcceptTeamGame(Wait(Teams.RequestTeamGame()).games![0], 50));
        Wait(Teams.ResignTeamGame(Teams.Team!.teamId, TeamPlayHelper.GetUserId()));
        Assert.True(TeamPlayHelper.HasActiveTeamGame());

        Wait(Teams.PlayTeamplayRound(new GameRoundResult()));

        Assert.False(TeamPlayHelper.HasActiveTeamGame());
    }

    private static GameRoundResult PlayAllWords(GameRound round)
    {
        var (board, words, moves) = (new Board(), new HashSet<string>(), new List<GameRoundMove>());
        var record = round.board!;
        board.GenerateBoard(0, record.bonus, record.board, record.words, null);
        new Solver().FindAllWords(board, words, moves);
        return new GameRoundResult { Moves = moves, Score = moves.Sum(move => move.TotalScore) };
    }
}
