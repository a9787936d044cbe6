using Worbix.Account;
using Worbix.Ads;

namespace Worbix.Tests.Ads;

/// <summary>The advertisements of the game's own server, which a player watches for rewards.</summary>
public sealed class VideoRewardTests : RealServer
{
    private Game _played = new();

    [Fact]
    public void A_player_who_watches_a_video_to_its_end_has_the_coins_that_were_promised()
    {
        OpenGame();
        var coins = Backend.Commerce.AvailableCoins;
        var mark = Host.Scenes.Active.Add(new DailyRewardedAdsIcon()).GetInChildren<Badge>()!;
        Host.Frame();
        Assert.Equal(1, mark.Count);

        Open(nameof(DailyRewardedAdsPopup));
        var board = Assert.Single(Host.Scenes.FindAll<MissedWords>()).GetInChildren<BoardPicture>()!;
        // The player has played this board before the program's start.
        Assert.Equal(_played.rounds![0].board!.board, board.Tiles.Select(static tile => tile.Letter));
        for (var word = 1; word <= 5; word++)
        {
            Assert.False(Shows("The reward is yours"));
            Wait(() => board.AnswerLeft == 0);
            Wait(() => board.AnswerLeft > 0);
        }
        // The reward comes with the last word, and then a press anywhere goes on.
        Host.Click(board);
        Wait(() => Backend.Commerce.AvailableCoins == coins + 10);
        Assert.Empty(Host.Scenes.FindAll<MissedWords>());
        Assert.True(Host.Scenes.Find<Worbix.Lobby.MainViewController>()!.IsActiveAndEnabled);
        Host.Advance(1);
        Assert.Equal(0, mark.Count);

        ViewNavigationManager.FirstTimeUser = false;
        // The popup that introduces videos isn't offered now, because the next video isn't available yet.
        Assert.False(new DailyRewardTutorialPopUp().IsAvailable());
    }

    [Fact]
    public void Chips_that_have_piled_up_come_with_a_video()
    {
        OpenGame();
        PrivateUserStatePersistedData.Instance.UpdateData(static state => state.ChipsRewards.m_AutoRefillStartTime -= TimeSpan.FromHours(1));

        Open(ClaimRewardedChipsButtonController.Popup);
        // Enter doesn't break off the video, but closes it after its end.
        foreach (var seconds in (float[])[25, 1])
        {
            Host.Keyboard.Press(Key.Enter);
            Host.Keyboard.Release(Key.Enter);
            Host.Advance(seconds);
        }
        Wait(() => Backend.Commerce.AvailableChips == 6);
        Assert.Empty(Host.Scenes.FindAll<MissedWords>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_the_showcase_has_adverts(bool isShowcase)
    {
        StartProgram();
        Outside.IsShowcase = isShowcase;
        Outside.AdNetwork.Load(AdFormat.Interstitial, "a summary");
        Outside.AdNetwork.Load(AdFormat.Rewarded, "coins");
        Host.Advance(2);
        Assert.Equal((isShowcase, true), (Outside.AdNetwork.IsReady("a summary"), Outside.AdNetwork.IsReady("coins")));
    }

    private void OpenGame()
    {
        StartServer();
        StartGame();
        RegisterGuest();
        _played = Wait(Backend.Games.RequestRandomOpponent(0));
        Wait(Backend.Games.RoundDone(_played, new GameRoundResult()));
        LocalizationManager.SetUpLocalizer("en");
        OpenMainScene();
        SignalBroker.Default.Publish(new Signals.OnUserLogIn());
        Wait(() => Host.Scenes.Find<AdsManager>() is { Initiated: true });
        // The home screen offers a reward for watching a video. So a video must be ready after only one frame.
        Host.Frame();
        Assert.True(Host.Scenes.Find<AdsManager>()!.AdsRewardedVideoManager!.IsReady());
        Host.Advance(2);
    }

    /// <summary>Opens an offer and accepts it.</summary>
    private void Open(string offer)
    {
        Locator.Get<InstantiatedViews>().OpenModalOnClick(offer);
        Host.Advance(0.5f);
        Press("Words");
    }
}
