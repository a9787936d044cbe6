/*
 * Draws the game's own advertisement as a card and as a banner, the card of missed words, and the
 * offer of coins for a video. The actions given to the buttons are empty, so the pictures need
 * nothing behind them. Both coin entries go through Offer.
 */
using Worbix.Ads;

namespace Worbix.Gallery;

/// <summary>The game's own advertisements, and the offers to watch videos.</summary>
internal static class AdGallery
{
    [Gallery("Advertisement")]
    public static Component Advertisement()
    {
        LocalizationManager.Init();
        return new HouseAdCard(length: 5) { Pressed = static () => { }, Closed = static () => { } }.Fill();
    }

    [Gallery("Missed words")]
    public static Component Rewarded()
    {
        LocalizationManager.Init();
        // MissedWords gets no words as an argument, so the sample round is played before it is
        // created.
        SampleRound.Play();
        return new MissedWords { Ended = static () => { }, Closed = static () => { } }.Fill();
    }

    [Gallery("Advertisement, banner")]
    public static Component Banner() => RoundGallery.GameSummary().With(new HouseAdBanner { Pressed = static () => { } });

    [Gallery("Coins for a video")]
    public static Component Coins() => Offer(canWatch: true, "DAILY_VIDEOS_TITLE");

    [Gallery("Coins for a video, later")]
    public static Component NoCoins() => Offer(canWatch: false, "DAILY_REWARDS_OUT");

    private static RewardedVideoOffer Offer(bool canWatch, string title)
    {
        LocalizationManager.Init();
        var offer = new RewardedVideoOffer(MoneyPile.Coins(5), static () => { }, static () => { }, static () => { });
        // Both titles get the same time as their argument, also the one for an offer that can be
        // watched.
        offer.Show(canWatch, LocalizationManager.Localize(title, "14h 29m"), "10 <sprite=\"inline_spritesheet\" name=\"1\">");
        return offer;
    }
}
