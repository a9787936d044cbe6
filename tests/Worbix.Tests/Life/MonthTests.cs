/*
 * Lets a simulated player live through thirty days against a server, with random weather, games
 * and nights. Each day collects rewards, plays two of eight ways, compares the server's books with
 * the device and then moves the clock to the next day. One seeded generator makes the choices here
 * and the weather gets the same seed, so a seed names a course of events. The ways to play share a
 * pattern: go home, reach a screen, try to start a round and finish it only if it has begun.
 */
using Worbix.Account;
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Shop;
using GameMode = Worbix.Round.AbstractGameController.GameMode;

namespace Worbix.Tests.Life;

/// <summary>
/// A month of a player who owns two machines, lends one to a friend, closes the lid at night or forgets to, plays over midnight, and sits
/// at a clock that is wrong now and then. Every evening the books must agree.
/// </summary>
public sealed class MonthTests() : Hands(new DateTimeOffset(2027, 1, 4, 9, 0, 0, TimeSpan.Zero))
{
    private const int Days = 30;

    private Random _random = new();

    /// <summary>WORBIX_MONTH_SEEDS says how many; "7,12" means these.</summary>
    public static TheoryData<int> Seeds => Lives.ReadSeeds("WORBIX_MONTH_SEEDS", 3);

    private static double Chips => Backend.Commerce.AvailableChips;

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_month_costs_the_player_nothing_but_patience(int seed)
    {
        // Must come before any draw, because the generator from the field's initialiser has no
        // fixed seed.
        _random = new Random(seed);
        Weather = new Weather(seed) { IsFair = true, Mishaps = 0.1, LongestDelay = 10, Strikes = 0.01 };
        // Moves the start by 0 to 27 days, so that seeds meet the scheduled events at different
        // points.
        Clock.Ahead = TimeSpan.FromDays(_random.Next(28));
        try
        {
            StartServer();
            Open();
            Do(LearnTheGame);
            for (var day = 1; day <= Days; day++)
            {
                LiveDay();
            }
        }
        catch (Exception exception)
        {
            // The diary goes into the failure, as the exception alone would not tell which days
            // and choices led to it.
            Assert.Fail($"{exception}\n\nThe month until then:\n{Diary}");
        }
    }

    private void LiveDay()
    {
        // Two days in three are fine, since Next(3) gives 0, 1 or 2.
        Weather!.IsFair = _random.Next(3) > 0;
        Write($"==== {(Weather.IsFair ? "a fine day" : "bad weather")}, {Chips} chips");
        Action[] ways = [Practise, PlayRandomOpponent, PlayTournament, PlayHighScore, PlayTotaliser, PlaySolo, PlayCampaign, PlayForTeam];
        _random.Shuffle(ways);
        Do(CollectRewards);
        // Somebody out of chips could not pay for rounds any more, and the rest of the month would
        // test little.
        if (Chips < 100)
        {
            Locator.Get<Ledger>().Give(PurchaseAssistant.ADD_ONE_CHIP, 100, PurchaseReason.TournamentAccess);
        }
        // The shuffle above makes these two different ways, picked anew each day.
        foreach (var way in ways.Take(2))
        {
            Do(way);
        }
        // Fair weather comes before the books are closed, because closing them waits until no
        // request is out.
        Weather.IsFair = true;
        Do(CloseBooks);
        SpendNight();
    }

    private void SpendNight()
    {
        // The night ends tomorrow at a full hour from 7 to 22, as the upper bound of Next is
        // exclusive. From 20:00 and a draw of 7 it lasts 11 hours.
        var length = Clock.GetUtcNow().Date.AddDays(1).AddHours(_random.Next(7, 23)) - Clock.GetUtcNow().UtcDateTime;
        switch (_random.Next(3))
        {
            case 0:
                Write("closes the game for the night");
                Host.Dispose();
                Clock.Ahead += length;
                Open();
                break;
            case 1:
                Write("closes the lid for the night");
                // The clock jumps while the game lives on and draws no frame, so the game finds
                // the hours gone all at once.
                Clock.Ahead += length;
                Do(() => Pass(2));
                break;
            default:
                Write("leaves the game open over night");
                // Here the game does see the night, in frames of at most four hours: 11 hours
                // become 4, 4 and 3. The pause after each lets it act on what has come due.
                for (var hours = length.TotalHours; hours > 0; hours -= 4)
                {
                    Host.Frame((float)Math.Min(hours, 4) * 3600);
                    Do(() => Pass(0.5));
                }
                break;
        }
    }

    private void CloseBooks()
    {
        GoHome();
        // The device counts a change before the server has heard of it, so a comparison with
        // requests still out would find a difference that is none.
        Reach(() => Skylance.Instance!.QueueExecutor is { IsDelivering: false } executor && executor.GetRequestsOut() == 0);
        // The home screen asks for the balances now and then.
        Pass(11);
        // The server is stopped while its database is read, so that nothing is written in between.
        // The books are disposed before it starts again.
        StopServer();
        using (var books = new Books(ServerFolder, Player))
        {
            books.AgreeWithDevice();
        }
        StartServerAgain();
    }

    // ---- ways to play

