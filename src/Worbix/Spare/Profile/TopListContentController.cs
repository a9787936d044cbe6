namespace Worbix.Account;

/// <summary>The best players. The tabs "friends" and "all" scroll along with the list.</summary>
public sealed class TopListContentController : TopList
{
    public TopListContentController() => this.With(tableView.Fill(), m_spinningLoader);

    private protected override IEnumerable<CellDescription> Top => [TopBarButtonsController.TopRow(Friends, Global, Show)];
}
