/*
 * Invites a friend from his own page, with a real server behind the game, and checks that the list
 * of friends shows it. The friendship is made before the main scene opens.
 */
using Worbix.Account;
using Worbix.Lobby;
using Worbix.Scenes;

namespace Worbix.Tests.Lobby;

public sealed class FriendRoadTests : RealServer
{
    [Fact]
    public void Who_is_invited_on_his_own_page_is_so_in_the_list_of_friends()
    {
        Weather = new Weather();
        StartServer();
        StartGame();
        RegisterGuest();
        var friend = Wait(Backend.Friends.FindWxFriend("Otis"));
        Wait(Backend.Friends.AdWxFriend(friend.userId));
        Open(MainScene.Stage());
        Host.Advance(0.5f);
        Locator.Get<FriendsViewController>().Open();
        Wait(() => Shows("Otis"));
        Locator.Get<PlayerDetailControllerV2>().Open(new WxUserWrapper(friend));
        Host.Advance(1);

        // Holds the answer back for a second, so that the invitation is still on its way when the
        // page is left.
        Weather.Plan("createGame", Fate.Answered, seconds: 1);
        Press("Play", "Invite");
        Wait(() => Host.Scenes.FindAll<FriendsViewController>().Any());

        Assert.True(Shows("Invited"));
    }
}
