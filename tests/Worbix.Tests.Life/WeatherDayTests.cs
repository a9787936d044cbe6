/*
 * Runs one scripted day twice, first in weather without mishaps and then in weather with seeded
 * mishaps, and compares two lists of text lines that describe the evening. Live starts the server,
 * performs the steps in a fixed order, waits until no request is open, stops the server and lets
 * ReadBooks build the list. Details that may differ between two correct days, such as rounds cut
 * short when the program ended, are checked against ranges there and kept out of the list. Several
 * steps look at the state first and do nothing if their goal is already reached, so repeating them
 * doesn't buy or claim twice.
 */
using Worbix.Account;
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Shop;

namespace Worbix.Tests.Life;

/// <summary>
/// A player's whole day on a bad connection. In the evening, the server must have stored the same data as after a day on a good connection.
/// </summary>
public sealed class WeatherDayTests() : Hands(new DateTimeOffset(2026, 12, 2, 12, 0, 0, TimeSpan.Zero))
{
    /// <summary>
    /// Static because the seeds share it: the first case that runs fills it, and later cases reuse
    /// the result.
    /// </summary>
    private static List<string>? _fairDay;

    /// <summary>The seeds of the test. The variable WORBIX_WEATHER_SEEDS changes them, see <see cref="Lives.ReadSeeds"/>.</summary>
    public static TheoryData<int> Seeds => Lives.ReadSeeds("WORBIX_WEATHER_SEEDS", 5);

    /// <summary>
    /// Without an active campaign the left side is null, and null != false is true, so BuyChapter
    /// then has nothing to do.
    /// </summary>
    private static bool HasAllChapters =>
        Locator.Get<CampaignManager>().Campaigns.Find(static campaign => campaign.Active())?.Weeks[^1].Active() != false;

    [Theory]
    [MemberData(nameof(Seeds))]
    public void A_day_costs_the_player_nothing_but_patience(int seed)
    {
        if (_fairDay is null)
        {
            // A separate instance lives the fair day, and it is disposed at the end of this block,
            // before this instance starts its own server.
            using var fair = new WeatherDayTests();
            _fairDay = fair.Live(new Weather());
        }
        var books = Live(new Weather(seed) { Mishaps = 0.1, LongestDelay = 10, Strikes = 0.01 });
        // The order of the lines counts here, which is why the queries sort by product. The
        // message shows only set differences, so it names no line if just the order differs.
        Assert.True(
            _fairDay.SequenceEqual(books),
            $"{string.Join(", ", books.Except(_fairDay))} instead of {string.Join(", ", _fairDay.Except(books))}\n{Diary}");
    }

    /// <summary>Plays through a day, and returns the data that the server has stored at its end.</summary>
    private List<string> Live(Weather weather)
    {
        Weather = weather;
        StartServer();
        Open();
        Do(GoHome);
        // The introduction runs in fair weather on both days; the steps after it are exposed to
        // the mishaps.
        weather.IsFair = true;
        Do(LearnTheGame);
        weather.IsFair = false;
        foreach (var live in new[]
        {
            Practise, BuyBundle, PlayRandomOpponent, CollectEventReward, PlayTournamentTwice, BuyChapter, PlayTeamGame, ChangeNameAndAvatar,
            LogOutAndIn,
        })
        {
            Do(live);
        }
        weather.IsFair = true;
        Do(GoHome);
        // Changes still queued on the device would be missing from the server's data, so the queue
        // must be idle with no request out before the server stops.
        Reach(() => Skylance.Instance!.QueueExecutor is { IsDelivering: false } executor && executor.GetRequestsOut() == 0);
        Pass(15);
        StopServer();
        return ReadBooks();
    }

    private List<string> ReadBooks()
    {
        using var books = new Books(ServerFolder, Player);
        books.AgreeWithDevice();

        // Exactly one row is allowed, so a repeated registration that left a second device or
        // account behind fails here.
        var devices = books.Read("SELECT CAST(account AS TEXT) FROM devices");
        Assert.True(devices.SequenceEqual([$"{Player}"]), $"{string.Join(", ", devices)}\n{Diary}");

        // A round also counts if the program ended during it. So the server may have counted more rounds than the player has finished.
        var (rounds, inTournaments, tickets) = (books.Rounds, books.TournamentRounds, books.TournamentTickets);
        // With 5 finished rounds and 1 end of the program, 5 or 6 stored rounds pass.
        Assert.True(
            rounds + inTournaments >= Rounds.Count && rounds + inTournaments <= Rounds.Count + Ends,
            $"{rounds} rounds and {inTournaments} in tournaments, not {Rounds.Count}\n{Diary}");
        // One tournament round needs no ticket. Two rounds thus mean 1 ticket, or 0 or 1 if the
        // program ended once.
        Assert.InRange(tickets, inTournaments - 1 - Ends, inTournaments - 1);
        // The number of tickets may vary, so 2 chips per ticket are added back and tickets are
        // left out of the purchases. 98 chips with 1 ticket and 100 chips with none both give 100.
        return
        [
            $"{Backend.Commerce.AvailableCoins} coins, {Backend.Commerce.AvailableChips + 2 * tickets} chips",
            .. books.Read("SELECT printf('owns %d %s', count, product) FROM inventory WHERE account = $player ORDER BY product"),
            .. books.Read("SELECT printf('got %d %s', count, product) FROM gifts WHERE account = $player ORDER BY product"),
            .. books.Read(
                """
                SELECT printf('bought %d %s', count, product) FROM purchase_counts
                WHERE account = $player AND product NOT LIKE 'TicketTournament%' ORDER BY product
                """),
        ];
    }

