/*
 * Asks DailyRewardedAdsPopup at a fixed interval whether a video can be watched, and shows the
 * answer as a gold tone and a badge count of 1. A click opens the popup in either case.
 */
namespace Worbix.Ads;

/// <summary>Opens the popup that offers coins for watching a video. The icon lights up while a video is available.</summary>
public sealed class DailyRewardedAdsIcon : ScreenBase
{
    private const float CheckInterval = 1;

    private readonly Badge _bubbleObject = Kit.Badge().AtRight(-22, -22, 58, 58);
    private readonly ButtonFace _dailyIcon;

    public DailyRewardedAdsIcon()
    {
        var button = Kit.IconButton(Icons.Reward, ShowDailyRewardPopup).Fill();
        _dailyIcon = button.Face;
        this.With(button, _bubbleObject);
    }

    public void UpdateDailyRewardIcon()
    {
        var isAvailable = DailyRewardedAdsPopup.IsWorthOpening;
        _dailyIcon.Tone = isAvailable ? Tone.Gold : null;
        _bubbleObject.Count = isAvailable ? 1 : 0;
    }

    public void ShowDailyRewardPopup() => Views.OpenModalOnClick(nameof(DailyRewardedAdsPopup));

    /// <summary>
    /// The first check comes without delay. Repeating it also catches changes that raise no event
    /// here, such as the end of a placement's pause.
    /// </summary>
    protected override void OnEnabled() => InvokeRepeating(UpdateDailyRewardIcon, 0, CheckInterval);

    protected override void OnDisabled() => CancelInvoke(UpdateDailyRewardIcon);
}
