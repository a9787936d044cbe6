/*
 * Keeps the claim button in step with the free chips. Wallet updates, a timer, the end of a claim
 * and the closing of the popup all lead to OnChipWalletUpdated, which picks the state, the text
 * and the amount. During a claim it leaves the button alone, and the claim events switch the
 * button off and on. The subscriptions and the timer last only while the screen is enabled.
 */
using State = Worbix.Ads.ClaimRewardedChipsButtonStateController.State;

namespace Worbix.Ads;

/// <summary>Offers a video for free chips to players who have few chips. If no free chips are ready, the button shows when they will be.</summary>
public sealed class ClaimRewardedChipsButtonController : ScreenBase
{
    public const string Popup = "ChipsRewardAdsPopup";

    /// <summary>
    /// The waiting text contains minutes, which run down without any wallet event, so a timer has
    /// to refresh it.
    /// </summary>
    private const float RefreshInterval = 30;

    private readonly Button _claimButton = Kit.Button();
    private readonly FreeChipsRewardAmountController _amountController = new();
    private readonly ClaimRewardedChipsButtonStateController _stateController;

    public ClaimRewardedChipsButtonController()
    {
        // ShowModalView becomes the click action of the Available state; the other two states have
        // none.
        _stateController = _claimButton.Object.Add(new ClaimRewardedChipsButtonStateController(_claimButton, ShowModalView));
        this.With(_claimButton.Fill(), _amountController.AtRight(28, -20, 160, 52));
    }

    private static WalletPersistedData Wallet => Backend.Commerce.GetPersistedWalletData(CurrencyId.Chips)!;

    private RewardedChipsController RewardedChipsController => field ??= Locator.Get<RewardedChipsController>();

    public void OnChipWalletUpdated(WalletData walletData)
    {
        // Skips updates in the middle of a claim; OnClaimCompleted triggers the refresh
        // afterwards.
        if (RewardedChipsController.IsClaiming)
        {
            return;
        }
        var settings = RewardedChipsController.Settings;
        _claimButton.SetActive(settings.m_ChipsWalletLimit > 0);
        // The order matters: without a refill time the amount isn't looked at. With one, an amount
        // of 40 shows "+40" and can be claimed, while 0 shows the chips of the next tick and the
        // minutes left.
        if (RewardedChipsController.GetAutoRefillTimeStamp() is null)
        {
            _amountController.SetActive(false);
            _stateController.SetState(State.Blocked, Localize("WATCH_VIDEO_FOR_CHIPS_INFO", settings.m_ChipsWalletLimit));
        }
        else if (RewardedChipsController.GetRewardedChipsAmount() is not 0 and var amount)
        {
            _amountController.Initialise(amount);
            _stateController.SetState(State.Available, Localize("WATCH_VIDEO_FOR_CHIPS_AMOUNT", amount));
        }
        else
        {
            _amountController.Initialise(settings.m_ChipsPerTick);
            _stateController.SetState(State.Waiting, Localize(
                "TEAM_CLAIM_CHIPS_LEFT_TO_CLAIM", settings.m_ChipsPerTick, RewardedChipsController.GetMinutesUntilNextReward()));
        }
    }

    public void InternalUpdateRewardedChipWalled() => OnChipWalletUpdated(Wallet.GetOrCreateNew());

    public void DisableButton() => SetInteractable(false);

    public void EnableButton() => SetInteractable(true);

    public void ShowModalView()
    {
        if (RewardedChipsController.GetRewardedChipsAmount() > 0)
        {
            var popup = Views.OpenAndReturnModal(Popup).Get<ViewController>()!;
            // Removing the handler first keeps it from being added twice if the same popup object
            // is opened again. Removing one that isn't there does nothing.
            popup.OnHidden -= InternalUpdateRewardedChipWalled;
            popup.OnHidden += InternalUpdateRewardedChipWalled;
        }
    }

    protected override void OnEnabled()
    {
        // Catches up on changes missed while disabled, because the timer first fires only after a
        // full interval.
        InternalUpdateRewardedChipWalled();
        InvokeRepeating(InternalUpdateRewardedChipWalled, RefreshInterval, RefreshInterval);
        Wallet.OnUpdated += OnChipWalletUpdated;
        RewardedChipsController.OnClaimStarted += DisableButton;
        // Has to be subscribed before EnableButton: handlers run in this order, and EnableButton
        // acts on the state that the refresh has just set.
        RewardedChipsController.OnClaimCompleted += InternalUpdateRewardedChipWalled;
        RewardedChipsController.OnClaimCompleted += EnableButton;
    }

    protected override void OnDisabled()
    {
        CancelInvoke(InternalUpdateRewardedChipWalled);
        Wallet.OnUpdated -= OnChipWalletUpdated;
        RewardedChipsController.OnClaimStarted -= DisableButton;
        RewardedChipsController.OnClaimCompleted -= InternalUpdateRewardedChipWalled;
        RewardedChipsController.OnClaimCompleted -= EnableButton;
    }

    private void SetInteractable(bool isInteractable)
    {
        // The other states have no click action, so making the button clickable there would lead
        // to a call on null.
        if (_stateController.CurrentState == State.Available)
        {
            _claimButton.IsInteractable = isInteractable;
        }
    }
}
