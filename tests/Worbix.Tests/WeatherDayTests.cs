/*
 * Plays the same day twice, once in fair weather and once with seeded mishaps and delays, and
 * compares what the server's database holds afterwards. Live runs the steps of the day through Do,
 * which opens the game again and repeats a step when the game ended during it. The steps find
 * their way with Reach, which presses buttons by their text, and Visit, which opens a view
 * directly; both let time go by through Pass, which also notices the end of the game. ReadBooks
 * first holds client and database against each other, then returns the lines that must be the same
 * on both days.
 */
using Microsoft.Data.Sqlite;
using Worbix.Account;
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;
using Worbix.Shop;

namespace Worbix.Tests;

/// <summary>A player's whole day, in weather that gets worse with luck. In the evening the books must agree.</summary>
public sealed class WeatherDayTests : RealServer
{
    /// <summary>They lead through whatever the game has to say.</summary>
    private static readonly string[] Onwards = ["Continue", "Keep it", "Got it", "Next*", "OK", "Let's play", "Not now", "Later", "Skip"];

    /// <summary>
    /// ChangeNameAndAvatar gives the player this name, and GoHome also looks for it as a button
    /// text, beside "Guest_*" for the time before the change.
    /// </summary>
    private const string Name = "Zebedee";

    /// <summary>
    /// Static because xUnit makes a new instance for each seed: the fair day is lived once and then
    /// serves as the measure for the others.
    /// </summary>
    private static List<string>? _fairDay;

    private readonly List<string> _diary = [];
    /// <summary>
    /// Host time at which Pass last saw that the player wasn't stuck.
    /// </summary>
    private double _freeSince;

    /// <summary>Rounds whose result the player has seen.</summary>
    private int _rounds;

    /// <summary>Of the game. A round may have been left then, which counts as well.</summary>
    private int _ends;

