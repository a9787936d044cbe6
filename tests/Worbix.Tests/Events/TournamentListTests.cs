/*
 * Checks the bots that fill up a tournament's day and the table, cards and climbing animation that
 * show its players. Start opens a sample screen and then hands the backend a tournament with known
 * scores. After that, a test reads either the bots from their handler or the texts and positions
 * from the views. The bots are kept in the preferences, so a second handler continues with those
 * of the first.
 */
using Worbix.Events;
using Worbix.Gallery;
using Worbix.Round;

namespace Worbix.Tests.Events;

public sealed class TournamentListTests : GameTest
{
    [Fact]
    public void Bots_fill_the_day_up_stay_below_real_players_and_follow_them()
    {
        // The real players have 440, 430, 420, 410 and 400 points. A bot has either no points or
        // 50 to 400, so it can't pass the last of them.
        Start(players: 5, lowest: 400);
        using var bots = NewBots();
        bots.Initialise();
        var first = Read(bots);
        Assert.Equal(20, first.Select(static bot => bot.user!.username).Distinct().Count());
        Assert.All(first, static bot => Assert.True(bot.stats!.dailyScore is 0 or >= 50 and <= 400));

        // A new handler on the same day must find the same names, avatars and scores in the
        // preferences.
        using var later = NewBots();
        later.Initialise();
        Assert.Equal(Describe(first), Describe(Read(later)));

        Backend.Tournaments.DailyResults[^1].stats!.dailyScore = 520;
        // New results alone don't move the bots. They follow after the player has started a
        // tournament game.
        later.OnLeaderboardRefreshed();
        Assert.Equal(Describe(first), Describe(Read(later)));
        later.OnGameStarted(AbstractGameController.GameMode.TournamentMode);
        later.OnLeaderboardRefreshed();
        var moved = Read(later);
        Assert.NotEqual(Describe(first), Describe(moved));
        // Compares each bot with itself: its score may grow up to the new best score, but not
        // shrink.
        Assert.All(first.Zip(moved), static pair => Assert.InRange(pair.Second.stats!.dailyScore, pair.First.stats!.dailyScore, 520));

        // The version is the day of the year. Another number makes the stored bots look like those
        // of another day, and the remainder keeps it different from today's at the end of the
        // year, too: 365 becomes 0.
        Preferences.SetInt("CachedBotVersion", (WallClock.Now.DayOfYear + 1) % 366);
        // With a real player at zero, the bots must all begin at zero. Their names stay.
        Backend.Tournaments.DailyResults[^1].stats!.dailyScore = 0;
        later.Initialise();
        Assert.Equal(first.Select(static bot => bot.user!.username), Read(later).Select(static bot => bot.user!.username));
        Assert.All(Read(later), static bot => Assert.Equal(0, bot.stats!.dailyScore));
    }

    [Fact]
    public void Bots_that_cannot_be_read_are_made_anew()
    {
        Start(players: 5, lowest: 400);
        // Today's version makes the handler use the stored names, which are broken JSON. It must
        // replace them instead of failing.
        Preferences.SetInt("CachedBotVersion", WallClock.Now.DayOfYear);
        Preferences.SetText("CachedBotNames", "{");
        using var bots = NewBots();
        bots.Initialise();
        Assert.Equal(20, bots.Count);
    }

    /// <summary>
    /// Bands are given by their first places, counted from zero: "0 2" means the places 1–2 and
    /// 3–20. The first three places move up, or fewer if there are fewer players, but not in
    /// division 105. With 19 players, the last two move down in division 101, but not in 100.
    /// </summary>
    [Theory]
    [InlineData(101, 2, "0 1", "1st 2–20", "PLACE 1 1 PLACES 2–20 2 Up")]
    [InlineData(101, 5, "0 2", "1–2 3–20", "PLACES 1–2 1 2 PLACES 3–20 3 Up 4 5")]
    [InlineData(105, 5, "0 2", "1–2 3–20", "PLACES 1–2 1 2 PLACES 3–20 3 4 5")]
    [InlineData(100, 19, "0 3", "1–3 4–20", "PLACES 1–3 1 2 3 Up PLACES 4–20 4 5 6 7 8 9 10 11 12 13 14 15 16 17 18 19")]
    [InlineData(101, 19, "0 3", "1–3 4–20", "PLACES 1–3 1 2 3 Up PLACES 4–20 4 5 6 7 8 9 10 11 12 13 14 15 16 17 Down 18 19")]
    public void The_week_shows_rewards_and_who_changes_division(int division, int players, string bands, string cards, string expected)
    {
        Start(players, lowest: 100);
        var starts = bands.Split(' ').Select(int.Parse).ToArray();
        Backend.Tournaments.Tournament!.division = division;
        // Places in the same band get the same amount, and the next band gets one less. With "0
        // 3", place 2 gets 100 and place 3 gets 99. The bands are recognised from these amounts.
        Backend.Tournaments.Tournament.rewardLadder = [.. Enumerable.Range(0, 20).Select(place => new TournamentReward
        {
            currencyRewards = [new CurrencyReward { currency = 8, amount = 100 - Array.FindLastIndex(starts, start => start <= place) }],
        })];
        var prizes = new Stack();
        prizes.ShowBands(RewardBands.OfTournament(division));
        Assert.Equal(cards, string.Join(' ', prizes.Object.Children.Select(static card => card.GetAllInChildren<Label>().First().Text)));

        var table = new TournamentTableViewControllerV2().Fill();
        Open(table);
        table.Initialize();
        table.WeeklyContent.SetActive(true);

        // A row with an icon is a border between divisions, and its arrow tells the direction. For
        // the others, the first label is the heading or the place.
        var rows = table.WeeklyContent.Object.Children.Select(static row => row.GetInChildren<Icon>() is { Shape: var arrow }
            ? arrow == Icons.Up ? "Up" : "Down"
            : row.GetAllInChildren<Label>().First().Text);
        Assert.Equal(expected, string.Join(' ', rows));
    }

