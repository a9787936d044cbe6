/*
 * Checks when a player is asked for an email address, either after a waiting time that differs for
 * new and old players or when logging out. The constructor delivers the waiting days as a remote
 * setting, stores a fresh persisted state and puts the manager into the active scene. The tests
 * then change the check-in time, the showcase flag, the player's address or the inventory and ask
 * the manager again.
 */
using Worbix.Account;
using Worbix.Gallery;

namespace Worbix.Tests.Account;

public sealed class EmailRequestTests : GameTest
{
    private readonly EmailRequesterManager _manager = new();

    public EmailRequestTests()
    {
        OfflineServices.Start();
        Outside.IsShowcase = true;
        Backend.Settings.Receive(new RemoteSettings
        {
            properties = [new SettingProperty { key = "AskForEmailSettings", value = """{"m_NewUserWaitingDays":2,"m_OldUserWaitingDays":5,"m_Enable":true}""" }],
        });
        PrivateUserStatePersistedData.Instance.Set(new PrivateUserState());
        Host.Scenes.Active.Add(_manager);
    }

    private static AskForEmailUserState State => PrivateUserStatePersistedData.Instance.GetOrCreateNew().AskForEmailUserState;

    [Theory]
    [InlineData(true, 47, false)]
    [InlineData(true, 49, true)]
    [InlineData(false, 49, false)]
    [InlineData(false, 121, true)]
    public void New_and_old_players_are_asked_after_their_own_time(bool isNew, int hours, bool asked)
    {
        ViewNavigationManager.FirstTimeUser = isNew;
        // Neither start value may survive the next frame. The epoch would lie far beyond each
        // waiting time, and null would stay null in the subtraction below.
        State.CheckInTime = isNew ? DateTimeOffset.UnixEpoch : null;
        Host.Frame();
        Assert.False(_manager.ShouldShowTimedPopup());

        // Moving the check-in back stands for time passing. New players wait 2 days, so 47 hours
        // are too few and 49 enough; old players wait 5 days, so the limit is 120 hours.
        State.CheckInTime -= TimeSpan.FromHours(hours);
        Assert.Equal(asked, _manager.ShouldShowTimedPopup());
    }

    [Fact]
    public void A_server_that_cannot_write_to_players_asks_for_no_address()
    {
        Assert.True(_manager.ShouldShowLogOutPopup());
        Outside.IsShowcase = false;
        Assert.False(_manager.ShouldShowLogOutPopup());
    }

    [Fact]
    public void A_player_with_an_address_is_not_asked()
    {
        Backend.Player.corePlayerData.SetEmail("anouk@example.com");
        Host.Frame();

        Assert.Null(State.CheckInTime);
        Assert.False(_manager.ShouldShowLogOutPopup());
        Backend.Player.corePlayerData.ClearMemoryAndFile();
        Assert.True(_manager.ShouldShowLogOutPopup());
        // The address is gone at this point, so the reward item alone must stop the question.
        Backend.Player.InventoryData.AddOne(new Item { name = EmailRequesterManager.REWARD_ADD_EMAIL_PRODUCT_NAME });
        Assert.False(_manager.ShouldShowLogOutPopup());
    }
}
