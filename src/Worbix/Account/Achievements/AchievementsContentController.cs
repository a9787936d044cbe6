namespace Worbix.Account;

/// <summary>The achievements. The choice among them scrolls along.</summary>
public sealed class AchievementsContentController : AchievementsContent
{
    public AchievementsContentController()
    {
        tableView.Source = TopBarButtonsController.Over(this, All, Completed, Show);
        this.With(tableView.Fill(), nothing);
    }
}
