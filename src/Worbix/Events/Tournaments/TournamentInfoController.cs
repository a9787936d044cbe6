/*
 * Leads the player through two pages of rules and then through the rewards, and grants everything
 * at the last step. OnWillShow resets the state, works out the amounts and calls Continue, which
 * shows one page per call and moves the state on. The rules pages share the _next button, which
 * runs Continue, while the reward pages share a RewardStage, whose button runs whatever _goOn
 * holds. On the last currency page that action becomes ClaimRewards, which gives the products and
 * closes the screen.
 */
using Worbix.Lobby;

namespace Worbix.Events;

/// <summary>
/// Introduces tournaments to players who already know the game, and gives them chips and coins. The chips replace their ink, an older currency. The
/// coins pay back upgrades that no longer exist.
/// </summary>
public sealed class TournamentInfoController : ScreenBase
{
    public const string k_AvatarRewardProductName = "AvatarPrize33";
    public const string k_ChipRewardProductName = "NewTournamentChipReward";
    public const string k_CoinRewardProductName = "NewTournamentCoinReward";
    public const string k_TournamentRewardsProductName = "NewTournamentRewards";

    private const int LeastChips = 100;

    private readonly Component _info;
    private readonly Component _infoContentP1;
    private readonly Component _infoContentP2;
    private readonly Stack _prizes = Column(12);
    private readonly Button _next;
    private readonly RewardStage _rewardContent;
    /// <summary>
    /// Names the page that the next call of Continue will show, not the one on screen.
    /// </summary>
    private TournamentInfoScreenState _tournamentInfoScreenState;
    private Action _goOn;
    private bool _useAvatar;
    private int _chipReward;
    private int _coinReward;

    public TournamentInfoController()
    {
        _goOn = Continue;
        this.With(
            _info = StillScreen(
                Area(Badge(0).At(110, 130, 270, 270), Badge(2).At(700, 130, 270, 270), Badge(1).At(330, 0, 420, 420)).AlongTop(420, 230).WideLeft(top: 360, height: 420),
                Heading(Localize("TOURNAMENT_INFO_UPDATE_TITLE")).AlongTop(80, 710, Metrics.Margin).WideLeft(top: 850, height: 80, margin: Metrics.Margin),
                _infoContentP1 = Column(0, Onlookers(8).Sized(height: 330), InCard(TournamentRules.Playing()))
                    .AlongTop(800, 860, Metrics.Margin).WideRight(top: 440, height: 800, margin: Metrics.Margin),
                _infoContentP2 = Column(Metrics.Gap, _prizes, InCard(TournamentRules.Winning())).AlongTop(800, 860, Metrics.Margin).WideRight(top: 440, height: 800, margin: Metrics.Margin),
                _next = PrimaryButton("", Continue).AlongBottom(152, 48, Metrics.Margin).WideLeft()),
            _rewardContent = new RewardStage(() => _goOn()));
    }

    /// <summary>The pages of this screen, in their order.</summary>
    public enum TournamentInfoScreenState
    {
        /// <summary>
        /// Continue walks through these values by incrementing, so their order is the order of the
        /// pages, and a new value also needs a case there.
        /// </summary>
        InfoP1,
        InfoP2,
        NewAvatar,
        Chips,
        Coins,
        CloseView,
    }

    public void OpenView() => Navigation.Push(Controller);

    public void Continue()
    {
        // The increment takes effect after the value is read. With InfoP1 the first page is shown
        // and the state is already InfoP2, so the next press shows the second page.
        switch (_tournamentInfoScreenState++)
        {
            case TournamentInfoScreenState.InfoP1:
                Tracking.TrackEconomySystemMigrationStarted();
                ShowInfo(_infoContentP1, Localize("TUTORIAL_BUTTON_CONTINUE"));
                break;
            case TournamentInfoScreenState.InfoP2:
                ShowInfo(_infoContentP2, Localize("TOURNAMENT_INFO_GET_REWARD_BUTTON"));
                break;
            case TournamentInfoScreenState.NewAvatar:
                ShowAvatar();
                break;
            case TournamentInfoScreenState.Chips:
                // If no coins are due, this page is the last one. With 100 chips and 0 coins its
                // button claims at once, and the Coins page is never reached by pressing on.
                ShowCurrency(CurrencyId.Chips, _chipReward, InlineSprites.Chip, Localize("TOURNAMENT_REWARDS_CURRENCY_EARNED_CHIPS_TIP"), isLast: _coinReward == 0);
                break;
            case TournamentInfoScreenState.Coins:
                ShowCurrency(CurrencyId.Coin, _coinReward, InlineSprites.Coin, Localize("TOURNAMENT_REWARDS_CURRENCY_EARNED_COINS_TIP"), isLast: true);
                break;
            default:
                Close();
                break;
        }
    }

    public void UseAvatar()
    {
        // Only records the choice. The avatar can be put on once it has been granted, which
        // AvatarPurchaseDone waits for.
        _useAvatar = true;
        Continue();
    }

