/*
 * Plays whole scenarios of the game against a running server, from the home screen to finished
 * games, new friends or refreshed settings. Each test goes through GoHome, which brings up server,
 * game, guest player and main scene, so anything that has to differ from the start is set before
 * that call. The tests then press buttons by their text, but they also call controllers and
 * Backend directly where a scenario needs a shortcut or a second player. Host.Advance lets the
 * game run for a while, Wait polls until a condition or request is done, and Clock.Ahead jumps
 * forward without playing the time in between.
 */
using Worbix.Lobby;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Tests.Lobby;

/// <summary>The game with a real server. The test only uses the game's buttons.</summary>
public sealed class WholeGameTests : RealServer
{
    [Fact]
    public void A_random_opponent_is_played_for_three_rounds_and_then_stands_among_the_finished_games()
    {
        GoHome();

        // The first round begins right away. Players must know in which language they look for words.
        FilePersistantManager.SetLanguage((int)Words.BoardConstants.Language.German);
        // The word language has to be set before this press, which starts round 1 directly. German
        // differs from the "en" that GoHome sets for the texts, so the check below can tell the
        // two apart.
        Press("Random");
        Wait(() => Host.Scenes.Find<GameController>() is { IsActiveAndEnabled: true });
        Assert.True(Host.Scenes.Find<WordController>()!.IsShowing("German"));
        for (var round = 1; round <= 3; round++)
        {
            // Round 1 is already running after "Random", so only rounds 2 and 3 are started from
            // the buttons.
            if (round > 1)
            {
                Press($"Play round {round}");
                Host.Advance(1);
                Press("Play");
            }
            // Waits until the time is over and the score has been counted.
            Host.Advance(130);
            // This condition acts as well as checks: every poll clicks the game over screen and
            // advances by 1, until the statistics are showing.
            Wait(() =>
            {
                Host.Click(Host.Scenes.Find<GameOverController>()!);
                Host.Advance(1);
                return Host.Scenes.Find<StatsController>() is { IsActiveAndEnabled: true };
            });

            Host.Scenes.Find<ViewNavigationManager>()!.PopToRoot();
            Host.Advance(1);
            Clock.Ahead += TimeSpan.FromMinutes(5);
            Host.Advance(11);
        }
        Wait(() => Shows("FINISHED"));
    }

    [Fact]
    public void The_end_of_a_game_is_announced_to_nobody_who_has_left_it()
    {
        GoHome();
        var game = Wait(Backend.Games.RequestRandomOpponent(0));
        Host.Scenes.Find<ClassicGameSummaryController>()!.Open(game);
        Host.Advance(0.8f);

        // The player gives up the game on a laptop. This machine finds out from the answer to "readGame", which only arrives when the player is back
        // on the home screen.
        var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop")
        {
            User = new SessionUser { userId = Skylance.QueueExecutor.UserId, session = Skylance.QueueExecutor.Session },
        };
        // The laptop carries the same user id and session as this machine, so the server takes the
        // resignation as the player's own.
        Wait(laptop.SendAsync(new RequestResignGame { game = new Game { id = game.id } }));
        // The plan must be in place before the summary screen next asks for the game, and Back
        // must come before the answer does.
        Weather.Plan("readGame", Fate.Answered, 2);
        Host.Advance(1);
        Back();
        // Waiting for the cache proves that the answer has arrived. Without it, the check for no
        // alert would also pass if the news were still on its way.
        Wait(() => Backend.Games.GetGameFromCache(game.id)?.ParsedState == GameState.FINISHED);
        Host.Advance(1);
        Assert.False(AlertViewManager.Instance!.IsShowingAlert);
    }

