namespace Worbix.Account;

/// <summary>A list of achievements with the player's progress: either all achievements, or only the completed achievements.</summary>
public abstract class AchievementsContent : BehaviourBase
{
    private protected const string All = "ACHIEVEMENT_LIST_BUTTON_ALL";
    private protected const string Completed = "ACHIEVEMENT_LIST_BUTTON_COMPLETED";

    private protected readonly RowTable tableView = new();
    private protected readonly Component nothing = EmptyState(
        Localize("STATS_EMPTY_TILES"), Localize("ACHIEVEMENT_NONE_TITLE"), Localize("ACHIEVEMENT_NONE_NOTE", Localize(All)))
        .AlongTop(208, 340).Hidden();
    private bool _allAchievementsVisible = true;

    /// <summary>The row above the achievements.</summary>
    private protected abstract CellDescription Top { get; }

    public void SetupAchievementView() => SetupAchievementList(_allAchievementsVisible);

    private protected void SetupAchievementList(bool all)
    {
        _allAchievementsVisible = all;
        CellDescription[] achievements = [.. Find(all).Select(Row)];
        tableView.Show([Top, .. achievements]);
        nothing.SetActive(!all && achievements.Length == 0);
    }

    private static CellDescription Row(List<Achievement> levels) => CellDescription.Of(
        AchievementsCellController.Height,
        static () => new AchievementsCellController
        {
            onAchievementCellClicked = static levels => Locator.FindObjectOfTypeAll<AchievementDetailsController>()?.Open(levels, null, 0),
        },
        cell => cell.SetCellData(levels));

    /// <summary>The levels of each achievement. The achievement "Not now" is a surprise: it is listed only once it is complete.</summary>
    private static IEnumerable<List<Achievement>> Find(bool all) => Backend.Achievements.MapAchievement.OrderBy(static kind => kind.Key)
        .Where(kind => all && kind.Key != GameAchievement.NOTNOW || Backend.Achievements.AchievementCompleted(kind.Value))
        .Select(static kind => kind.Value);
}
