/*
 * Checks purchases in a practice round whose server is played by ScriptedServices. The constructor
 * fills the shop and switches on the offer of extra time for tournaments, with 20 seconds for each
 * purchase. The tests buy through a button or through the popup, and Answer then confirms that one
 * purchase was sent and replies to it. LetTimeRunOut brings a round to the point where the offer
 * appears. The tests vary when the answer and the player's input arrive, since a purchase must
 * neither get lost nor happen by accident.
 */
using Worbix.Gallery;
using Worbix.Round;

namespace Worbix.Tests.Round;

/// <summary>The extras for a round that players can buy before the round, or when its time is up.</summary>
public sealed class BoosterShopTests : PracticeRoundTest
{
    private readonly ScriptedServices _services;

    public BoosterShopTests()
    {
        _services = new ScriptedServices(Host);
        SampleShop.Fill();
        Backend.Settings.Receive(new RemoteSettings
        {
            properties = [new SettingProperty { key = "ExtraTimeTournamentsRound", value = """{ "m_Time": 20, "m_Enabled": true, "m_MaxPopupAmount": 2 }""" }],
        });
    }

    [Fact]
    public void A_booster_is_paid_for_before_the_player_has_it()
    {
        var keeper = Find<TieredBoosterManager>();
        var button = new TieredBoosterButton { m_BoosterType = BoosterType.ExtraWords, m_Placement = BoosterPlacement.Events };
        Controller.With(button);
        Host.Frame();

        var buy = button.GetInChildren<Button>()!;
        // The second click comes while the first purchase is still open. Answer expects a single
        // request.
        buy.Click();
        buy.Click();
        Answer("refused");
        Assert.Equal(BoosterSubtype.None, keeper.GetCurrentBoosters(BoosterPlacement.Events));

        // The server answers so late that the game has already told the player not to wait. They must still get the booster.
        var price = Price();
        buy.Click();
        Host.Advance(6);
        Answer(new Purchase2Response { status = "OK" });
        Assert.Equal(BoosterSubtype.ExtraWords_L0, keeper.GetCurrentBoosters(BoosterPlacement.Events));
        // With the first level owned, the button offers the next one, which costs more.
        Assert.True(Price() > price);
        Assert.Equal("", _services.Server.TakeSent());

        int? Price() => button.Object.GetAllInChildren<ButtonFace>().Single().Price;
    }

    [Fact]
    public void A_tournament_goes_on_for_those_who_buy_time()
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.TournamentMode;
        // The popup is inactive until the time is up, so the search has to include inactive
        // objects.
        var offer = Host.Scenes.FindAll<TournamentExtraTimePopup>(includeInactive: true).Single();

        LetTimeRunOut();
        Assert.True(offer.IsActiveAndEnabled);
        offer.OnDecide(true);
        Answer(new Purchase2Response { status = "OK" });
        Host.Advance(0.5f);
        Assert.False(offer.IsActiveAndEnabled);
        // The timer starts at the 20 seconds from the settings, and at most 0.6 seconds have
        // passed since the answer was given.
        Assert.InRange(TimeController.Timer, 19, 20);
        // The word shows that the board takes input again and that the round still counts, beyond
        // the clock merely running.
        Trace(0, 1, 6, 5);
        Assert.Equal(["PLAN"], Result.allCollectedWords);

        LetTimeRunOut();
        Assert.True(offer.IsActiveAndEnabled);
        offer.OnDecide(false);
        Host.Advance(4);
        Assert.Equal("", _services.Server.TakeSent());
        Assert.False(offer.IsActiveAndEnabled);
        Assert.True(Find<GameOverController>().IsActiveAndEnabled);
    }

    [Fact]
    public void Time_that_is_paid_late_is_there_with_the_next_press()
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.TournamentMode;
        LetTimeRunOut();
        Find<TournamentExtraTimePopup>().OnDecide(true);
        // After eight seconds without an answer the offer is still open. The payment that then
        // arrives isn't lost: the next press starts the extra time, with no further answer from
        // the server.
        Host.Advance(8);
        Assert.True(Find<TournamentExtraTimePopup>().IsActiveAndEnabled);
        Answer(new Purchase2Response { status = "OK" });
        Find<TournamentExtraTimePopup>().OnDecide(true);
        Host.Advance(0.5f);
        Assert.InRange(TimeController.Timer, 19, 20);
        Assert.Equal("", _services.Server.TakeSent());
    }

    [Fact]
    public void The_last_swipe_of_a_round_neither_buys_time_nor_refuses_it()
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.TournamentMode;
        Controller.TimeController.StartCountDownTimer(1);
        var offer = Host.Scenes.FindAll<TournamentExtraTimePopup>(includeInactive: true).Single();
        // Ten swipes take at least two seconds, while the countdown lasts one. So the time runs
        // out in the midst of them, and the offer must hold back until they end.
        for (var swipe = 0; swipe < 10; swipe++)
        {
            Trace(0, 1, 6, 5);
            Host.Advance(0.2f);
            Assert.False(offer.IsActiveAndEnabled);
        }
        Wait(() => offer.IsActiveAndEnabled);
        // The popup has only just appeared. Presses on its buttons and Escape must have no effect
        // yet, because they may have been meant for the board.
        Host.Advance(0.3f);
        foreach (var button in offer.Object.GetAllInChildren<ButtonFace>().ToArray())
        {
            PressBlindly(button);
        }
        Host.Keyboard.Press(Key.Escape);
        Host.Advance(0.3f);
        Assert.Equal(("", true), (_services.Server.TakeSent(), offer.IsActiveAndEnabled));

        // The button with a price is the one that buys. By now the popup accepts a click, and
        // Answer fails if no purchase was sent.
        Host.Click(offer.Object.GetAllInChildren<ButtonFace>().Single(static button => button.Price is not null).Get<Button>()!);
        Answer(new Purchase2Response { status = "OK" });
    }

    private void LetTimeRunOut()
    {
        // One second is set and 1.2 are played, so the countdown has surely ended.
        Controller.TimeController.StartCountDownTimer(1);
        Host.Advance(1.2f);
    }

    private void Answer(object answer)
    {
        // The short advance before lets the request go out, and the one after lets the game handle
        // the answer. A refusal is given as a string, a success as a Purchase2Response.
        Host.Advance(0.1f);
        Assert.Equal("purchase2", _services.Server.TakeSent());
        _services.Server.Answer(answer);
        Host.Advance(0.1f);
    }
}