    [Fact]
    public void A_player_who_still_looks_at_their_round_sees_when_the_opponent_has_played_it_and_reads_on()
    {
        GoHome();
        var friend = new Neighbour(Clock);
        friend.Register();
        friend.Challenge(Backend.Player.GetUserId());
        var invitation = Wait(Backend.Games.GetAllGameLists()).Invites.Single();
        Wait(Backend.Games.AcceptGameInvite(invitation.id, invitation.language, invitation.type));
        var game = Wait(Backend.Games.GetGame(invitation.id));
        // Hands in an empty result instead of playing, so the player's side of round 1 is done
        // while the friend's is still open.
        Wait(Backend.Games.RoundDone(game, new GameRoundResult()));

        Host.Scenes.Find<StatsController>()!.OpenView(game, game.rounds![0]);
        Host.Advance(2);
        Assert.True(Shows("Not played yet"));
        var words = Host.Scenes.Find<StatsTableViewController>()!;
        // Changes both the list and the scroll position, so that the checks at the end would
        // notice if the opponent's result reset the view.
        words.SwapActiveContent(showAllWords: true);
        words.tableView.ScrollTo(10);
        words.OnValueChanged();
        friend.PlayRounds();
        var start = Host.Clock.Now;
        Wait(() => !Shows("Not played yet"));
        Assert.InRange(Host.Clock.Now - start, 0, 15);
        Assert.True(words.showAllWords);
        Assert.Equal(10, words.tableView.FirstVisibleRow);
    }

