/*
 * Lets friends invite user 1 and checks which question appears, what an answer sends to the
 * scripted server and where it leads. Invite fills the list of invitations and asks for the popup,
 * Question reads the popup's text, and Answer presses one of its buttons. The server replies only
 * when a test tells it to, so a test can look at the request before it decides how the request
 * ends.
 */
using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

/// <summary>Invitations from others that the player answers on the home screen.</summary>
public sealed class InvitationTests : HomeTest
{
    private readonly ScriptedServices _services;

    public InvitationTests()
    {
        _services = new ScriptedServices(Host);
        // Throws away what was sent up to here, so that the tests find only the requests they
        // cause themselves.
        _services.Server.TakeSent();
    }

    /// <summary>
    /// Null if no choice is open, and also if the open one asks about something other than an
    /// invitation.
    /// </summary>
    private string? Question => Host.Scenes.FindAll<MessageChoiceAlertView>().FirstOrDefault()?.Object
        .GetAllInChildren<Engine.Label>().Select(label => label.Text).FirstOrDefault(text => text.Contains("invites you"));

    [Fact]
    public void One_answer_settles_all_invitations_of_a_friend()
    {
        Invite(Game(31, inviter: 5), Game(32, inviter: 5), Game(33, inviter: 6));
        Assert.Equal("5 invites you to a game in English.", Question);

        // This one answer covers games 31 and 32, both from friend 5, so the next question comes
        // from friend 6.
        Answer("No, thanks");
        Assert.Equal("6 invites you to a game in English.", Question);

        Answer("No, thanks");
        Assert.Null(Question);
    }

    [Fact]
    public void Accepting_an_invitation_leads_to_the_game()
    {
        Invite(Game(31, inviter: 5));
        Answer("Play");
        Assert.Equal("acceptGame", _services.Server.TakeSent());
        // The server returns the same game, now running and with three rounds; its summary must
        // open without another press.
        var game = Game(31, inviter: 5);
        (game.state, game.rounds) = ((int)GameState.RUNNING, [new GameRound(), new GameRound { round = 1 }, new GameRound { round = 2 }]);
        _services.Server.Answer(game);
        Assert.Equal(31, Arrive<Worbix.Round.ClassicGameSummaryController>().Game?.id);
    }

    /// <summary>Bots accept at once, so the player often cancels too late.</summary>
    [Fact]
    public void Taking_back_an_invitation_that_was_accepted_meanwhile_leaves_a_game_to_play()
    {
        Backend.Games.DeclineGameInvite(31, 0);
        Host.Advance(0.1f);
        var game = Game(31, inviter: 5);
        (game.status, game.state, game.rounds) = ("OK", (int)GameState.RUNNING, [new GameRound()]);
        // The reply to the refusal is a running game. It must end up among the player's games
        // instead of vanishing with the invitation.
        _services.Server.Answer(game);
        Host.Advance(0.1f);
        Assert.Equal([31], Backend.Games.GetAllGameListsFromCache().Games.Select(static game => game.id));
    }

    /// <summary>Older versions of the game have stored games without rounds on devices.</summary>
    [Fact]
    public void A_game_without_rounds_does_not_stop_the_home_screen()
    {
        // Game sets no rounds, so this entry is like the stored ones. Building the table must
        // neither throw nor keep it.
        _services.Cache.PutCacheEntry(new GameList { GameListType = GameListType.GAMES, games = [Game(31, inviter: 5)] });
        Host.Scenes.Find<MainTableViewContoller>()!.SetupCellData(false);
        Assert.Empty(Backend.Games.GetAllGameListsFromCache().Games);
    }

    [Fact]
    public void An_invitation_that_is_put_off_waits_until_the_player_comes_back()
    {
        Invite(Game(31, inviter: 5));
        // Closing the popup without an answer sends nothing, and the same invitation doesn't ask
        // again while the player stays on the home screen.
        AlertViewManager.Instance!.DismissCurrentAlert();
        Host.Advance(1);
        Assert.Null(Question);
        Invite(Game(31, inviter: 5));
        Assert.Null(Question);
        Assert.Equal("", _services.Server.TakeSent());

        // Leaving for another screen and coming back is what allows the question again.
        Press("New game");
        Back();
        Invite(Game(31, inviter: 5));
        Assert.NotNull(Question);
    }