    /// <summary>Also gives the player <see cref="k_TournamentRewardsProductName"/>, a product that keeps this screen from opening again.</summary>
    public void ClaimRewards()
    {
        Reward[] all =
        [
            new(k_AvatarRewardProductName, 1), new(k_ChipRewardProductName, _chipReward), new(k_CoinRewardProductName, _coinReward),
            new(k_TournamentRewardsProductName, 1),
        ];
        // Entries with an amount of 0, such as coins for a player who is owed none, and products
        // that the backend doesn't have are left out. The grant isn't awaited, so the screen may
        // close before AvatarPurchaseDone is called.
        Locator.Get<Ledger>().Give(
            all.Where(static reward => reward.Amount > 0 && Backend.Commerce.HasProduct(reward.Id)),
            PurchaseReason.ClaimTournamentReward, key: k_TournamentRewardsProductName, AvatarPurchaseDone).LogFailure();
        Tracking.TrackEconomySystemMigrationFinished(true);
        Close();
    }

    public void Close() => Navigation.WhenFree(Navigation.PopToRoot);

    protected override void OnCreated() => Controller.OnWillShow += OnWillShow;

    private void OnWillShow()
    {
        // The same instance can be shown more than once, so the state, the amounts and the avatar
        // choice are set anew before the first page is drawn.
        _tournamentInfoScreenState = TournamentInfoScreenState.InfoP1;
        _coinReward = Backend.Commerce.CurrencySpentOnGameFeatures(CurrencyId.Coin);
        // Ink is replaced one for one, but never by less than LeastChips: 40 ink or no ink wallet
        // gives 100 chips, and 2500 ink gives 2500.
        _chipReward = (int)Math.Max(LeastChips, Backend.Commerce.GetPersistedWalletData(CurrencyId.Ink)?.GetAmount() ?? 0);
        _useAvatar = false;
        _prizes.ShowBands([.. RewardBands.OfDivision(TournamentHelper.TOURNAMENT_DIVISION_ID100).Take(3)]);
        Continue();
    }

    /// <summary>
    /// The argument is an offset from the division TOURNAMENT_DIVISION_ID100, so 0 is that division
    /// itself and 2 is two above it.
    /// </summary>
    private static Picture Badge(int division) => new()
    {
        Sprite = BadgeUtils.GetDivisionBadge(TournamentHelper.TOURNAMENT_DIVISION_ID100 + division).icon, KeepsAspect = true,
    };

    private static Card InCard(Stack rules)
    {
        rules.Padding = new Insets(Metrics.CardPadding);
        var card = Card(rules.Fill());
        card.Object.Add(new Stack());
        return card;
    }

    private void ShowInfo(Component page, string next)
    {
        // Two layers are switched: first the page within the rules screen, then the rules screen
        // against the reward stage.
        ShowOnly(page, _infoContentP1, _infoContentP2);
        _next.Face.Text = next;
        ShowContent(_info);
    }

    private void ShowAvatar()
    {
        ShowContent(_rewardContent);
        // Going on with this button leaves _useAvatar false, so the avatar is granted but not put
        // on. The extra button offered below runs UseAvatar instead.
        SetNext(Localize("TUTORIAL_BUTTON_CONTINUE"), Continue);
        _rewardContent.Show(
            RewardPresentation.Round(SpriteManager.GetRewardedAvatarByProductId(k_AvatarRewardProductName)),
            Localize("TOURNAMENT_INFO_AVATAR_TITLE"), Localize("TOURNAMENT_INFO_AVATAR_DESCRIPTION"));
        _rewardContent.Offer(Localize("TOURNAMENT_INFO_USE_AVATAR_BUTTON"), UseAvatar);
    }

    /// <param name="isLast">Whether this is the last reward. Its button claims all of them.</param>
    private void ShowCurrency(CurrencyId currency, int amount, Sprite picture, string tip, bool isLast)
    {
        // If another page follows, the text and action that ShowAvatar set stay in place, and the
        // button keeps calling Continue.
        if (isLast)
        {
            SetNext(Localize("TOURNAMENT_INFO_PLAY_BUTTON"), ClaimRewards);
        }
        // The currency's number also serves as the index of its picture in the sprite tag.
        _rewardContent.Show(
            picture, Localize("TOURNAMENT_REWARDS_CURRENCY_EARNED_DESCRIPTION", $"<sprite={(int)currency}> {Numbers.Text(amount)}"), tip);
    }

    private void ShowContent(Component content) => ShowOnly(content, _info, _rewardContent);

    private void SetNext(string text, Action goOn) => (_rewardContent.GoText, _goOn) = (text, goOn);

    private void AvatarPurchaseDone(string product, PurchaseResult result)
    {
        // The callback receives a product and its result, so the avatar's own success is picked
        // out here; the chips or coins succeeding must not equip it.
        if (_useAvatar && (product, result) == (k_AvatarRewardProductName, PurchaseResult.Success))
        {
            RewardPresentation.EquipAvatar(k_AvatarRewardProductName);
            Locator.FindReference<MainViewController>()?.SetTopbarProfile();
        }
    }
}
