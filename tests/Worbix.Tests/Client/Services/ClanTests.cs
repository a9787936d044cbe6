/*
 * Follows a clan through its life on a real server: founding, search, a request to join, approval,
 * handover of the leadership, leaving and deletion. The leader acts through the running game,
 * while a second player has just an executor and ClanRequests on top of it. Wait steps the game
 * and Send also steps the second executor, so calls of the second player must go through Send
 * after RegisterAnother has set _connector.
 */
using static Worbix.Client.ClanRequests.SearchOperator;
using ClanRequests = Worbix.Client.ClanRequests;

namespace Worbix.Tests.Client;

public sealed class ClanTests : RealServer
{
    private QueueExecutor _connector = null!;

    private ClanMethods Clans => Skylance.Get<ClanMethods>()!;

    [Fact]
    public void A_clan_is_founded_joined_on_request_and_handed_over()
    {
        StartGame();
        StartServer();
        var leader = RegisterGuest();
        // The templates arrive after login, and one must be chosen as current before the clan is
        // created.
        Wait(() => Clans.GetClanTemplates() != null);
        Clans.SetCurrentTemplate(Clans.GetClanTemplates()![0]);
        var clan = Wait(Clans.CreateClan("Scribes", [new PublicDictionaryUpdate(new() { ["level"] = 7 }), new ChatMessageSend("Hi")])).clan!;
        Assert.True(Clans.IsClanLeader());
        Assert.Equal((7L, "Hi"), (Clans.GetPublicDictionary().GetValue("level"), clan.Chat!.Messages!.Single().Message));

        // Another player finds the clan, sees only its public data, and requests to join.
        var (other, guest) = RegisterAnother();
        // The clan's level is 7, so "greater than 6" finds it and "less than 7" doesn't; the
        // comparison is strict.
        var found = Assert.Single(Search("level", GREATER_THAN, 6));
        Assert.Empty(Search("level", LESS_THAN, 7));
        var asked = Send(other.Execute(new ClanId(found.Id), [new MembershipRequest("please")])).clan!;
        Assert.Equal((null, 0), (asked.ClanDictionary, asked.Chat!.Messages!.Count));
        Assert.Throws<SkylanceRequestException>(() => { Send(other.Execute(new ClanId(found.Id), [new ChatMessageSend("Hi")])); });

        // The running game learns of the request by refreshing the clan. The users behind the
        // requests are awaited separately, because their data can come later.
        Wait(Clans.RefreshClan());
        Wait(() => Clans.GetMembershipRequestUsers().Count == 1);
        Assert.Equal(guest, Clans.GetMembershipRequestUsers()[0].userId);
        // One call carries three updates, listed so that the guest is approved before the
        // leadership goes to them. The reaction finds its message by timestamp and sender.
        Wait(Clans.Execute(
            new MembershipRequestApprove(Clans.GetRequests()[0]), new ChatMessageReaction(clan.Chat.Messages![0].Timestamp, leader, "smile"),
            new LeadershipHandover(guest)));
        Assert.False(Clans.IsClanLeader());
        Assert.True(Clans.IsUserInMyClan(guest));
        Assert.Equal("smile", Clans.GetClan()!.Chat!.Messages![0].Reactions!.Single().EmojiId);
        Assert.Equal(2, Wait(Clans.ReadClanMembers(dontRefresh: false))!.user!.Count);
        Assert.Null(Wait(Clans.ReadClanMembers(dontRefresh: true)));

        // The former leader can leave as an ordinary member and the clan lives on, until the
        // guest, now its leader, deletes it.
        Wait(Clans.Leave());
        Assert.Null(Clans.GetClan());
        Send(other.Delete(new ClanId(clan.Id)));
        Assert.Empty(Search("level", EQUALS, 7));
    }

    private List<Clan> Search(string key, ClanRequests.SearchOperator comparison, int value) =>
        Wait(Clans.Search(10, [new ClanMethods.ClientPropertySearchExpression(key, comparison, value)])).SearchResult!;

    /// <summary>Registers another player, whose device only sends requests and runs no game.</summary>
    private (ClanRequests Requests, long Id) RegisterAnother()
    {
        _connector = new QueueExecutor(
            Server.Address, DeploymentSettings.Current.ApplicationKey, new MemoryPersistence(), new EngineRequestHttpExecutor(), Skylance.SharedKey);
        var user = Send(new UserRequests(_connector, Skylance.Utils).Register(new SessionUser { password = "5ec2e7" }, "", true));
        (_connector.UserId, _connector.Session) = (user.userId, user.session);
        // The id and session are set by hand here, so the executor has to be told that requests
        // waiting for a login may go.
        _connector.QueueWaitingForLogin();
        return (new ClanRequests(_connector, Skylance.Utils), user.userId);
    }

    /// <summary>
    /// The game's frames don't update this executor, so the wait condition does. GetResult rethrows
    /// the task's own exception, not an AggregateException, which the check for a refused request
    /// relies on.
    /// </summary>
    private T Send<T>(Task<T> task)
    {
        Wait(() =>
        {
            _connector.Update();
            return task.IsCompleted;
        });
        return task.GetAwaiter().GetResult();
    }
}
