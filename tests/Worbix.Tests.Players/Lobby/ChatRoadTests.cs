using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

public sealed class ChatRoadTests : RealServer
{
    private static Game Game => Backend.Games.GetAllGameListsFromCache().Games.Single();

    [Fact]
    public void What_was_written_without_a_connection_arrives_though_the_game_was_closed()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        var game = Wait(Backend.Games.RequestRandomOpponent(0)).id;
        Wait(Backend.Teams.CreateTeam(new Team { name = "Otters" }));
        var team = Backend.Teams.Team!.teamId;

        StopServer();
        _ = Backend.Games.SendChatMessage(game, "Good luck!");
        _ = Backend.Teams.SendTeamChatMessage(team, "Hello team");
        Host.Advance(1);
        Host.Dispose();

        StartServerAgain();
        StartGame();
        Wait(() => Skylance.IsLoggedIn);
        Wait(() => Wait(Backend.Games.GetGame(game)).chatConversation!.messages is [{ message: "Good luck!" }]);
        Wait(() => Wait(Backend.Teams.ReadMyTeam())!.chatConversation!.messages is [{ message: "Hello team" }]);
    }

    [Fact]
    public void A_friends_message_stays_unread_until_the_player_has_seen_it()
    {
        var friend = StartWithFriend();
        // The first message arrives while the chat opens, but the player has left when the answer comes.
        friend.Write("One");
        Weather!.Plan("readGame", Fate.Answered, seconds: 3);
        OpenChat();
        Host.Advance(1.5f);
        Back();
        Host.Advance(3);
        Assert.Equal(1, CountUnread());
        OpenChat();
        Wait(() => Shows("One"));
        friend.Write("Two");
        Back();
        Assert.Equal(1, CountUnread());

        StartGame();
        Wait(() => Skylance.IsLoggedIn);
        OpenMainScene();
        Wait(IsOn<MainViewController>);
        Assert.Equal(1, CountUnread());
        OpenChat();
        Wait(() => Shows("Two"));
        Back();
        Assert.Equal(0, CountUnread());
    }

    private int CountUnread() =>
        Words.GameHelper.GetNumberOfUnreadChatMessages(Wait(Backend.Games.GetAllGameLists()).Games.Single().chatConversation);

    private void OpenChat()
    {
        Locator.Get<ChatController>().Open(Game);
        Host.Advance(0.5f);
    }

    /// <summary>Opens the home screen of a player who has a running game with a friend.</summary>
    private Neighbour StartWithFriend()
    {
        Weather = new Weather();
        StartServer();
        StartGame();
        var player = RegisterGuest();
        var friend = new Neighbour(Clock);
        friend.Register();
        friend.Challenge(player);
        var invitation = Wait(Backend.Games.GetAllGameLists()).Invites.Single();
        Wait(Backend.Games.AcceptGameInvite(invitation.id, invitation.language, invitation.type));
        OpenMainScene();
        Wait(IsOn<MainViewController>);
        return friend;
    }
}
