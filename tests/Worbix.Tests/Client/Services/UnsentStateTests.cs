using Worbix.Client;

namespace Worbix.Tests.Client;

public sealed class UnsentStateTests : RealServer
{
    [Fact]
    public void A_badge_chosen_without_a_connection_is_still_worn_after_a_restart()
    {
        const string Badge = "TournamentBadgeGoldExpert";
        StartGame();
        StartServer();
        RegisterGuest();
        var address = new Uri(Server.Address).GetLeftPart(UriPartial.Authority);
        StopServer();
        PublicUserStatePersistedData.Instance.SetBadgeProductId(Badge);
        _ = UserStateMethodsExtended.Instance.RequestWriteUserState(UserStateType.PublicClientReadWriteType);
        Host.Advance(1);

        StartGame();
        StartServer(address);
        Wait(() => Wait(Backend.UserMethods.Requests.ReadUserState("public_client_read_write_type")).userStateData?.Contains(Badge) == true);

        Wait(UserStateMethodsExtended.Instance.RequestPublicUserState(writeBackToServer: false));
        Assert.Equal(Badge, PublicUserStatePersistedData.Instance.GetBadgeProductId());
    }
}
