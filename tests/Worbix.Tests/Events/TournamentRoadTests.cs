/*
 * Follows a player through a tournament with a real server: free and paid rounds, the change of
 * days, the end of the week, the reward and lost connections. OpenGame prepares a guest with
 * experience and chips, OpenTournament walks there from the home screen, and Round plays one round
 * with a given score and returns to the overview. The tests set Clock.Ahead to the time since the
 * tournament's beginning, so the values are not added up. Placements count from zero, so 0 is the
 * leader.
 */
using Worbix.Account;
using Worbix.Events;
using Worbix.Round;

namespace Worbix.Tests.Events;

/// <summary>A week of the tournament with the real server. The test only uses the game's buttons, beginning on the home screen.</summary>
public sealed class TournamentRoadTests : RealServer
{
    private ViewNavigationManager Navigation => Host.Scenes.Find<ViewNavigationManager>()!;

    /// <summary>Tournaments begin at midnight, so these tests begin at midnight, too.</summary>
    public TournamentRoadTests() => Clock = new MovedClock(new MovedClock { Ahead = WallClock.Today.AddDays(1) - WallClock.Now });

    [Fact]
    public void A_player_enters_climbs_and_collects_what_the_week_has_won()
    {
        OpenGame(experience: 400);
        var sent = new List<SentEvent>();
        // Keeps the reports that the game would send, for the check further below.
        TrackingMethods.Delivery = (name, variables) => sent.Add(new SentEvent(name, [.. variables]));
        var (chips, coins) = ReadBalance();
        OpenTournament();
        Press("Play");
        Press("Next (1/3)", "Next (2/3)", "Got it");
        // One point is so little that others will stand above the player.
        Round("Play", 1);
        // At this hour, the other players have played, too. The open screen gets their results from the server.
        Clock.Ahead = TimeSpan.FromHours(20);
        // Just over a minute on the open screen, which is enough for it to ask for new results by
        // itself.
        Host.Advance(61);
        Wait(() => TournamentHelper.GetDailyPlacement() > 0);
        Host.Advance(0.1f);
        Assert.DoesNotContain(Host.Scenes.Find<WeekSlider>()!.Object.GetAllInChildren<Group>(), static day => day.Alpha < 1);
        // The first round of a tournament is free.
        Assert.Equal(chips, Backend.Commerce.AvailableChips);
        Assert.NotEqual(0, TournamentHelper.GetDailyPlacement());
        Host.Advance(2);
        var own = Host.Scenes.FindAll<TournamentCell>().Single(static cell => cell.GetScore() == 1);
        var list = own.Object.GetInParents<ScrollView>()!.Box;
        // The player's row must have been scrolled into view: its centre lies at most half the
        // list's height from the list's centre.
        Assert.InRange(own.Box.WorldCentre.Y - list.WorldCentre.Y, -list.Height / 2, list.Height / 2);

        // The first press asks for the round, and Round presses the button of the same name that
        // follows.
        Press("Play for 2");
        Round("Play for 2", 100_000);
        Assert.Equal((chips - 2, 0), (Backend.Commerce.AvailableChips, TournamentHelper.GetDailyPlacement()));
        // Two rounds were played, but the start of the tournament is reported once.
        Assert.Equal(
            $"{Backend.Tournaments.Tournament!.tournamentId}",
            Assert.Single(sent, static report => report.Name == "happening_started")["happening_edition"]);

        // On the second day, the player hasn't played yet, but still leads the week.
        Clock.Ahead = TimeSpan.FromHours(44);
        // Others have points on the new day and the player has none, so the player isn't first
        // today. The weekly place must not change with it.
        Wait(() => TournamentHelper.GetDailyPlacement() > 0);
        Host.Advance(2);
        var figures = Host.Scenes.Find<StandingFigures>()!.Object.GetAllInChildren<Label>().Select(static label => label.Text);
        Assert.Contains(" 1 weekly place", string.Join(' ', figures));

        // The week has seven days, so it is over on the eighth.
        Clock.Ahead = TimeSpan.FromDays(8);
        Navigation.PopToRoot();
        Wait(TournamentHelper.IsTournamentFinished);
        (chips, coins) = ReadBalance();
        OpenTournament();
        // Opens another player's page from the leaderboard. After that, the leaderboard must still be open.
        Press("See leaderboard");
        Host.Scenes.FindAll<TournamentCell>().Last().OnCellClicked();
        Arrive<PlayerDetailControllerV2>();
        Back();
        Assert.False(Shows("See leaderboard"));
        // Each part of the reward has its own page, which has to be continued.
        Press("Collect", "Continue", "Continue", "Continue", "Continue");
        Wait(TournamentHelper.StartedTournamentButNotPlayed);
        // The winner has moved up, and the new division already counts before the next
        // tournament's first round.
        Assert.Equal(TournamentHelper.TOURNAMENT_DIVISION_ID101, TournamentHelper.GetMyDivision());
        Assert.Equal((chips + 20, coins + 100), (Backend.Commerce.AvailableChips, Backend.Commerce.AvailableCoins));

        // The next tournament only begins with the player's first round. Until then, the list of events must offer it with "Play now".
        Navigation.PopToRoot();
        Press("Events");
        Arrive<EventListView>();
        Assert.Contains(Host.Scenes.FindAll<Tag>(), static tag => tag.Text == "Play now");
    }

