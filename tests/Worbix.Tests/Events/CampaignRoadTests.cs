/*
 * Plays campaigns through the screens of the game against a running server. A test usually starts
 * the server and the game, registers a guest and calls OpenGame; calling StartGame again stands
 * for a restart of the program. PlayRound goes from the summary page through a round and back, and
 * ClosePopups clears away what would cover the next button. Answers arrive late, so tests wait for
 * a result before they check it, and some stop the server or change screens in between.
 */
using Worbix.Account;
using Worbix.Events;
using Worbix.Round;

namespace Worbix.Tests.Events;

/// <summary>Players find the campaign of the real server on the home screen and play it.</summary>
public sealed class CampaignRoadTests : RealServer
{
    /// <summary>
    /// Looked up at each use, because a restart builds new scenes and the campaign of the earlier
    /// run would be stale. It needs a loaded CampaignManager and an active campaign.
    /// </summary>
    private CampaignData Campaign => Host.Scenes.Find<CampaignManager>()!.Campaigns.Find(campaign => campaign.Active())!;

    [Fact]
    public void A_player_who_beats_a_rival_gets_the_prizes_and_meets_the_next_one_also_after_a_restart()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenGame();
        ClosePopups();
        Assert.True(Campaign.Weeks.Count == 4 && Campaign.Weeks.TrueForAll(week => week.Bots.Count == 4));
        // Taken before the match, so that the prize of 10 coins can be told from what the guest
        // already had.
        var coins = Backend.Commerce.AvailableCoins;

        Host.Click(Host.Scenes.FindAll<CampaignStartedCell>().First().GetInChildren<Slab>()!);
        Arrive<CampaignWeekView>();
        Press("Chapter 1");
        Arrive<CampaignView>();
        Press("Play against Pip");
        Arrive<CampaignGameSummaryController>();

        PlayRound();
        // Remembered to prove that the restarted game resumes this match instead of beginning
        // another.
        var game = Campaign.Weeks[0].BotGameId;

        StartGame();
        Wait(() => Backend.Commerce.CommerceData.HasProducts);
        OpenGame();
        ClosePopups();
        Assert.Equal(game, Campaign.Weeks[0].BotGameId);
        Host.Click(Host.Scenes.Find<CampaignBotGameCell>()!);
        // Rivals can't be invited to other games.
        var sides = Arrive<CampaignGameSummaryController>().Object.GetAllInChildren<PlayerDataController>();
        Assert.Equal([true, false], sides.Select(static side => side.GetInChildren<Button>()!.IsInteractable));
        // With the round before the restart these make three, which decides the match.
        PlayRound();
        PlayRound();

