namespace Worbix.Account;

/// <summary>The list of achievements. The tabs "all" and "completed" scroll along with it.</summary>
public sealed class AchievementsContentController : AchievementsContent
{
    public AchievementsContentController() => this.With(tableView.Fill(), nothing);

    private protected override CellDescription Top => TopBarButtonsController.TopRow(All, Completed, SetupAchievementList);
}