    [Fact]
    public void A_player_whose_first_round_brings_them_to_others_who_have_played_is_not_told_that_they_lead()
    {
        OpenGame(experience: 400);
        // Another player without a game around them. They register and play with 50 points before
        // the player's first round.
        var rival = new BareClient(DeploymentSettings.Current, () => Server.Address, "rival");
        rival.User = Wait(rival.SendAsync(new RequestAutoRegister { user = new SessionUser() }));
        Wait(rival.SendAsync(new RequestPlayTournamentRound { round = new GameRound(), score = 50, localTimestamp = $"{Wire.Utils.GetLocalEpochTimestamp()}" }));

        OpenTournament();
        Press("Play");
        Press("Next (1/3)", "Next (2/3)", "Got it");
        Round("Play", 20);
        // 20 points are fewer than the rival's 50, so the player is second and must not read that
        // they lead.
        Assert.Equal(1, TournamentHelper.GetDailyPlacement());
        var summary = Host.Scenes.FindAll<TournamentStatsViewController>(includeInactive: true).Single().Object;
        Assert.Contains("You've passed someone!", summary.GetAllInChildren<Label>().Select(static label => label.Text));
    }

    [Fact]
    public void A_ticket_that_is_paid_too_late_is_good_for_the_next_round()
    {
        OpenGame(experience: 400);
        OpenTournament();
        Press("Play");
        Press("Next (1/3)", "Next (2/3)", "Got it");
        Round("Play", 1);
        // Read after the free round, so that a difference later on comes from the ticket.
        var (chips, _) = ReadBalance();

        Press("Play for 2");
        // Stopped before the payment is confirmed, so that the order is sent to nobody and has to
        // wait.
        StopServer();
        Press("Play for 2");
        Press("Play for 2");
        // After this time, the game has stopped waiting and shows a message.
        Host.Advance(6);
        Press("OK");
        StartServerAgain();
        Navigation.Pop();
        // The late payment leaves a ticket in the ledger. It must not start a round by itself,
        // because the player has gone on to something else.
        Wait(() => Host.Scenes.Find<Ledger>()!.HasTicket("Tournament"));
        Host.Advance(1);
        Assert.False(Host.Scenes.Find<GameController>()?.IsActiveAndEnabled);

        Assert.False(Shows("Play for 2"));
        Press("Play");
        Round("Play", 2);
        // The two chips were taken once. The next button has a price again, so the ticket is used
        // up.
        Assert.Equal(chips - 2, ReadBalance().Chips);
        Press("Play for 2");
    }

    [Fact]
    public void Screens_that_stand_open_follow_the_week_to_its_end()
    {
        OpenGame(experience: 400);
        WallClock.Source = Clock;
        OpenTournament();
        Press("Play");
        Press("Next (1/3)", "Next (2/3)", "Got it");
        Round("Play", 50);
        Clock.Ahead = TimeSpan.FromHours(25);
        // One hour into the second day, the daily score is back at zero and the weekly score
        // remains.
        Wait(() => TournamentHelper.GetMyDailyTournamentParticipant() is { stats: { dailyScore: 0, score: 50 } });

        // One minute before the end, so the list opens while the tournament still runs.
        Clock.Ahead = TimeSpan.FromDays(7) - TimeSpan.FromMinutes(1);
        Host.Advance(2);
        Host.Scenes.Find<InstantiatedViews>()!.OpenViewOnClick(typeof(EventListView));
        Arrive<EventListView>();
        Assert.False(Shows("ENDED"));
        // The server sends no answer now. The game must see from its clock that the week is over.
        for (var step = 0; step < 5; step++, Clock.Ahead += TimeSpan.FromSeconds(25))
        {
            Host.Advance(0.1f);
        }
        Wait(() => Shows("ENDED") && TournamentHelper.IsTournamentFinished());
    }

    [Fact]
    public void What_was_collected_without_a_server_is_there_as_soon_as_the_server_knows_it_and_the_next_week_begins_free()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        Wait(Backend.Tournaments.PlayTournamentRound(new GameRoundResult { Score = 100_000, Experience = 400 }));
        Clock.Ahead = TimeSpan.FromDays(8);
        // Brings the finished tournament with its final places, from which the reward below is
        // read.
        Wait(Backend.Games.GetAllGameLists());
        var badge = Backend.Tournaments.GetWeeklyReward()!.productRewards![0].productName!;

