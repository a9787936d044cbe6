/*
 * Drives the profile page, the page of another player, the ranking lists, the award popup and the
 * list of blocked players without a real screen. The constructor opens the "Profile" sample
 * screen, and xUnit makes a new instance for each test, so tests share no page state through their
 * fields. Some tests call the controllers directly. Others set up ScriptedServices first and then
 * hand out the server's answers themselves, in the order in which the game needs them.
 * Host.Advance lets game time pass between the steps, and results are read from what the scene
 * shows.
 */
using Worbix.Account;
using Worbix.Gallery;
using Worbix.Lobby;

namespace Worbix.Tests.Account;

public sealed class ProfileTests : GameTest
{
    /// <summary>
    /// Stays null unless a test assigns it. That must happen before the action whose requests are
    /// to be answered by hand, and before the first use of the Answer helper below.
    /// </summary>
    private ScriptedServices _services = null!;

    public ProfileTests()
    {
        Open(SampleScreens.All["Profile"]());
        Host.Advance(1);
    }

    private ProfileControllerV2 Profile => Locator.Get<ProfileControllerV2>();

    private PlayerDetailControllerV2 Details => Locator.Get<PlayerDetailControllerV2>();

    /// <summary>
    /// Judged by whether the list's controller is in the scene, so it also notices a ranking that
    /// has stayed behind under another page.
    /// </summary>
    private bool ShowsRanking => Host.Scenes.FindAll<TopListContentControllerV2>().Any();

    [Fact]
    public void The_way_back_from_a_player_in_the_ranking_leads_to_the_ranking_once()
    {
        Profile.ShowTopListContent();
        Host.Advance(0.5f);
        Host.Click(Host.Scenes.FindAll<TopListCellController>().First(cell => cell.Row == 0).GetInChildren<Button>()!);
        Host.Advance(1);
        Assert.Equal("Anouk", Details.User?.GetUserNameStripped());
        Assert.False(ShowsRanking);

        // The first step back returns to the ranking and the second leaves the profile. Opened
        // again, the profile must start without the ranking, or the ranking would still be waiting
        // from the earlier visit.
        Back();
        Assert.True(ShowsRanking);
        Back();
        Profile.Open();
        Host.Advance(1);
        Assert.False(ShowsRanking);
    }

    [Theory]
    [InlineData(39, true)]
    [InlineData(40, false)]
    public void Only_below_the_highest_level_is_there_more_to_come(int level, bool hasMore)
    {
        // Levels 39 and 40 lie on both sides of the limit: at 39 the hint is shown, at 40 it is
        // gone.
        Backend.Player.corePlayerData.SetUserLevel(level);
        Profile.ShowRewardsContent();
        Assert.Equal(hasMore, Shows("There's more to come"));
    }

    [Fact]
    public void An_award_names_the_level_that_was_won_though_an_easier_one_is_still_open()
    {
        // Only level 3 of levels 1 to 3 is completed, so a search for the first open level or the
        // first in the list would end at level 1. The check relies on Shows comparing whole texts,
        // because "Speedster III" contains "Speedster I".
        Locator.FindObjectOfTypeAll<AchievementDetailsController>()!.Open(
            [.. Enumerable.Range(1, 3).Select(static level => new Achievement { name = "SPEEDSTER", level = level, userAchievement = { completed = level == 3 } })],
            null, 0);
        Host.Advance(1);
        Assert.Equal((true, false), (Shows("Speedster III"), Shows("Speedster I")));
    }

