/*
 * Plays back a reward that the caller has handed over; claiming it happens elsewhere. Initialize
 * must come before Open, because OnWillShow picks the first step from the stored data, reports the
 * reward and calls Continue. Continue is also the stage's button action: each call sets the
 * following state and then shows the current part. A part that is missing calls Continue again, so
 * the player sees only steps with content, and after the last one the screen closes.
 */
using Worbix.Client.Rooms;
using Worbix.Shop;
using Worbix.Wire;

namespace Worbix.Events;

/// <summary>The player's reward for a tournament, and their place.</summary>
/// <param name="Division">The division in which the player has played.</param>
/// <param name="WeeklyPlacement">Counted from 0.</param>
public sealed record TournamentRewardData(TournamentReward? Reward, int Division, int WeeklyPlacement);

/// <summary>Shows the parts of a tournament's reward one by one: place and badge, next division, chips, coins. Missing parts are skipped.</summary>
public sealed class TournamentRewardControllerV2 : ScreenBase
{
    /// <summary>
    /// Places that get the badge step, and with it a possible promotion.
    /// </summary>
    private const int PodiumPlaces = 3;

    private readonly RewardStage _stage;
    private RewardScreenState _rewardScreenState;
    /// <summary>
    /// An empty reward until Initialize is called, so that the steps can read it without a null
    /// check on the data itself.
    /// </summary>
    private TournamentRewardData _tournamentRewardData = new(null, 0, 0);

    public TournamentRewardControllerV2() => this.With(_stage = new RewardStage(Continue));

    public enum RewardScreenState
    {
        TopThreeStanding,
        Promotion,
        Chips,
        Coins,
        CloseView,
    }

    /// <summary>
    /// Only the first product of the reward is treated as the badge; TrackReward still counts the
    /// others.
    /// </summary>
    private ProductReward? Badge => _tournamentRewardData.Reward?.productRewards?.FirstOrDefault();

    public void Initialize(TournamentRewardData data) => _tournamentRewardData = data;

    public void Open() => Navigation.Push(Controller);

    public void Continue()
    {
        // The next state is set before the part is shown, because the Show methods may call
        // Continue themselves. With place 5 and no reward, Chips and Coins are both skipped and
        // Close runs, within the first call. Setting the state afterwards would repeat the same
        // step without end.
        switch (_rewardScreenState)
        {
            case RewardScreenState.TopThreeStanding:
                _rewardScreenState = IsPromoted() ? RewardScreenState.Promotion : RewardScreenState.Chips;
                ShowResult();
                break;
            case RewardScreenState.Promotion:
                _rewardScreenState = RewardScreenState.Chips;
                ShowPromotion();
                break;
            case RewardScreenState.Chips:
                _rewardScreenState = RewardScreenState.Coins;
                ShowCurrency(CurrencyId.Chips, InlineSprites.Chip, "TOURNAMENT_REWARDS_CURRENCY_EARNED_CHIPS_TIP");
                break;
            case RewardScreenState.Coins:
                _rewardScreenState = RewardScreenState.CloseView;
                // The shop is offered only if coins were really shown. If they were skipped, the
                // nested Continue has already closed the screen.
                if (ShowCurrency(CurrencyId.Coin, InlineSprites.Coin, "TOURNAMENT_REWARDS_CURRENCY_EARNED_COINS_TIP"))
                {
                    _stage.Offer(Localize("TOURNAMENT_REWARDS_SHOP_BUTTON"), GoToShop);
                }
                break;
            default:
                Close();
                break;
        }
    }

    /// <summary>
    /// Needs a reward and a division below the last one that can be reached here. Continue asks
    /// only on the podium step, so a lower place never leads to a promotion.
    /// </summary>
    public bool IsPromoted() => _tournamentRewardData is { Reward: not null, Division: < TournamentHelper.TOURNAMENT_DIVISION_ID105 };

    /// <summary>Closes the screen once it has finished opening. If there is no reward, this is called while the screen is still opening.</summary>
    public void Close() => Navigation.WhenFree(Navigation.PopToRoot);

    /// <summary>Lets the player wear the badge that they have won.</summary>
    public void Equip()
    {
        // The offer changes to its "wearing" text at once, without waiting for the state that is
        // sent below.
        _stage.Close(Localize("TOURNAMENT_REWARDS_WEARING_BUTTON"));
        PublicUserStatePersistedData.Instance.SetBadgeProductId(Badge?.productName ?? "");
        Backend.States.Send(UserStateType.PublicClientReadWriteType);
    }

