using Worbix.Scenes;

namespace Worbix.Account;

/// <summary>The player's level and experience, and the rewards of each level.</summary>
public sealed class PlayerStatsController : ScreenBase
{
    public PlayerStatsController() => this.With(Screen(new RewardsGridController().Fill(top: WorbixHeaderController.Height).WideAcross(top: WorbixHeaderController.Height)));

    public void Open() => Navigation.Push(Controller);
}

/// <summary>The rewards of all levels. The grid is filled again whenever the screen opens.</summary>
public sealed class RewardsGridController : BehaviourBase
{
    private readonly RewardsContentContoller _rewards = new RewardsContentContoller().Fill();

    public RewardsGridController() => this.With(_rewards);

    protected override void OnCreated() => GetInParents<RectViewController>()!.OnWillShow += _rewards.SetupRewardsView;
}
