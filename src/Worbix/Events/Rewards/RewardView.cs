/*
 * Reveals rewards in the order of the list and closes after the last one. Initialize fills the
 * queue and calls ShowNextReward, which is also the stage's callback for going on. Nothing is paid
 * here, because the player has the rewards already, so a chosen avatar is put on at once.
 */
using Worbix.Client.Rooms;

namespace Worbix.Events;

/// <summary>Shows rewards that the player has already received.</summary>
public sealed class RewardView : ViewBase, IInitializeView<IReadOnlyList<Reward>, RewardViewData, Action?, string>
{
    private readonly RewardStage _stage;
    private readonly Queue<Reward> _waiting = [];
    private RewardViewData _rewardViewData = null!;
    private Action? _onClose;

    public RewardView() => this.With(_stage = new RewardStage(ShowNextReward));

    /// <param name="onClose">Called when the player has seen the last reward.</param>
    /// <param name="metaInfo">Not used.</param>
    public void Initialize(IReadOnlyList<Reward> rewards, RewardViewData rewardViewData, Action? onClose, string metaInfo)
    {
        (_rewardViewData, _onClose) = (rewardViewData, onClose);
        // Drops what an earlier, unfinished showing may have left.
        _waiting.Clear();
        foreach (var reward in rewards.TakeWhile(static reward =>
            EventUtils.RewardToType(reward) != EventUtils.RewardType.Avatar || SpriteManager.IsAvatarProduct(reward.Id)))
        {
            _waiting.Enqueue(reward);
        }
        ShowNextReward();
    }

    public void ShowNextReward()
    {
        if (_waiting.TryDequeue(out var reward))
        {
            _stage.Reveal(reward, _rewardViewData, () => RewardPresentation.EquipAvatar(reward.Id));
            return;
        }
        // Reached at once if there was nothing to show. The view is popped before the callback
        // runs, so that _onClose can navigate from the screen below.
        Navigation.Pop(Controller);
        _onClose?.Invoke();
    }
}
