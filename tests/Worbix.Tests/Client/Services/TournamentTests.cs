/*
 * Checks the daily and weekly tournament as the player sees it: a round shows before the server
 * has answered, survives a restart, and is placed among the nearest opponents. Two tests play
 * rounds through Backend.Tournaments against a running server and compare the client's state
 * before and after each answer. The others need only a HeadlessHost, because the claimed rewards
 * and the placement window are worked out locally from stored data or from a given leaderboard.
 */
using static Worbix.Client.TournamentHelper;

namespace Worbix.Tests.Client;

public sealed class TournamentTests : RealServer
{
    /// <summary>Tournaments begin at midnight, so these tests begin at midnight, too.</summary>
    public TournamentTests() => Clock = new MovedClock(new MovedClock { Ahead = WallClock.Today.AddDays(1) - WallClock.Now });

    [Fact]
    public void A_round_shows_at_once_and_is_there_again_after_a_restart()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        // Takes the user from the answer into the stored player data at once, so that the
        // tournament checks see the gained experience.
        CoreSessionPlayerPersistedData.Instance.Set(Wait(Backend.Games.AddUserExperience(1000))!.user!);
        Wait(() => Backend.Tournaments.TournamentAllRewards != null);
        Wait(Backend.Games.GetAllGameLists());
        Assert.True(IsTournamentPending());

        var first = Backend.Tournaments.PlayTournamentRound(new GameRoundResult { Score = 300, BestWord = "CAT" });
        // Until the server has answered, the client shows a tournament of its own with the id -1
        // and the player as the only participant. The server's positive id replaces it after the
        // wait.
        Assert.Equal((-1, 300, 1), (Backend.Tournaments.Tournament!.tournamentId, GetMyDailyTournamentParticipant()!.stats!.dailyScore, GetNumberOfParticipants()));
        Wait(first);
        Assert.True(IsTournamentActive() && PlayerShouldPayForTournamentPlay() && Backend.Tournaments.Tournament.tournamentId > 0);
        Assert.Equal(12, Backend.Tournaments.WeeklyResults.Count);

        // The weaker round is not awaited, so two rounds are on their way together. The best one
        // counts: after 300, 200 and 2000 the score is 2000, not the sum of 2500.
        _ = Backend.Tournaments.PlayTournamentRound(new GameRoundResult { Score = 200 });
        var last = Backend.Tournaments.PlayTournamentRound(new GameRoundResult { Score = 2000 });
        // Placements count from 0, so 0 is first place. They are checked before the wait and
        // therefore come from the client's own calculation.
        Assert.Equal((0, 0), (GetDailyPlacement(), GetWeeklyPlacement()));
        Wait(last);
        Wait(Backend.Games.GetAllGameLists());
        StartGame();
        Wait(() => Skylance.IsLoggedIn);
        Assert.Equal((2000, 2000), (GetMyDailyTournamentParticipant()!.stats!.dailyScore, GetMyWeeklyTournamentParticipant()!.stats!.score));

        Wait(Backend.Tournaments.GetTournamentPlayerStats());
        // The later rounds name no best word, and that must not erase the word of the first one.
        Assert.Equal((3, "CAT"), (Backend.Tournaments.GetTournamentPlayerStatsFromCache()!.playedRounds, Backend.Tournaments.GetTournamentPlayerStatsFromCache()!.bestWord));
        Assert.Equal([0, 1, 2, 3, 10], SortRewardData(Backend.Tournaments.TournamentAllRewards?.rewardsConfiguration![0].rewards ?? Backend.Tournaments.Tournament!.rewardLadder!).Keys);
    }

    [Fact]
    public void A_new_level_shows_before_the_answer_and_fills_the_purse_with_it()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        var first = Backend.Tournaments.PlayTournamentRound(new GameRoundResult { Score = 300, Experience = 120 });
        // The level rises from the experience of the round alone, before the wait. The coins are
        // different: they are only expected once the server has answered.
        Assert.Equal(2, Backend.Player.GetCurrentLevel().level);
        Wait(first);
        Wait(() => Backend.Commerce.AvailableCoins == 120);
    }

    [Fact]
    public void A_player_who_has_collected_a_reward_leaves_theirs_to_others_at_the_same_machine()
    {
        using var host = new HeadlessHost();
        var player = CoreSessionPlayerPersistedData.Instance;
        player.SetCredentials(1, "Anna", null, null);
        FilePersistantManager.SetTournamentRewardClaimed(7);
        Assert.True(FilePersistantManager.IsTournamentRewardClaimed(7));
        // The claim is stored per player. With another id signed in on the same machine,
        // tournament 7 has to count as unclaimed.
        player.SetCredentials(2, "Otis", null, null);
        Assert.False(FilePersistantManager.IsTournamentRewardClaimed(7));
    }

    /// <summary>The leaderboard lists players as "id:score". The player has the id 0. In the expected rows, a star marks the new score.</summary>
    [Theory]
    [InlineData("", 50, ClimbingState.Alone, "50*")]
    [InlineData("0:0", 50, ClimbingState.Alone, "50*")]
    [InlineData("1:0 0:0", 50, ClimbingState.PassedLeader, "0 50*")]
    [InlineData("0:0 1:0", 50, ClimbingState.PassedLeader, "0 50*")]
    [InlineData("1:90 2:80 3:70 0:0", 75, ClimbingState.PassedOpponent, "90 80 75*")]
    [InlineData("1:90", 100, ClimbingState.PassedLeader, "90 100*")]
    [InlineData("0:90 1:80", 85, ClimbingState.Unchanged, "90 85* 80")]
    [InlineData("0:90 1:80", 70, ClimbingState.Unchanged, "90 80 70*")]
    [InlineData("0:90 1:80", 95, ClimbingState.PassedMyselfLeader, "90 95* 80")]
    [InlineData("1:90 0:80 2:70", 85, ClimbingState.PassedMyself, "90 80 85*")]
    [InlineData("1:90 2:80 3:70 0:60", 75, ClimbingState.PassedMyself, "90 70 60 75*")]
    [InlineData("1:90 2:80 3:70 0:60", 95, ClimbingState.PassedLeader, "90 70 60 95*")]
    public void A_round_is_shown_among_the_nearest_opponents(string leaderboard, int score, ClimbingState expected, string shown)
    {
        using var host = new HeadlessHost();
        // Turns "1:90 0:80" into two participants, an opponent with 90 and the player with 80. An
        // empty text gives an empty list. The old position starts at 1, so a negative one in the
        // result can only come from GetPlacementWindow.
        var participants = leaderboard.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(':')).Select(entry =>
            new TournamentParticipant
            {
                user = new WorbixUser { userId = int.Parse(entry[0]) }, stats = new TournamentStats { dailyScore = int.Parse(entry[1]), oldPosition = 1 },
            });

        // With "1:90 2:80 3:70 0:60" and a new score of 75, the player passes only the 70. The
        // window then holds the leader, the passed opponent, the player's old 60 and the new 75,
        // and leaves out the 80. After a worse round, such as 85 following 90, the old score stays
        // and the state is Unchanged.
        var window = GetPlacementWindow(out var state, score, [.. participants]);

        Assert.Equal((expected, shown), (state, string.Join(' ', window.Select(entry => $"{entry.stats!.dailyScore}{(entry.stats.oldPosition < 0 ? "*" : "")}"))));
    }
}