        // The result appears at once, before a quick player has left the page.
        Assert.True(IsOn<CampaignWonLosePopup>());
        Assert.True(Shows("You won"));
        // Checked before and after the coins arrive: the avatar must be there at once, and the
        // server's answer must not take it away again.
        Assert.True(Backend.Player.HasInventory("AvatarPrize38"));
        Wait(() => Backend.Commerce.AvailableCoins == coins + 10);
        Assert.True(Backend.Player.HasInventory("AvatarPrize38"));
        Press("OK");
        ClosePopups();
        Press("Continue");
        Arrive<CampaignView>();
        // The won match is over, so the next rival is up and no game is attached to the chapter
        // yet.
        Assert.Equal("CAMPAIGN_BOT_TINSEL", Campaign.Weeks[0].CurrentBot.NameTag);
        Assert.Equal(0, Campaign.Weeks[0].BotGameId);
    }

    [Fact]
    public void A_round_that_waits_for_the_server_is_not_played_again()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenGame();
        ClosePopups();
        Host.Click(Host.Scenes.FindAll<CampaignStartedCell>().First().GetInChildren<Slab>()!);
        Press("Chapter 1", "Play against Pip");
        var summary = Arrive<CampaignGameSummaryController>();
        // Stopped before the first round, so both rounds below are finished without reaching the
        // server.
        StopServer();
        for (var round = 0; round < 2; round++)
        {
            Press("Play");
            Arrive<GameController>().EndGame();
            Arrive<GameOverController>();
            Host.Advance(6);
            Host.Click(Host.Scenes.Find<GameOverController>()!);
            Arrive<StatsController>();
            Back();
            Arrive<CampaignGameSummaryController>();
        }

        // Rounds count from 0, so both rounds have been played, but the game can't move on to
        // round 2 before the server has answered.
        Assert.True(summary.Game!.CurrentRound is { round: 1, MeDone: true });
        Assert.Contains(summary.Object.GetAllInChildren<ButtonFace>(), static face => face is { Text: "Waiting", Object.IsActiveInTree: true });
        // Calls the method directly, since the button already reads Waiting. The game must refuse
        // with a message, which the OK below closes.
        summary.PlayGame();
        Host.Advance(1);
        Assert.False(IsOn<GameController>());
        Press("OK");
        Host.Scenes.Find<ViewNavigationManager>()!.PopToRoot();
        Host.Advance(1);
        ClosePopups();
        Assert.True(Shows("Waiting"));

        StartServerAgain();
        Host.Click(Host.Scenes.Find<CampaignBotGameCell>()!);
        Press("Play");
        Arrive<GameController>();
        // The third round opens, so neither of the two played offline is offered again.
        Assert.Equal(2, GameResultData.Instance!.currentGameRound!.round);
    }

    [Fact]
    public void The_offer_opens_all_chapters_for_good()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        SavePlayMoney(weeks: 3);
        OpenGame();
        ClosePopups();
        var coins = Backend.Commerce.AvailableCoins;

        Host.Click(Host.Scenes.FindAll<CampaignStartedCell>().First().GetInChildren<Slab>()!);
        Arrive<CampaignWeekView>();
        Press("5 · All chapters at once");
        Arrive<CampaignSpecialOfferPopup>();
        // Enter must not trigger the purchase, which the missing button text Get it shows.
        Host.Keyboard.Press(Key.Enter);
        Host.Advance(1);
        Assert.False(Shows("Get it")); // The player only pays by pressing the button with the price.
        Press("5");
        Press("Get it");
        // The coins come from the server, so their arrival shows that the purchase has been
        // booked.
        Wait(() => Backend.Commerce.AvailableCoins == coins + 250);
        Host.Advance(1);
        Press("Later");
        Arrive<CampaignWeekView>();
        Assert.True(Backend.Player.HasInventory("AvatarPrize11"));
        // The page is still open from before the purchase and must show all chapters as playable
        // without being opened again.
        Assert.All(Host.Scenes.FindAll<WeekButton>(), static week => Assert.Contains("Play now", week.Object.GetAllInChildren<Label>().Select(static label => label.Text)));

        // The purchase has to survive a restart, not just live in the objects of this run.
        StartGame();
        OpenGame();
        Assert.True(Campaign.SpecialOfferPurchased);
    }

    [Fact]
    public void What_is_bought_without_a_connection_is_not_sold_again_once_it_has_come()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        SavePlayMoney(weeks: 3);
        OpenGame();
        ClosePopups();
        Host.Scenes.Find<CampaignManager>()!.OpenChapters(Campaign, "test");
        Press("5 · All chapters at once");
        Arrive<CampaignSpecialOfferPopup>();
        // The offer is already on screen when the connection goes, so only the purchase itself
        // meets the stopped server.
        StopServer();
        Press("5", "Get it", "OK");
        // While the purchase is pending, the price is still shown.
        Assert.True(Shows("5"));

        StartServerAgain();
        // Once the server is back, the purchase completes without another press, and the price
        // disappears.
        Wait(() => Shows("Change avatar"));
        Assert.False(Shows("5"));
    }

    [Fact]
    public void Nobody_is_promised_an_avatar_again_or_sold_chapters_that_they_have_beaten()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenGame();
        ClosePopups();
        // An earlier campaign in which the first rival of this one was beaten. Of the four rivals
        // only three may then promise their avatar.
        PrivateUserStatePersistedData.Instance.AddCampaign(new CampaignUserState
        {
            Id = Campaign.Id - 1, Weeks = [new WeekUserState { Bots = [new BotUserState { Id = Campaign.Weeks[0].Bots[0].Id, Completed = true }] }],
        });
        Wait(Host.Scenes.Find<CampaignManager>()!.OpenWeek(Campaign, 0));
        var view = Arrive<CampaignView>();
        Assert.Equal(3, view.Object.GetAllInChildren<Label>().Count(static label => label.Text.StartsWith("Their avatar", StringComparison.Ordinal)));
        Back();

        Host.Scenes.Find<CampaignManager>()!.OpenChapters(Campaign, "test");
        // The order matters: the first call adds no avatars and must see the promise. The second
        // adds both prizes first, after which nothing is left to promise.
        Assert.True(OffersAvatars());
        Assert.False(OffersAvatars("AvatarPrize11", "AvatarPrize12"));
        Back();

        Campaign.Completed = true;
        Host.Scenes.Find<CampaignManager>()!.OpenChapters(Campaign, "test");
        Arrive<CampaignWeekView>();
        Assert.False(Shows("5 · All chapters at once"));

        // Expects the chapter page to be open and leaves it open, so it can be called repeatedly.
        // The offer is read before Back closes it.
        bool OffersAvatars(params string[] won)
        {
            var chapters = Arrive<CampaignWeekView>();
            // Adds the avatars just before the offer opens. The server's next answer removes them, because only the device has them.
            Array.ForEach(won, static name => WxCoreUserWrapper.Default.AddItemToInventory(new Item { name = name, count = 1 }));
            chapters.OpenSpecialOfferPopup();
            Arrive<CampaignSpecialOfferPopup>();
            var isOffered = Shows("With avatars*");
            Back();
            return isOffered;
        }
    }

    [Fact]
    public void A_chapter_that_is_paid_for_opens_even_when_the_program_ends_before_the_answer()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenGame();
        var campaign = Campaign;
        Assert.False(campaign.Weeks[3].Purchased);
        var ledger = Locator.Get<Ledger>();
        // The purchase is deliberately not awaited. One frame lets it begin, then the restart
        // discards everything that was waiting for the answer.
        _ = ledger.Buy(campaign.Weeks[3].EarlyAccessProductName, PurchaseReason.NewPromotionCampaignChapter, new OpenChapter(campaign.Id, 3));
        Host.Frame();

        StartGame();
        OpenGame();
        Wait(() => Campaign.Weeks[3].Purchased);
        // A guest registered this way starts with 100 coins, so 60 means that the chapter was
        // charged once, for 40. Repeating the purchase after the restart must not charge it again.
        Wait(() => Backend.Commerce.AvailableCoins == 60);
    }

    [Fact]
    public void Players_are_told_once_of_the_newest_chapter_when_they_have_learnt_the_game()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenGame();
        var popup = new CampaignPopUp();
        Assert.False(popup.IsAvailable());

        // A new player is not told yet; the level has to rise first. Even then an attempt against
        // the newest chapter's first rival silences the popup, because that chapter is already
        // known.
        Backend.Player.corePlayerData.SetUserLevel(4);
        var newest = Campaign.Weeks.FindLast(static week => week.Started)!;
        newest.Bots[0].Attempts = 1;
        Assert.False(popup.IsAvailable());

        newest.Bots[0].Attempts = 0;
        Assert.True(popup.IsAvailable());
        popup.Display();
        Arrive<CampaignChapterUnlockedPopup>();
        Assert.True(Shows($"Chapter {Campaign.Weeks.Count(week => week.Started)} is open!"));
        // Showing the popup marks all started chapters, not just the newest, so none of them is
        // announced later. Chapters that haven't started stay unmarked.
        Assert.True(Campaign.Weeks.TrueForAll(week => week.Started == week.ChapterUnlockedPopupShown));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_begun_on_another_device_opens_unless_the_player_has_gone_elsewhere(bool hasLeft)
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenGame();
        // Answers may open popups. The test waits for them and closes them, because a popup would count as leaving the screen.
        Wait(() => Skylance.QueueExecutor.GetRequestsOut() == 0);
        Host.Advance(1);
        ClosePopups();
        var week = Campaign.Weeks[0];
        // The game is created by a direct request, as another device would do it, and only its id
        // is given to the chapter.
        week.BotGameId = Wait(Backend.Games.CreateCampaignBotGame(week.CurrentBot.Id, 0)).id;
        // Without the cached copy, opening the chapter has to ask the server, which leaves time to
        // go to another screen.
        Skylance.TessaryCache.Clear();

        // Not awaited yet: the settings page below is opened while the request is under way.
        var opening = Host.Scenes.Find<CampaignManager>()!.OpenWeek(Campaign, 0);
        if (hasLeft)
        {
            Host.Scenes.FindAll<SettingsMobileController>(includeInactive: true).Single().Open();
        }
        Wait(opening);
        Host.Advance(1);
        // Exactly one of the two pages may be on screen. A late answer must not pull the player
        // away from the settings.
        Assert.Equal((hasLeft, !hasLeft), (IsOn<SettingsMobileController>(), IsOn<CampaignGameSummaryController>()));
    }

    [Fact]
    public void A_chapter_that_stands_open_follows_what_is_won_on_another_machine_also_under_new_settings()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenGame();
        ClosePopups();
        Wait(Host.Scenes.Find<CampaignManager>()!.OpenWeek(Campaign, 0));
        Arrive<CampaignView>();
        Assert.True(Shows("Play against Pip"));
        // New settings arrive while the chapter stands open. The page must go on following the
        // campaign's progress afterwards.
        Wait(Backend.Settings.RequestGetSettings());
        var kind = $"{UserStateType.PrivateClientOnlyReadWriteType}";
        // Reads and writes the state by direct requests, bypassing the running game, which
        // therefore learns of the victory only from the server.
        var state = Wait(Backend.Player.Requests.ReadUserState(kind)).GetUserState<PrivateUserState>();
        state.Campaigns.Find(known => known.Id == Campaign.Id)!.Weeks[0].Bots[0].Completed = true;
        Wait(Backend.Player.Requests.WriteUserState(kind, state));

        // The player doesn't leave the window. So only the regular refresh can show what they have done on another device.
        Host.Frame(120);
        Host.Advance(11);
        Wait(() => Shows("Play against Tinsel"));
        Press("Play against Tinsel");
        Arrive<CampaignGameSummaryController>();
        Assert.True(Campaign.Weeks[0].Bots[0].Completed);
    }

    [Fact]
    public void Answers_count_for_the_chapter_that_they_were_asked_for()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        OpenGame();
        ClosePopups();
        // With a start far in the future no chapter is open by date, so chapter 3 has to be
        // bought.
        Campaign.Weeks.ForEach(static week => week.StartDate = "2999-01-01");
        var view = Open(3);
        view.PurchaseChapter();
        Host.Advance(1);
        // The request alone costs nothing. The coins are untouched until the player confirms.
        Assert.Equal(100, Backend.Commerce.AvailableCoins);
        Host.Scenes.Find<MessageChoiceAlertView>()!.Confirm();
        // Another chapter is opened before the answer comes. The purchase must still go to chapter
        // 3 and leave chapter 2 closed.
        Open(2);
        Wait(() => Campaign.Weeks[3].Purchased);
        Host.Advance(0.5f);
        Assert.False(Campaign.Weeks[2].Purchased);

        Open(3);
        // The same view serves all chapters, so the new game's id could land in the chapter shown
        // by then. It belongs to chapter 3, where Play was called.
        view.Play();
        Open(2);
        Wait(() => Campaign.Weeks[3].BotGameId > 0);
        Assert.Equal(0, Campaign.Weeks[2].BotGameId);

        CampaignView Open(int week)
        {
            Wait(Host.Scenes.Find<CampaignManager>()!.OpenWeek(Campaign, week));
            return Arrive<CampaignView>();
        }
    }

    /// <summary>
    /// The order is needed: the settings must have arrived before the main scene opens, and the
    /// campaigns are ready only when the manager says so.
    /// </summary>
    private void OpenGame()
    {
        Wait(() => Backend.Settings.TimeStamp > 0);
        OpenMainScene();
        Wait(() => Host.Scenes.Find<CampaignManager>()?.Initialized == true);
        Host.Advance(1);
    }

    /// <summary>Closes the popups for achievements. They appear whenever the server has counted an achievement.</summary>
    private void ClosePopups()
    {
        // Stops at the popup for a won or lost match, because tests check that one and close it
        // themselves. Each Pop needs a moment before the next view becomes current.
        while (Host.Scenes.Find<ViewNavigationManager>()!.CurrentView is { isModal: true } && !IsOn<CampaignWonLosePopup>())
        {
            Host.Scenes.Find<ViewNavigationManager>()!.Pop();
            Host.Advance(1);
        }
    }

    /// <summary>Finds every word of the board.</summary>
    private void PlayRound()
    {
        ClosePopups();
        Press("Play");
        Arrive<GameController>();
        Host.Advance(1);
        var result = GameResultData.Instance!;
        // Entering all possible moves and their total gives the best score of the board, enough to
        // beat the rival. Both must be set before EndGame, which closes the round.
        result.listMoves.AddRange(result.listAllMoves);
        result.totalScore = result.listAllMoves.Sum(move => move.TotalScore);
        Host.Scenes.Find<GameController>()!.EndGame();
        Arrive<GameOverController>();
        // Closing is tried again until the statistics appear, since the result page may not react
        // the first time.
        Wait(() =>
        {
            Host.Scenes.Find<GameOverController>()?.Close();
            return IsOn<StatsController>();
        });
        Host.Advance(1);
        ClosePopups();
        // The statistics must not show the round as still waiting for the server.
        Assert.False(Shows("Waiting"));
        Assert.True(Shows("Replay"));
        // Popups may appear at any moment and cover the page, so they are closed on each try. Back
        // is pressed only while the statistics are on top, otherwise it could leave the summary
        // page as well.
        Wait(() =>
        {
            ClosePopups();
            if (IsOn<StatsController>())
            {
                Back();
            }
            return Host.Scenes.Find<CampaignGameSummaryController>() is { IsActiveAndEnabled: true };
        });
        ClosePopups();
    }
}
