/*
 * Plays a whole round in each mode and compares its record with the screens, and after a new start
 * with what the account has. Begin prepares the game for the mode, Play finds all words and
 * returns the record, and SeeSummary goes on to the statistics. The expected awards are worked out
 * from the record with the table of rules, and written in the same form as the completed ones. A
 * second test covers games that end without such a round.
 */
using Worbix.Account;
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Round;
using GameMode = Worbix.Round.AbstractGameController.GameMode;

namespace Worbix.Tests.Round;

public sealed class RoundRecordTests : RealServer
{
    /// <summary>
    /// The rules that the test expects, with levels counted from 1. For example, level 2 of
    /// SPEEDSTER needs 15 + 15 * 2 = 45 words, and level 3 of DICTIONARY needs 1000. The number of
    /// levels must not exceed the 5 entries of that array. The rule for the longest word needs a
    /// round with at least one word.
    /// </summary>
    private static readonly (GameAchievement Kind, int Levels, Func<GameRoundResult, int, bool> IsEarned)[] Awards =
    [
        (GameAchievement.DABOMB, 3, static (round, level) => round.Score >= 1000 * level),
        (GameAchievement.NOLIMIT, 5, static (round, level) => round.Moves.Count >= 20 * level),
        (GameAchievement.SPEEDSTER, 3, static (round, level) => round.Moves.Count >= 15 + 15 * level),
        (GameAchievement.DICTIONARY, 5, static (round, level) => round.Moves.Count >= new[] { 100, 500, 1000, 2500, 5000 }[level - 1]),
        (GameAchievement.TOPNOTCH, 1, static (round, _) => round.BestWordScore >= 200),
        (GameAchievement.BOOKWORM, 1, static (round, _) => round.LongestWord!.Length >= 10),
        (GameAchievement.SWEETSIXTEEN, 1, static (round, _) => round.Moves.SelectMany(static move => move.Sequence).Distinct().Count() == 16),
        (GameAchievement.ULTIMATE, 1, static (_, _) => true),
    ];

    private static GameResultData Result => GameResultData.Instance!;

    /// <summary>
    /// Practice is the only mode here that earns nothing: no time, chips, experience, awards or
    /// collected words. Its word score and accuracy still count.
    /// </summary>
    [Theory]
    [InlineData(GameMode.PracticeMode)]
    [InlineData(GameMode.NormalGame)]
    [InlineData(GameMode.TournamentMode)]
    [InlineData(GameMode.TeamPlayMode)]
    [InlineData(GameMode.CampaignGameMode)]
    [InlineData(GameMode.EventMode)]
    public void A_round_earns_what_its_record_says(GameMode mode)
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenMainScene();
        Host.Advance(1);
        Wait(() => Backend.Achievements.AchievementsList is not null);
        var game = Begin(mode);
        // Read after Begin, because preparing a team game buys and spends chips.
        var chips = Backend.Commerce.AvailableChips;

        var round = Play(game, mode);

        var isEarning = mode != GameMode.PracticeMode;
        Assert.Equal((mode, Result.totalScore, Result.listAllMoves.Count), (round.Mode, round.Result.Score, round.Result.Moves.Count));
        // The record contains the time at which the round was played, except in practice.
        Assert.Equal(isEarning, round.Result.Time is not null);

        SeeSummary();
        Assert.Equal(
            (round.Result.Score, round.Result.Moves.Count),
            (Host.Scenes.Find<StatsTableViewController>()!.myMoves.Sum(static move => move.TotalScore), Host.Scenes.Find<StatsTableViewController>()!.myMoves.Count));

        // After a new login, the game only has the data that the server has stored for the account.
        Wait(() => Backend.Commerce.AvailableChips == chips + (isEarning ? round.Chips : 0));
        StartGame();
        OpenMainScene();
        Wait(Backend.Games.GetAllGameLists());
        Assert.Equal(isEarning ? round.Result.Experience : 0, Backend.Player.Experience);
        // Sorted like the result of Completed, so that the two lists can be compared entry by
        // entry.
        string[] expected = isEarning ? [.. Awards.SelectMany(award => Levels(award.Kind, award.Levels, level => award.IsEarned(round.Result, level))).Order()] : [];
        Assert.Equal(expected, Completed());

