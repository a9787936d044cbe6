namespace Worbix.Account;

/// <summary>The best players. The choice of whom to compare scrolls along with them.</summary>
public sealed class TopListContentController : TopList
{
    public TopListContentController()
    {
        tableView.Source = TopBarButtonsController.Over(this, Friends, Global, Show);
        this.With(tableView.Fill(), m_spinningLoader);
    }
}
