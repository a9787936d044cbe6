namespace Worbix.Account;

/// <summary>The list of achievements, below the fixed tabs "all" and "completed". Its first row shows the total progress.</summary>
public sealed class AchievementsContentControllerV2 : AchievementsContent
{
    private readonly Tabs _tabs;

    public AchievementsContentControllerV2() => this.With(
        _tabs = Kit.Tabs(tab => SetupAchievementList(all: tab == 0), Localize(All), Localize(Completed)).AlongTop(92, 0, Metrics.Margin),
        tableView.Fill(top: 116),
        nothing);

    private protected override CellDescription Top =>
        CellDescription.Of(AchievementsProgressCellController.Height, static () => new AchievementsProgressCellController());

    public void AllAchievementsClicked() => _tabs.Select(0);

    public void CompletedAchievementsClicked() => _tabs.Select(1);
}