    /// <summary>Of events that have ended.</summary>
    private void CollectRewards()
    {
        GoHome();
        // Collecting leaves the list or changes it, so it is opened afresh for each reward. The
        // loop ends when no visible cell offers one.
        while (true)
        {
            Visit<EventListView>(() => Views.OpenViewOnClick(typeof(EventListView)));
            Pass(1);
            if (Host.Scenes.FindAll<EventCellController>().FirstOrDefault(static cell => cell.IsActiveAndEnabled && Has(cell, "See your rewards!")) is not { } ended)
            {
                return;
            }
            ended.FireOnClick();
            Pass(1);
            Reach(() => IsOn<EventListView>() || Navigation is { ViewControllerStack.Count: 1 });
        }
    }

    private void PlayHighScore() => PlayEvent(Mode.HighScore);

    private void PlayTotaliser() => PlayEvent(Mode.Accumulator);

    private void PlayEvent(Mode mode)
    {
        GoHome();
        OpenEvent(mode);
        // A round may fail to start without anything being wrong, so it is finished only if it is
        // being played.
        if (TryPlay("Play", "Play for*"))
        {
            FinishRound(_random.Next(20));
        }
    }

    /// <summary>Against the next rival, and after the last of a stage for what it gives.</summary>
    private void PlaySolo()
    {
        GoHome();
        OpenEvent(Mode.SoloMode);
        // The reward of a finished stage is taken first, and the rivals are looked for only when
        // the event's screen is back.
        if (Find("Collect") is { } reward)
        {
            Host.Click(reward);
            Reach(() => IsOn<EventView>());
        }
        if (Host.Scenes.FindAll<SoloModeBotCell>().FirstOrDefault(static cell => cell.CellState == BotCellState.Playable) is { } bot)
        {
            bot.PlayMatch();
            if (TryPlay("Play", "Play for*"))
            {
                FinishRound(50);
            }
        }
    }

    private void OpenEvent(Mode mode)
    {
        // An event counts from its start up to but not including its end. First throws when none
        // of this mode is running, so the schedule must offer one every day.
        var data = EventScheduler.GetAllEvents().First(data => data.Mode == mode && data.StartDate <= Clock.GetUtcNow() && data.EndDate > Clock.GetUtcNow());
        var title = LocalizationManager.Localize(data.Title);
        Visit<EventListView>(() => Views.OpenViewOnClick(typeof(EventListView)));
        // Ended, running and coming events can share a title. The cells with rewards to see or a
        // start still to come are therefore left out.
        Visit<EventView>(() => Host.Scenes.FindAll<EventCellController>().Last(
            cell => cell.IsActiveAndEnabled && Has(cell, title) && !Has(cell, "See your rewards!") && !Has(cell, "Starts*")).FireOnClick());
    }

    private void PlayCampaign()
    {
        GoHome();
        var manager = Locator.Get<CampaignManager>();
        // FindIndex gives -1 when no week is both active and unfinished. The pattern then does not
        // match and the player does nothing; otherwise chapter is the index of the first such
        // week.
        if (manager.Campaigns.Find(static campaign => campaign.Active()) is not { } campaign
            || campaign.Weeks.FindIndex(static week => week.Active() && !week.Completed) is not (>= 0 and var chapter))
        {
            return;
        }
        Visit("the campaign", () => IsOn<CampaignView>() || IsOn<CampaignGameSummaryController>(), () => manager.OpenWeek(campaign, chapter));
        if (TryPlay("Play", "Play *"))
        {
            FinishRound(20);
        }
    }

    private void PlayForTeam()
    {
        GoHome();
        // Where this ends depends on the player: without a team at the form for a new one, else at
        // the team or at its game. The form is filled in only in the first case.
        Reach(
            () => IsOn<TeamCreateViewController>() || IsOn<TeamViewController>() || IsOn<TeamGameSummaryController>(),
            "Create team", "Find a team", "Team play", "New game");
        if (Screen?.Get<TeamCreateViewController>() is { } creation)
        {
            creation.GetInChildren<TextField>()!.Text = "Wordsmiths";
            Reach(() => IsOn<TeamViewController>(), "Create team");
        }
        // A bet is offered only on some of these roads, so the wait also ends at the summary or in
        // the round, and the bet is clicked only if it is there.
        Reach(() => Find("10") is not null || Screen?.Get<TeamGameSummaryController>() is not null || IsPlaying(), "Play");
        if (Find("10") is { } bet)
        {
            Host.Click(bet);
        }
        if (TryPlay("Play", "Continue"))
        {
            FinishRound(20);
        }
    }

    /// <summary>Whether the round has begun: there may be too little time for it, or too few chips.</summary>
    private bool TryPlay(params string[] buttons)
    {
        // The wait has three ends: the round, the entrance info, or the first screen alone on the
        // stack. The last two mean that no round has begun, and give false.
        Reach(() => IsPlaying() || IsOn<EventEntranceInfo>() || Navigation is { ViewControllerStack.Count: 1 }, buttons);
        return IsPlaying();
    }

    /// <summary>
    /// Looks through the labels and tags below a part. A star at the end asks for a beginning, so
    /// "Starts*" fits "Starts in 2 days"; otherwise the whole text must be equal. The text must not
    /// be empty, since its last character is read.
    /// </summary>
    private static bool Has(Component part, string text) => part.Object.GetAllInChildren<Component>()
        .Any(part => ((part as Label)?.Text ?? (part as Tag)?.Text) is { } shown && (text[^1] == '*' ? shown.StartsWith(text[..^1]) : shown == text));
}
