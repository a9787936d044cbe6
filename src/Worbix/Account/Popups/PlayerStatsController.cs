using Worbix.Scenes;

namespace Worbix.Account;

/// <summary>Where the player stands, and what each level brings.</summary>
public sealed class PlayerStatsController : ScreenBase
{
    public PlayerStatsController() => this.With(Screen(new RewardsGridController().Fill(top: WorbixHeaderController.Height).WideAcross(top: WorbixHeaderController.Height)));

    public void Open() => Navigation.Push(Controller);
}

/// <summary>What the levels bring, made anew whenever the screen opens.</summary>
public sealed class RewardsGridController : BehaviourBase
{
    private readonly RewardsContentContoller _rewards = new RewardsContentContoller().Fill();

    public RewardsGridController() => this.With(_rewards);

    protected override void OnCreated() => GetInParents<RectViewController>()!.OnWillShow += _rewards.SetupRewardsView;
}
