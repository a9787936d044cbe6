namespace Worbix.Tests.Lobby;

public sealed class ChatRoadTests : RealServer
{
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
}
