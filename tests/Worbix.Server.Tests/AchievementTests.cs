/*
 * Checks against a running test server that a completed achievement stays completed, even if the
 * client later reports less, and that it survives a restart without showing up for other players.
 */
namespace Worbix.Server.Tests;

public class AchievementTests
{
    [Fact]
    public async Task Progress_is_kept_and_never_taken_back()
    {
        await using var server = await TestServer.StartAsync();
        var anna = await TestClient.RegisterAsync(server);
        var hooked = (await ListAsync(anna)).FindAll(level => level.achievement == GameAchievement.HOOKED);
        // HOOKED has five levels. Index 1 is level 2, which a new player hasn't completed.
        Assert.Equal((5, false), (hooked.Count, hooked[1].IsCompleted));

        hooked[1].userAchievement.completed = true;
        await anna.SendAsync(new RequestReportAchievement { achievement = hooked[1] });
        (hooked[1].userAchievement.completed, hooked[1].userAchievement.stepsComplete) = (false, -5);
        // The client now claims the opposite, with a negative step count. The answer must show the
        // server's own record.
        Assert.True((await anna.SendAsync(new RequestReportAchievement { achievement = hooked[1] })).IsCompleted);
        hooked[1].achievementId = 9999;
        Assert.Equal(ServerError.ENTITY_NOT_FOUND, (await anna.SendRefusedAsync(new RequestReportAchievement { achievement = hooked[1] })).ServerMessage);

        await server.RestartAsync();
        // Single also proves that no other level was completed along the way.
        Assert.Equal(("HOOKED", 2), Assert.Single((await ListAsync(anna)).Where(level => level.IsCompleted).Select(level => (level.name, level.level))));
        Assert.DoesNotContain(await ListAsync(await TestClient.RegisterAsync(server)), level => level.IsCompleted);
    }

    private static async Task<List<Achievement>> ListAsync(TestClient client) => (await client.SendAsync(new RequestListAchievements())).achievement!;
}
