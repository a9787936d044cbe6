using System.Globalization;
using Newtonsoft.Json.Linq;
using Worbix.Wire.Games;

namespace Worbix.Balance;

/// <summary>Writes the results of the simulations as tables.</summary>
internal static class Reports
{
    private static readonly Dictionary<long, int> Ratings = JArray.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets/Server/bots.json")))
        .ToDictionary(static bot => (long)bot["id"]!, static bot => (int)(bot["rating"] ?? bot["rivalRating"])!);

    /// <summary>Lets each kind of player play against each bot, and reports the results and how the bots play.</summary>
    public static async Task DuelsAsync(Skill[] skills)
    {
        var players = await World.LiveAsync(Repeat(skills, 20), static async player =>
        {
            await player.RegisterAsync();
            foreach (var bot in Ratings.Keys)
            {
                await player.PlayGameAsync(bot > 100 ? "campaign" : "game", bot);
            }
        });

        foreach (var kind in new[] { "game", "campaign" })
        {
            Table($"{kind}: bots rated", [.. skills.Select(static skill => $"{skill.Name} wins %"), "words", "points", "letters", "rare words %", "unheard of %", "first word s"]);
            foreach (var group in players.SelectMany(static player => player.Matches, static (player, match) => (player.Skill, Match: match))
                .Where(entry => entry.Match.Kind == kind).GroupBy(static entry => Ratings[entry.Match.Opponent.userId] / 100 * 100).OrderBy(static group => group.Key))
            {
                var rounds = group.SelectMany(static entry => entry.Match.TheirWords).ToList();
                var words = rounds.SelectMany(static round => round).ToList();
                Row($"{group.Key}", [
                    .. skills.Select(skill => 100 * group.Where(entry => entry.Skill == skill).Average(static entry => entry.Match.Result > 0 ? 1.0 : 0)),
                    rounds.Average(static round => round.Count), group.SelectMany(static entry => entry.Match.Theirs).Average(),
                    words.Average(static word => word.Word.Length), 100 * words.Average(static word => Player.GetRank(word.Word) > 20_000 ? 1.0 : 0),
                    100 * words.Average(static word => Player.GetRank(word.Word) == int.MaxValue ? 1.0 : 0), rounds.Average(static round => round[0].TimeOffset / 1000.0)]);
            }
        }
        Table("player", ["points in 120 s", "points in 60 s"]);
        foreach (var group in players.GroupBy(static player => player.Skill.Name))
        {
            Row(group.Key, [
                group.SelectMany(static player => player.Matches).Where(static match => match.Kind == "game").SelectMany(static match => match.Mine).Average(),
                group.SelectMany(static player => player.Matches).Where(static match => match.Kind != "game").SelectMany(static match => match.Mine).Average()]);
        }

        Console.WriteLine("\nA round of each of some bots:");
        foreach (var match in players[0].Matches.Where(static match => match.Kind == "game").OrderBy(match => Ratings[match.Opponent.userId]).Where(static (_, index) => index % 5 == 0))
        {
            Console.WriteLine($"- {match.Opponent.username} ({Ratings[match.Opponent.userId]}): {string.Join(' ', match.TheirWords[0].Select(static move => $"{move.Word.ToLowerInvariant()}@{move.TimeOffset / 1000}"))}");
        }
    }

    /// <summary>Simulates a player's first hour: eight games, one after the other.</summary>
    public static async Task HourAsync(Skill[] skills)
    {
        const int Games = 8;
        var players = await World.LiveAsync(Repeat(skills, 60), static async player =>
        {
            await player.RegisterAsync();
            for (var game = 0; game < Games; game++)
            {
                await player.PlayGameAsync("game");
            }

            var (coins, chips) = await player.ReadWalletAsync();
            player.Evenings.Add(new Evening(player.Level, coins, chips, Spent: 0));
        });

        Table("player", [.. Enumerable.Range(1, Games).Select(static game => $"wins game {game} %"), "wins none %", "opponents", "level", "coins", "chips"]);
        foreach (var group in players.GroupBy(static player => player.Skill.Name))
        {
            Row(group.Key, [
                .. Enumerable.Range(0, Games).Select(game => 100 * group.Average(player => player.Matches[game].Result > 0 ? 1.0 : 0)),
                100 * group.Average(static player => player.Matches.Exists(static match => match.Result > 0) ? 0.0 : 1),
                group.Average(static player => player.Matches.DistinctBy(static match => match.Opponent.userId).Count()),
                group.Average(static player => player.Evenings[0].Level), group.Average(static player => player.Evenings[0].Coins),
                group.Average(static player => player.Evenings[0].Chips)]);
        }
    }