    [Fact]
    public void A_press_that_was_on_its_way_when_an_award_came_does_not_put_it_away_unread()
    {
        var award = Locator.FindObjectOfTypeAll<AchievementDetailsController>()!;
        ByItself(() => award.Open([new Achievement { name = "NOOB", level = 1, userAchievement = { completed = true } }], null, 0));
        // The same press is made twice. The first comes 0.4 seconds after the award has opened and
        // must leave it there. The second comes 0.4 + 0.5 + 0.4 = 1.3 seconds after the opening
        // and must close it. The loop variable is the expected result of each round.
        foreach (var isRead in new[] { false, true })
        {
            Host.Advance(0.4f);
            Host.Pointer.Press(new(4, 4));
            Host.Pointer.Release(new(4, 4));
            Host.Advance(0.5f);
            Assert.Equal(isRead, !award.Object.IsActive);
        }
    }

    /// <summary>On its first day, a tournament is filled with players who exist only as names.</summary>
    [Fact]
    public void Players_who_are_only_names_can_be_looked_at_but_not_invited()
    {
        // The user has a name but no userId, so there is nothing by which a request could address
        // them.
        Details.Open(new WxUserWrapper(new WorbixUser { username = "Yolanda" }));
        Host.Advance(1);
        var buttons = Details.Object.GetAllInChildren<Button>().Where(static button => button.Get<ButtonFace>()?.Text is "Play" or "Add friend" or "Block");
        // Distinct reduces the found buttons to their different states. Exactly one false means
        // that at least one of them was found and that none can be pressed. If no button were
        // found, the sequence would be empty and the test would fail.
        Assert.Equal([false], buttons.Select(static button => button.IsInteractable).Distinct());
    }

    /// <summary>The screen after a round compares with the best word of all rounds, which may be from a tournament or from practice.</summary>
    [Fact]
    public void The_best_word_of_all_rounds_stands_beside_that_of_the_classic_games() =>
        Assert.Equal((true, true), (Shows("Best word of all rounds"), Shows("118 points")));

    [Fact]
    public void The_servers_own_players_say_so_and_can_only_be_played_with()
    {
        Details.Open(new WxUserWrapper(new WorbixUser { userId = 7, username = "Darius", isBot = true }));
        Host.Advance(1);
        Assert.Equal((true, true, false, false), (Shows("Played by the computer"), Shows("Play"), Shows("Add friend"), Shows("Block")));

        // The counter-check with an ordinary player shows that the two missing buttons and the
        // note depend on isBot and not on the page.
        Back();
        Details.Open(new WxUserWrapper(new WorbixUser { userId = 4711, username = "Nora" }));
        Host.Advance(1);
        Assert.Equal((false, true, true), (Shows("Played by the computer"), Shows("Add friend"), Shows("Block")));
    }

    [Fact]
    public void The_player_is_listed_among_their_friends_as_soon_as_their_ranking_is_known()
    {
        // Must come before the ranking is opened, so that its requests wait for the answers given
        // below.
        _services = new ScriptedServices(Host);
        Profile.ShowTopListContent();
        Host.Advance(0.1f);

        // The friends arrive first, without the player. Only the second answer brings the player's
        // own ranking of 1400, which belongs between 1600 and 1200, so the row has to be inserted
        // into a list that is already there.
        _services.Server.Answer(new WorbixUserList { users = [Friend("Anouk", 1600), Friend("Pip", 1200)] });
        Host.Advance(0.1f);
        _services.Server.Answer(new UserStatistic { userId = 1, ranking = 1400 });
        Host.Advance(0.5f);

        // The rows are sorted by their Row, so the order in which the scene finds them doesn't
        // matter. The name is read as the second label beside the avatar, so a change to the order
        // of labels in a cell breaks this test and not the ranking.
        Assert.Equal(
            ["Anouk", "Juniper", "Pip"],
            Host.Scenes.FindAll<TopListCellController>().OrderBy(cell => cell.Row).Select(cell => cell.GetInChildren<AvatarImage>()!.Object.Parent!
                .GetAllInChildren<PlainLabel>().ElementAt(1).Text));
    }

