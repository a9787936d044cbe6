/*
 * Shows whether a video is available for the manual popup, and opens that popup on a click. While
 * there is none, the icon keeps asking again after a delay; once there is one, it stops until it
 * is enabled or clicked again, or somebody else calls the update. Disabling it ends the waiting.
 */
namespace Worbix.Shop.Ads;

/// <summary>Leads to coins for a video. It lights up while there is one, with a mark when there is one again.</summary>
public sealed class DailyRewardedAdsIcon : BehaviourBase
{
    private const float TryAgain = 5;

    private readonly Badge bubbleObject = Kit.Badge().AtRight(-22, -22, 58, 58);
    private readonly ButtonFace m_DailyIcon;
    private AdsManager m_AdsManager = null!;
    private InstantiatedViews m_InstantiatedViews = null!;
    private bool m_Available;

    public DailyRewardedAdsIcon()
    {
        var button = Kit.IconButton(Icons.Film, ShowDailyRewardPopup).Fill();
        m_DailyIcon = button.Face;
        this.With(button, bubbleObject);
    }

    public void UpdateDailyRewardIcon()
    {
        // Drops a call that is still pending, so that updates from clicks don't start a second
        // chain of retries.
        CancelInvoke(UpdateDailyRewardIcon);
        // The video manager is null until the ads manager is initiated; that counts as not
        // available.
        var isAvailable = m_AdsManager.AdsRewardedVideoManager?.Available(AdsRewardedVideoManager.RewardedVideoPopUpManual) == true;
        m_DailyIcon.Tone = isAvailable ? Tone.Gold : null;
        if (!isAvailable)
        {
            Invoke(UpdateDailyRewardIcon, TryAgain);
        }
        else if (!m_Available)
        {
            // Reached only on the change from unavailable to available, so a repeated update
            // doesn't set the mark again.
            bubbleObject.Count = 1;
        }
        m_Available = isAvailable;
    }

    public void ShowDailyRewardPopup()
    {
        m_InstantiatedViews.OpenModalOnClick(nameof(DailyRewardedAdsPopup));
        UpdateDailyRewardIcon();
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_AdsManager);
        Locator.LocateFirst(out m_InstantiatedViews);
    }

    protected override void OnEnabled() => UpdateDailyRewardIcon();

    protected override void OnDisabled() => CancelInvoke(UpdateDailyRewardIcon);
}