    public static async Task StayAsync(Skill[] skills, int rounds, int players)
    {
        var groups = (await World.LiveAsync(Repeat(skills, players), player => player.StayAsync(rounds))).GroupBy(static player => player.Skill.Name).ToList();
        Console.WriteLine($"{Player.Days} days of {rounds} rounds");
        ShowMeasure(groups);
        ShowGames(groups);
        ShowWealth(groups);
        ShowWishes(groups);
        ShowContests(groups);
        ShowAchievements(groups);
    }

    /// <summary>Prints what makes people stay: no refused rounds, a use for chips, something to save for, and leagues that good teams win.</summary>
    private static void ShowMeasure(List<IGrouping<string, Player>> groups)
    {
        Table("measure", [
            "refused for lack of chips", "the most", "chips at the end", "spent in the last week", "days for a wish in the first two weeks", "in the last two",
            "leagues won %", "among the first three %", "opponents for the team", "games against the same four %"]);
        foreach (var group in groups)
        {
            var refusals = group.Select(static player => player.Notes.GetValueOrDefault("refusals")).ToList();
            var leagues = group.SelectMany(static player => player.Leagues).ToList();
            var games = group.Select(static player => player.Matches.FindAll(static match => match.Kind == "team")).Where(static own => own.Count > 0).ToList();
            Row(group.Key, [
                refusals.Average(), refusals.Max(), group.Average(static player => player.Evenings[^1].Chips),
                group.Average(static player => player.Evenings[^1].Spent - player.Evenings[^8].Spent), CountDaysForAWish(group, from: 0),
                CountDaysForAWish(group, from: Player.Days - 14),
                100 * leagues.Average(static league => league.Place == 1 ? 1.0 : 0), 100 * leagues.Average(static league => league.Place <= 3 ? 1.0 : 0),
                games.Average(static own => own.DistinctBy(static match => match.Opponent.userId).Count()),
                100 * games.Average(static own => own.CountBy(static match => match.Opponent.userId).Select(static count => count.Value).OrderDescending().Take(4).Sum() / (double)own.Count)]);
        }
    }

    /// <summary>The average number of days between two purchases with coins, in the two weeks that begin on day <paramref name="from"/>.</summary>
    private static double CountDaysForAWish(IEnumerable<Player> players, int from) => 14 / players.Average(player =>
        player.Wishes.Count(wish => wish.Currency == Player.Coins && wish.BoughtOn >= from && wish.BoughtOn < from + 14));

    private static void ShowGames(List<IGrouping<string, Player>> groups)
    {
        Table("games against anybody", ["games", "won % in 1 to 5", "6 to 10", "11 to 20", "21 on", "longest run of defeats", "the worst", "rating", "opponents", "share of the most frequent %"]);
        foreach (var group in groups)
        {
            var games = group.Select(static player => player.Matches.FindAll(static match => match.Kind == "game")).ToList();
            var defeats = games.ConvertAll(static own => own.Aggregate((Now: 0, Most: 0), static (run, match) =>
                match.Result > 0 ? (0, run.Most) : (run.Now + 1, Math.Max(run.Most, run.Now + 1))).Most);
            Row(group.Key, [
                games.Average(static own => own.Count), Won(0, 5), Won(5, 10), Won(10, 20), Won(20, 1000), defeats.Average(), defeats.Max(),
                group.Average(static player => player.Rating), games.Average(static own => own.DistinctBy(static match => match.Opponent.userId).Count()),
                100 * games.Average(static own => own.CountBy(static match => match.Opponent.userId).Max(static count => count.Value) / (double)own.Count)]);

            double Won(int from, int to) =>
                100 * games.SelectMany(own => own.Take(to).Skip(from)).Select(static match => match.Result > 0 ? 1.0 : 0).DefaultIfEmpty(double.NaN).Average();
        }
    }

