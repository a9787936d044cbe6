namespace Worbix.Account;

/// <summary>The best players, and above them the choice of whom to compare.</summary>
public sealed class TopListContentControllerV2 : TopList
{
    private readonly Tabs _tabs;

    public TopListContentControllerV2() => this.With(
        _tabs = Kit.Tabs(tab => Show(friends: tab == 0), Localize(Friends), Localize(Global)).AlongTop(92, 0, Metrics.Margin),
        tableView.Fill(top: 116),
        m_spinningLoader);

    public void FriendsRankingClicked() => _tabs.Select(0);

    public void GlobalRankingClicked() => _tabs.Select(1);
}