    [Fact]
    public void Fresh_statistics_leave_the_tab_that_the_player_looks_at()
    {
        var statistics = Profile.GetInChildren<StatContentControllerV2>()!;
        statistics.ShowTournamentStats();
        // The new figures arrive while the tournament tab is open. Building the classic view at
        // this moment would take the player away from their tab.
        statistics.SetupStatsView(new UserStatistics { statistics = [new UserStatistic { userId = 1 }] });
        Assert.NotNull(Host.Scenes.Find<TournamentStatsView>());

        statistics.ShowClassicStats();
        Assert.Null(Host.Scenes.Find<TournamentStatsView>());
        // One statistic gives one page, so a second view here would be a leftover of the earlier
        // setup.
        Assert.Single(Host.Scenes.FindAll<ProfileStatsViewV2>());
    }

    [Fact]
    public void Fresh_statistics_leave_the_language_that_the_player_has_turned_to()
    {
        var statistics = Profile.GetInChildren<StatContentControllerV2>()!;
        // Two languages give two pages. The player turns to page 1, the second one, though it has
        // fewer matches than the first.
        var fresh = new UserStatistics { statistics = [new UserStatistic { userId = 1, matchesPlayed = 5 }, new UserStatistic { userId = 1, language = 2, matchesPlayed = 1 }] };
        statistics.SetupStatsView(fresh);
        var dots = statistics.GetInChildren<PageDots>()!;
        statistics.GetInChildren<PageRow>()!.TurnTo(1);
        Host.Advance(1);
        Assert.Equal(1, dots.Active);

        // The same figures come again, as after a refresh, and the page must stay at 1.
        statistics.SetupStatsView(fresh);
        Host.Advance(1);
        Assert.Equal(1, dots.Active);

        // Setting up the classic view itself, in contrast, begins again at page 0.
        statistics.SetupClassicStatsView(fresh);
        Host.Advance(1);
        Assert.Equal(0, dots.Active);
    }

    [Fact]
    public void A_player_who_has_played_no_tournament_is_invited_to_one()
    {
        Profile.GetInChildren<StatContentControllerV2>()!.ShowTournamentStats();
        // Empty statistics must lead to the invitation instead of a table of zeros.
        Host.Scenes.Find<TournamentStatsView>()!.SetupView(new TournamentPlayerStats(), ownStats: true);
        Assert.True(Shows("No tournaments yet"));
        Assert.False(Shows("Best place"));
    }

    [Fact]
    public void An_answer_about_somebody_else_changes_nothing()
    {
        _services = new ScriptedServices(Host);
        Details.Open(new WxUserWrapper(Friend("Anouk", 0)));
        Host.Advance(0.5f);
        Back();
        Details.Open(new WxUserWrapper(Friend("Pip", 0)));
        Host.Advance(0.5f);

        // Friend gives Anouk the id 105 and Pip the id 103. This answer belongs to Anouk, but
        // Pip's page is open by now. It must be dropped by its userId, so the page still shows no
        // statistics and goes on loading.
        _services.Server.Answer(new UserStatistics { statistics = [new UserStatistic { userId = 105 }] });
        Host.Advance(0.1f);
        Assert.Empty(Details.GetInChildren<StatContentControllerV2>()!.Object.GetAllInChildren<ProfileStatsViewV2>());
        Assert.NotNull(Details.GetInChildren<Loading>());
    }

    [Fact]
    public void The_older_ranking_has_its_choice_in_the_first_row()
    {
        Host.Scenes.Find<InstantiatedViews>()!.OpenViewOnClick(nameof(ProfileController));
        Host.Advance(0.5f);
        Host.Scenes.FindAll<ProfileController>().Single().GetInChildren<Tabs>()!.Select(3);
        Host.Advance(0.1f);
        // The number of rows is kept to recognise the change of list below. This only works while
        // the two lists of the sample data differ in length.
        var friends = Host.Scenes.FindAll<TopListCellController>().Count();

        Host.Scenes.FindAll<TopBarButtonsController>().Single().RightClicked();
        Host.Advance(0.1f);
        Assert.NotEqual(friends, Host.Scenes.FindAll<TopListCellController>().Count());
        // The bar with the choice is a row of the list itself, so it must be there again, at the
        // top, after the rows have been replaced.
        Assert.Equal(0, Host.Scenes.FindAll<TopBarButtonsController>().Single().Row);
    }

