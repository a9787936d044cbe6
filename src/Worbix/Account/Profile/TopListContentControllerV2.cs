/*
 * Arranges the ranking list under two tabs and a line for the current language. The tabs, and the
 * two methods that select them from code, lead to Show, where tab 0 means friends and tab 1 all
 * players.
 */
namespace Worbix.Account;

/// <summary>The best players. Tabs above the list choose between friends and all players.</summary>
public sealed class TopListContentControllerV2 : TopList
{
    private readonly Tabs _tabs;
    private readonly LanguageLine _language = new();

    /// <summary>
    /// The language line ends at 108 + 76 = 184, where the table starts.
    /// </summary>
    public TopListContentControllerV2() => this.With(
        _tabs = Kit.Tabs(tab => Show(friends: tab == 0), Localize(Friends), Localize(Global)).AlongTop(92, 0, Metrics.Margin),
        _language.AlongTop(76, 108),
        tableView.Fill(top: 184),
        m_spinningLoader);

    public override void SetupTopListView()
    {
        _language.Show(FilePersistantManager.GetCurrentLanguage());
        base.SetupTopListView();
    }

    public void FriendsRankingClicked() => _tabs.Select(0);

    public void GlobalRankingClicked() => _tabs.Select(1);
}
