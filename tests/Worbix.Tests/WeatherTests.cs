/*
 * Decides the fate of single requests and checks that purchases, the order of sending and the list
 * of games come out right all the same. Each test starts server and game, registers a guest and
 * gives Weather.Plan the end of a path; then it looks at Weather.Log or at what the backend tells.
 */
namespace Worbix.Tests;

public sealed class WeatherTests : RealServer
{
    [Fact]
    public void A_request_may_be_lost_before_or_after_the_server_has_done_its_work()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        // Plans for the same path are used up in order: the first try never arrives, the second is
        // carried out but its answer is lost, the third is answered.
        Weather.Plan("purchase2", Fate.RequestLost);
        Weather.Plan("purchase2", Fate.AnswerLost, seconds: 3);
        Weather.Log.Clear();

        Buy("SpendOneCoin", 10);
        Host.Advance(19);

        Assert.Equal([Fate.RequestLost, Fate.AnswerLost, Fate.Answered], Weather.Log.Where(r => r.Path.EndsWith("purchase2")).Select(r => r.Fate));
        // 100 less 10; a repeat that was booked again would leave 80.
        Assert.Equal(90, Wait(Backend.Commerce.RequestGetBalance(SkylanceConfig.CurrencyId.Coin))!.Amount);
    }

    [Fact]
    public void What_the_server_hears_only_after_the_login_still_shows_in_the_purse()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        Weather.Plan("purchase2", Fate.RequestLost);
        Weather.Plan("purchase2", Fate.RequestLost);
        Buy("SpendOneCoin", 10);
        Host.Advance(1);

        // The two losses hold the purchase back past this new start, so the login may still bring
        // the old balance.
        StartGame();
        Wait(() => Backend.Commerce.AvailableCoins == 90);
    }

    [Fact]
    public void On_a_slow_line_what_the_player_does_is_sent_before_the_news_that_still_wait()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        Wait(() => Skylance.QueueExecutor.GetRequestsOut() == 0);
        Weather.Log.Clear();
        Weather.Plan("refreshCache", Fate.Answered, seconds: 5);

        for (var i = 0; i < 3; i++)
        {
            _ = Backend.Games.GetAllGameLists();
            _ = Backend.Games.GetGame(7);
            Host.Advance(1);
        }
        // Asked for last, yet createGame must overtake the reads that wait behind the slow
        // refresh.
        _ = Backend.Games.RequestRandomOpponent(0);
        Wait(() => Skylance.QueueExecutor.GetRequestsOut() == 0);

        Assert.Equal(
            ["refreshCache", "createGame", "readGame", "refreshCache"],
            Weather.Log.Select(static request => request.Path.Split('/')[^1]).Where(static path => path is "refreshCache" or "createGame" or "readGame").Take(4));
    }

    [Fact]
    public void A_list_that_was_asked_for_before_a_game_began_does_not_hide_it()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        var rival = Wait(Backend.Friends.FindWxFriend("Otis"));
        Weather.Plan("refreshCache", Fate.Answered, seconds: 5);

        var lists = Backend.Games.GetAllGameLists();
        // The game may begin only when the list request is under way, or its answer wouldn't be
        // older than the game.
        Wait(() => Weather.Log.Exists(static request => request.Path.EndsWith("refreshCache", StringComparison.Ordinal)));
        Wait(Backend.Games.SendGameInvite(rival.userId, 0));

        Assert.Single(Wait(lists).Games);
    }
}