    public void Share() => Outside.Sharing.Share(Localize("TOURNAMENT_SHARE_PROMOTION_BODY", Backend.Player.corePlayerData.GetUserNameStripped()));

    public void GoToShop()
    {
        Navigation.PopToRoot();
        // The shop opens only after the return to the root has finished, since both use the same
        // navigation.
        Navigation.WhenFree(() => Views.OpenViewOnClick(typeof(ShopView)));
    }

    protected override void OnCreated() => Controller.OnWillShow += OnWillShow;

    private void OnWillShow()
    {
        // Places count from 0, so 2 is third place and starts with the badge, while 3 starts
        // directly with the chips.
        _rewardScreenState = _tournamentRewardData.WeeklyPlacement < PodiumPlaces ? RewardScreenState.TopThreeStanding : RewardScreenState.Chips;
        // Reported once per showing and before the first step, so the report doesn't depend on how
        // far the player presses on.
        TrackReward();
        Continue();
    }

    private void ShowResult()
    {
        // Without a named badge this step is skipped. Continue has already chosen Promotion or
        // Chips as the next state.
        if (Badge is not { productName: { Length: > 0 } name } badge)
        {
            Continue();
            return;
        }
        WxCoreUserWrapper.Default.AddItemToInventory(new Item { name = name, count = 1 });
        var place = Places.Describe(new IntRange(_tournamentRewardData.WeeklyPlacement + 1));
        _stage.Show(
            BadgeUtils.GetDivisionBadge(_tournamentRewardData.Division).icon,
            Localize("TOURNAMENT_REWARDS_PLACEMENT_DESCRIPTION", place), Localize("TOURNAMENT_REWARDS_PLACEMENT_TIP"),
            $"×{badge.amount}", BadgeUtils.GetBadgeDataById(name).icon);
        _stage.Offer(Localize("TOURNAMENT_REWARDS_WEAR_BADGE_BUTTON"), Equip);
    }

    private void ShowPromotion()
    {
        // The division above the one played in. It exists because IsPromoted has ruled out
        // TOURNAMENT_DIVISION_ID105 and higher.
        var division = _tournamentRewardData.Division + 1;
        var name = TournamentHelper.GetDivisionName(division);
        _stage.Show(
            BadgeUtils.GetDivisionBadge(division).icon, Localize("TOURNAMENT_REWARDS_PROMOTION_DESCRIPTION", name),
            Localize("TOURNAMENT_REWARDS_PROMOTION_TIP"), name);
        _stage.Offer(Localize("ACHIEVEMENT_SHARE"), Share);
    }

    /// <returns>Whether the reward contains this currency.</returns>
    private bool ShowCurrency(CurrencyId currency, Sprite picture, string tip)
    {
        // One pattern covers a missing reward, a missing list, a currency that isn't in it and an
        // amount of 0; in these cases the step is skipped.
        if (_tournamentRewardData.Reward?.currencyRewards?.Find(reward => reward.currency == (int)currency) is not { amount: > 0 } reward)
        {
            Continue();
            return false;
        }
        _stage.Show(
            picture, Localize("TOURNAMENT_REWARDS_CURRENCY_EARNED_DESCRIPTION", $"<sprite={(int)currency}> {Numbers.Text(reward.amount)}"), Localize(tip));
        return true;
    }

    private void TrackReward()
    {
        var received = new Dictionary<string, long>();
        foreach (var badge in _tournamentRewardData.Reward?.productRewards ?? [])
        {
            Add(badge.productName ?? "", badge.amount);
        }
        foreach (var gain in _tournamentRewardData.Reward?.currencyRewards ?? [])
        {
            Add(CurrencyMethods.NameById[gain.currency], gain.amount);
        }
        // An empty reward sends no event.
        if (received.Count > 0)
        {
            Tracking.Trackeconomy_engagement_complex(null, null, nameof(PurchaseReason.ClaimTournamentReward), null, null, received);
        }

        // Adds up entries with the same name, so two gains of 50 in one currency are reported as
        // 100.
        void Add(string name, int amount) => received[name] = received.GetValueOrDefault(name) + amount;
    }
}
