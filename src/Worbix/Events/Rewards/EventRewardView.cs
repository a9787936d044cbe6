using System.Collections;
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Shows what the player has won in an event, and hands it over at the end.</summary>
public sealed class EventRewardView : ViewBase, IInitializeView<EventRoom, EventData, List<Reward>, string>
{
    private readonly RewardStage _stage;
    private readonly Queue<Reward> _waiting = [];
    private EventBackendBehaviour m_EventBackend = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private InstantiatedViews m_InstantiatedViews = null!;
    private EventData m_EventData = null!;
    private EventRoom m_EventRoom = null!;
    private List<Reward> m_Rewards = [];
    private bool m_IsClaiming;

    /// <summary>The player wants to wear the avatar that he wins.</summary>
    private bool _isEquipping;

    public EventRewardView() => this.With(_stage = new RewardStage(ShowNextOrClaim));

    private static long UserId => CoreSessionPlayerPersistedData.Instance.GetUserId();

    /// <param name="trackingMetaInfo">Other reward screens report it.</param>
    public void Initialize(EventRoom eventRoom, EventData eventData, List<Reward> rewards, string trackingMetaInfo)
    {
        (m_EventRoom, m_EventData, m_Rewards, m_IsClaiming, _isEquipping) = (eventRoom, eventData, rewards, false, false);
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
        if (m_IsClaiming)
        {
            return;
        }
        m_IsClaiming = true;
        if (m_EventData.Mode == Mode.SoloMode)
        {
            ClaimStage();
        }
        else
        {
            m_EventBackend.ClaimLeaderboardRewards(m_EventRoom, UserId, _ =>
            {
                HandOver();
                m_EventBackend.Refresh(_ => Run(CloseLeaderboard()));
            }, Fail);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Locator.LocateFirst(out m_EventBackend);
        Locator.LocateFirst(out m_NavigationManager);
        Locator.LocateFirst(out m_InstantiatedViews);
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
        if (!EventUtils.TryGetEventParticipant(UserId, m_EventRoom, out var player) || player.State.SoloProgresses is not { } progresses)
        {
            Fail();
            return;
        }
        progresses[Array.FindIndex(m_EventData.SoloStages!, stage => stage.Rewards == m_Rewards)].Claimed = true;
        m_EventBackend.UpdatePlayerState(m_EventRoom, player.State, room =>
        {
            HandOver();
            if (progresses.TrueForAll(static stage => stage.Claimed))
            {
                Tracking.Trackhappening_finished_complex();
            }
            Locator.FindReference<EventView>()?.Initialize(m_EventData, room);
            m_NavigationManager.WhenFree(m_NavigationManager.Pop);
        }, Fail);
    }

    private void Fail()
    {
        m_IsClaiming = false;
        RectViewController.ShowConnectionErrorPopup();
    }

    private void HandOver()
    {
        Locator.LocateFirst(out RewardDelivery delivery);
        delivery.Give(
            m_Rewards.Where(static reward => reward.Amount > 0)
                .Select(static reward => EventUtils.RewardToType(reward) == EventUtils.RewardType.Avatar ? reward with { Amount = 1 } : reward),
            PurchaseReason.EventReward, Finish).LogFailure(nameof(EventRewardView));
    }

    private void Finish(string product, PurchaseResult result)
    {
        var reward = m_Rewards.Find(reward => reward.Id == product)!;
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
        Tracking.TrackCurrencyEarned(currency, amount, (int)balance, "Reward View", $"Claim_Event_Reward_{currency}", $"{m_EventData.Mode}");

    private IEnumerator CloseLeaderboard()
    {
        for (var frame = 0; frame < 3; frame++)
        {
            yield return Wait.EndOfFrame;
        }
        if (EventUtils.TryGetPlayerPositionInLeaderboard(UserId, m_EventRoom.GetAllParticipants(), out var place)
            && EventUtils.TryGetEventParticipant(UserId, m_EventRoom, out var player))
        {
            Tracking.TrackEventRewardClaimed(place, player.State.Score, m_Rewards, m_EventData, m_EventRoom);
            Tracking.Trackhappening_finished_complex();
        }
        m_NavigationManager.PopToRoot();
        m_NavigationManager.WhenFree(() => m_InstantiatedViews.OpenViewOnClick(typeof(EventListView)));
    }
}
