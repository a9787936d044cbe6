/*
 * Follows chat messages between two players and within a team through a real server, including
 * lost connections, restarts and a window without focus. Most tests begin with StartWithFriend,
 * which leaves the player on the home screen with one running game. The friend then acts through a
 * Neighbour, and the tests count unread messages or the calls for the player's attention that
 * appear in the log. Wait lets time pass until an answer or a condition is there.
 */
using Worbix.Account;
using Worbix.Lobby;
using Worbix.Round;

namespace Worbix.Tests.Lobby;

public sealed class ChatRoadTests : RealServer
{
    /// <summary>
    /// Reads the cache, so the lists must have been loaded before, and fails unless there is
    /// exactly one game.
    /// </summary>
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
        // Nobody waits for these two calls, because they can't succeed while the server is
        // stopped. The messages have to outlive the program, which ends with Dispose, and go out
        // after the next start.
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
        // The answer takes 3 seconds, but the player leaves after 0.5 + 1.5 = 2. It arrives at a
        // closed chat and must not mark the message as read.
        Weather.Plan("readGame", Fate.Answered, seconds: 3);
        OpenChat();
        Host.Advance(1.5f);
        Back();
        Host.Advance(3);
        Assert.Equal(1, CountUnread());
        OpenChat();
        Wait(() => Shows("One"));
        // The chat is still open, but the player leaves before the message can be shown, so it
        // counts as unread.
        friend.Write("Two");
        Back();
        Assert.Equal(1, CountUnread());

        // The restart shows that the unread message isn't just remembered by the running program.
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

    [Theory]
    [InlineData("home")]
    [InlineData("round")]
    [InlineData("chat")]
    public void While_the_player_uses_another_window_theirs_calls_once_for_each_thing_that_a_friend_does(string place)
    {
        var friend = StartWithFriend();
        var game = Game;
        Wait(Backend.Games.SendChatMessage(game.id, "Good luck!"));
        if (place == "chat")
        {
            OpenChat();
        }
        else if (place == "round")
        {
            // The player's round must be done before its statistics are opened.
            Wait(Backend.Games.RoundDone(game, new GameRoundResult()));
            Locator.Get<StatsController>().OpenView(game, game.rounds![0]);
        }
        Host.Advance(11);

        var calls = 0;
        // The call to the player can be observed only by its line in the log.
        Log.Written += (_, line) => calls += line.Contains("call the player") ? 1 : 0;
        Host.SetFocus(false);
        Weather.Log.Clear();
        // That the friend has read something is no reason to call. A message is one, and so are
        // the friend's rounds, which together call just once.
        Assert.Equal(0, CountCallsAfter(friend.Read));
        Assert.Equal(1, CountCallsAfter(() => friend.Write("Thanks!")));
        Assert.Equal(1, CountCallsAfter(friend.PlayRounds));
        Assert.Equal(1, CountUnread());
        Host.SetFocus(true);
        Host.Advance(2);
        // With the focus back, an open chat counts as seen and is reported to the server once. In
        // the other places the message stays unread and no such request is sent.
        Assert.Equal(place == "chat" ? 0 : 1, CountUnread());
        Assert.Equal(place == "chat" ? 1 : 0, Weather.Log.Count(static request => request.Path.EndsWith("markChatRead")));
        // The window has the focus again, so even a new message doesn't call.
        Assert.Equal(0, CountCallsAfter(() => friend.Write("Your turn")));

        int CountCallsAfter(Action deed)
        {
            calls = 0;
            deed();
            // Longer than a minute, after which the game asks for everything.
            Host.Advance(70);
            return calls;
        }
    }

    [Fact]
    public void A_message_to_the_team_calls_the_player_and_stays_unread_until_they_have_seen_it()
    {
        var friend = StartWithFriend();
        friend.Invite(Backend.Player.GetUserId());
        Wait(Backend.Games.AddUserExperience(100));
        Press("Join");
        Wait(() => Backend.Teams.Team is not null);
        var calls = 0;
        Log.Written += (_, line) => calls += line.Contains("call the player") ? 1 : 0;
        // Takes the player to a page without the chat, so the message can't be seen when it
        // arrives.
        Locator.Get<ProfileControllerV2>().Open();
        Host.SetFocus(false);
        WriteToTeam("One");
        // Longer than a minute, after which the game asks for everything.
        Host.Advance(70);
        Assert.Equal((1, 1), (calls, CountUnreadInTeam()));

        Host.SetFocus(true);
        Locator.Get<ChatController>().Open(Backend.Teams.Team!);
        Arrive<ChatController>();
        // As in the chat of a game, a message that comes just before the player leaves stays
        // unread, even after the team has been read anew.
        WriteToTeam("Two");
        Back();
        Wait(Backend.Teams.ReadMyTeam());
        Assert.Equal(1, CountUnreadInTeam());

        void WriteToTeam(string message) =>
            Wait(friend.SendAsync(new RequestSendTeamChatMessage { teamId = Backend.Teams.Team!.teamId, chatMessage = message }));

        static int CountUnreadInTeam() => TeamPlayHelper.GetNumberOfUnreadChatMessages(Backend.Teams.Team!.chatConversation);
    }

    [Fact]
    public void A_message_has_no_time_until_the_friends_server_has_it()
    {
        StartWithFriend();
        OpenChat();
        StopServer();
        Find().GetInChildren<TextField>()!.Text = "Hello";
        Find().SendChatMessage();
        Host.Advance(6);
        // The dots stand in place of the time while the server hasn't received the message.
        Assert.True(Shows("Hello") && Shows("…"));
        Back();
        // Opening the chat again must show the waiting message from what the game has kept, since
        // the server can't supply it yet.
        OpenChat();
        Assert.True(Shows("Hello") && Shows("…"));
        StartServerAgain();
        Wait(() => !Shows("…"));
        Assert.True(Shows("Hello"));

        static ChatController Find() => Locator.Get<ChatController>();
    }

    /// <summary>
    /// Asks the server for the lists instead of using the cached ones, so the count includes what
    /// the friend has just written.
    /// </summary>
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
        StartServer();
        StartGame();
        var player = RegisterGuest();
        // The friend is a second player with an own registration at the same server. Their
        // challenge reaches the player as an invitation, and accepting it starts the game.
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
