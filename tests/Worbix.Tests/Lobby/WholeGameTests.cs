/*
 * Plays the game against a real server by finding texts on the screen and clicking them. GoHome
 * has to come first in each test: it starts server and game, registers a guest and loads the main
 * scene. After that, WaitFor waits until a text appears, Click presses what carries it, and both
 * rely on Find. Host.Advance runs game time, while Clock.Ahead shifts the clock without playing
 * the time in between.
 */
using Worbix.Client;
using Worbix.Engine;
using Worbix.Lobby;
using Worbix.Look;
using Worbix.Round;
using Worbix.Scenes;
using Worbix.Ui;

namespace Worbix.Tests.Lobby;

/// <summary>The game with a real server, played by its buttons alone.</summary>
public sealed class WholeGameTests : RealServer
{
    [Fact]
    public void A_random_opponent_is_played_for_three_rounds_and_then_stands_among_the_finished_games()
    {
        GoHome();

        // The first round begins right away.
        Click("Random");
        Wait(() => Host.Scenes.Find<GameController>() is { IsActiveAndEnabled: true });
        for (var round = 1; round <= 3; round++)
        {
            // Rounds two and three are opened from the home screen and begin with a second button,
            // "Play". The first was started by "Random" itself.
            if (round > 1)
            {
                WaitFor($"Play round {round}");
                Click($"Play round {round}");
                Host.Advance(1);
                Click("Play");
            }
            // Until the time is over, and the score has been counted.
            Host.Advance(130);
            // This condition also acts: each check clicks the game over screen and lets a second
            // pass, until the statistics are shown.
            Wait(() =>
            {
                Host.Click(Host.Scenes.Find<GameOverController>()!);
                Host.Advance(1);
                return Host.Scenes.Find<StatsController>() is { IsActiveAndEnabled: true };
            });

            // Back to the home screen, where the button for the next round, or the heading
            // "FINISHED" after the third, is looked for.
            Host.Scenes.Find<ViewNavigationManager>()!.PopToRoot();
            Host.Advance(1);
            Clock.Ahead += TimeSpan.FromMinutes(5);
            Host.Advance(11);
        }
        WaitFor("FINISHED");
    }

    [Fact]
    public void Whoever_goes_elsewhere_while_an_opponent_is_looked_for_can_ask_for_the_next_one()
    {
        GoHome();
        Wait(() => Host.Scenes.Find<MainTableViewContoller>()!.IsLoaded);
        Host.Scenes.Find<NewGameController>()!.Open();
        Host.Advance(1);
        Click("Random opponent");
        Host.Advance(1);
        Host.Scenes.Find<FriendsViewController>()!.Open();
        Host.Advance(1);
        // Leaving the friends screen must bring back the offer "Random opponent", although the
        // search begun before was left on its own.
        Host.Scenes.Find<ViewNavigationManager>()!.Pop();
        Host.Advance(1);
        WaitFor("Random opponent");
    }

    [Fact]
    public void Friends_from_the_social_network_can_be_challenged_after_a_login_there()
    {
        GoHome();
        // The integration is added by the test itself, after the main scene has loaded and before
        // the friends screen opens.
        Host.Scenes.Active.Add(new FacebookIntegration());
        Host.Scenes.Find<FriendsViewController>()!.Open();
        Host.Advance(1);
        Host.Scenes.Find<Tabs>()!.Select(2);
        Click("Log in with Facebook");
        Host.Advance(1);
        Click("Log in");
        WaitFor("Wren");
        Assert.NotNull(Find("Tamsin O."));

        // The row is found by its first label and the button is taken from that same row, since
        // other rows may have a button like it.
        Host.Click(Host.Scenes.FindAll<UserCellController>().First(cell => cell.GetInChildren<PlainLabel>()!.Text == "Hazel").GetInChildren<ButtonFace>()!);
        Host.Advance(1);
        Host.Click(Host.Scenes.Find<MessageChoiceAlertView>()!.Object.GetAllInChildren<ButtonFace>().First(button => button.Text == "Invite"));
        // The invitation is filed under the game's own user id, so the id from the social network
        // is translated first.
        Wait(() => GameInvitation.IsSentTo(FacebookIntegration.Instance!.GetUserNameFromFacebookId("hazel")!.userId));

        // The next player at this machine has other friends.
        FacebookIntegration.Instance!.FacebookLogOut();
        // Logging out must empty the list of friends, or the next player would see those of the
        // one before.
        Assert.Empty(FacebookIntegration.Instance!.WorbixUsers);
    }

