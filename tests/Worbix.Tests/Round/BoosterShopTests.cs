using Worbix.Client;
using Worbix.Engine;
using Worbix.Round;
using Worbix.Shop;
using Worbix.Wire;

namespace Worbix.Tests.Round;

/// <summary>What players buy for a round, before it and when its time is up.</summary>
public sealed class BoosterShopTests : IDisposable
{
    private readonly PracticeRound _round = new();
    private readonly ScriptedServices _services;

    public BoosterShopTests()
    {
        _services = new ScriptedServices(_round.Host);
        SampleShop.Fill();
    }

    public void Dispose() => _round.Dispose();

    [Fact]
    public void A_booster_is_paid_for_before_the_player_has_it()
    {
        var keeper = _round.Find<TieredBoosterManager>();
        var button = new TieredBoosterButton { m_BoosterType = BoosterType.ExtraWords, m_Placement = BoosterPlacement.Events };
        _round.Controller.With(button);
        _round.Host.Frame();

        button.PurchaseCurrent();
        button.PurchaseCurrent();
        Answer("refused");
        Assert.Equal(BoosterSubtype.None, keeper.GetCurrentBoosters(BoosterPlacement.Events));

        button.PurchaseCurrent();
        Answer(new Purchase2Response { status = "OK" });
        Assert.Equal(BoosterSubtype.ExtraWords_L0, keeper.GetCurrentBoosters(BoosterPlacement.Events));
        Assert.Equal("", _services.Server.TakeSent());
    }

    [Fact]
    public void A_tournament_goes_on_for_those_who_buy_time()
    {
        AbstractGameController.currentGameMode = AbstractGameController.GameMode.TournamentMode;
        var offer = _round.Host.Scenes.FindAll<TournamentExtraTimePopup>(includeInactive: true).Single();

        LetTimeRunOut();
        Assert.True(offer.IsActiveAndEnabled);
        offer.OnDecide(true);
        offer.OnDecide(false);
        Answer(new Purchase2Response { status = "OK" });
        _services.Advance(0.5f);
        Assert.False(offer.IsActiveAndEnabled);
        Assert.InRange(TimeController.Timer, 19, 20);

        LetTimeRunOut();
        offer.OnDecide(false);
        _services.Advance(4);
        Assert.False(offer.IsActiveAndEnabled);
        Assert.True(_round.Find<GameOverController>().IsActiveAndEnabled);
    }

    private void LetTimeRunOut()
    {
        _round.Controller.TimeController.StartCountDownTimer(1);
        _services.Advance(1.2f);
    }

    private void Answer(object answer)
    {
        _services.Advance(0.1f);
        Assert.Equal("purchase2", _services.Server.TakeSent());
        _services.Server.Answer(answer);
        _services.Advance(0.1f);
    }
}
