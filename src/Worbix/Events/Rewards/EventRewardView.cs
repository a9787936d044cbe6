using System.Collections;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Shows what the player has won in an event, and hands it over at the end.</summary>
public sealed class EventRewardView : ViewBase, IInitializeView<EventRoom, EventData, List<Reward>, string>
{
    private readonly RewardStage _stage;
    private readonly Queue<Reward> _waiting = [];
    private EventBackendBehaviour _eventBackend = null!;
    private EventData _eventData = null!;
    private EventRoom _eventRoom = null!;
    private List<Reward> _rewards = [];
    private bool _isClaiming;

    /// <summary>The player wants to wear the avatar that he wins.</summary>
    private bool _isEquipping;

    public EventRewardView() => this.With(_stage = new RewardStage(ShowNextOrClaim));

    private static long UserId => CoreSessionPlayerPersistedData.Instance.GetUserId();

    /// <param name="trackingMetaInfo">Other reward screens report it.</param>
    public void Initialize(EventRoom eventRoom, EventData eventData, List<Reward> rewards, string trackingMetaInfo)
    {
        (_eventRoom, _eventData, _rewards, _isClaiming, _isEquipping) = (eventRoom, eventData, rewards, false, false);
        _waiting.Clear();
        foreach (var type in new[] { EventUtils.RewardType.Avatar, EventUtils.RewardType.Chips, EventUtils.RewardType.Coins })
        {
            if (rewards.Find(reward => reward.Amount > 0 && EventUtils.RewardToType(reward) == type) is { } reward)
            {
                _waiting.Enqueue(reward);
            }
        }
        ShowNextOrClaim();
    }

    public void Claim()
    {
        if (_isClaiming)
        {
            return;
        }
        _isClaiming = true;
        if (_eventData.Mode == Mode.SoloMode)
        {
            ClaimStage();
        }
        else
        {
            _eventBackend.ClaimLeaderboardRewards(_eventRoom, UserId, _ =>
            {
                HandOver();
                _eventBackend.Refresh(_ => Run(CloseLeaderboard()));
            }, Fail);
        }
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out _eventBackend);
    }

    private void ShowNextOrClaim()
    {
        if (_waiting.TryDequeue(out var reward))
        {
            _stage.Reveal(reward, RewardViewDataUtils.GetRewardViewData("RewardViewDataShop"), () => _isEquipping = true);
        }
        else
        {
            Claim();
        }
    }

    /// <summary>The room first says that the rewards are claimed. Whatever fails, nobody gets them twice, and the player can try again.</summary>
    private void ClaimStage()
    {
        if (!EventUtils.TryGetEventParticipant(UserId, _eventRoom, out var player) || player.State.SoloProgresses is not { } progresses)
        {
            Fail();
            return;
        }
        progresses[Array.FindIndex(_eventData.SoloStages!, stage => stage.Rewards == _rewards)].Claimed = true;
        _eventBackend.UpdatePlayerState(_eventRoom, player.State, room =>
        {
            HandOver();
            if (progresses.TrueForAll(static stage => stage.Claimed))
            {
                Tracking.Trackhappening_finished_complex();
            }
            Locator.FindReference<EventView>()?.Initialize(_eventData, room);
            Navigation.WhenFree(Navigation.Pop);
        }, Fail);
    }

    private void Fail()
    {
        _isClaiming = false;
        RectViewController.ShowConnectionErrorPopup();
    }

    private void HandOver()
    {
        Locator.LocateFirst(out Ledger ledger);
        ledger.Give(
            _rewards.Where(static reward => reward.Amount > 0)
                .Select(static reward => EventUtils.RewardToType(reward) == EventUtils.RewardType.Avatar ? reward with { Amount = 1 } : reward),
            PurchaseReason.EventReward, onAnswer: Finish).LogFailure(nameof(EventRewardView));
    }

    private void Finish(string product, PurchaseResult result)
    {
        var reward = _rewards.Find(reward => reward.Id == product)!;
        var commerce = CommerceMethodsExtended.Instance;
        switch (EventUtils.RewardToType(reward), result)
        {
            case (EventUtils.RewardType.Chips, PurchaseResult.Success):
                TrackGain(CurrencyMethods.Chips, reward.Amount, commerce.AvailableChips);
                break;
            case (EventUtils.RewardType.Coins, PurchaseResult.Success):
                TrackGain(CurrencyMethods.Coins, reward.Amount, commerce.AvailableCoins);
                break;
            case (EventUtils.RewardType.Avatar, PurchaseResult.Success) when _isEquipping:
                RewardPresentation.Wear(product);
                break;
            case (EventUtils.RewardType.Avatar, not PurchaseResult.Success):
                CrashlyticsWrapper.LogException(new InvalidOperationException($"Avatar Purchase Reward non completed:  {result}"));
                break;
        }
    }

    private void TrackGain(string currency, int amount, long balance) =>
        Tracking.TrackCurrencyEarned(currency, amount, (int)balance, "Reward View", $"Claim_Event_Reward_{currency}", $"{_eventData.Mode}");

    private IEnumerator CloseLeaderboard()
    {
        for (var frame = 0; frame < 3; frame++)
        {
            yield return Wait.EndOfFrame;
        }
        if (EventUtils.TryGetPlayerPositionInLeaderboard(UserId, _eventRoom.GetAllParticipants(), out var place)
            && EventUtils.TryGetEventParticipant(UserId, _eventRoom, out var player))
        {
            Tracking.TrackEventRewardClaimed(place, player.State.Score, _rewards, _eventData, _eventRoom);
            Tracking.Trackhappening_finished_complex();
        }
        Navigation.PopToRoot();
        Navigation.WhenFree(() => Views.OpenViewOnClick(typeof(EventListView)));
    }
}
