using Worbix.Lobby;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;
using CurrencyId = Worbix.Client.SkylanceConfig.CurrencyId;

namespace Worbix.Events;

/// <summary>Introduces tournaments to players who know the game, and makes up for what they have saved and spent so far.</summary>
public sealed class TournamentInfoController : BehaviourBase
{
    public const string k_AvatarRewardProductName = "AvatarPrize33";
    public const string k_ChipRewardProductName = "NewTournamentChipReward";
    public const string k_CoinRewardProductName = "NewTournamentCoinReward";
    public const string k_TournamentRewardsProductName = "NewTournamentRewards";

    private const int LeastChips = 100;

    private readonly Component _info;
    private readonly Component m_InfoContentP1;
    private readonly Component m_InfoContentP2;
    private readonly Button _next;
    private readonly RewardStage m_RewardContent;
    private PurchaseAssistant m_PurchaseAssistant = null!;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private TournamentInfoScreenState m_TournamentInfoScreenState;
    private Action _goOn;
    private bool m_UseAvatar;
    private int m_ChipReward;
    private int m_CoinReward;

    public TournamentInfoController()
    {
        _goOn = Continue;
        this.With(
            _info = Screen(
                Icon(Icons.Event, Tone.Gold).At(390, 230, 300, 300),
                Heading(Localize("TOURNAMENT_INFO_UPDATE_TITLE")).AlongTop(80, 580, Metrics.Margin),
                m_InfoContentP1 = TournamentRules.Playing().AlongTop(500, 740, 96),
                m_InfoContentP2 = TournamentRules.Winning().AlongTop(500, 740, 96),
                _next = PrimaryButton("", Continue).AlongBottom(152, 48, Metrics.Margin)),
            m_RewardContent = new RewardStage(() => _goOn()));
    }

    /// <summary>What comes next.</summary>
    public enum TournamentInfoScreenState
    {
        InfoP1,
        InfoP2,
        NewAvatar,
        Chips,
        Coins,
        CloseView,
    }

    private static CommerceMethodsExtended Commerce => CommerceMethodsExtended.Instance;

    public void OpenView() => m_NavigationManager.Push(m_ViewController);

    public void Continue()
    {
        switch (m_TournamentInfoScreenState++)
        {
            case TournamentInfoScreenState.InfoP1:
                Tracking.TrackEconomySystemMigrationStarted();
                ShowInfo(m_InfoContentP1, Localize("TUTORIAL_BUTTON_CONTINUE"));
                break;
            case TournamentInfoScreenState.InfoP2:
                ShowInfo(m_InfoContentP2, Localize("TOURNAMENT_INFO_GET_REWARD_BUTTON"));
                break;
            case TournamentInfoScreenState.NewAvatar:
                ShowAvatar();
                break;
            case TournamentInfoScreenState.Chips:
                ShowCurrency(CurrencyId.Chips, m_ChipReward, InlineSprites.Chip, Localize("TOURNAMENT_REWARDS_CURRENCY_EARNED_CHIPS_TIP"), isLast: m_CoinReward == 0);
                break;
            case TournamentInfoScreenState.Coins:
                ShowCurrency(CurrencyId.Coin, m_CoinReward, InlineSprites.Coin, Localize("TOURNAMENT_REWARDS_CURRENCY_EARNED_COINS_TIP"), isLast: true);
                break;
            default:
                Close();
                break;
        }
    }

    public void UseAvatar()
    {
        m_UseAvatar = true;
        Continue();
    }