    [Fact]
    public void A_player_who_goes_elsewhere_while_an_opponent_is_looked_for_can_ask_for_the_next_one()
    {
        GoHome();
        Wait(() => Host.Scenes.Find<MainTableViewContoller>()!.IsLoaded);
        Host.Scenes.Find<NewGameController>()!.Open();
        Host.Advance(1);
        Press("Random opponent");
        // Leaves the screen while the search is under way. After the Pop, the button must offer
        // "Random opponent" again.
        Host.Scenes.Find<ViewNavigationManager>()!.GoOn(Host.Scenes.Find<FriendsViewController>()!.Open);
        Host.Advance(1);
        Host.Scenes.Find<ViewNavigationManager>()!.Pop();
        Host.Advance(1);
        Wait(() => Shows("Random opponent"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_a_server_an_opponent_is_looked_for_as_long_as_the_player_waits(bool waits)
    {
        GoHome();
        StopServer();
        Press("Random");
        Host.Advance(6);
        Assert.True(Shows("No connection"));
        if (!waits)
        {
            Press("Don't wait");
        }
        StartServerAgain();
        Host.Advance(15);
        // Refreshes the cached lists that the next line counts. With waits true there must be 1
        // game and its board open; with false, 0 games and no board.
        Wait(Backend.Games.GetAllGameLists());
        Assert.Equal(waits ? 1 : 0, Backend.Games.GetAllGameListsFromCache().Games.Count);
        Assert.Equal(waits, Host.Scenes.Find<GameController>() is { IsActiveAndEnabled: true });
    }

    [Fact]
    public void Friends_from_the_social_network_can_be_challenged_after_a_login_there()
    {
        IsShowcase = true;
        GoHome();
        // Added only after GoHome, because it goes into the active scene, which is the main scene
        // from then on.
        Host.Scenes.Active.Add(new FacebookIntegration());
        Host.Scenes.Find<FriendsViewController>()!.Open();
        Host.Advance(1);
        Host.Scenes.Find<Tabs>()!.Select(2);
        Press("Log in with Facebook");
        Press("Log in");
        Wait(() => Shows("Wren"));
        Assert.True(Shows("Tamsin O."));

        Host.Click(Host.Scenes.FindAll<UserCellController>().First(cell => cell.GetInChildren<PlainLabel>()!.Text == "Hazel").GetInChildren<ButtonFace>()!);
        Host.Advance(1);
        Press("Invite");
        Wait(IsOn<ClassicGameSummaryController>);
        // Checked as soon as the screen is on, with no Advance between, since passing time would
        // hide a delay.
        Assert.True(Host.Attention.IsComplete, "The player has asked for this game, so its screen takes presses at once");
        Arrive<ClassicGameSummaryController>();
        Back();
        Host.Scenes.Find<Tabs>()!.Select(2);

        // After a logout from the social network, its friends are no longer shown, because another player may use this machine.
        FacebookIntegration.Instance!.FacebookLogOut();
        // No time passes after the logout, so the list must be empty and the login button back at
        // once.
        Assert.Empty(FacebookIntegration.Instance!.WorbixUsers);
        Assert.True(Shows("Log in with Facebook"));
    }

    [Fact]
    public void A_player_who_doesnt_want_to_be_the_social_networks_player_is_logged_out_there_also_by_the_back_key()
    {
        IsShowcase = true;
        GoHome();
        Host.Scenes.Active.Add(new FacebookIntegration());
        // Not awaited yet, because the login only completes once "Log in" is pressed on the next
        // line.
        var login = Outside.SocialNetwork.LogIn();
        Press("Log in");
        var account = Wait(login)!;
        var robin = new SessionUser
        {
            username = "Robin", password = Encryption.Encode("12345"), facebookId = account.UserId, facebookAccessToken = account.AccessToken,
        };
        // Registers Robin from another client with this social network account, so the account
        // belongs to a different player than the guest here.
        Wait(new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop").SendAsync(new RequestRegister { user = robin }));

        Host.Scenes.Find<FriendsViewController>()!.Open();
        Host.Advance(1);
        Host.Scenes.Find<Tabs>()!.Select(2);
        Wait(() => Shows("Play as Robin again?"));
        Host.Advance(1);
        // The back key stands for a refusal: the question must give way to the login button, not
        // to a logged in state.
        Back();
        Assert.True(Shows("Log in with Facebook"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_invitation_pasted_where_friends_are_searched_makes_friends(bool isForTeam)
    {
        GoHome();
        // Name and link are taken before anna registers, because from then on the session belongs
        // to her and no longer to the inviter.
        var (inviter, link) = (CoreSessionPlayerPersistedData.Instance.GetUsername(), Wait(ShareTheLoveMethods.Instance.RequestCreateAdjustShareLink()).Link!);
        Assert.Null(ShareTheLoveMethods.Instance.Invitation);
        Wait(Backend.Player.RegisterUser("anna", "secret", null, null));

        if (isForTeam)
        {
            Locator.Get<TeamInviteFriendsController>().Open(inviteWorbixFriends: true);
        }
        else
        {
            Host.Scenes.Find<FriendsViewController>()!.Open();
        }
        Wait(() => Host.Scenes.FindAll<SearchFieldCellController>().Any());
        var search = Host.Scenes.Find<SearchFieldCellController>()!;
        // The link comes after a sentence and a line break, so the search has to find it inside a
        // longer text.
        search.inputField.Text = $"Play Worbix with me!\n{link}";
        search.OnFinishedTyping();
        Wait(() => Shows(inviter!));
    }

    [Fact]
    public void An_invitation_opened_outside_the_game_waits_for_the_home_screen_and_makes_friends()
    {
        GoHome();
        var (inviter, link) = (CoreSessionPlayerPersistedData.Instance.GetUsername(), Wait(ShareTheLoveMethods.Instance.RequestCreateAdjustShareLink()).Link!);
        Wait(Backend.Player.RegisterUser("anna", "secret", null, null));

        Host.Scenes.Find<NewGameController>()!.Open();
        Host.Advance(1);
        MainViewController.OpenInvitation(ShareTheLoveMethods.FindReference(link)!);
        Host.Advance(1);
        // The invitation must not pull the player off this screen. Only the Pop to the home screen
        // lets it take effect.
        Assert.True(Host.Scenes.Find<NewGameController>()!.IsActiveAndEnabled);
        Host.Scenes.Find<ViewNavigationManager>()!.Pop();
        Wait(() => Shows(inviter!));
    }

    [Fact]
    public void A_game_that_stays_open_hears_of_new_settings()
    {
        GoHome();
        var login = Backend.Settings.TimeStamp;
        Clock.Ahead += TimeSpan.FromDays(7);
        Host.Frame(3601);
        // The timestamp counts milliseconds, so it must grow by at least 604,800,000, which only
        // settings fetched after the jump can show.
        Wait(() => Backend.Settings.TimeStamp >= login + (long)TimeSpan.FromDays(7).TotalMilliseconds);
    }

    /// <summary>
    /// The order matters: the game needs a server, the guest needs both, and the scene must be
    /// registered before it is loaded by name. English is set before loading because the tests find
    /// buttons by their English texts.
    /// </summary>
    private void GoHome()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        LocalizationManager.SetUpLocalizer("en");
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(MainScene.Name);
        Wait(() => Shows("Random"));
    }
}
