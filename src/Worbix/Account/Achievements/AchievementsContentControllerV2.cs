using Worbix.Look;
using Worbix.Services;
using static Worbix.Foundation.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>All achievements with how far the player has come, or only those that are complete.</summary>
public sealed class AchievementsContentControllerV2 : BehaviourBase, ITableSource
{
    private readonly Tabs _tabs;
    private readonly TableView tableView;
    private AchievementDetailsController? m_AchievementDetailsController;
    private bool m_AllAchievementsVisible = true;
    private List<Achievement>[] _shown = [];

    public AchievementsContentControllerV2() => this.With(
        _tabs = Tabs(tab => Show(all: tab == 0), Localize("ACHIEVEMENT_LIST_BUTTON_ALL"), Localize("ACHIEVEMENT_LIST_BUTTON_COMPLETED"))
            .AlongTop(92, 0, Metrics.Margin),
        (tableView = Engine.Ui.Table(this)).Fill(top: 116));

    /// <summary>The first row says how far the player has come with all of them.</summary>
    int ITableSource.RowCount => _shown.Length + 1;

    public void SetupAchievementView() => Show(m_AllAchievementsVisible);

    public void AllAchievementsClicked() => Show(all: true);

    public void CompletedAchievementsClicked() => Show(all: false);

    float ITableSource.RowHeight(int row) => row == 0 ? AchievementsProgressCellController.Height : AchievementsCellController.Height;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        if (row == 0)
        {
            return table.Reuse<AchievementsProgressCellController>() ?? new AchievementsProgressCellController();
        }
        var cell = table.Reuse<AchievementsCellController>();
        if (cell is null)
        {
            cell = new AchievementsCellController();
            cell.onAchievementCellClicked += levels => m_AchievementDetailsController?.Open(levels, null, 0);
        }
        cell.SetCellData(_shown[row - 1]);
        return cell;
    }

    protected override void OnCreated() => m_AchievementDetailsController = Locator.FindObjectOfTypeAll<AchievementDetailsController>();

    private void Show(bool all)
    {
        m_AllAchievementsVisible = all;
        _tabs.Selected = all ? 0 : 1;
        _shown = [.. AchievementLists.Of(all)];
        tableView.Reload();
    }
}

internal static class AchievementLists
{
    /// <summary>The levels of each kind. One kind is a surprise: it shows only when it is complete.</summary>
    public static IEnumerable<List<Achievement>> Of(bool all)
    {
        var service = AchievementMethodsExtended.Instance;
        return service.MapAchievement.OrderBy(static kind => kind.Key)
            .Where(kind => all && kind.Key != GameAchievement.NOTNOW || service.AchievementCompleted(kind.Value))
            .Select(static kind => kind.Value);
    }
}