    private static void ShowWealth(List<IGrouping<string, Player>> groups)
    {
        int[] days = [1, 3, 7, 14, 28, 42, Player.Days];
        Table("level, coins, chips after day", [.. days.Select(static day => $"{day}"), "lacked chips", "videos for chips"]);
        foreach (var group in groups)
        {
            Console.WriteLine($"| {group.Key} | {string.Join(" | ", days.Select(day =>
                $"{group.Average(player => player.Evenings[day - 1].Level):0}, {group.Average(player => player.Evenings[day - 1].Coins):0}, {group.Average(player => player.Evenings[day - 1].Chips):0}"))} | {
                group.Average(static player => player.Notes.GetValueOrDefault("not enough chips")):0.0} | {group.Average(static player => player.Notes.GetValueOrDefault("videos for chips")):0.0} |");
        }

        var reasons = groups.SelectMany(static group => group).SelectMany(static player => player.Flows.Keys).Distinct().ToList();
        Table("coins, chips in all from", [.. reasons]);
        foreach (var group in groups)
        {
            Console.WriteLine($"| {group.Key} | {string.Join(" | ", reasons.Select(reason =>
                $"{group.Average(player => player.Flows.GetValueOrDefault(reason).Coins):0}, {group.Average(player => player.Flows.GetValueOrDefault(reason).Chips):0}"))} |");
        }
    }

    /// <summary>Whether coins and chips are worth something. They are not if players never lack any, or have nothing left to buy.</summary>
    private static void ShowWishes(List<IGrouping<string, Player>> groups)
    {
        Table("saving", ["first lacked some on day", "never %", "bought in a week", "in all", "days for each", "the longest", "unused after a week", "at the end",
            "by then saves for", "days to go", "saves for nothing %"]);
        foreach (var (group, currency) in groups.SelectMany(static _ => new[] { Player.Coins, Player.Chips }, static (group, currency) => (group, currency)))
        {
            var wishes = group.Select(player => player.Wishes.FindAll(wish => wish.Currency == currency)).ToList();
            var bought = wishes.SelectMany(static own => own).Where(static wish => wish.IsBought).ToList();
            var lacked = group.Zip(wishes, (player, own) => Math.Min(
                own.Find(static wish => wish.BoughtOn != wish.Since)?.Since + 1 ?? double.PositiveInfinity,
                currency == Player.Chips ? player.Notes.GetValueOrDefault("lacked chips on day", double.PositiveInfinity) : double.PositiveInfinity)).ToList();
            var open = group.Zip(wishes).Where(static entry => entry.Second is [.., { IsBought: false }]).ToList();
            Row($"{group.Key}, {(currency == Player.Coins ? "coins" : "chips")}", [
                Mean(lacked.Where(double.IsFinite)), Share(lacked.Count(double.IsInfinity)),
                bought.Count(static wish => wish.BoughtOn < 7) / (double)wishes.Count, bought.Count / (double)wishes.Count,
                Mean(bought.Select(GetDays)), bought.Select(GetDays).DefaultIfEmpty(double.NaN).Max(),
                Mean(group.Select(player => Has(player, 7))), Mean(group.Select(player => Has(player, Player.Days))), Mean(open.Select(static entry => (double)entry.Second[^1].Price)),
                Mean(open.Select(entry => (entry.Second[^1].Price - Has(entry.First, Player.Days)) / GetIncome(entry.First, entry.Second))), Share(wishes.Count - open.Count)]);

            double Share(int count) => 100.0 * count / wishes.Count;

            double Has(Player player, int day) => currency == Player.Coins ? player.Evenings[day - 1].Coins : player.Evenings[day - 1].Chips;

            // The income is the player's balance and the prices of all wishes that they have bought.
            double GetIncome(Player player, List<Wish> own) => (Has(player, Player.Days) + own.Sum(static wish => wish.IsBought ? wish.Price : 0)) / Player.Days;
        }
        Console.WriteLine();
        foreach (var group in groups)
        {
            Console.WriteLine($"One of the {group.Key}: {string.Join(", ", group.First().Wishes.Select(static wish => $"{wish.Name} for {wish.Price} on days {wish.Since + 1} to {wish.BoughtOn + 1}"))}");
        }

        static double GetDays(Wish wish) => wish.BoughtOn!.Value - wish.Since;

        static double Mean(IEnumerable<double> all) => all.DefaultIfEmpty(double.NaN).Average();
    }

    private static void ShowContests(List<IGrouping<string, Player>> groups)
    {
        Table("contests", ["tournaments: division and place by week", "leagues: division, place and coins by week", "team games won %", "odds", "bet", "event places: best round, sum", "solo rivals a week", "campaign games won %", "rivals beaten"]);
        foreach (var group in groups)
        {
            var weeks = Enumerable.Range(0, Player.Days / 7);
            Console.WriteLine($"| {group.Key} | {string.Join("; ", weeks.Select(week =>
                $"{Mean(player => player.Tournaments.ElementAtOrDefault(week).Division):0.0} #{Mean(player => player.Tournaments.ElementAtOrDefault(week).Place):0}"))} | {
                string.Join("; ", weeks.Select(week => $"{Mean(player => player.Leagues.ElementAtOrDefault(week).Division):0.0} #{
                    Mean(player => player.Leagues.ElementAtOrDefault(week).Place):0} {Mean(player => player.Leagues.ElementAtOrDefault(week).Reward):0}"))} | {
                Won("team"):0} | {Mean(static player => player.Notes.GetValueOrDefault("odds") / player.Matches.Count(static match => match.Kind == "team")):0.0} | {
                Mean(static player => player.Notes.GetValueOrDefault("bets") / player.Matches.Count(static match => match.Kind == "team")):0} | {
                PlaceIn("1"):0}, {PlaceIn("2"):0} | {Mean(static player => player.Notes.GetValueOrDefault("solo rivals") / Player.Days * 7):0.0} | {
                Won("campaign"):0} | {Mean(static player => player.Notes.GetValueOrDefault("rivals beaten")):0.0} |");

            // Leaves out players without a value.
            double Mean(Func<Player, double> read) => group.Select(read).Where(static value => value != 0 && double.IsFinite(value)).DefaultIfEmpty().Average();

            double PlaceIn(string id) =>
                group.SelectMany(static player => player.EventPlaces).Where(entry => entry.Event == id).Average(static entry => entry.Place);

            double Won(string kind) => 100 * group.SelectMany(static player => player.Matches).Where(match => match.Kind == kind)
                .Select(static match => match.Result > 0 ? 1.0 : 0).DefaultIfEmpty(double.NaN).Average();
        }
    }

    private static void ShowAchievements(List<IGrouping<string, Player>> groups)
    {
        Table("achievements in the end", ["games", "won", "streak", "wins over one", "best round", "most words", "best word", "longest word", "metres", "different words"]);
        foreach (var group in groups)
        {
            Row(group.Key, [
                Mean(static statistic => statistic.matchesPlayed), Mean(static statistic => statistic.won), Mean(static statistic => statistic.winningStreak),
                Mean(static statistic => statistic.mostGamesWonAgainstOpponent), Mean(static statistic => statistic.bestScoreInRound),
                Mean(static statistic => statistic.mostWordsInRound), Mean(static statistic => statistic.bestWordScore),
                Mean(static statistic => statistic.longestWord!.Length), Mean(static statistic => statistic.swipeDistance / 100.0),
                group.Average(static player => player.WordsFound.Count)]);

            double Mean(Func<UserStatistic, double> read) => group.Average(player => read(player.Statistic!));
        }
    }

    public static async Task CrowdAsync(Skill[] skills)
    {
        var players = await World.LiveAsync(Repeat(skills, 33).Append(skills[1]), static player => player.StayAsync(5), isTogether: true);
        var (answers, sizes) = (players[0].World.Answers, players[0].World.Sizes);
        int[] days = [0, 1, 6, 13, 20, 28];
        Console.WriteLine($"{answers.Count} requests, {players.SelectMany(static player => player.Matches).Count(static match => match.Opponent.userId > 1000)} games against people");
        Console.WriteLine($"MB after day {string.Join(", ", days.Select(day => $"{day + 1}: {sizes[day] / 1e6:0.0}"))}");
        Table("ms: median, slowest of 100, on day", [.. days.Select(static day => $"{day + 1}"), "number"]);
        foreach (var path in answers.GroupBy(static answer => answer.Path).OrderByDescending(static path => path.Count()))
        {
            Console.WriteLine($"| {path.Key} | {string.Join(" | ", days.Select(day => Describe([.. path.Where(answer => answer.Day == day).Select(static answer => answer.Milliseconds).Order()])))} | {path.Count()} |");
        }

        static string Describe(double[] times) => times is [] ? "" : $"{times[times.Length / 2]:0.0}, {times[times.Length * 99 / 100]:0.0}";
    }

    private static IEnumerable<Skill> Repeat(Skill[] skills, int times) => Enumerable.Repeat(skills, times).SelectMany(static all => all);

    private static void Table(string first, string[] columns) =>
        Console.WriteLine($"\n| {first} | {string.Join(" | ", columns)} |\n|---|{string.Concat(columns.Select(static _ => "---|"))}");

    private static void Row(string first, double[] numbers) => Console.WriteLine(
        $"| {first} | {string.Join(" | ", numbers.Select(static number => number.ToString(Math.Abs(number) < 10 ? "0.0" : "0", CultureInfo.InvariantCulture)))} |");
}
