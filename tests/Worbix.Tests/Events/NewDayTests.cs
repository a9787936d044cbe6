/*
 * Moves the clock past the end of campaigns, promotions, events and tournaments, and checks what
 * open screens then show and what is paid. A test opens the game at a chosen moment with OpenOn,
 * reaches a screen, and jumps ahead with Sleep, which also waits for newer settings from the
 * server. Where the server is stopped or must not be waited for, the test moves Clock.Ahead
 * itself. The dates are counted from SundayOfCampaign, and InPlayersTimeZone shifts them where the
 * player's midnight matters.
 */
using Worbix.Ads.CrossPromo;
using Worbix.Client.Rooms;
using Worbix.Events;
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Words;

namespace Worbix.Tests.Events;

/// <summary>The computer sleeps, or the game stays open overnight, and nobody presses anything.</summary>
public sealed class NewDayTests : RealServer
{
    /// <summary>
    /// Looked up anew at each use. It may be null before the main scene is open, so use it after
    /// OpenOn, which waits for an initialised manager.
    /// </summary>
    private CampaignManager Manager => Host.Scenes.Find<CampaignManager>()!;

    /// <summary>
    /// The view stays open through all jumps, so it must rebuild its prices itself. The entries of
    /// Prices stand for the four chapters in order, and true means that the chapter is still for
    /// sale.
    /// </summary>
    [Fact]
    public void A_chapter_that_opens_over_night_is_not_sold_in_the_morning_and_a_campaign_that_ends_goes()
    {
        // It is 18:00 on the last day of the first week, so the first chapter is open and the
        // other three have a price.
        OpenOn(InPlayersTimeZone(SundayOfCampaign.AddHours(18)));
        var campaign = Manager.Campaigns.Find(static campaign => campaign.Active())!;
        Manager.OpenChapters(campaign, "test");
        Arrive<CampaignWeekView>();
        Assert.Equal([false, true, true, true], Prices());

        // 18:00 plus 14 hours is 8:00 on Monday, in the second week.
        Sleep(TimeSpan.FromHours(14));
        Assert.Equal([false, false, true, true], Prices());
        Assert.True(Shows("5 · All chapters at once"));

        // Monday of the fourth week: all chapters are open, so there is nothing left to buy in
        // advance and another offer takes the place of the bundle.
        Sleep(TimeSpan.FromDays(14));
        Assert.Equal([false, false, false, false], Prices());
        Assert.True(Shows("5 · Worbix cup offer"));

        // Day 25 after the first Sunday. The campaign ended with day 21, so its view must close
        // without a press.
        Sleep(TimeSpan.FromDays(10));
        Host.Advance(2);
        Assert.False(IsOn<CampaignWeekView>());
        Assert.True(campaign.Ended);
        // Exactly one campaign is announced now, and it must be another one than the one that has
        // just ended.
        Assert.NotEqual(campaign.Name, Assert.Single(Manager.Campaigns, static campaign => campaign.ShouldAnnounce()).Name);
        // The home screen exchanges its cells a little later, so the test waits until the
        // announcement is there and the cell of the started campaign is gone.
        Wait(() => Host.Scenes.FindAll<CampaignAnnounceCell>().Any() && !Host.Scenes.FindAll<CampaignStartedCell>().Any());
    }

    [Fact]
    public void A_promotion_that_ends_is_replaced_on_the_home_screen()
    {
        IsShowcase = true;
        // 23.9 hours are 23:54, and the 0.2 hours below are 12 minutes, so the clock passes
        // midnight and shows 0:06.
        OpenOn(SundayOfCampaign.AddHours(23.9));
        Wait(() => Host.Scenes.FindAll<CrossPromotionButton>().Any());
        // Without a server, the home screen must find out from the clock and from what it already
        // knows. Sleep can't be used here, because it waits for new settings.
        StopServer();
        Clock.Ahead += TimeSpan.FromHours(0.2);
        Host.Advance(1);
        Assert.Single(Host.Scenes.FindAll<CrossPromotionButton>());
    }

