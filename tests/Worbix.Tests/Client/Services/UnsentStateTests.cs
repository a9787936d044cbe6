namespace Worbix.Tests.Client;

public sealed class UnsentStateTests : RealServer
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_badge_chosen_without_a_connection_is_still_worn_after_a_restart(bool logsOut)
    {
        const string Badge = "TournamentBadgeGoldExpert";
        StartGame();
        StartServer();
        RegisterGuest();
        var address = new Uri(Server.Address).GetLeftPart(UriPartial.Authority);
        StopServer();
        PublicUserStatePersistedData.Instance.SetBadgeProductId(Badge);
        _ = Backend.States.RequestWriteUserState(UserStateType.PublicClientReadWriteType);
        Host.Advance(1);
        var player = CoreSessionPlayerPersistedData.Instance.GetUsername()!;
        if (logsOut)
        {
            Wait(Skylance.Logout(clearPersistence: true, clearCache: true, clearQueueExecutorJobs: true, clearQueueExecutorListeners: true));
            Preferences.DeleteAll();
            Assert.Null(PublicUserStatePersistedData.Instance.GetBadgeProductId());
        }

        StartGame();
        StartServer(address);
        if (logsOut)
        {
            Wait(Backend.Player.LoginWithUsername(player, "secret"));
        }
        Wait(() => Wait(Backend.Player.Requests.ReadUserState("public_client_read_write_type")).userStateData?.Contains(Badge) == true);

        Wait(Backend.States.RequestPublicUserState(writeBackToServer: false));
        Assert.Equal(Badge, PublicUserStatePersistedData.Instance.GetBadgeProductId());
    }
}