        StopServer();
        // Not waited for, since no answer can come. The claim stays in the queue.
        TournamentClaim.Claim(Backend.Tournaments.Tournament!).LogFailure();
        Host.Advance(1);
        // The claim counts on the device at once: a new week has begun and its first round is
        // free. The round after it has its price again, though the server knows of neither.
        Assert.False(TournamentHelper.PlayerShouldPayForTournamentPlay());
        Backend.Tournaments.PlayTournamentRound(new GameRoundResult { Score = 10 }).LogFailure();
        Assert.True(TournamentHelper.PlayerShouldPayForTournamentPlay());

        StartServerAgain();
        // A new start of the game, so the claim and the round must have been stored to reach the
        // server.
        StartGame();
        Wait(() => Backend.Player.HasInventory(badge));
        // Both requests must be answered before the lists are fetched, or these might still show
        // the old week.
        Wait(() => Skylance.QueueExecutor.GetRequestsOut() == 0);
        Wait(Backend.Games.GetAllGameLists());
        // The round belongs to the new week: 10 points, without the 100,000 of the week before.
        Assert.Equal(10, TournamentHelper.GetMyWeeklyTournamentParticipant()?.stats?.score);
    }

    /// <summary>Experienced players get an introduction and one present.</summary>
    [Fact]
    public void Tournaments_introduce_themselves_with_a_present()
    {
        OpenGame(experience: 1000);
        var (chips, coins) = ReadBalance();
        // The buttons lead through the whole introduction. "Wear it" puts on the avatar that is
        // checked below.
        Press("Continue", "Get reward", "Wear it", "Continue", "Let's play");
        Wait(() => Backend.Player.HasInventory("NewTournamentRewards"));
        Assert.Equal((chips + 100, coins + 50), (Backend.Commerce.AvailableChips, Backend.Commerce.AvailableCoins));
        Assert.Equal(3035, CoreSessionPlayerPersistedData.Instance.GetAvatarId());
        // The present is in the inventory, so the introduction must not offer itself again.
        Assert.False(new NewTournamentPopUp().IsAvailable());
    }

    /// <summary>Requests the balance from the server, because the device doesn't know yet what new levels have paid.</summary>
    private (long Chips, long Coins) ReadBalance()
    {
        Wait(Backend.Commerce.RequestGetAllBalancesBatch());
        return (Backend.Commerce.AvailableChips, Backend.Commerce.AvailableCoins);
    }

    /// <summary>
    /// The guest must exist before experience and chips can be given. The returned user is stored,
    /// so that the device knows the new level before the home screen opens. The 20 chips pay for
    /// later rounds, and the language is fixed because the tests find buttons by their text.
    /// </summary>
    private void OpenGame(int experience)
    {
        StartServer();
        StartGame();
        RegisterGuest();
        CoreSessionPlayerPersistedData.Instance.Set(Wait(Backend.Games.AddUserExperience(experience))!.user!);
        Wait(Buy("AddOneChip", 20, CurrencyId.Chips));
        Wait(() => Backend.Tournaments.TournamentAllRewards is not null);
        LocalizationManager.SetUpLocalizer("en");
        OpenMainScene();
    }

    /// <summary>Opens the tournament. The home screen may show a popup first.</summary>
    private void OpenTournament()
    {
        Wait(() => Shows("Events"));
        Host.Advance(1);
        // A popup would cover the button for the events.
        if (Navigation.CurrentView!.isModal)
        {
            Navigation.Pop();
        }
        Press("Events", "Tournament");
    }

    /// <summary>
    /// Finds no words: it sets the total score and ends the game, and the usual way through the
    /// results follows. The tournament's overview must be open at the end, so that rounds can
    /// follow one another.
    /// </summary>
    private void Round(string play, int score)
    {
        Press(play);
        Wait(() => Host.Scenes.Find<GameController>() is { IsActiveAndEnabled: true });
        Host.Advance(1.5f);
        GameResultData.Instance!.totalScore = score;
        Host.Scenes.Find<GameController>()!.EndGame();
        Arrive<GameOverController>();
        // The result must be delivered before the screens are left.
        Wait(() => !Skylance.QueueExecutor.IsDelivering);
        // Clicks the result once a second until the statistics appear, because its animation may
        // take several clicks.
        Wait(() =>
        {
            Host.Advance(1);
            if (Host.Scenes.Find<GameOverController>() is { IsActiveAndEnabled: true } result)
            {
                Host.Click(result);
            }
            return Host.Scenes.Find<StatsController>() is { IsActiveAndEnabled: true };
        });
        Host.Advance(1);
        // After a great round, the popup of an achievement appears first.
        for (var views = 0; views < 4 && !Host.Scenes.Find<TournamentOverviewControllerV2>()!.IsActiveAndEnabled; views++)
        {
            Navigation.OnBackPressed();
            Host.Advance(2);
        }
        Assert.True(Host.Scenes.Find<TournamentOverviewControllerV2>()!.IsActiveAndEnabled);
        // Requests are answered one after another. So after this answer, the server has counted the round.
        Wait(Backend.Games.GetAllGameLists());
    }
}
