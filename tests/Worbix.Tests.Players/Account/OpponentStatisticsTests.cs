/*
 * Checks which list of opponents the statistics screen shows when a cached list and the server's
 * answer differ. Each test fills the cache or leaves it empty, opens the screen for a language and
 * then lets the scripted server answer. The names in the visible cells, joined into one string,
 * show which list won.
 */
using Worbix.Account;
using Worbix.Scenes;

namespace Worbix.Tests.Account;

public sealed class OpponentStatisticsTests : GameTest
{
    private readonly ScriptedServices _services;

    public OpponentStatisticsTests()
    {
        _services = new ScriptedServices(Host);
        LocalizationManager.SetUpLocalizer("en");
        Open(MainScene.Stage());
        Host.Advance(0.5f);
    }

    private string Shown => string.Join(' ', Host.Scenes.FindAll<UserStatisticsCell>().Select(cell => cell.GetInChildren<PlainLabel>()!.Text));

    [Fact]
    public void A_list_on_the_screen_stays_while_a_fresher_one_comes()
    {
        _services.Cache.DoCache(Games("Anouk", language: 2));
        Open(2);
        Assert.Equal("Anouk", Shown);

        _services.Server.Answer(Games("Tobias", language: 2));
        Host.Advance(0.1f);
        // The fresh list must not replace rows that the player is already looking at.
        Assert.Equal("Anouk", Shown);
    }

    [Fact]
    public void A_list_that_lacks_games_which_the_profile_counts_gives_way_to_the_fresh_one()
    {
        _services.Cache.DoCache(Games("Anouk", language: 2));
        // This cached statistic counts a match in the same language. It makes the cached list
        // count as incomplete, so the screen stays empty until the server answers.
        _services.Cache.DoCache(new UserStatistics { statistics = [new UserStatistic { language = 2, matchesPlayed = 1 }] });
        Open(2);
        Assert.Equal("", Shown);

        _services.Server.Answer(Games("Tobias", language: 2));
        Host.Advance(0.1f);
        Assert.Equal("Tobias", Shown);
    }

    [Fact]
    public void A_late_answer_for_another_language_is_not_shown()
    {
        Open(2);
        Host.Scenes.Find<ViewNavigationManager>()!.Pop();
        Host.Advance(1);
        Open(3);

        // Two requests are open now, and the first answer goes to the one for language 2. The
        // screen shows language 3 by then, so the rows must be dropped.
        _services.Server.Answer(Games("Anouk", language: 2));
        Host.Advance(0.1f);
        Assert.Equal("", Shown);
        _services.Server.Answer(Games("Tobias", language: 3));
        Host.Advance(0.1f);
        Assert.Equal("Tobias", Shown);
    }

    private void Open(int language)
    {
        Locator.Get<GameStatisticsController>().Open(language);
        Host.Advance(1);
    }

    private static OpponentStatsList Games(string opponent, int language) => new()
    {
        opponentStatistics = [new OpponentStats { opponent = new WorbixUser { userId = 5, username = opponent }, won = 1, language = language }],
    };
}