    /// <summary>The last product stands for all of it: whoever owns it isn't asked again.</summary>
    public void ClaimRewards()
    {
        m_RewardContent.Go.IsInteractable = false;
        Order(k_AvatarRewardProductName, 1, PurchaseReason.ClaimTournamentReward, WearAvatar);
        Order(k_ChipRewardProductName, m_ChipReward, PurchaseReason.ClaimTournamentReward);
        Order(k_CoinRewardProductName, m_CoinReward, PurchaseReason.ClaimTournamentReward);
        if (Commerce.HasProduct(k_TournamentRewardsProductName))
        {
            Order(k_TournamentRewardsProductName, 1, PurchaseReason.NewTournamentRewards, () => Finish(isCompleted: true));
            m_PurchaseAssistant.Purchase();
        }
        else
        {
            m_PurchaseAssistant.Purchase();
            Close();
        }
    }

    public void Close() => m_NavigationManager.WhenFree(m_NavigationManager.PopToRoot);

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_PurchaseAssistant);
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
    }

    private void OnWillShow()
    {
        m_TournamentInfoScreenState = TournamentInfoScreenState.InfoP1;
        m_CoinReward = Commerce.CurrencySpentOnGameFeatures(CurrencyId.Coin);
        m_ChipReward = (int)Math.Max(LeastChips, Commerce.GetPersistedWalletData(CurrencyId.Ink)?.GetAmount() ?? 0);
        m_UseAvatar = false;
        m_RewardContent.Go.IsInteractable = true;
        Continue();
    }

    private void ShowInfo(Component page, string next)
    {
        m_InfoContentP1.SetActive(page == m_InfoContentP1);
        m_InfoContentP2.SetActive(page == m_InfoContentP2);
        _next.Face.Text = next;
        ShowContent(_info);
    }

    private void ShowAvatar()
    {
        ShowContent(m_RewardContent);
        SetNext(Localize("TUTORIAL_BUTTON_CONTINUE"), Continue);
        m_RewardContent.Show(
            RewardPresentation.Round(SpriteManager.GetRewardedAvatarByProductId(k_AvatarRewardProductName)),
            Localize("TOURNAMENT_INFO_AVATAR_TITLE"), Localize("TOURNAMENT_INFO_AVATAR_DESCRIPTION"));
        m_RewardContent.Offer(Localize("TOURNAMENT_INFO_USE_AVATAR_BUTTON"), UseAvatar);
    }

    /// <param name="isLast">All is shown, and can be taken.</param>
    private void ShowCurrency(CurrencyId currency, int amount, Sprite picture, string tip, bool isLast)
    {
        if (isLast)
        {
            SetNext(Localize("TOURNAMENT_INFO_PLAY_BUTTON"), ClaimRewards);
        }
        m_RewardContent.Show(
            picture, string.Format(Localize("TOURNAMENT_REWARDS_CURRENCY_EARNED_DESCRIPTION"), $"<sprite={(int)currency}> {Numbers.Text(amount)}"), tip);
    }

    private void ShowContent(Component content)
    {
        _info.SetActive(content == _info);
        m_RewardContent.SetActive(content == m_RewardContent);
    }

    private void SetNext(string text, Action goOn) => (m_RewardContent.GoText, _goOn) = (text, goOn);

    /// <summary>A failure ends the whole queue.</summary>
    private void Order(string product, int count, PurchaseReason reason, Action? succeeded = null)
    {
        if (count > 0 && Commerce.HasProduct(product))
        {
            m_PurchaseAssistant.AddPurchaseOrder(product, count, reason, Complete, isLocalOnly: false);
        }

        void Complete(PurchaseResult result)
        {
            if (result == PurchaseResult.Success)
            {
                succeeded?.Invoke();
                return;
            }
            Debug.LogError($"{product} could not be added");
            Finish(isCompleted: false);
        }
    }

    private void WearAvatar()
    {
        if (m_UseAvatar)
        {
            RewardPresentation.Wear(k_AvatarRewardProductName);
            Locator.FindReference<MainViewController>()?.SetTopbarProfile();
        }
    }

    private void Finish(bool isCompleted)
    {
        Tracking.TrackEconomySystemMigrationFinished(isCompleted);
        m_RewardContent.Go.IsInteractable = !isCompleted;
        Close();
    }
}