    [Theory]
    [InlineData("Add friend", "Remove friend", "addFriend")]
    [InlineData("Block", "Unblock", "blockUser")]
    public void What_the_server_refuses_is_taken_back(string before, string after, string request)
    {
        _services = new ScriptedServices(Host);
        Details.Open(new WxUserWrapper(Friend("Anouk", 0)));
        Host.Advance(0.5f);
        // The page asks for three things one after another: statistics, a list of users and the
        // user. Time passes between the answers so that the next request can go out before it is
        // answered.
        _services.Server.Answer(new UserStatistics { statistics = [] });
        Host.Advance(0.1f);
        _services.Server.Answer(new WorbixUserList { users = [] });
        Host.Advance(0.1f);
        _services.Server.Answer(Friend("Anouk", 0));
        Host.Advance(0.5f);
        // The button is kept as an object, because its text changes and a later search for the old
        // text would miss it.
        var button = Details.Object.GetAllInChildren<Button>().First(button => button.Get<ButtonFace>()?.Text == before);

        Host.Click(button);
        // The new text appears at once, before the server has answered.
        Assert.Equal(after, button.Face.Text);
        Host.Advance(0.1f);
        // The space before the name makes sure that the whole name of the last request is compared
        // and not just its ending.
        Assert.EndsWith($" {request}", _services.Server.TakeSent());
        // A plain text instead of the expected object counts as a refusal, and the button must go
        // back to its earlier text.
        _services.Server.Answer("not now");
        Host.Advance(0.1f);
        Assert.Equal(before, button.Face.Text);
    }

    [Fact]
    public void A_blocked_player_is_no_longer_a_friend()
    {
        var friend = Friend("Anouk", 0);
        _services = new ScriptedServices(Host);
        Details.Open(new WxUserWrapper(friend));
        Host.Advance(0.5f);
        Answer(new UserStatistics { statistics = [] }, new WorbixUserList { users = [] }, friend);
        Press("Add friend");
        Answer(friend);

        Press("Block");
        // Blocking a friend takes two answers here: the player's data, which now has the friend's
        // id among the blocked users, and then the friend. The button must offer the friendship
        // anew, not its removal.
        Answer(new WorbixSessionUser { userId = 1, blockedUsers = [friend.userId] }, friend);
        Assert.True(Shows("Add friend"));
    }

    [Theory]
    [InlineData(GameListType.GAMES, "resignGame")]
    [InlineData(GameListType.REQUESTS, "declineGame")]
    [InlineData(GameListType.INVITES, "declineGame")]
    public void An_opponent_in_a_running_game_is_only_blocked_after_a_question_and_the_game_ends(string list, string end)
    {
        Host.Scenes.Active.Add(new AlertViewManager());
        _services = new ScriptedServices(Host);
        var opponent = Friend("Anouk", 0);
        // Puts a running game against the opponent into the cache under the given list. The list
        // decides how the game ends: it is resigned in GAMES and declined in REQUESTS and INVITES.
        Backend.Games.ProcessGames(new GameList
        {
            games = [new Game { id = 7, state = (int)GameState.RUNNING, player1User = new WorbixUser { userId = 1 }, player2User = opponent, rounds = [new(), new(), new()] }],
        }, list, doCache: true);
        Details.Open(new WxUserWrapper(opponent));
        Host.Advance(0.5f);
        var button = Details.Object.GetAllInChildren<Button>().First(button => button.Get<ButtonFace>()?.Text == "Block");

        Host.Click(button);
        Host.Advance(0.5f);
        // The first press only asks, so the text hasn't changed yet.
        Assert.Equal("Block", button.Face.Text);
        // The question has a "Block" button of its own. The page's button carries the same text
        // and has to be excluded.
        Host.Click(Host.Scenes.FindAll<ButtonFace>().Last(face => face.Text == "Block" && face != button.Face));
        Host.Advance(0.5f);
        Assert.Equal("Unblock", button.Face.Text);
        // Nothing has been answered so far, so the first three answers serve the page itself and
        // the fourth is for blockUser.
        Answer(new UserStatistics { statistics = [] }, new WorbixUserList { users = [] }, opponent, new WorbixSessionUser { userId = 1 });
        // The order counts: first the block, then the end of the game, then the end of the
        // friendship.
        Assert.EndsWith($" blockUser {end} removeFriend", _services.Server.TakeSent());
    }

