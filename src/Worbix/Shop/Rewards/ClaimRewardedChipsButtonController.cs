/*
 * Chooses between three states of the button: blocked, waiting or available. The choice is made in
 * OnChipWalletUpdated, which runs when the component is enabled, every 30 seconds, when the chip
 * wallet changes, when a claim completes and when the popup is hidden. The amounts and times come
 * from RewardedChipsController, while the state controller receives the state and its text.
 * Listeners are added in OnEnabled and removed in OnDisabled, and both rely on the references that
 * OnCreated locates.
 */
using static Worbix.Client.LocalizationManager;
using CurrencyId = Worbix.Client.SkylanceConfig.CurrencyId;
using State = Worbix.Shop.ClaimRewardedChipsButtonStateController.State;

namespace Worbix.Shop;

/// <summary>Leads players who are short of chips to a video for some, and tells when there are more.</summary>
public sealed class ClaimRewardedChipsButtonController : BehaviourBase
{
    public const string Popup = "ChipsRewardAdsPopup";

    /// <summary>More chips may have come meanwhile.</summary>
    private const float RefreshInterval = 30;

    private readonly Button m_ClaimButton = Kit.Button();
    private readonly FreeChipsRewardAmountController m_AmountController = new();
    private readonly ClaimRewardedChipsButtonStateController m_StateController;
    private InstantiatedViews m_InstantiatedViews = null!;
    private RewardedChipsController m_RewardedChipsController = null!;

    public ClaimRewardedChipsButtonController()
    {
        m_StateController = m_ClaimButton.Object.Add(new ClaimRewardedChipsButtonStateController(m_ClaimButton, ShowModalView));
        this.With(m_ClaimButton.Fill(), m_AmountController.AtRight(28, -20, 160, 52));
    }

    private static WalletPersistedData Wallet => CommerceMethodsExtended.Instance.GetPersistedWalletData(CurrencyId.Chips)!;

    public void OnChipWalletUpdated(WalletData walletData)
    {
        // A claim can change the wallet before it is finished. The state is left alone until then,
        // and OnClaimCompleted brings it up to date.
        if (m_RewardedChipsController.IsClaiming)
        {
            return;
        }
        var settings = RewardedChipsController.Settings;
        m_ClaimButton.SetActive(settings.m_ChipsWalletLimit > 0);
        // The order of the cases matters. Without a refill time the button is blocked, whatever
        // the amount; only then does an amount other than 0 make it available, and 0 means waiting
        // for the next tick.
        if (m_RewardedChipsController.GetAutoRefillTimeStamp() is null)
        {
            m_AmountController.SetActive(false);
            m_StateController.SetState(State.Blocked, string.Format(Localize("WATCH_VIDEO_FOR_CHIPS_INFO"), settings.m_ChipsWalletLimit));
        }
        else if (m_RewardedChipsController.GetRewardedChipsAmount() is not 0 and var amount)
        {
            m_AmountController.Initialise(amount);
            m_StateController.SetState(State.Available, string.Format(Localize("WATCH_VIDEO_FOR_CHIPS_AMOUNT"), amount));
        }
        else
        {
            m_AmountController.Initialise(settings.m_ChipsPerTick);
            m_StateController.SetState(State.Waiting, string.Format(
                Localize("TEAM_CLAIM_CHIPS_LEFT_TO_CLAIM").InCapitals(), settings.m_ChipsPerTick, m_RewardedChipsController.GetMinutesUntilNextReward()));
        }
    }

    public void InternalUpdateRewardedChipWalled() => OnChipWalletUpdated(Wallet.GetOrCreateNew());

    public void DisableButton() => SetInteractable(false);

    public void EnableButton() => SetInteractable(true);

    public void ShowModalView()
    {
        if (m_RewardedChipsController.GetRewardedChipsAmount() > 0)
        {
            var popup = m_InstantiatedViews.OpenAndReturnModal(Popup).Get<ViewController>()!;
            // Removing the listener first keeps it single if the same popup object is returned
            // again; removing one that isn't there does nothing.
            popup.OnHidden -= InternalUpdateRewardedChipWalled;
            popup.OnHidden += InternalUpdateRewardedChipWalled;
        }
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_InstantiatedViews);
        Locator.LocateFirst(out m_RewardedChipsController);
    }

    protected override void OnEnabled()
    {
        // The first repeated call comes only after the interval, so the state is set once
        // directly.
        InternalUpdateRewardedChipWalled();
        InvokeRepeating(InternalUpdateRewardedChipWalled, RefreshInterval, RefreshInterval);
        Wallet.OnUpdated += OnChipWalletUpdated;
        m_RewardedChipsController.OnClaimStarted += DisableButton;
        // Handlers run in the order they were added: the refresh picks the state first, and
        // EnableButton then checks that new state.
        m_RewardedChipsController.OnClaimCompleted += InternalUpdateRewardedChipWalled;
        m_RewardedChipsController.OnClaimCompleted += EnableButton;
    }

    protected override void OnDisabled()
    {
        CancelInvoke(InternalUpdateRewardedChipWalled);
        Wallet.OnUpdated -= OnChipWalletUpdated;
        m_RewardedChipsController.OnClaimStarted -= DisableButton;
        m_RewardedChipsController.OnClaimCompleted -= InternalUpdateRewardedChipWalled;
        m_RewardedChipsController.OnClaimCompleted -= EnableButton;
    }

    /// <summary>
    /// Acts only in the Available state, so the end of a claim can't enable a button that is
    /// blocked or waiting.
    /// </summary>
    private void SetInteractable(bool isInteractable)
    {
        if (m_StateController.CurrentState == State.Available)
        {
            m_ClaimButton.IsInteractable = isInteractable;
        }
    }
}