    [Fact]
    public void A_game_that_its_campaigns_end_interrupts_is_told_and_given_back()
    {
        // Noon on the campaign's last day. One day later, the campaign is over while the game
        // still runs.
        OpenOn(InPlayersTimeZone(SundayOfCampaign.AddDays(21).AddHours(12)));
        Wait(Buy("AddOneChip", 5, CurrencyId.Chips));
        // Read after the purchase and before the game is paid, so this is the balance that the
        // refund must restore.
        var chips = Backend.Commerce.AvailableChips;
        OpenRematch();
        Arrive<CampaignView>().Play();
        // Resigning first asks for confirmation. The test cancels, so the game is still running
        // when the campaign ends.
        Arrive<CampaignGameSummaryController>().Resign();
        Assert.Equal(chips - 2, Backend.Commerce.AvailableChips);
        Wait(() => Shows("Pip wins if you give up now.\nAnother game costs chips again."));
        Press("Cancel");

        Sleep(TimeSpan.FromDays(1));
        Wait(() => Shows("Time ran out before your game ended*"));
        Press("OK");
        // The two chips come back after the message is confirmed.
        Wait(() => Backend.Commerce.AvailableChips == chips);
        Press("Continue");
        Wait(() => Shows("No games yet"));
        // The game is hidden, not deleted: the list from the server still contains it.
        Wait(() => Backend.Games.GetAllGameListsFromCache().Games.Count == 1);
    }

    [Fact]
    public void A_win_in_the_campaigns_last_minutes_is_told_once_though_the_player_still_looks_at_its_words()
    {
        // 23:54 on the last day, so that a sleep of 12 minutes ends the campaign.
        OpenOn(InPlayersTimeZone(SundayOfCampaign.AddDays(21).AddHours(23.9)));
        var campaign = Manager.Campaigns.Find(static campaign => campaign.Active())!;
        var game = Wait(Backend.Games.CreateCampaignBotGame(campaign.Weeks[0].CurrentBot.Id, 0));
        // The week must know the game's id, and the server must have stored it, before the week is
        // opened. Then the summary of this game appears.
        campaign.Weeks[0].BotGameId = game.id;
        Wait(Backend.States.UpdateCampaign(campaign));
        Wait(Manager.OpenWeek(campaign, 0));
        Arrive<CampaignGameSummaryController>();
        // Opens the words of the first round on top of the summary. The result must reach the
        // player although this screen covers it.
        Host.Scenes.FindAll<StatsController>(includeInactive: true).Single().OpenView(game, game.rounds![0]);
        Arrive<StatsController>();
        // Plays the rounds without the game screen: the board is rebuilt from the server's record,
        // and the solver's words are sent as the player's moves. The answer replaces the game,
        // because the next turn takes its current round from it.
        for (var round = 0; round < 3; round++)
        {
            var (board, moves) = (new Board(), new List<GameRoundMove>());
            var record = game.CurrentRound.board!;
            board.GenerateBoard(0, record.bonus, record.board, record.words, null);
            new Solver().FindAllWords(board, new HashSet<string>(), moves);
            game = Wait(Backend.Games.RoundDone(game, new GameRoundResult { Moves = moves, Score = moves.Sum(static move => move.TotalScore) })).game!;
        }

        Sleep(TimeSpan.FromHours(0.2));
        Arrive<CampaignWonLosePopup>();
        Assert.True(Shows("Pip bows to you*"));
        Assert.True(Backend.Player.HasInventory("AvatarPrize38"));
        Press("OK");
        // The stored week has let go of the game and marks the first bot as completed. So the win
        // isn't found again when the player goes back.
        Assert.True(PrivateUserStatePersistedData.Instance.GetCampaigns()[0].Weeks[0] is { BotGameId: 0, Bots: [{ Completed: true }, ..] });
        Back();
        Wait(() => Shows("Continue") && !Shows("Your turn"));
        // Gives the home screen a second in which a repeated popup would appear.
        Host.Advance(1);
        Assert.False(IsOn<CampaignWonLosePopup>());
    }

