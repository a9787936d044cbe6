namespace Worbix.Ads;

/// <summary>Leads to coins for a video. It lights up while there is one, with a mark when there is one again.</summary>
public sealed class DailyRewardedAdsIcon : ScreenBase
{
    private const float TryAgain = 5;

    private readonly Badge _bubbleObject = Kit.Badge().AtRight(-22, -22, 58, 58);
    private readonly ButtonFace _dailyIcon;
    private bool _available;

    public DailyRewardedAdsIcon()
    {
        var button = Kit.IconButton(Icons.Film, ShowDailyRewardPopup).Fill();
        _dailyIcon = button.Face;
        this.With(button, _bubbleObject);
    }

    public void UpdateDailyRewardIcon()
    {
        CancelInvoke(UpdateDailyRewardIcon);
        var isAvailable = Locator.Get<AdsManager>().AdsRewardedVideoManager?.Available(AdsRewardedVideoManager.RewardedVideoPopUpManual) == true;
        _dailyIcon.Tone = isAvailable ? Tone.Gold : null;
        if (!isAvailable)
        {
            Invoke(UpdateDailyRewardIcon, TryAgain);
        }
        else if (!_available)
        {
            _bubbleObject.Count = 1;
        }
        _available = isAvailable;
    }

    public void ShowDailyRewardPopup()
    {
        Views.OpenModalOnClick(nameof(DailyRewardedAdsPopup));
        UpdateDailyRewardIcon();
    }

    protected override void OnEnabled() => UpdateDailyRewardIcon();

    protected override void OnDisabled() => CancelInvoke(UpdateDailyRewardIcon);
}
