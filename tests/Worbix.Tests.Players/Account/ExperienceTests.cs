/*
 * Checks how gained experience is limited, reported to the server and turned into a level-up. The
 * constructor sets up three levels of 100 points each and collects the manager's level-up events
 * in a list. The test compares the local standing right after the gain, then the request that goes
 * out, and lastly the events after a scripted answer.
 */
using Worbix.Account;

namespace Worbix.Tests.Account;

public sealed class ExperienceTests : GameTest
{
    private readonly ScriptedServices _services;
    private readonly ExperienceManager _manager;
    private readonly List<LevelUpController.LevelUpMode> _levelUps = [];

    public ExperienceTests()
    {
        _services = new ScriptedServices(Host);
        Backend.Features.GameConfiguration = new GameConfiguration
        {
            maxLevel = 3,
            levels = [new() { level = 1, deltaXP = 100 }, new() { level = 2, deltaXP = 100 }, new() { level = 3, deltaXP = 100 }],
        };
        _manager = Host.Scenes.Active.Add(new ExperienceManager());
        _manager.OnUserLeveledUp += _levelUps.Add;
    }

    private static (int, int) Standing => (Backend.Player.corePlayerData.GetUserLevel(), Backend.Player.Experience);

    /// <param name="sent">The experience that is reported to the server. 0 when nothing is reported.</param>
    [Theory]
    [InlineData(1, 50, 50, 50, 1)]
    [InlineData(1, 50, 51, 51, 2)]
    [InlineData(1, 50, 500, 151, 2)]
    [InlineData(3, 201, 10, 0, 3)]
    public void Experience_leads_up_one_level_and_ends_at_the_top(int level, int total, int gain, int sent, int newLevel)
    {
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperienceLevel = level, userExperience = total });
        // A total of 100 still belongs to level 1 and 101 to level 2. From 50, a gain of 500 is
        // cut to 151, which ends at 201, so one gain can't skip a level. At the top level nothing
        // is added.
        _manager.AddExperience(gain, null, LevelUpController.LevelUpMode.Normal);
        Assert.Equal((newLevel, total + sent), Standing);

        Host.Advance(0.1f);
        Assert.Equal(sent > 0 ? "addXp" : "", _services.Server.TakeSent());
        // The local level has already risen here, but the event has to wait for the server's
        // answer.
        Assert.Empty(_levelUps);
        if (sent > 0)
        {
            var user = new WorbixSessionUser { userProgress = new UserProgress { userExperienceLevel = newLevel, userExperience = total + sent } };
            _services.Server.Answer(new UpdatedExperienceResponse { userWithWallets = new SessionUserAndWallet { user = user } });
            Host.Advance(0.1f);
            Assert.Equal(newLevel > level ? 1 : 0, _levelUps.Count);
        }
    }
}