    /// <summary>WORBIX_WEATHER_SEEDS says how many; "7,12" means these.</summary>
    public static TheoryData<int> Seeds => System.Environment.GetEnvironmentVariable("WORBIX_WEATHER_SEEDS") is { } seeds
        ? seeds.Contains(',') ? [.. seeds.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)] : [.. Enumerable.Range(1, int.Parse(seeds))]
        : [.. Enumerable.Range(1, 5)];

    private ViewNavigationManager? Navigation => Host.Scenes.Find<ViewNavigationManager>();

    private RectViewController? Screen => Navigation?.CurrentView as RectViewController;

    private InstantiatedViews Views => Host.Scenes.Find<InstantiatedViews>()!;

    private static long Player => Backend.Player.GetUserId();

    private static CoreSessionPlayerPersistedData Core => CoreSessionPlayerPersistedData.Instance;

    /// <summary>
    /// Also true when there is no active campaign, because null differs from false; BuyChapter then
    /// has nothing to buy. Otherwise the last week speaks for the whole campaign.
    /// </summary>
    private static bool HasAllChapters =>
        Locator.Get<CampaignManager>().Campaigns.Find(static campaign => campaign.Active())?.Weeks[^1].Active() != false;

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_day_costs_the_player_nothing_but_patience(int seed)
    {
        if (_fairDay is null)
        {
            // The fair day gets an instance of its own, or its _rounds, _ends and _diary would run
            // on into the books of the stormy day.
            using var fair = new WeatherDayTests();
            _fairDay = fair.Live(new Weather());
        }
        var books = Live(new Weather(seed) { Mishaps = 0.1, LongestDelay = 10, Strikes = 0.01 });
        // The message names the lines found only in these books, then those found only in the fair
        // ones. Except compares sets, so if just the order or the number of equal lines differs,
        // both lists are empty.
        Assert.True(
            _fairDay.SequenceEqual(books),
            $"{string.Join(", ", books.Except(_fairDay))} instead of {string.Join(", ", _fairDay.Except(books))}\n{string.Join('\n', _diary)}");
    }

    /// <returns>What stands in the server's books in the evening.</returns>
    private List<string> Live(Weather weather)
    {
        Weather = weather;
        StartServer();
        Open();
        Do(GoHome);
        // LearnTheGame asks once and waits for that answer to succeed. A lost request would hold
        // it until Reach gives up, hence the fair weather around it.
        weather.IsFair = true;
        Do(LearnTheGame);
        weather.IsFair = false;
        // Each of these steps begins with GoHome, so it doesn't matter on which screen the step
        // before, or a new start of the game, has left the player.
        foreach (var live in new[]
        {
            Practise, BuyBundle, PlayRandomOpponent, CollectEventReward, PlayTournament, BuyChapter, PlayTeamGame, ChangeNameAndAvatar,
            LogOutAndIn,
        })
        {
            Do(live);
        }
        weather.IsFair = true;
        Do(GoHome);
        // The books may only be read when the client has nothing left to send; a request still in
        // the queue would be missing from them. The 15 seconds that follow are longer than the
        // LongestDelay of 10.
        Reach(() => Skylance.Instance!.QueueExecutor is { IsDelivering: false } executor && executor.GetRequestsOut() == 0);
        Pass(15);
        StopServer();
        return ReadBooks();
    }

    private List<string> ReadBooks()
    {
        // Without pooling, the file is let go as soon as the connection is disposed, instead of
        // staying open in the pool.
        using var connection = new SqliteConnection($"Data Source={Path.Combine(ServerFolder, "worbix.db")};Mode=ReadOnly;Pooling=False");
        connection.Open();
        var shop = Backend.Commerce;
        // The wallets come in order of currency, so the amount for 1 is held against the coins and
        // the one for 8 against the chips. A missing wallet makes the lists differ in length and
        // fails as well.
        Assert.Equal(
            Read("SELECT printf('%s %d %d', username, avatar_id, experience) FROM accounts WHERE id = $player")
                .Concat(Read("SELECT amount FROM wallets WHERE account = $player AND currency IN (1, 8) ORDER BY currency")),
            [$"{Core.GetUsername()} {Core.GetAvatarId()} {Core.GetUserExperience()}", $"{shop.AvailableCoins}", $"{shop.AvailableChips}"]);

        // Just one device may be known, and it must belong to this player. A second registration
        // after a restart or a logout that left a row here would fail the day.
        var devices = Read("SELECT CAST(account AS TEXT) FROM devices");
        Assert.True(devices.SequenceEqual([$"{Player}"]), $"{string.Join(", ", devices)}\n{string.Join('\n', _diary)}");

        // A round that was left when the game ended counts as played. In a tournament the next one may cost a ticket.
        var rounds = int.Parse(Read("SELECT count(*) FROM turns WHERE player = $player").Single());
        var inTournaments = int.Parse(Read("SELECT count(*) FROM tournament_rounds WHERE account = $player").Single());
        var tickets = int.Parse(
            Read("SELECT coalesce(sum(count), 0) FROM purchase_counts WHERE account = $player AND product LIKE 'TicketTournament%'").Single());
        // With 4 results seen and one end of the game, 4 or 5 rounds in the books are right: the
        // fifth was left before its result could be seen.
        Assert.True(
            rounds + inTournaments >= _rounds && rounds + inTournaments <= _rounds + _ends,
            $"{rounds} rounds and {inTournaments} in tournaments, not {_rounds}\n{string.Join('\n', _diary)}");
        // The first tournament round needs no ticket. Two rounds without an end of the game thus
        // ask for exactly 1 ticket; with one end, 0 would do as well.
        Assert.InRange(tickets, inTournaments - 1 - _ends, inTournaments - 1);
        // The number of tickets may differ from day to day, so each is counted back as 2 chips and
        // ticket purchases are left out of the list below. 10 chips with 1 ticket and 8 chips with
        // 2 tickets both give 12.
        return
        [
            $"{shop.AvailableCoins} coins, {shop.AvailableChips + 2 * tickets} chips",
            .. Read("SELECT printf('owns %d %s', count, product) FROM inventory WHERE account = $player ORDER BY product"),
            .. Read("SELECT printf('got %d %s', count, product) FROM gifts WHERE account = $player ORDER BY product"),
            .. Read(
                """
                SELECT printf('bought %d %s', count, product) FROM purchase_counts
                WHERE account = $player AND product NOT LIKE 'TicketTournament%' ORDER BY product
                """),
        ];

        // Reads only the first column, as text. Queries for several values therefore join them
        // with printf, and counts are parsed by the caller.
        List<string> Read(string sql)
        {
            using var command = connection.CreateCommand();
            command.CommandText = sql;
            command.Parameters.AddWithValue("$player", Player);
            using var reader = command.ExecuteReader();
            var rows = new List<string>();
            while (reader.Read())
            {
                rows.Add(reader.GetString(0));
            }
            return rows;
        }
    }

    /// <summary>
    /// Gets from any screen to the first view of the main scene: first through the intro and login,
    /// then back through the stack of views until one is left.
    /// </summary>
    private void GoHome()
    {
        // Find takes the texts in order, so an account that is offered by name comes before "Play
        // as guest", which could begin another one.
        Reach(() => Host.Scenes.Active.Name == MainScene.Name, "Try again", "OK", "Guest_*", Name, "Play as guest");
        Reach(
            () =>
            {
                // This condition acts as well as looks: at each call it goes back by one view. It
                // holds still only if the screen has no Back in its header and a button of Onwards
                // is there, which Reach then presses.
                if (Navigation is { ViewControllerStack.Count: > 1 }
                    && (Screen!.HeaderButtons.Contains(HeaderButtonOption.Back) || Find(Onwards) is null))
                {
                    Screen!.OnBackButtonPressed();
                }
                return Navigation is { ViewControllerStack.Count: 1 };
            },
            "Keep it");
    }

    /// <summary>Tournaments are for players who know the game.</summary>
    private void LearnTheGame()
    {
        GoHome();
        var answer = Backend.Games.AddUserExperience(400);
        Reach(() => answer.IsCompletedSuccessfully);
        // The client's own copy is set from the answer, as ReadBooks compares its experience with
        // the server's.
        Core.Set(answer.Result!.user!);
        GoHome();
    }

    private void Practise()
    {
        GoHome();
        Reach(IsPlaying, "Practice", "New game");
        FinishRound();
    }

    /// <summary>
    /// The offer itself tells whether the purchase went through: as long as the bundle is available
    /// the loop tries again, and a repeat after a restart buys nothing twice.
    /// </summary>
    private void BuyBundle()
    {
        GoHome();
        while (IsOffered())
        {
            Visit<ShopView>(() => Views.OpenViewOnClick(typeof(ShopView)));
            Reach(() => !IsOffered() || Host.Scenes.FindAll<BundleCellView>().Any());
            if (Host.Scenes.FindAll<BundleCellView>().FirstOrDefault(static cell => cell.ProductBundle.Id == "Starter") is { } offer)
            {
                Host.Click(offer.GetInChildren<Button>()!);
                // Being back at the first view without the purchase also ends the wait; the loop
                // then opens the shop anew.
                Reach(() => !IsOffered() || Navigation is { ViewControllerStack.Count: 1 }, "Get it");
            }
            GoHome();
        }

        static bool IsOffered() =>
            BundleAvailabilityManager.GetAllAvailableBundles(BundleBehaviour.Store).Any(static bundle => bundle.Id == "Starter");
    }

    private void PlayRandomOpponent()
    {
        GoHome();
        Reach(IsPlaying, "Play round*", "Play", "Random");
        FinishRound();
    }

    private void CollectEventReward()
    {
        GoHome();
        EventData? data = null;
        // The condition also fills data, with the first solo event that is running at this moment.
        Reach(() => (data = EventScheduler.GetAllEvents().FirstOrDefault(
            static data => data.Mode == Mode.SoloMode && data.StartDate < DateTime.UtcNow && data.EndDate > DateTime.UtcNow)) is not null);
        var events = Host.Scenes.Find<EventBackendBehaviour>()!;
        // Only after the refresh does a missing room mean that the player hasn't joined. Without
        // the wait, a repeat of this step could join a second time.
        var isKnown = false;
        events.Refresh(_ => isKnown = true);
        Reach(() => isKnown);
        var room = events.GetAllEvents().Find(room => room.GetEventId() == EventUtils.GetEventId(data!));
        if (room is null)
        {
            // The player joins with two bots already beaten, so the reward can be claimed without
            // playing for it.
            var state = new EventPlayerState { SoloProgresses = EventPlayerStateMethods.InitializeSoloProgress(data!) };
            state.SoloProgresses[0].BotProgresses = [new BotProgress { IsBeat = true }, new BotProgress { IsBeat = true }];
            events.JoinOrCreateRoom("weekly_event", data!, 1, state, joined => room = joined);
            Reach(() => room is not null);
        }
        // A claim that got through before the game ended is not made again.
        if (!IsClaimed(room!))
        {
            Visit<EventView>(() => Views.OpenViewOnClick(typeof(EventView), data!, room!));
            Host.Scenes.FindAll<SoloModeRewardCell>().Last().ShowClaimView();
            Reach(() => IsOn<EventView>() && IsClaimed(EventView.s_Room!));
        }

        static bool IsClaimed(EventRoom room) => room.GetAllPlayerStates()[Player].SoloProgresses![0].Claimed;
    }

    /// <summary>
    /// Plays twice, so that a ticket comes into it. If the game ends in between, Do begins again
    /// with the first round; the additional rounds are allowed for by _rounds and _ends in
    /// ReadBooks.
    /// </summary>
    private void PlayTournament()
    {
        for (var round = 0; round < 2; round++)
        {
            GoHome();
            Visit<TournamentOverviewControllerV2>(static () => TournamentEntrance.Open(Tracking.TrackTournamentTabClick));
            Reach(IsPlaying, "Play", "Play for*");
            FinishRound();
        }
    }

    private void BuyChapter()
    {
        GoHome();
        // Asked before anything is opened, since the purchase may have got through before the game
        // ended.
        if (HasAllChapters)
        {
            return;
        }
        Visit<CampaignWeekView>(() =>
        {
            var campaign = Host.Scenes.FindAll<CampaignStartedCell>().First().GetInChildren<Slab>()!;
            // The slab may lie outside the visible part of the list, so it is scrolled into view
            // and a frame is run before the click.
            campaign.GetInParents<ScrollView>()!.Reveal(campaign.Object);
            Host.Frame();
            Host.Click(campaign);
        });
        Host.Scenes.FindAll<WeekButton>().Last().PurchaseWeek();
        Reach(() => HasAllChapters);
    }

    private void PlayTeamGame()
    {
        GoHome();
        if (HasPlayed())
        {
            return;
        }
        // "Create team" stands first and so is pressed before "Team play" when both can be seen.
        Reach(
            () => IsOn<TeamCreateViewController>() || IsOn<TeamViewController>() || IsOn<TeamGameSummaryController>(),
            "Create team", "Find a team", "Team play", "New game");
        if (Screen?.Get<TeamCreateViewController>() is { } creation)
        {
            creation.GetInChildren<TextField>()!.Text = "Wordsmiths";
            Reach(() => IsOn<TeamViewController>(), "Create team");
        }
        // Three ways lead on from here: a choice of bets with a 25 among them, a round that has
        // begun, or one that is already done. The bet is pressed once, and the next Reach goes on
        // from there.
        Reach(() => Find("25") is not null || HasPlayed() || IsPlaying(), "Play", "Continue");
        if (Find("25") is { } bet)
        {
            Host.Click(bet);
        }
        Reach(() => HasPlayed() || IsPlaying(), "Play", "Continue");
        if (IsPlaying())
        {
            FinishRound();
        }

        // Without a team game or its rounds the chain gives null, which counts as not played.
        static bool HasPlayed() => Backend.Teams.TeamGame?.rounds?.Exists(static round => round.MeDone) == true;
    }

    private void ChangeNameAndAvatar()
    {
        GoHome();
        // Goes by what the client holds after saving. If a save didn't take, Reach still ends at
        // the first view and the loop tries again, typing the name only while it is still the old
        // one.
        while (Core.GetUsername() != Name || Core.GetAvatarId() != 5)
        {
            Visit<SettingsAccountController>(() => Views.OpenViewOnClick("SettingsAccountView"));
            var account = Host.Scenes.Find<SettingsAccountController>()!;
            account.AvatarSelected(5);
            if (Core.GetUsername() != Name)
            {
                account.Object.GetAllInChildren<TextField>().First(static field => field.Placeholder == "New name").Text = Name;
            }
            Pass(0.5);
            account.OnSave();
            Reach(() => Navigation is { ViewControllerStack.Count: 1 }, "Save");
        }
    }

    private void LogOutAndIn()
    {
        GoHome();
        // A logout that only led back to the first view is tried again; GoHome then logs in.
        while (Host.Scenes.Active.Name == MainScene.Name)
        {
            Visit<SettingsAccountController>(() => Views.OpenViewOnClick("SettingsAccountView"));
            Reach(() => Host.Scenes.Active.Name != MainScene.Name || Navigation is { ViewControllerStack.Count: 1 }, "Log out");
        }
        GoHome();
    }

    /// <summary>
    /// Calls open until the view with T is there. Ends without it when the main scene has been
    /// left, so the caller must look again where that can happen.
    /// </summary>
    private void Visit<T>(Action open)
        where T : Component
    {
        // A logout that was slow may lead out of the game meanwhile.
        for (var tries = 0; !IsOn<T>() && Host.Scenes.Active.Name == MainScene.Name; tries++)
        {
            // Each try waits up to 4 * 0.5 = 2 seconds, so after ten vain ones about 20 seconds
            // have gone by.
            Assert.True(tries < 10, $"{typeof(T).Name} doesn't open: {Describe()}");
            Write($"visits {typeof(T).Name}");
            open();
            for (var i = 0; i < 4 && !IsOn<T>(); i++)
            {
                Pass(0.5);
            }
        }
        Pass(0.5);
    }

    /// <summary>Always with the same result, so that all days are alike.</summary>
    private void FinishRound()
    {
        Pass(1.5);
        GameResultData.Instance!.totalScore = 100;
        Host.Scenes.Find<GameController>()!.EndGame();
        Write($"ends a round ({AbstractGameController.currentGameMode})");
        Reach(() => IsOn<GameOverController>());
        // Counted only once the result is on the screen; if the game ends sooner, Do counts an end
        // instead. Practice is left out, because ReadBooks compares with turns and tournament
        // rounds.
        _rounds += AbstractGameController.currentGameMode == AbstractGameController.GameMode.PracticeMode ? 0 : 1;
        // Close is called anew at each look until the view has gone.
        Reach(() =>
        {
            Host.Scenes.Find<GameOverController>()?.Close();
            return !IsOn<GameOverController>();
        });
    }

    private bool IsPlaying() => IsOn<GameController>();

    /// <summary>Presses the first of these buttons that is there, until that has helped. Whatever else comes is pressed away.</summary>
    /// <param name="isThere">Where the player wants to be.</param>
    /// <param name="buttons">Their texts; "*" stands for any rest.</param>
    private void Reach(Func<bool> isThere, params string[] buttons)
    {
        // The player has 200 seconds of host time to arrive, not of real time.
        var (end, lastPress, pressed) = (Host.Clock.Now + 200, Host.Clock.Now, "");
        for (; !isThere(); Pass(0.5))
        {
            Assert.True(Host.Clock.Now < end, $"No way on: {Describe()}");
            // The same text is pressed again only after more than 5 seconds, so that a slow answer
            // doesn't bring a press at every look. A button with another text is pressed at once.
            if ((Find(buttons) ?? Find(Onwards)) is { } button && (Text(button) != pressed || Host.Clock.Now > lastPress + 5))
            {
                pressed = Text(button);
                Write($"{Screen?.Object.Name}: {Text(button)}");
                Host.Click(button);
            }
            else if (Host.Clock.Now > lastPress + 5 && Navigation is { ViewControllerStack.Count: > 1 } && !IsPlaying())
            {
                // After 5 seconds any button found would have been pressed above, so here there is
                // none, and going back is the way left. It isn't taken during a round or at the
                // first view.
                Write($"{Screen?.Object.Name}: back");
                Screen!.OnBackButtonPressed();
            }
            else
            {
                continue;
            }
            lastPress = Host.Clock.Now;
        }
    }

    /// <summary>
    /// The order of the texts decides first; among buttons with the same text the last one wins.
    /// "Next*" fits each part that starts with "Next", while "Play" must be a whole part. A text
    /// may not be empty, as its last character is looked at.
    /// </summary>
    private Button? Find(params string[] texts)
    {
        var buttons = Host.Scenes.FindAll<Button>().Where(IsFree).ToArray();
        return texts.Select(text => Array.FindLast(buttons, button => Text(button).Split(" | ").Any(part => Fits(part, text))))
            .FirstOrDefault(static button => button is not null);

        static bool Fits(string part, string text) =>
            text[^1] == '*' ? part.StartsWith(text[..^1], StringComparison.Ordinal) : part == text;
    }

    /// <summary>
    /// Find splits at the same " | ", so the two must change together. A button reading "Play | 25"
    /// is found by either part.
    /// </summary>
    private static string Text(Button button) => string.Join(
        " | ", button.Object.GetAllInChildren<Component>().Select(static part => (part as ButtonFace)?.Text ?? (part as Label)?.Text).OfType<string>());

    /// <summary>For whoever looks for the cause: the screen, its buttons, what led there, and the last requests.</summary>
    private string Describe()
    {
        var buttons = Host.Scenes.FindAll<Button>().Where(static button => button.IsActiveAndEnabled)
            .Select(static button => $"{Text(button)}{(button.IsInteractable ? "" : " (off)")}{(HeadlessHost.IsWithinReach(button) ? "" : " (covered)")}");
        return $"{Host.Scenes.Active.Name}, {string.Join(" > ", Navigation?.ViewControllerStack.Select(static view => view.Object.Name) ?? [])}: {
            string.Join(", ", buttons)}\n{string.Join('\n', _diary.TakeLast(40))}\n{
            string.Join(", ", Weather!.Log.TakeLast(14))}";
    }

    /// <summary>
    /// Repeats the step from its start after each end of the game, so a step must cope with having
    /// been half done. Twenty ends are forgiven; the next one leaves the loop and fails the test.
    /// </summary>
    private void Do(Action live)
    {
        for (var tries = 0; ; tries++)
        {
            Write($"== {live.Method.Name}");
            try
            {
                live();
                return;
            }
            catch (GameEndedException) when (tries < 20)
            {
                Write("the game ends");
                (_freeSince, _ends) = (0, _ends + 1);
                Open();
            }
        }
    }

    /// <summary>
    /// Every wait of the player goes through here. When the program can't be advanced any more, the
    /// exception leaves the step from whatever depth and reaches Do.
    /// </summary>
    private void Pass(double seconds)
    {
        if (!TryAdvance(seconds))
        {
            throw new GameEndedException();
        }
        // In the main scene the game must offer a button that can be pressed at least every 10
        // seconds, unless a round is on. Other scenes have no such limit.
        if (Host.Scenes.Active.Name != MainScene.Name || IsPlaying() || Host.Scenes.FindAll<Button>().Any(static button => IsFree(button)))
        {
            _freeSince = Host.Clock.Now;
        }
        Assert.True(Host.Clock.Now < _freeSince + 10, $"No way out: {Describe()}");
    }

    private static bool IsFree(Button button) => button is { IsInteractable: true, IsActiveAndEnabled: true } && HeadlessHost.IsWithinReach(button);

    private void Write(string line) => _diary.Add($"{Host.Clock.Now:0.0} {line}");

    /// <summary>
    /// Also called by Do after the game has ended, so the scenes are registered anew before the
    /// intro is loaded by its name.
    /// </summary>
    private void Open()
    {
        StartProgram();
        Host.Scenes.Register(IntroScene.Name, IntroScene.Build);
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(IntroScene.Name);
    }

    private sealed class GameEndedException : Exception;
}
