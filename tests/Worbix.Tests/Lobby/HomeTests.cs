/*
 * Checks what the home screen does of its own accord: asking for news, refreshing when pulled,
 * showing a popup and handling the back key. The tests leave and re-enter the screen through the
 * navigation and move time by hand. Where the server matters, ScriptedServices holds each request
 * until the test answers it.
 */
using Worbix.Client;
using Worbix.Lobby;
using Worbix.Look;
using Worbix.Tests.Round;
using Worbix.Ui;
using Worbix.Wire;
using Worbix.Wire.Games;

namespace Worbix.Tests.Lobby;

public sealed class HomeTests : IDisposable
{
    private readonly HomeScreen _home = new();

    public void Dispose() => _home.Dispose();

    [Fact]
    public void News_are_asked_for_at_the_pace_of_the_settings_while_the_screen_is_shown()
    {
        // The pace is 15 seconds. Coming home asks at once; 10 seconds after that answer nothing
        // has been sent, and 5 more bring the next request.
        Set(new RemoteSettings { mainRefreshTime = 15 });
        var services = new ScriptedServices(_home.Host);
        services.Server.Background[0] = "";
        _home.Find<NewGameController>().Open();
        services.Advance(1);
        Answer();

        _home.Find<ViewNavigationManager>().PopToRoot();
        services.Advance(1);
        Answer();
        services.Advance(10);
        Assert.Equal("", services.Server.TakeSent());
        services.Advance(5);
        Answer();

        // Each request must be answered before time goes on, and the short step lets the game take
        // the answer in.
        void Answer()
        {
            Assert.Equal("refreshCache", services.Server.TakeSent());
            services.Server.Answer(new Response { status = "OK" });
            services.Advance(0.1f);
        }
    }

    [Fact]
    public void A_pulled_list_comes_to_rest_also_without_a_server()
    {
        var services = new ScriptedServices(_home.Host);
        services.Server.Background[0] = "";
        _home.Host.Drag(new(0, 400), new(0, 0));
        services.Advance(0.1f);
        Assert.True(_home.Table.IsRefreshing);
        // This is no valid response, so the refresh fails. The list must still stop refreshing and
        // keep the rows it had.
        services.Server.Answer("no");
        services.Advance(0.1f);
        Assert.False(_home.Table.IsRefreshing);
        Assert.StartsWith("YOUR TURN", _home.Rows);
    }

    [Fact]
    public void Only_one_popup_a_start_comes_unasked()
    {
        Set(new RemoteSettings
        {
            properties = [new SettingProperty { key = "SocialMediaFollowUs", value = """{"IsActive":true,"URL":"","LocalKey":"followed"}""" }],
        });
        var navigation = _home.Find<ViewNavigationManager>();
        // Both calls take the same road home, so only the memory of the first popup can make the
        // second one stay away.
        Assert.True(ComesAtHome());
        Assert.False(ComesAtHome());

        // Leaves the home screen and comes back, for the popup is due on return. Two seconds later
        // it shows by the home view no longer being the active one.
        bool ComesAtHome()
        {
            _home.Find<NewGameController>().Open();
            _home.Host.Advance(1);
            navigation.PopToRoot();
            _home.Host.Advance(2);
            return !navigation.IsActiveView(_home.Find<MainViewController>().Get<RectViewController>());
        }
    }

    /// <summary>
    /// With "0" the key ends the game at once. With "1" the game goes on until Quit is pressed in
    /// the dialog.
    /// </summary>
    [Theory]
    [InlineData("1", false)]
    [InlineData("0", true)]
    public void The_back_key_asks_before_it_ends_the_game_unless_the_settings_say_otherwise(string isAsking, bool isQuitting)
    {
        Set(new RemoteSettings { properties = [new SettingProperty { key = "BackButtonDialogEnabled", value = isAsking }] });
        _home.Find<MainViewController>().Get<RectViewController>()!.OnBackButtonPressed();
        _home.Host.Advance(0.5f);
        Assert.Equal(isQuitting, _home.Host.IsQuitting);
        if (!isQuitting)
        {
            _home.Host.Click(_home.Find<MessageChoiceAlertView>().Object.GetAllInChildren<ButtonFace>().First(button => button.Text == "Quit"));
            Assert.True(_home.Host.IsQuitting);
        }
    }

    private static void Set(RemoteSettings settings) => Backend.Settings.Receive(settings);
}
