namespace Worbix.Account;

/// <summary>The best players. The tabs "friends" and "all" scroll along with the list.</summary>
public sealed class TopListContentController : TopList
{
    public TopListContentController()
    {
        tableView.Source = TopBarButtonsController.Over(this, Friends, Global, Show);
        this.With(tableView.Fill(), m_spinningLoader);
    }
}