    [Fact]
    public void The_way_back_leads_past_everybody_whom_the_player_has_looked_at_and_their_own_page_is_another_one()
    {
        _services = new ScriptedServices(Host);
        var navigation = Host.Scenes.Find<ViewNavigationManager>()!;
        var before = navigation.CurrentView;
        Details.Open(new WxUserWrapper(Friend("Anouk", 0)));
        Host.Advance(0.5f);
        Host.Scenes.Find<GameStatisticsController>()!.Open(0);
        Host.Advance(0.5f);
        Details.Open(new WxUserWrapper(Friend("Bo", 0)));
        Host.Advance(0.5f);
        Assert.Equal("Bo", Details.User!.GetUserNameStripped());

        Back();
        Back();
        // The same controller has shown Bo in the meantime, so going back must restore the user
        // and not just the view.
        Assert.Equal("Anouk", Details.User.GetUserNameStripped());
        Back();
        Assert.Equal(before, navigation.CurrentView);

        // The default wrapper stands for the player themselves, which has to lead to the profile
        // page instead of the page for other players.
        Details.Open(WxCoreUserWrapper.Default);
        Host.Advance(0.5f);
        Assert.True(IsOn<ProfileControllerV2>());
    }

    [Fact]
    public void Unblocking_a_player_leads_back()
    {
        _services = new ScriptedServices(Host);
        // 105 is the id that Friend gives to Anouk.
        Backend.Player.corePlayerData.Set(new WorbixSessionUser { userId = 1, blockedUsers = [105] });
        Host.Scenes.Find<InstantiatedViews>()!.OpenViewOnClick(BlockedUserListController.ViewName);
        Host.Advance(0.5f);
        _services.Server.Answer(new UserList { user = [Friend("Anouk", 0)] });
        Host.Advance(0.1f);

        Host.Click(Assert.Single(Host.Scenes.FindAll<UserCellController>()).Object.GetAllInChildren<Button>().Last());
        Host.Advance(0.1f);
        // The player in this answer has no blocked users left, so the list is empty and closes
        // without a press on "back".
        _services.Server.Answer(new WorbixSessionUser { userId = 1 });
        Host.Advance(0.5f);
        Assert.Empty(Host.Scenes.FindAll<BlockedUserListController>());
        Assert.Empty(Backend.Player.GetBlockedUserIds());
    }

    /// <summary>
    /// Gives the answers in order. The pause before each one lets the game send the request that
    /// follows from the answer before it, and the longer one at the end lets the page settle.
    /// </summary>
    private void Answer(params object[] answers)
    {
        foreach (var answer in answers)
        {
            Host.Advance(0.1f);
            _services.Server.Answer(answer);
        }
        Host.Advance(0.5f);
    }

    /// <summary>
    /// The id comes from the length of the name: "Bo" is 102, "Pip" 103 and "Anouk" 105. Two
    /// friends in one test therefore need names of different lengths, or they would be the same
    /// user.
    /// </summary>
    private static WorbixUser Friend(string name, int ranking) => new() { userId = 100 + name.Length, username = name, ranking = ranking };
}