        var progress = PrivateUserStatePersistedData.Instance.Get()!.Progress;
        // The accuracy is 100, as Play only traces words that are on the list.
        Assert.Equal((100, round.Result.BestWordScore, isEarning ? round.Result.Moves.Count : 0), (progress.Accuracy, progress.WordScore, progress.Words.Count));

        var statistics = Wait(Backend.Statistics.GetStatsOfAllGames()).statistics!;
        // Only modes with a game on the server leave statistics, one entry each. Type 0 stands for
        // the normal game.
        Assert.Equal(mode.Kind.HasServerGame ? [(mode == GameMode.NormalGame, round.Result.Score)] : [], statistics.Select(static entry => (entry.type == 0, entry.bestScoreInRound)));
    }

    /// <summary>
    /// One game is resigned before any round, and another is played through with three empty
    /// results. Each must count as lost in its own language, 0 and 1, and together they make 2
    /// steps of HOOKED.
    /// </summary>
    [Fact]
    public void Games_that_end_while_the_program_is_closed_or_without_a_round_count_with_the_next_start()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        Backend.Games.ResignGame(Wait(Backend.Games.RequestRandomOpponent(0)).id);
        var game = Wait(Backend.Games.RequestRandomOpponent(1));
        for (var round = 0; round < 3; round++)
        {
            // Fetches the game again for each round, so that the result is added to its current
            // state.
            Wait(Backend.Games.RoundDone(Wait(Backend.Games.GetGame(game.id)), new GameRoundResult()));
            Clock.Ahead += TimeSpan.FromMinutes(3);
        }

        // Waits until everything is delivered, so that the restart does not cut a request off.
        Wait(() => !Skylance.QueueExecutor.IsDelivering);
        StartGame();
        Wait(() => Backend.Achievements.GetAchievementForKey(GameAchievement.HOOKED)?[0].userAchievement.stepsComplete >= 1);
        Wait(Backend.Games.GetAllGameLists());
        // First at least one step must be there, then the lists are fetched, and now it must be
        // exactly 2. A game that was counted twice would go past it.
        Wait(() => Backend.Achievements.GetAchievementForKey(GameAchievement.HOOKED)![0].userAchievement.stepsComplete == 2);
        Assert.Equal([(0, 1), (1, 1)], Backend.Statistics.GetAllPlayerStatsFromCache()!.statistics!.Select(static entry => (entry.language, entry.lost)));
    }

    /// <summary>
    /// Gives texts such as DABOMB1 and DABOMB2 for a score of 2500. Completed builds the same form
    /// from name and level.
    /// </summary>
    private static IEnumerable<string> Levels(GameAchievement kind, int count, Func<int, bool> isEarned) =>
        Enumerable.Range(1, count).Where(isEarned).Select(level => $"{kind}{level}");

    private string[] Completed() =>
        [.. Wait(Backend.Achievements.GetAchievementList()).achievement!.Where(static level => level.IsCompleted).Select(static level => level.name + level.level).Order()];

    /// <summary>
    /// Returns a game that is ready for OpenView. Practice, tournaments and events get a bare game
    /// with one empty round, but for an event, the room must be joined first.
    /// </summary>
    private Game Begin(GameMode mode)
    {
        switch (mode)
        {
            case GameMode.NormalGame:
                return Wait(Backend.Games.RequestRandomOpponent(0));
            case GameMode.CampaignGameMode:
                // The campaigns must be loaded before the first one can be used.
                Wait(() => Host.Scenes.Find<CampaignManager>()!.Initialized);
                return Wait(Backend.Games.CreateCampaignBotGame(Host.Scenes.Find<CampaignManager>()!.Campaigns[0].Weeks[0].CurrentBot.Id, 0));
            case GameMode.TeamPlayMode:
                // Buys the 25 chips that accepting the team game costs.
                Wait(Buy("AddOneChip", 25, SkylanceConfig.CurrencyId.Chips));
                Wait(Backend.Teams.CreateTeam(new Team { name = "Wordsmiths", icon = 1001, privacy = 1 }));
                Wait(Backend.Teams.AcceptTeamGame(Wait(Backend.Teams.RequestTeamGame()).games![0], 25));
                // Keeps this object before the team is read again, so the round is played with a
                // copy that has since been replaced.
                var game = Backend.Teams.TeamGame!;
                // The answer contains the game, and replaces the device's copy. This can also happen during a round, and the round must still count.
                Wait(Backend.Teams.ReadMyTeam());
                return game;
            case GameMode.EventMode:
                var data = EventScheduler.GetAllEvents().First(static data => data.Mode == Mode.Accumulator && data.StartDate < WallClock.UtcNow);
                EventRoom? room = null;
                var events = Host.Scenes.Find<EventBackendBehaviour>()!;
                events.JoinOrCreateRoom("daily_event", data, 20, new EventPlayerState(), joined => room = joined);
                Wait(() => room is not null);
                ActiveEventRoom.Config(room!, data, events);
                break;
        }
        return new Game { rounds = [new GameRound()] };
    }

    /// <summary>Finds all words of the board within the first second, and ends the round.</summary>
    private RoundRecord Play(Game game, GameMode mode)
    {
        Host.Scenes.FindAll<GameController>(includeInactive: true).Single().OpenView(game, mode);
        Wait(IsOn<GameController>);
        Host.Advance(2);
        var controller = Host.Scenes.Find<GameController>()!;
        var board = controller.GetInChildren<BoardController>(includeInactive: true)!;
        // Goes through a copy of the list, so changes to it during play cannot disturb the loop.
        foreach (var move in Result.listAllMoves.ToArray())
        {
            // Touches the tiles in the order of the word. The word is only handed in when the
            // touch ends.
            move.Sequence.ForEach(tile => controller.SetCurrentlyPressedTile(board.GetTileFromId(tile)!));
            controller.TouchEnded();
        }
        if (mode == GameMode.PracticeMode)
        {
            controller.EndGame();
        }
        else
        {
            // A double click only shows a warning.
            var done = Host.Scenes.FindAll<ButtonFace>().Single(static button => button.Text == "Done");
            // The presses are 0.2 seconds apart, which is too quick to count as a confirmation, so
            // the clock must still run after both.
            for (var click = 0; click < 2; click++)
            {
                PressBlindly(done);
                Host.Advance(0.2f);
                Assert.True(controller.TimeController.isTimeRunning);
            }
            Assert.Contains(Host.Scenes.FindAll<Tag>(), static tag => tag.Text == "Press again to end");
            // The warning goes away. So a click much later shows it again.
            Host.Advance(5);
            // The earlier warning has expired after 5 seconds, so this press only warns again. The
            // one a second later confirms it and ends the round.
            Press("Done");
            Assert.True(controller.TimeController.isTimeRunning);
            Host.Advance(1);
            Press("Done");
            // The result of an event waits for the server.
            Assert.True(IsOn<GameOverController>() || mode == GameMode.EventMode);
        }
        Wait(IsOn<GameOverController>);
        return Result.Record!;
    }

    /// <summary>Continues until the summary is open, and closes popups about a new level or an achievement on the way.</summary>
    private void SeeSummary() => Wait(() =>
    {
        // Each pass gives the screens half a second and then closes what is in the way. Continue
        // is not pressed once the statistics are open, so the summary stays.
        Host.Advance(0.5f);
        if (IsOn<GameOverController>())
        {
            Host.Click(Host.Scenes.Find<GameOverController>()!);
        }
        if (!IsOn<StatsController>() && Shows("Continue"))
        {
            Press("Continue");
        }
        if (IsOn<AchievementDetailsController>())
        {
            Press("OK");
        }
        return IsOn<StatsController>();
    });
}