    /// <summary>The payment waits for a connection. When it is made, the campaign is over.</summary>
    [Fact]
    public void A_game_that_is_paid_too_late_can_be_played_in_the_next_campaign()
    {
        OpenOn(InPlayersTimeZone(SundayOfCampaign.AddDays(21).AddHours(12)));
        Wait(Buy("AddOneChip", 5, CurrencyId.Chips));
        // A rematch costs two chips. This balance must hold once the late payment is made, and
        // still after the game in the next campaign.
        var rest = Backend.Commerce.AvailableChips - 2;
        OpenRematch();
        // Stopped before the game is bought, so that the payment has to wait.
        StopServer();
        Press("Play against Pip - *");
        Press("OK");
        // The clock jumps past the campaign's end before the server is back. Sleep would wait for
        // settings that can't arrive.
        Clock.Ahead += TimeSpan.FromDays(1);
        StartServerAgain();
        Wait(() => Backend.Commerce.AvailableChips == rest);

        Sleep(TimeSpan.FromDays(70));
        // The first rival of the new campaign is marked as lost to, too. Otherwise the game would
        // be free and would prove nothing about the earlier payment.
        OpenRematch();
        Arrive<CampaignView>().Play();
        Arrive<CampaignGameSummaryController>();
        // Asks the server, so that a second payment would show even if the device didn't know
        // about it yet.
        Wait(Backend.Commerce.RequestGetAllBalancesBatch());
        Assert.Equal(rest, Backend.Commerce.AvailableChips);
    }

    /// <summary>
    /// The device may know from its clock that an event has ended, but the reward must wait until
    /// the server has settled the places.
    /// </summary>
    [Fact]
    public void Yesterdays_event_pays_by_the_places_that_the_server_has_settled()
    {
        OpenOn(SundayOfCampaign.AddHours(12));
        Wait(Buy("AddOneChip", 20, CurrencyId.Chips));
        var data = EventScheduler.GetAllEvents().First(static data => data.Mode == Mode.HighScore);
        EventRoom? played = null;
        Host.Scenes.Find<EventBackendBehaviour>()!.JoinOrCreateRoom("daily_event", data, 20, new EventPlayerState { Score = 9999 }, room => played = room);
        Wait(() => played is not null);
        var views = Host.Scenes.Find<InstantiatedViews>()!;
        var news = new FeatureBreadcrumb { m_Feature = GameFeature.Tournaments };
        Open(news);
        Host.Advance(0.5f);
        // The event still runs, so even a leading score is no news yet.
        Assert.Equal(0, news.Object.GetInChildren<Badge>()!.Count);

        // The day passes without a server: the event is over by the clock, but its final places
        // haven't arrived.
        StopServer();
        Clock.Ahead += TimeSpan.FromDays(1);
        views.OpenViewOnClick(typeof(EventListView));
        Host.Advance(1);
        Host.Scenes.FindAll<EventCellController>().Single(cell => cell.Object.GetAllInChildren<Label>().Any(label => label.Text == "High score")).FireOnClick();
        Arrive<EventView>();
        // The list leads to the new day's event, which the player hasn't joined. Yesterday's room
        // must not be shown there.
        Assert.Null(EventView.s_Room);
        Back();
        // Yesterday's event, opened with its own room. Until the server answers, it offers neither
        // a reward nor another round.
        views.OpenViewOnClick(typeof(EventView), data, played!);
        Host.Advance(0.5f);
        Assert.False(Shows("Collect") || Shows("Play for*"));

        StartServerAgain();
        Wait(() => Shows("Collect"));
        Assert.Equal(EventStatus.Ended, EventView.s_Room!.GetStatus());
        Wait(() => news.Object.GetInChildren<Badge>()!.Count == 1);

        // The badge counts again when its object is hidden and shown. The collected reward must not count, even before the server's answer.
        news.SetActive(false);
        Host.Scenes.Find<EventBackendBehaviour>()!.ClaimLeaderboardRewards(EventView.s_Room!, Backend.Player.GetUserId());
        news.SetActive(true);
        Assert.Equal(0, news.Object.GetInChildren<Badge>()!.Count);
    }

