namespace Worbix.Account;

/// <summary>The list of achievements. The tabs "all" and "completed" scroll along with it.</summary>
public sealed class AchievementsContentController : AchievementsContent
{
    public AchievementsContentController()
    {
        tableView.Source = TopBarButtonsController.Over(this, All, Completed, Show);
        this.With(tableView.Fill(), nothing);
    }
}
