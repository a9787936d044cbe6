/*
 * Checks repeatedly, while enabled, which of four looks fits: hidden, an offer that can be
 * clicked, an offer that can't, or the label for doubled experience. Watch starts the video, and
 * Reward adds the experience and sets _adAlreadyShown. The next check then shows the label and
 * ends the timer. Disabling the view clears the flag, so the next use starts afresh.
 */
using Worbix.Account;
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Ads;

/// <summary>Doubles the experience of the round that has just ended, when the player watches a video. The button is 92 units high.</summary>
public sealed class ExperienceRewardedVideoButton : RewardedVideoController
{
    private const float CheckInterval = 0.5f;

    private readonly Card _panel;
    private readonly PlainLabel _description = Text("", Styles.Count);
    private readonly Button _button;
    private readonly PlainLabel _xpDoubledLabel = Text(Localize("XP_DOUBLED"), Styles.Count, Alignment.Centre);
    private bool _adAlreadyShown;

    public ExperienceRewardedVideoButton()
    {
        var row = Row(16, _description.Grow(), _button = Button("", Watch, Icons.Words).Sized(240, 76));
        row.Padding = new Insets(24, 8, 8, 8);
        this.With(_panel = Card(row.Fill()).Fill(), _xpDoubledLabel.Fill());
        // Keeps both the panel and the label out of sight until the first check has chosen a look.
        SetHidden();
    }

    public required GameOverStats stats { get; init; }

    protected override string Placement => AdsRewardedVideoManager.RewardedVideoXp;

    private static GameResultData Result => GameResultData.Instance!;

    /// <summary>
    /// Computed anew from the round's result at each use. It is 0 in training, which makes
    /// CheckAvailability hide the offer.
    /// </summary>
    private static int ExtraExperience => AbstractGameController.currentGameMode.Kind.IsTraining
        ? 0
        : Backend.Player.AdjustDeltaExperience((int)Result.GetXPGained());

    private ExperienceManager ExperienceManager => field ??= Locator.Get<ExperienceManager>();

    public void CheckAvailability()
    {
        // Has to be tested first, because the round still has experience after the reward and
        // would be offered again. This look is final until the view is disabled, so the checks can
        // stop.
        if (_adAlreadyShown)
        {
            SetUsed();
            CancelInvoke(CheckAvailability);
        }
        else if (ExtraExperience <= 0)
        {
            SetHidden();
        }
        else if (IsVideoAvailable())
        {
            SetAvailable();
        }
        else
        {
            SetUnavailable();
        }
    }

    public void SetUsed() => Show(isOffered: false, isDoubled: true);

    public void SetHidden() => Show(isOffered: false, isDoubled: false);

    public void SetAvailable() => Offer(isAvailable: true);

    public void SetUnavailable() => Offer(isAvailable: false);

    public void Watch()
    {
        WatchAd();
        Tracking.TrackDoubleXPRewardedAdsButton();
    }

    protected override void OnEnabled()
    {
        _button.Face.Text = Localize("CLAIM_DOUBLE_XP");
        InvokeRepeating(CheckAvailability, 0, CheckInterval);
    }

    protected override void OnStarted() => this.SetActive(Backend.Settings.IsDoubleXPRewardedAdsEnabled());

    protected override void OnDisabled()
    {
        _adAlreadyShown = false;
        CancelInvoke(CheckAvailability);
    }

    /// <summary>The player already has the experience of the round. So this adds the same amount again, without waiting for the server.</summary>
    protected override void Reward()
    {
        // Only sets the flag; the label appears at the next check, up to one CheckInterval later.
        _adAlreadyShown = true;
        // Read once, before AddXP changes the result from which the property is computed. With 40
        // extra, AddXP and AddExperience both get 40, and the level check gets 41.
        var extra = ExtraExperience;
        Result.AddXP(extra);
        // Adds 1, because experience equal to the limit already reaches the next level.
        if (ExperienceManager.WillLevelUp(extra + 1))
        {
            Locator.Get<GameOverController>().SetLevelUp(true);
        }
        // Comes after the level check, which asks about experience that is still to be added.
        ExperienceManager.AddExperience(extra, null, LevelUpController.LevelUpMode.Normal);
        Locator.FindReference<LevelProgressBar>()?.UpdateProgressBar(0);
        stats.AnimateExtraExperience();
    }

    private void Offer(bool isAvailable)
    {
        Show(isOffered: true, isDoubled: false);
        _description.Text = DescribeOffer("REWARDED_VIDEO_DOUBLE_XP", "REWARDED_VIDEO_DOUBLE_XP_UNAVAILABLE");
        // The panel stays visible without a video, so the player can read why; only the button is
        // switched off.
        _button.IsInteractable = isAvailable;
    }

    /// <summary>
    /// The panel and the label fill the same area, so callers pass true for at most one of them.
    /// False for both hides everything.
    /// </summary>
    private void Show(bool isOffered, bool isDoubled)
    {
        _panel.SetActive(isOffered);
        _xpDoubledLabel.SetActive(isDoubled);
    }
}
