using SkylanceApi;
using Worbix.Services;
using Worbix.Ui;

namespace Worbix.Events;

/// <summary>Shows what the player has already been given.</summary>
public sealed class RewardView : ViewBase, IInitializeView<IReadOnlyList<Reward>, RewardViewData, Action?, string>
{
    private readonly RewardStage _stage;
    private readonly Queue<Reward> _waiting = [];
    private RewardViewData m_RewardViewData = null!;
    private Action? m_OnClose;
    private string _shown = "";

    public RewardView() => this.With(_stage = new RewardStage(ShowNextReward, EquipAvatar));

    /// <param name="onClose">Called when the last one was seen.</param>
    /// <param name="metaInfo">For tracking.</param>
    public void Initialize(IReadOnlyList<Reward> rewards, RewardViewData rewardViewData, Action? onClose, string metaInfo)
    {
        (m_RewardViewData, m_OnClose) = (rewardViewData, onClose);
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
            _shown = reward.Id;
            _stage.Reveal(reward, m_RewardViewData);
            return;
        }
        Locator.LocateFirst(out ViewNavigationManager navigation);
        navigation.Pop();
        m_OnClose?.Invoke();
    }

    private void EquipAvatar()
    {
        _stage.HideUse();
        Equipment.Wear(_shown);
    }
}

internal static class Equipment
{
    /// <summary>Shows the player to everybody with an avatar that he has won.</summary>
    public static void Wear(string product)
    {
        if (!SpriteManager.TryGetAvatarIdByAvatarCommerceProductName(product, out var avatar))
        {
            Debug.LogError($"{product} is no avatar");
            return;
        }
        CoreSessionPlayerPersistedData.Instance.SetAvatarId(avatar);
        UserMethodsExtended.Instance.UpdateUser(new() { ["avatarId"] = avatar }).LogFailure(nameof(Equipment));
    }
}
