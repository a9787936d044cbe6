namespace Worbix.Tests.Lobby;

public sealed class FinishedGamesTests : TrackingTest
{
    public FinishedGamesTests() => CoreSessionPlayerPersistedData.Instance.SetCredentials(1, null, null, null);

    [Fact]
    public void The_end_of_a_game_is_reported_once_also_after_a_restart()
    {
        new FinishedGamesPersistenceTracker("1").AddPendingGame(new(7, "NormalGame", null, isFriend: true, language: 0, "Player", 2, playerScore: 400));
        var draw = new Game
        {
            id = 7, state = (int)GameState.FINISHED, player1User = new WorbixUser { userId = 1 }, player2User = new WorbixUser { userId = 2 },
            player1Score = 900, player2Score = 900,
        };
        for (var start = 0; start < 2; start++)
        {
            var tracker = new FinishedGamesPersistenceTracker("1");
            tracker.ReadFromFile();
            tracker.TrackGame(draw);
            tracker.TrackGame(draw);
        }

        var sent = Assert.Single(Sent);
        Assert.Equal(("False", "900", "0"), (sent["game_is_victory"], sent["game_opponent_final_score"], sent["game_win_lose_margin"]));
    }
}
