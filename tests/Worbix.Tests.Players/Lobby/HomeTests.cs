/*
 * Plays through the home screen and the places next to it: refreshing, popups, the back key and
 * the settings. Each test first hands over remote settings or a scripted server, then acts, lets
 * time pass with Host.Advance, and looks at what was sent or is shown.
 */
using Worbix.Account;
using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

public sealed class HomeTests : HomeTest
{
    [Fact]
    public void News_are_asked_for_at_the_pace_of_the_settings_while_the_screen_is_shown()
    {
        Set(new RemoteSettings { mainRefreshTime = 15 });
        var services = new ScriptedServices(Host);
        services.Server.Background[0] = "";
        Find<NewGameController>().Open();
        Host.Advance(1);
        Answer();

        Find<ViewNavigationManager>().PopToRoot();
        Host.Advance(1);
        Answer();
        // About ten seconds after the last answer nothing may be sent yet; five more pass the 15
        // seconds of mainRefreshTime, and the next request is due.
        Host.Advance(10);
        Assert.Equal("", services.Server.TakeSent());
        Host.Advance(5);
        Answer();

        // Fails unless exactly the refresh was sent, then lets the reply be handled before time
        // goes on.
        void Answer()
        {
            Assert.Equal("refreshCache", services.Server.TakeSent());
            services.Server.Answer(new Response { status = "OK" });
            Host.Advance(0.1f);
        }
    }

    [Fact]
    public void A_pulled_list_comes_to_rest_also_without_a_server()
    {
        var services = new ScriptedServices(Host);
        services.Server.Background[0] = "";
        Host.Drag(new(0, 400), new(0, 0));
        Host.Advance(0.1f);
        Assert.True(Table.IsRefreshing);
        // This reply is no usable Response. The pulled list must still stop refreshing and keep
        // its rows.
        services.Server.Answer("no");
        Host.Advance(0.1f);
        Assert.False(Table.IsRefreshing);
        Assert.StartsWith("YOUR TURN", Rows);
    }

    [Fact]
    public void Only_one_popup_a_start_comes_unasked()
    {
        Set(new RemoteSettings
        {
            properties = [new SettingProperty { key = "SocialMediaFollowUs", value = """{"IsActive":true,"URL":"","LocalKey":"followed"}""" }],
        });
        var navigation = Find<ViewNavigationManager>();
        // The first return home brings the popup, the second one in the same start doesn't.
        Assert.True(ComesAtHome());
        Assert.False(ComesAtHome());

        // Something has come unasked if, two seconds after the return, the main view is no longer
        // the active one.
        bool ComesAtHome()
        {
            Find<NewGameController>().Open();
            Host.Advance(1);
            navigation.PopToRoot();
            Host.Advance(2);
            return !navigation.IsActiveView(Find<MainViewController>().Get<RectViewController>());
        }
    }

    [Theory]
    [InlineData("1", false)]
    [InlineData("0", true)]
    public void The_back_key_asks_before_it_ends_the_game_unless_the_settings_say_otherwise(string isAsking, bool isQuitting)
    {
        Set(new RemoteSettings { properties = [new SettingProperty { key = "BackButtonDialogEnabled", value = isAsking }] });
        Find<MainViewController>().Get<RectViewController>()!.OnBackButtonPressed();
        Host.Advance(0.5f);
        Assert.Equal(isQuitting, Host.IsQuitting);
        // With "1" the key only opens the question, and the game ends after the press on Quit;
        // with "0" it has ended already.
        if (!isQuitting)
        {
            Press("Quit");
            Assert.True(Host.IsQuitting);
        }
    }

    [Fact]
    public void What_the_settings_explain_leads_back_to_them()
    {
        var settings = Find<SettingsMobileController>();
        settings.Open();
        Host.Advance(1);
        settings.onClickNewTournaments();
        // Closing the explanation must uncover the settings, not the home screen.
        Press("Got it");
        Assert.True(IsOn<SettingsMobileController>());
    }

    private static void Set(RemoteSettings settings) => Backend.Settings.Receive(settings);
}
