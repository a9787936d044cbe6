namespace Worbix.Account;

/// <summary>A list of all achievements with the player's progress, or only of the completed ones.</summary>
public abstract class AchievementsContent : BehaviourBase, ITableSource
{
    private protected const string All = "ACHIEVEMENT_LIST_BUTTON_ALL";
    private protected const string Completed = "ACHIEVEMENT_LIST_BUTTON_COMPLETED";

    private protected readonly TableView tableView = new();
    private protected readonly Component nothing = EmptyState(
        Localize("STATS_EMPTY_TILES"), Localize("ACHIEVEMENT_NONE_TITLE"), string.Format(Localize("ACHIEVEMENT_NONE_NOTE"), Localize(All)))
        .AlongTop(208, 340).Hidden();
    private AchievementDetailsController? _achievementDetailsController;
    private bool _allAchievementsVisible = true;
    private List<Achievement>[] _shown = [];

    int ITableSource.RowCount => _shown.Length;

    public void SetupAchievementView() => Show(_allAchievementsVisible);

    float ITableSource.RowHeight(int row) => AchievementsCellController.Height;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        var cell = table.Reuse<AchievementsCellController>();
        if (cell is null)
        {
            cell = new AchievementsCellController();
            cell.onAchievementCellClicked += levels => _achievementDetailsController?.Open(levels, null, 0);
        }
        cell.SetCellData(_shown[row]);
        return cell;
    }

    protected override void OnCreated() => _achievementDetailsController = Locator.FindObjectOfTypeAll<AchievementDetailsController>();

    private protected void Show(bool all)
    {
        _allAchievementsVisible = all;
        _shown = [.. Find(all)];
        tableView.Reload();
        nothing.SetActive(!all && _shown.Length == 0);
    }

    /// <summary>The levels of each achievement. The achievement "Not now" is a surprise: it is listed only once it is complete.</summary>
    private static IEnumerable<List<Achievement>> Find(bool all)
    {
        return Backend.Achievements.MapAchievement.OrderBy(static kind => kind.Key)
            .Where(kind => all && kind.Key != GameAchievement.NOTNOW || Backend.Achievements.AchievementCompleted(kind.Value))
            .Select(static kind => kind.Value);
    }
}