    [Fact]
    public void After_the_week_the_place_is_the_one_that_the_server_pays()
    {
        Start(players: 3, lowest: 100);
        var tournament = Backend.Tournaments.Tournament!;
        tournament.state = TournamentHelper.Finished;
        // The player with 200 points had already won when another player's last round arrived, with 300 points. Both have the first place.
        foreach (var (participant, score, place) in tournament.participants!.Zip([200, 300, 100], [0, 0, 1]))
        {
            (participant.stats!.score, participant.stats.place) = (score, place);
        }
        Backend.Tournaments.Take(tournament);
        // The reward follows the place from the server, although another player has more points.
        Assert.Same(tournament.rewardLadder![0], Backend.Tournaments.GetWeeklyReward());

        var table = new TournamentTableViewControllerV2().Fill();
        Open(table);
        table.Initialize();
        // Stored places count from zero, so 0, 0 and 1 are shown as 1, 1 and 2.
        Assert.Equal(["1", "1", "2"], table.WeeklyContent.Object.GetAllInChildren<TournamentCell>(includeInactive: true)
            .Select(static row => row.Object.GetAllInChildren<Label>(includeInactive: true).First().Text));
    }

    [Fact]
    public void The_players_own_row_has_their_new_name_at_once()
    {
        Start(players: 3, lowest: 100);
        var player = CoreSessionPlayerPersistedData.Instance;
        player.SetUserName("Olga");
        // The results still carry the old name, as they do until the server sends new ones. The
        // row must take the name from the player's own data.
        TournamentHelper.GetTournamentParticipant(player.GetUserId(), Backend.Tournaments.DailyResults)!.user!.username = "Before";
        var table = new TournamentTableViewControllerV2().Fill();
        Open(table);
        table.Initialize();
        Assert.True(Shows("Olga"));
        Assert.False(Shows("Before"));
    }

    /// <summary>
    /// The player has the id 0, because nobody is logged in. The expected text contains each player's score and position, in percent of the track's
    /// width.
    /// </summary>
    [Theory]
    [InlineData("1:90 2:80 0:60 0:85", "90 at 100, 85 at 73, 80 at 47, 60 at 20")]
    [InlineData("1:90 0:85 2:70", "90 at 100, 85 at 50, 70 at 0")]
    [InlineData("0:50", "50 at 50")]
    public void After_a_round_everybody_climbs_to_their_place(string window, string expected)
    {
        // Everybody is spread evenly by rank, not by points. Four players stand between 100 and 20
        // percent, 80 / 3 = 26.7 apart, which gives 73 and 47. Three use the whole track, and a
        // single one stands in the middle.
        var panel = new TournamentStatsViewController().Centred(984, 192);
        Open(panel);
        panel.SetupPlayerIndicators(TournamentHelper.ClimbingState.Unchanged, [.. window.Split(' ').Select(static entry => entry.Split(':')).Select(static entry => new TournamentParticipant
        {
            user = new WorbixUser { userId = int.Parse(entry[0]) }, stats = new TournamentStats { dailyScore = int.Parse(entry[1]) },
        })]);
        panel.StartAnimations();
        // Long enough for the animation to finish, since the final positions are compared.
        Host.Advance(2.1f);

        var icons = panel.Object.GetAllInChildren<TournamentClimbingIcon>().OrderByDescending(static icon => icon.participant!.stats!.dailyScore);
        Assert.Equal(expected, string.Join(", ", icons.Select(static icon =>
            $"{icon.participant!.stats!.dailyScore} at {100 * icon.Box.Anchored.X / icon.Object.Parent!.Box.Width:0}")));
    }

    /// <summary>
    /// The function replaces the course of the day for the bots: it rises evenly from 0.2 to 1, so
    /// the scores don't depend on chance or on a curve from the game's data.
    /// </summary>
    private static TournamentBotAccountHandler NewBots()
    {
        return new TournamentBotAccountHandler(Locator.Get<GameController>(), static t => 0.2f + 0.8f * t);
    }

    private static List<TournamentParticipant> Read(TournamentBotAccountHandler bots) => [.. Enumerable.Range(0, bots.Count).Select(bots.CreateBotParticipant)];

    /// <summary>
    /// Joins all that must stay the same into one text, so that a failed comparison shows which bot
    /// differs.
    /// </summary>
    private static string Describe(List<TournamentParticipant> bots) =>
        string.Join(", ", bots.Select(static bot => $"{bot.user!.username} {bot.user.avatarId} {bot.stats!.dailyScore}"));

    /// <summary>
    /// The scores fall by 10 from place to place and end at the lowest: 5 players and 400 give 440
    /// down to 400. Participants of a second sample are added so that there are enough to cut the
    /// list to the wanted number. The tournament is handed over after the screen is open, because
    /// the sample brings its own.
    /// </summary>
    private void Start(int players, int lowest)
    {
        Open(SampleScreens.All["Tournament, divisions"]());
        Host.Advance(0.1f);
        var tournament = SampleTournament.New();
        tournament.participants!.AddRange(SampleTournament.New().participants!);
        tournament.participants = tournament.participants[..players];
        foreach (var (place, participant) in tournament.participants.Index())
        {
            participant.stats!.dailyScore = lowest + 10 * (players - 1 - place);
        }
        Backend.Tournaments.Take(tournament);
    }
}
