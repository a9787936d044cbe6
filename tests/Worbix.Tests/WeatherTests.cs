namespace Worbix.Tests;

public sealed class WeatherTests : RealServer
{
    [Fact]
    public void A_request_may_be_lost_before_or_after_the_server_has_done_its_work()
    {
        Weather = new Weather();
        StartServer();
        StartGame();
        RegisterGuest();
        Weather.Plan("purchase2", Fate.RequestLost);
        Weather.Plan("purchase2", Fate.AnswerLost, seconds: 3);
        Weather.Log.Clear();

        Buy("SpendOneCoin", 10);
        Host.Advance(19);

        Assert.Equal([Fate.RequestLost, Fate.AnswerLost, Fate.Answered], Weather.Log.Where(r => r.Path.EndsWith("purchase2")).Select(r => r.Fate));
        Assert.Equal(90, Wait(Backend.Commerce.RequestGetBalance(SkylanceConfig.CurrencyId.Coin))!.Amount);
    }

    [Fact]
    public void What_the_server_hears_only_after_the_login_still_shows_in_the_purse()
    {
        Weather = new Weather();
        StartServer();
        StartGame();
        RegisterGuest();
        Weather.Plan("purchase2", Fate.RequestLost);
        Weather.Plan("purchase2", Fate.RequestLost);
        Buy("SpendOneCoin", 10);
        Host.Advance(1);

        StartGame();
        Wait(() => Backend.Commerce.AvailableCoins == 90);
    }
}