    private void BuyBundle()
    {
        GoHome();
        while (IsOffered())
        {
            Visit<ShopView>(() => Views.OpenViewOnClick(typeof(ShopView)));
            // The offer can vanish while the shop loads, so this waits for either outcome, and the
            // search below may find no cell.
            Reach(() => !IsOffered() || Host.Scenes.FindAll<BundleCellView>().Any());
            if (Host.Scenes.FindAll<BundleCellView>().FirstOrDefault(static cell => cell.ProductBundle.Id == "Starter") is { } offer)
            {
                Host.Click(offer.GetInChildren<Button>()!);
                // Reaching the home screen also ends the wait. If the bundle is still offered
                // then, the loop visits the shop again.
                Reach(() => !IsOffered() || Navigation is { ViewControllerStack.Count: 1 }, "Get it");
            }
            GoHome();
        }

        static bool IsOffered() =>
            BundleAvailabilityManager.GetAllAvailableBundles(BundleBehaviour.Store).Any(static bundle => bundle.Id == "Starter");
    }

    private void CollectEventReward()
    {
        GoHome();
        EventData? data = null;
        Reach(() => (data = EventScheduler.GetAllEvents().FirstOrDefault(
            static data => data.Mode == Mode.SoloMode && data.StartDate < WallClock.UtcNow && data.EndDate > WallClock.UtcNow)) is not null);
        var events = Host.Scenes.Find<EventBackendBehaviour>()!;
        var isKnown = false;
        events.Refresh(_ => isKnown = true);
        Reach(() => isKnown);
        var room = events.GetAllEvents().Find(room => room.GetEventId() == EventUtils.GetEventId(data!));
        // A new room starts with two bots of the first stage already beaten, so the reward can be
        // claimed without playing those matches. An existing room is used as it is.
        if (room is null)
        {
            var state = new EventPlayerState { SoloProgresses = EventPlayerStateMethods.InitializeSoloProgress(data!) };
            state.SoloProgresses[0].BotProgresses = [new BotProgress { IsBeat = true }, new BotProgress { IsBeat = true }];
            events.JoinOrCreateRoom("weekly_event", data!, 1, state, joined => room = joined);
            Reach(() => room is not null);
        }
        if (!IsClaimed(room!))
        {
            Visit<EventView>(() => Views.OpenViewOnClick(typeof(EventView), data!, room!));
            Host.Scenes.FindAll<SoloModeRewardCell>().Last().ShowClaimView();
            // The claim is read from the room that the view holds, not from the local variable.
            Reach(() => IsOn<EventView>() && IsClaimed(EventView.s_Room!));
        }

        static bool IsClaimed(EventRoom room) => room.GetAllPlayerStates()[Player].SoloProgresses![0].Claimed;
    }

    private void PlayTournamentTwice()
    {
        PlayTournament();
        PlayTournament();
    }

    private void BuyChapter()
    {
        GoHome();
        if (HasAllChapters)
        {
            return;
        }
        Visit<CampaignWeekView>(() =>
        {
            // The campaign may lie outside the visible part of the list, so it is scrolled into
            // view and a frame passes before the click.
            var campaign = Host.Scenes.FindAll<CampaignStartedCell>().First().GetInChildren<Slab>()!;
            campaign.GetInParents<ScrollView>()!.Reveal(campaign.Object);
            Host.Frame();
            Host.Click(campaign);
        });
        Host.Scenes.FindAll<WeekButton>().Last().PurchaseWeek();
        Reach(() => HasAllChapters, "Get it");
    }

    private void PlayTeamGame()
    {
        GoHome();
        if (HasPlayed())
        {
            return;
        }
        Reach(
            () => IsOn<TeamCreateViewController>() || IsOn<TeamViewController>() || IsOn<TeamGameSummaryController>(),
            "Create team", "Find a team", "Team play", "New game");
        FoundTeam("Wordsmiths");
        // Three outcomes end the wait: the bets are shown, the round is already done, or it has
        // begun. Only the first needs a click on a bet.
        Reach(() => Find("25") is not null || HasPlayed() || IsPlaying(), "Play", "Continue");
        if (Find("25") is { } bet)
        {
            Host.Click(bet);
        }
        Reach(() => HasPlayed() || IsPlaying(), "Play", "Play for <*", "Continue");
        if (IsPlaying())
        {
            FinishRound();
        }

        // Without a team game or rounds the comparison gives false, so the step goes on to play.
        static bool HasPlayed() => Backend.Teams.TeamGame?.rounds?.Exists(static round => round.MeDone) == true;
    }

    private void ChangeNameAndAvatar()
    {
        GoHome();
        // Leaves only when the client reports both the name and avatar 5. A save that didn't take
        // effect is repeated, and the name is typed again only if it still differs.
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
        LogOut();
        GoHome();
    }
}