    [Fact]
    public void An_invitation_pasted_where_friends_are_searched_makes_friends()
    {
        GoHome();
        // Name and link are taken while the guest is still playing. RegisterUser below makes
        // another player, who can then accept the guest's invitation.
        var (inviter, link) = (CoreSessionPlayerPersistedData.Instance.GetUsername(), Wait(ShareTheLoveMethods.Instance.RequestCreateAdjustShareLink()).Link!);
        // Making a link must not count as having received an invitation.
        Assert.Null(ShareTheLoveMethods.Instance.Invitation);
        Wait(Backend.Player.RegisterUser("anna", "secret", null, null));

        Host.Scenes.Find<FriendsViewController>()!.Open();
        Host.Advance(1);
        var search = Host.Scenes.Find<SearchFieldCellController>()!;
        search.inputField.Text = link;
        search.OnFinishedTyping();
        WaitFor(inviter!);
    }

    [Fact]
    public void An_invitation_opened_outside_the_game_waits_for_the_home_screen_and_makes_friends()
    {
        GoHome();
        var (inviter, link) = (CoreSessionPlayerPersistedData.Instance.GetUsername(), Wait(ShareTheLoveMethods.Instance.RequestCreateAdjustShareLink()).Link!);
        Wait(Backend.Player.RegisterUser("anna", "secret", null, null));

        Host.Scenes.Find<NewGameController>()!.Open();
        Host.Advance(1);
        // FindReference takes out of the link the part that OpenInvitation needs. It may return
        // null, which the test rules out with the exclamation mark.
        MainViewController.OpenInvitation(ShareTheLoveMethods.FindReference(link)!);
        Host.Advance(1);
        // The invitation must not pull the player out of the screen that is open. It takes effect
        // after Pop has led back home.
        Assert.True(Host.Scenes.Find<NewGameController>()!.IsActiveAndEnabled);
        Host.Scenes.Find<ViewNavigationManager>()!.Pop();
        WaitFor(inviter!);
    }

    [Fact]
    public void A_game_that_stays_open_hears_of_new_settings()
    {
        GoHome();
        var login = Backend.Settings.TimeStamp;
        Clock.Ahead += TimeSpan.FromDays(7);
        Host.Frame(3601);
        // Seven days are 604,800,000 milliseconds. A time stamp that much later than the one from
        // the login shows that the settings were fetched anew and not merely kept.
        Wait(() => Backend.Settings.TimeStamp >= login + (long)TimeSpan.FromDays(7).TotalMilliseconds);
    }

    private void GoHome()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        LocalizationManager.SetUpLocalizer("en");
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(MainScene.Name);
        WaitFor("Random");
    }

    private void WaitFor(string text) => Wait(() => Find(text) is not null);

    /// <summary>
    /// The text must be on the screen already, because Click doesn't wait. Where it may take a
    /// while, call WaitFor first.
    /// </summary>
    private void Click(string text) => Host.Click(Find(text)!);

    /// <summary>
    /// Returns the first label, button or section whose text matches exactly, or null. Other kinds
    /// of component are passed over, even if they contain the text.
    /// </summary>
    private Component? Find(string text) => Host.Scenes.FindAll<Component>().FirstOrDefault(part => part switch
    {
        PlainLabel label => label.Text == text,
        ButtonFace face => face.Text == text,
        Section section => section.Text == text,
        _ => false,
    });
}
