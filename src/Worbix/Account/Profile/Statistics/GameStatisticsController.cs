using Worbix.Wire.Games;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Whom the player has played with in one language, and how that went.</summary>
public sealed class GameStatisticsController : BehaviourBase, ITableSource
{
    private const float HeaderHeight = 92;
    private const float RowHeight = 144;

    private readonly TableView m_TableView;
    private readonly Loading m_SpinningLoader = Loading().Centred(320, 110);
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private OpponentStatsList? m_StatsList;
    private int m_Language;

    public GameStatisticsController() => this.With(Screen(
        (m_TableView = Engine.Ui.Table(this)).Fill(top: 192),
        m_SpinningLoader));

    private static StatisticMethodsExtended Statistics => StatisticMethodsExtended.Instance;

    int ITableSource.RowCount => m_StatsList is { } list ? (list.opponentStatistics?.Count ?? 0) + 1 : 0;

    public void Open(int languageId)
    {
        m_Language = languageId;
        m_NavigationManager.Push(m_ViewController);
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += Show;
    }

    float ITableSource.RowHeight(int row) => row == 0 ? HeaderHeight : RowHeight;

    TableCell ITableSource.Cell(TableView table, int row)
    {
        if (row == 0)
        {
            var header = table.Reuse<HeaderCellController>() ?? new HeaderCellController();
            header.SetTitle("Wins - Draws - Losses", headerColourSprite: null, hasClearAllGames: false);
            return header;
        }
        var cell = table.Reuse<UserStatisticsCell>() ?? new UserStatisticsCell();
        cell.SetCellData(m_StatsList!.opponentStatistics![row - 1]);
        return cell;
    }

    private void Show()
    {
        ShowList(Statistics.GetOpponentStatsListFromCache(m_Language, type: 0));
        Load(m_Language).LogFailure(nameof(GameStatisticsController));
    }

    /// <summary>A list that is on the screen stays as it is; the fresh one is kept for the next time.</summary>
    private async Task Load(int language)
    {
        var list = await Statistics.GetOpponentStatsList(language);
        if (m_StatsList is null && language == m_Language)
        {
            ShowList(list);
        }
    }

    private void ShowList(OpponentStatsList? list)
    {
        m_StatsList = list;
        m_SpinningLoader.SetActive(list is null);
        m_TableView.Reload();
    }
}