    [Fact]
    public void An_invitation_that_was_taken_back_meanwhile_says_so()
    {
        Invite(Game(31, inviter: 5));
        Answer("Play");
        // The invitation is gone on the server, so the press on Play must end in a message and not
        // in a game.
        _services.Server.Answer(Wire.ServerError.ENTITY_NOT_FOUND);
        Host.Advance(1);
        Assert.True(Shows("That is no longer possible"));
    }

    [Theory]
    [InlineData(1, 0, null)]
    [InlineData(12, 4, null)]
    [InlineData(12, 0, "5 invites you to the team Inkwell. It plays in English.")]
    public void An_invitation_to_a_team_waits_until_the_player_can_join(int level, long ownTeam, string? question)
    {
        // A teamId of 0 counts as having no team. Level 1 is too low to join, and at level 12 a
        // player in team 4 can't join another one, so only the last case asks.
        CoreSessionPlayerPersistedData.Instance.SetTeamDetails(new TeamDetails { teamId = ownTeam });
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperienceLevel = level });
        var invitation = Game(31, inviter: 5);
        invitation.type = TeamPlayHelper.TeamInviteType;
        invitation.player1User!.teamDetails = new TeamDetails { name = "Inkwell", teamId = 3 };
        Invite(invitation);
        // The empty string matters in the silent cases, too: an invitation that isn't shown must
        // not be declined behind the player's back.
        Assert.Equal((question, ""), (Question, _services.Server.TakeSent()));
    }

    [Fact]
    public void A_press_on_the_list_of_games_does_not_turn_down_the_friend_who_invites_at_that_moment()
    {
        ByItself(() => Find<MainViewController>().ShowGameInvitePopup([Game(31, inviter: 5)]));
        // The press after 0.4 seconds was meant for the list below and must do nothing; the one
        // after about 0.7 seconds comes from somebody who could read the question, and declines.
        foreach (var (pause, isRead) in new[] { (0.4f, false), (0.3f, true) })
        {
            Host.Advance(pause);
            PressBlindly(Host.Scenes.FindAll<ButtonFace>().Single(static button => button.Text == "No, thanks"));
            Assert.Equal(isRead ? "declineGame" : "", _services.Server.TakeSent());
        }
    }

    [Fact]
    public void Whoever_clicks_on_and_on_is_asked_only_when_they_have_stopped()
    {
        var clicked = new Button().Fill();
        Find<MainViewController>().With(clicked);
        for (var click = 0; click < 12; click++)
        {
            PressBlindly(clicked);
            Host.Advance(0.3f);
            // The last click is only 0.3 seconds old at each attempt, so the question is held
            // back.
            ByItself(() => Find<MainViewController>().ShowGameInvitePopup([Game(31, inviter: 5)]));
            Assert.Null(Question);
        }
        // Nobody calls ShowGameInvitePopup again here: the invitation that was held back has to
        // appear by itself after a quiet second.
        Host.Advance(1);
        Assert.NotNull(Question);
    }

    /// <summary>
    /// The half second lets the popup open before a test reads Question.
    /// </summary>
    private void Invite(params Game[] invitations)
    {
        Show(GameListType.INVITES, invitations);
        Find<MainViewController>().ShowGameInvitePopup([.. invitations]);
        Host.Advance(0.5f);
    }

    /// <summary>
    /// The second gives the old popup time to close and the next question time to open.
    /// </summary>
    private void Answer(string button)
    {
        Press(button);
        Host.Advance(1);
    }

    /// <summary>
    /// The inviter's number is also the name, which is why the questions begin with "5" or "6".
    /// State and rounds stay unset, and tests that need them add them.
    /// </summary>
    private static Game Game(long id, long inviter) => new()
    {
        id = id, player1User = new WorbixUser { userId = inviter, username = $"{inviter}" }, player2User = new WorbixUser { userId = 1 },
    };
}
