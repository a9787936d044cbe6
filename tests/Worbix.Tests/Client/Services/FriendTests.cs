/*
 * Takes a player through finding, adding and blocking a friend on a real server, and through a
 * change of name. Wait reports a failed request as its own exception, while Result shows it
 * wrapped in an AggregateException.
 */
namespace Worbix.Tests.Client;

public sealed class FriendTests : RealServer
{
    [Fact]
    public void Friends_are_found_kept_for_each_language_and_blocked()
    {
        StartGame();
        StartServer();
        RegisterGuest();
        // Registering through Requests creates Bert's account without making him the player of
        // this game, so the calls below still act for the guest.
        var other = Wait(Backend.Player.Requests.Register(new SessionUser { username = "bert", password = "hash", deviceId = "other" }, "", true));
        var (friends, user) = (Backend.Friends, Backend.Player);

        Assert.Equal(other.userId, Wait(friends.FindWxFriend("bert")).userId);
        Assert.IsType<SkylanceRequestException>(Assert.Throws<AggregateException>(() => Result(friends.FindWxFriend("nobody"))).InnerException);
        Wait(friends.AdWxFriend(other.userId));
        // The cache is kept by language. It is empty until GetWxFriends(2) has been answered, and
        // that answer fills language 2 but leaves language 1 empty.
        Assert.Null(friends.GetMyWxFriendsFromCache(2));
        Assert.Equal(["bert"], Wait(friends.GetWxFriends(2)).users!.ConvertAll(friend => friend.username));
        Assert.Equal((2, 1), (friends.GetMyWxFriendsFromCache(2)!.Language, friends.GetMyWxFriendsFromCache(2)!.users!.Count));
        Assert.Null(friends.GetMyWxFriendsFromCache(1));

        Wait(user.BlockUser(other.userId));
        Assert.Equal([other.userId], user.GetBlockedUserIds());
        Assert.Equal("bert", Wait(user.GetBlockedUsers()).user!.Single().username);
        // Spaces around the name are removed before it is kept.
        Wait(user.UpdateUserName(" anna "));
        Assert.Equal("anna", user.corePlayerData.GetUsername());
    }

    private T Result<T>(Task<T> task)
    {
        Wait(() => task.IsCompleted);
        return task.Result;
    }
}
