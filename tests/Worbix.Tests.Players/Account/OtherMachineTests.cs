using Worbix.Account;

namespace Worbix.Tests.Account;

/// <summary>A screen is open on one machine while the player continues on another machine. Then the player comes back to the first machine.</summary>
public sealed class OtherMachineTests : RealServer
{
    [Theory]
    [InlineData("SettingsMobileController", "You play as Annika")]
    [InlineData("SettingsAccountView", "Annika")]
    [InlineData("ProfileControllerV2", "Annika")]
    [InlineData("BlockedUsersView", "Otis")]
    public void What_has_changed_on_the_other_machine_shows(string screen, string news)
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        OpenMainScene();
        Host.Advance(1);
        Open(screen);
        Host.Advance(2);
        Assert.False(Shows(news));
        var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop")
        {
            User = new SessionUser { userId = player, session = Skylance.QueueExecutor.Session },
        };
        Wait(laptop.SendAsync(new RequestUpdateUserDict { user = new() { ["username"] = "Annika" } }));
        var otis = Wait(laptop.SendAsync(new Wire.Games.RequestFindFriend { user = new WorbixUser { username = "Otis" } }));
        Wait(laptop.SendAsync(new RequestBlockUser { user = otis }));

        Host.SetFocus(false);
        Host.Frame(120);
        Host.SetFocus(true);
        Wait(() => Shows(news));
    }

    [Fact]
    public void Screens_stay_as_they_are_when_nothing_has_changed()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        OpenMainScene();
        Host.Advance(1);
        StartGame();
        Wait(() => Backend.Achievements.MapAchievement.Count > 0);
        OpenMainScene();
        Host.Advance(1);
        Wait(() => Skylance.QueueExecutor.GetRequestsOut() == 0);
        var changes = 0;
        Backend.Changed += () => changes++;
        Wait(Backend.Player.ReadAgain());
        Wait(Backend.Games.GetAllGameLists());
        Assert.Equal(0, changes);
    }

    private void Open(string screen)
    {
        switch (screen)
        {
            case "SettingsMobileController": Host.Scenes.Find<SettingsMobileController>()!.Open(); break;
            case "ProfileControllerV2": Host.Scenes.Find<ProfileControllerV2>()!.Open(); break;
            default: Host.Scenes.Find<InstantiatedViews>()!.OpenViewOnClick(screen); break;
        }
    }
}
