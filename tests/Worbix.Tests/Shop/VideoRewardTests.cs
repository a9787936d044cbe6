/*
 * Plays the whole way to a rewarded video: log in, open the popup, watch, close and be paid by the
 * server. The same key is pressed twice, once too early and once after the video has run long
 * enough, and only the second press may close the card and bring the coins.
 */
using Ads;
using Worbix.Engine;
using Worbix.Foundation;
using Worbix.Look;
using Worbix.Platform;
using Worbix.Services;
using Worbix.Tests.Backend;
using Worbix.Ui;

namespace Worbix.Tests.Shop;

/// <summary>The game's own advertisements, seen by a player of a real server.</summary>
public sealed class VideoRewardTests : RealServer
{
    [Fact]
    public void Whoever_watches_a_video_to_its_end_has_the_coins_that_were_promised()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        LocalizationManager.SetUpLocalizer("en");
        Host.Scenes.Register(MainScene.Name, MainScene.Build);
        Host.Scenes.Load(MainScene.Name);
        SignalBroker.Default.Publish(new Signals.OnUserLogIn());
        // The advertisements start up only after the login signal, and the popup needs them.
        Wait(() => Host.Scenes.Find<AdsManager>() is { Initiated: true });
        Host.Advance(2);
        // Read after the start has settled, so that the later difference is the reward alone.
        var coins = CommerceMethodsExtended.Instance.AvailableCoins;

        Locator.LocateFirst(out InstantiatedViews views);
        views.OpenModalOnClick(nameof(DailyRewardedAdsPopup));
        Host.Advance(0.5f);
        var watch = Host.Scenes.FindAll<ButtonFace>().Single(face => face.Text == "Watch").Get<Button>()!;
        Host.Click(watch);
        Host.Advance(5);
        // Five seconds are too few: Escape must leave the card open and the coins as they were.
        Host.Keyboard.Press(Key.Escape);
        Host.Advance(1);
        Assert.Equal(coins, CommerceMethodsExtended.Instance.AvailableCoins);
        Assert.Single(Host.Scenes.FindAll<HouseAdCard>());

        // With the second before, this makes about 14 seconds since the click, enough for the card
        // to let go.
        Host.Advance(8);
        Host.Keyboard.Press(Key.Escape);
        // The coins come from the server, so they are waited for instead of read at once.
        Wait(() => CommerceMethodsExtended.Instance.AvailableCoins == coins + 10);
        Assert.Empty(Host.Scenes.FindAll<HouseAdCard>());
        Assert.True(Host.Scenes.Find<Worbix.Lobby.MainViewController>()!.IsActiveAndEnabled);
    }
}
