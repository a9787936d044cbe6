/*
 * Shows the current chip amount with a button for the video, and refreshes both every second while
 * it is enabled. Watching hands over to RewardedVideoChipsController and closes the popup at once,
 * so the reward doesn't depend on this popup staying open. The references are located in
 * OnCreated, before the first refresh needs them.
 */
using Worbix.Shop.Ads;
using static Worbix.Client.LocalizationManager;

namespace Worbix.Shop;

/// <summary>Offers the chips that have piled up for a video.</summary>
public sealed class DailyRewardedAdsPopupChips : BehaviourBase
{
    private readonly RewardedVideoOffer _offer;
    private readonly PlainLabel m_VideoRewardTitle = Kit.Note(alignment: Alignment.Centre);
    private ViewNavigationManager m_NavigationManager = null!;
    private RewardedChipsController m_RewardedChipsController = null!;
    private RewardedVideoChipsController m_RewardedVideoChipsAddsController = null!;

    public DailyRewardedAdsPopupChips() =>
        this.Fill().With(_offer = new RewardedVideoOffer(MoneyPile.Chips(3), WatchAd, ClosePopup, m_VideoRewardTitle));

    public void WatchAd()
    {
        m_RewardedVideoChipsAddsController.WatchAd();
        ClosePopup();
    }

    public void ClosePopup() => m_NavigationManager.Pop();

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_RewardedChipsController);
        Locator.LocateFirst(out m_RewardedVideoChipsAddsController);
    }

    protected override void OnEnabled()
    {
        // Fills the offer at once, because the repeated calls begin a second later.
        Refresh();
        InvokeRepeating(Refresh, 1, 1);
    }

    protected override void OnDisabled() => CancelInvoke(Refresh);

    /// <summary>
    /// Asks again each time, since a video can become available or run out while the popup is open.
    /// The title and the offer use the same answer, so they can't disagree.
    /// </summary>
    private void Refresh()
    {
        var canWatch = m_RewardedVideoChipsAddsController.CheckAvailability();
        m_VideoRewardTitle.Text = Localize(canWatch ? "WATCH_VIDEO_FOR_CHIPS" : "WATCH_VIDEO_FOR_CHIPS_LATER");
        _offer.Show(
            canWatch, "WATCH_VIDEO_FOR_CHIPS_HEADER",
            $"{m_RewardedChipsController.GetRewardedChipsAmount()} <sprite=\"inline_spritesheet_with_chip\" name=\"8\">");
    }
}
