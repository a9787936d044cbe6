/*
 * Checks, against a real server, that changes made elsewhere reach an open screen when the player
 * comes back, and that reading the same data again reports no change. A bare client with the same
 * user and session plays the other machine.
 */
using Worbix.Account;

namespace Worbix.Tests.Account;

/// <summary>A screen is open on one machine while the player continues on another machine. Then the player comes back to the first machine.</summary>
public sealed class OtherMachineTests : RealServer
{
    [Theory]
    [InlineData(nameof(SettingsMobileController), "Playing as Annika")]
    [InlineData(nameof(ProfileControllerV2), "Annika")]
    public void What_has_changed_on_the_other_machine_shows(string screen, string news)
    {
        StartGame();
        StartServer();
        var player = RegisterGuest();
        OpenMainScene();
        Host.Advance(1);
        if (screen == nameof(ProfileControllerV2))
        {
            Host.Scenes.Find<ProfileControllerV2>()!.Open();
        }
        else
        {
            Host.Scenes.Find<SettingsMobileController>()!.Open();
        }
        Host.Advance(2);
        // Makes sure that the news can't have been on the screen before the other machine sent it.
        Assert.False(Shows(news));
        var laptop = new BareClient(DeploymentSettings.Current, () => Server.Address, "laptop")
        {
            User = new SessionUser { userId = player, session = Skylance.QueueExecutor.Session },
        };
        Wait(laptop.SendAsync(new RequestUpdateUserDict { user = new() { ["username"] = "Annika" } }));

        // Coming back is what makes the game read again: the window loses focus, 120 frames pass
        // and the focus returns.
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
        // The second start goes on with the player registered above, so the data read later is
        // already known.
        StartGame();
        Wait(() => Backend.Achievements.MapAchievement.Count > 0);
        OpenMainScene();
        Host.Advance(1);
        // Answers still on their way would raise changes of their own, so counting begins only
        // when no request is out.
        Wait(() => Skylance.QueueExecutor.GetRequestsOut() == 0);
        var changes = 0;
        Backend.Changed += () => changes++;
        Wait(Backend.Player.ReadAgain());
        Wait(Backend.Games.GetAllGameLists());
        Assert.Equal(0, changes);
    }
}