    /// <summary>
    /// Two days with the same score in the same kind of event. The reward of the first day must not
    /// count as already claimed on the second.
    /// </summary>
    [Fact]
    public void A_player_who_wins_the_daily_event_again_is_paid_again()
    {
        OpenOn(SundayOfCampaign.AddHours(12));
        for (var day = 0; day < 2; day++)
        {
            // The condition on the end date makes the second turn take the new event and not the
            // one that was just collected.
            var data = EventScheduler.GetAllEvents().First(data => data.Mode == Mode.HighScore && data.EndDate > Clock.GetUtcNow());
            EventRoom? played = null;
            Host.Scenes.Find<EventBackendBehaviour>()!.JoinOrCreateRoom("daily_event", data, 20, new EventPlayerState { Score = 9999 }, room => played = room);
            Wait(() => played is not null);
            Host.Scenes.Find<InstantiatedViews>()!.OpenViewOnClick(typeof(EventView), data, played!);
            Arrive<EventView>();
            Sleep(TimeSpan.FromDays(1));
            var coins = Backend.Commerce.AvailableCoins;
            Press("Collect", "Continue", "Continue");
            // The second reward of the first place is the coins, because chips are listed before
            // them.
            Wait(() => Backend.Commerce.AvailableCoins == coins + data.RewardRanges![0].Rewards![1].Amount);
        }
    }

    [Fact]
    public void Events_that_end_while_their_list_is_open_offer_what_was_won()
    {
        // Noon in UTC, so the 13 hours of sleep end at 1:00 on the next day, after the event.
        OpenOn(SundayOfCampaign.AddHours(12));
        var data = EventScheduler.GetAllEvents().First(static data => data.Mode == Mode.HighScore);
        EventRoom? played = null;
        Host.Scenes.Find<EventBackendBehaviour>()!.JoinOrCreateRoom("daily_event", data, 20, new EventPlayerState { Score = 9999 }, room => played = room);
        Wait(() => played is not null);
        Host.Scenes.Find<InstantiatedViews>()!.OpenViewOnClick(typeof(EventListView));
        Host.Advance(2.5f);
        Assert.False(Shows("ENDED"));

        Sleep(TimeSpan.FromHours(13));
        Wait(() => Shows("ENDED"));
    }

    [Fact]
    public void An_event_that_ends_under_a_popup_disturbs_nobody_and_says_so()
    {
        // The event is opened but not joined, so there is nothing to collect and the view only has
        // to say that it is over.
        OpenOn(SundayOfCampaign.AddHours(12));
        var views = Host.Scenes.Find<InstantiatedViews>()!;
        views.OpenViewOnClick(typeof(EventView), EventScheduler.GetAllEvents().First(static data => data.Mode == Mode.HighScore));
        Arrive<EventView>();
        views.OpenModalOnClick(nameof(AboutBoostersPopup));
        Arrive<AboutBoostersPopup>();

        Sleep(TimeSpan.FromHours(13));
        // Leaves time in which the view beneath could wrongly come to the front or close the
        // popup.
        Host.Advance(3);
        Assert.True(IsOn<AboutBoostersPopup>());
        Back();
        Assert.True(IsOn<EventView>());
        Assert.Contains(Host.Scenes.FindAll<Tag>(), static tag => tag.Text == "This event is over");
    }

