/*
 * Reveals an event's rewards one at a time and pays them together when none is left to show.
 * Initialize fills the queue and shows the first reward; the stage calls ShowNextOrClaim for each
 * further one, and the empty queue leads to Claim. Claim goes to ClaimStage in solo mode and to
 * ClaimPlace otherwise. Both give the rewards to the Ledger first, then record the claim and
 * navigate away. The Ledger's answer comes back to Finish, which tracks currency or puts the
 * avatar on. Initialize must run before Claim, because the event fields are null until then.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Shows the player's rewards for an event one after another. After the last reward, the player gets all of them.</summary>
public sealed class EventRewardView : ViewBase, IInitializeView<EventRoom, EventData, List<Reward>, string>
{
    private readonly RewardStage _stage;
    private readonly Queue<Reward> _waiting = [];
    private EventData _eventData = null!;
    private EventRoom _eventRoom = null!;
    private List<Reward> _rewards = [];
    private bool _isClaimed;

    /// <summary>Whether the player wants to wear the avatar that they win.</summary>
    private bool _isEquipping;

    public EventRewardView() => this.With(_stage = new RewardStage(ShowNextOrClaim));

    private static long UserId => Backend.Player.GetUserId();

    /// <summary>
    /// Looked up on first use and kept in the property's own field from then on.
    /// </summary>
    private EventBackendBehaviour EventBackend => field ??= Locator.Get<EventBackendBehaviour>();

    /// <param name="trackingMetaInfo">Not used.</param>
    public void Initialize(EventRoom eventRoom, EventData eventData, List<Reward> rewards, string trackingMetaInfo)
    {
        (_eventRoom, _eventData, _rewards, _isClaimed, _isEquipping) = (eventRoom, eventData, rewards, false, false);
        // The view can be initialised again, so rewards left over from an earlier event must go.
        _waiting.Clear();
        // This array sets the order on screen: avatar, chips, coins, whatever the order in the
        // list.
        foreach (var type in new[] { EventUtils.RewardType.Avatar, EventUtils.RewardType.Chips, EventUtils.RewardType.Coins })
        {
            // Find takes the first match, so one reward of each type is shown. Amounts of zero, as
            // for a stage without a prize in the settings, are passed over; HandOver leaves them
            // out too.
            if (rewards.Find(reward => reward.Amount > 0 && EventUtils.RewardToType(reward) == type) is { } reward)
            {
                _waiting.Enqueue(reward);
            }
        }
        ShowNextOrClaim();
    }

    /// <summary>Gives the player the rewards, even if the server can't be reached now.</summary>
    public void Claim()
    {
        if (_isClaimed)
        {
            return;
        }
        // Set before paying, so that another press of the button after the last reward ends at the
        // check above. Initialize sets it back for the next event.
        _isClaimed = true;
        if (_eventData.Mode == Mode.SoloMode)
        {
            ClaimStage();
        }
        else
        {
            ClaimPlace();
        }
    }

    private void ShowNextOrClaim()
    {
        if (_waiting.TryDequeue(out var reward))
        {
            // The callback only notes the wish. Finish puts the avatar on once the Ledger reports
            // success, since the payment hasn't happened yet.
            _stage.Reveal(reward, RewardViewDataUtils.GetRewardViewData("RewardViewDataShop"), () => _isEquipping = true);
        }
        else
        {
            Claim();
        }
    }

    private void ClaimStage()
    {
        // Compares references, not contents. Initialize must therefore be given the very list that
        // a stage of this EventData holds; an equal copy isn't found.
        var stage = Array.FindIndex(_eventData.SoloStages!, stage => stage.Rewards == _rewards);
        // The stage index makes the key differ within a room: the third stage of room 42 has the
        // key "42/2". Without it, the first claimed stage would use up the room's only payment.
        HandOver($"{_eventRoom.GetRoomId()}/{stage}");
        if (EventUtils.TryGetEventParticipant(UserId, _eventRoom, out var player) && player.State.SoloProgresses is { } progresses)
        {
            // SoloProgresses runs parallel to SoloStages, so the same index serves both. The mark
            // comes before the check below, so that the stage claimed now counts as claimed there.
            progresses[stage].Claimed = true;
            EventBackend.UpdatePlayerState(_eventRoom, player.State);
            if (progresses.TrueForAll(static stage => stage.Claimed))
            {
                Tracking.Trackhappening_finished_complex();
            }
        }
        Locator.FindReference<EventView>()?.Initialize(_eventData, _eventRoom);
        Navigation.WhenFree(Navigation.Pop);
    }

    private void ClaimPlace()
    {
        // A place is rewarded once for each room, so the room's id alone is the key. Payment
        // doesn't depend on the lookups below: if the player isn't found, just the recorded claim
        // and the tracking are left out.
        HandOver(_eventRoom.GetRoomId()!);
        if (EventUtils.TryGetPlayerPositionInLeaderboard(UserId, _eventRoom.GetAllParticipants(), out var place)
            && EventUtils.TryGetEventParticipant(UserId, _eventRoom, out var player))
        {
            EventBackend.ClaimLeaderboardRewards(_eventRoom, UserId);
            Tracking.TrackEventRewardClaimed(place, player.State.Score, _rewards, _eventData, _eventRoom);
            Tracking.Trackhappening_finished_complex();
        }
        // Opening the list waits in a second WhenFree, because PopToRoot must finish before
        // another view opens.
        Navigation.WhenFree(() =>
        {
            Navigation.PopToRoot();
            Navigation.WhenFree(() => Views.OpenViewOnClick(typeof(EventListView)));
        });
    }

    /// <param name="key">
    /// Identifies the reward. The server may store a claim late, so the player may claim the same reward twice. But each key is paid only once.
    /// </param>
    private void HandOver(string key)
    {
        // The answer may arrive when this screen already shows other rewards.
        var (rewards, isEquipping) = (_rewards, _isEquipping);
        // Avatars are handed over with the amount 1, whatever number the reward carries. The
        // callback gets a product's id and looks up the reward in the captured list.
        Locator.Get<Ledger>().Give(
            rewards.Where(static reward => reward.Amount > 0)
                .Select(static reward => EventUtils.RewardToType(reward) == EventUtils.RewardType.Avatar ? reward with { Amount = 1 } : reward),
            PurchaseReason.EventReward, key,
            (product, result) => Finish(rewards.Find(reward => reward.Id == product)!, result, isEquipping)).LogFailure();
    }

    private void Finish(Reward reward, PurchaseResult result, bool isEquipping)
    {
        // Cases that aren't listed do nothing: an avatar that the player doesn't want to wear yet,
        // or currency that wasn't paid, which isn't tracked as a gain.
        switch (EventUtils.RewardToType(reward), result)
        {
            case (EventUtils.RewardType.Chips, PurchaseResult.Success):
                TrackGain(CurrencyMethods.Chips, reward.Amount, Backend.Commerce.AvailableChips);
                break;
            case (EventUtils.RewardType.Coins, PurchaseResult.Success):
                TrackGain(CurrencyMethods.Coins, reward.Amount, Backend.Commerce.AvailableCoins);
                break;
            case (EventUtils.RewardType.Avatar, PurchaseResult.Success) when isEquipping:
                RewardPresentation.EquipAvatar(reward.Id);
                break;
            case (EventUtils.RewardType.Avatar, not PurchaseResult.Success):
                CrashlyticsWrapper.LogException(new InvalidOperationException($"Avatar Purchase Reward non completed:  {result}"));
                break;
        }
    }

    private void TrackGain(string currency, int amount, long balance) =>
        Tracking.TrackCurrencyEarned(currency, amount, (int)balance, "Reward View", $"Claim_Event_Reward_{currency}", $"{_eventData.Mode}");
}