    [Fact]
    public void A_tournament_that_ends_while_the_player_chooses_a_game_offers_there_what_was_won()
    {
        OpenOn(SundayOfCampaign.AddHours(12));
        CoreSessionPlayerPersistedData.Instance.Set(Wait(Backend.Games.AddUserExperience(400))!.user!);
        Wait(Backend.Tournaments.PlayTournamentRound(new GameRoundResult { Score = 1 }));
        // Stops 15 seconds before the end, so that the screen for new games opens while the
        // tournament still runs.
        Sleep(TournamentHelper.GetRemainingTimeSpan() - TimeSpan.FromSeconds(15));
        Host.Scenes.Find<NewGameController>()!.Open();
        Arrive<NewGameController>();
        // Moved without Sleep, so the tag must appear whether or not new settings have come.
        Clock.Ahead += TimeSpan.FromSeconds(15);
        Wait(() => Host.Scenes.FindAll<Tag>().Any(static tag => tag.Text == "See your rewards!"));
    }

    /// <summary>The last day of the campaign's first week. The fourth and last week ends on the Sunday after Christmas.</summary>
    private static DateTime SundayOfCampaign
    {
        // From the 7th of December on, 25 days ahead is already the next year, so that year's
        // Christmas is taken. If Christmas is a Wednesday, (7 - 3) % 7 = 4 days lead to the Sunday
        // after it, and 4 - 21 = -17 gives the 8th of December. The remainder keeps the 25th
        // itself when it is a Sunday.
        get
        {
            var christmas = new DateTime(WallClock.UtcNow.AddDays(25).Year, 12, 25, 0, 0, 0, DateTimeKind.Utc);
            return christmas.AddDays((7 - (int)christmas.DayOfWeek) % 7 - 21);
        }
    }

    /// <summary>The moment when the player's clock shows this time. Campaigns and their chapters begin and end at the player's midnight, events and tournaments at that of UTC.</summary>
    private static DateTime InPlayersTimeZone(DateTime time) => time - TimeZoneInfo.Local.GetUtcOffset(time);

    /// <summary>
    /// One entry for each week button, in the order in which the scene returns them.
    /// </summary>
    private bool[] Prices() =>
        [.. Host.Scenes.FindAll<WeekButton>().Select(static week => week.Object.GetAllInChildren<ButtonFace>().Any(static face => face.Price > 0))];

    /// <summary>
    /// The order matters. The offset is measured before WallClock reads the moved clock, and it is
    /// set before the start, so that server and game begin at the date. The main scene opens once
    /// settings have arrived, and the test goes on when the campaigns are initialised.
    /// </summary>
    private void OpenOn(DateTime date)
    {
        Clock.Ahead = date - WallClock.UtcNow;
        StartServer();
        StartGame();
        WallClock.Source = Clock;
        RegisterGuest();
        Wait(() => Backend.Settings.TimeStamp > 0);
        OpenMainScene();
        Wait(() => Host.Scenes.Find<CampaignManager>()?.Initialized == true);
        Host.Advance(1);
    }

    /// <summary>The player has lost to the first rival once, so the next game costs chips.</summary>
    private void OpenRematch()
    {
        var campaign = Manager.Campaigns.Find(static campaign => campaign.Active())!;
        campaign.Weeks[0].CurrentBot.Attempts = 1;
        Wait(Backend.States.UpdateCampaign(campaign));
        Wait(Manager.OpenWeek(campaign, 0));
        Arrive<CampaignView>();
    }

    /// <summary>
    /// Needs a running server. The known time stamp is read before the next frame lets the game
    /// notice the jump, so that the wait ends with settings that are newer than the jump.
    /// </summary>
    private void Sleep(TimeSpan time)
    {
        Clock.Ahead += time;
        var known = Backend.Settings.TimeStamp;
        Host.Frame();
        Wait(() => Backend.Settings.TimeStamp > known);
        Host.Advance(1);
    }
}
