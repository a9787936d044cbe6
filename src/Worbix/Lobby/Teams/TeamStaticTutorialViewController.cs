using Worbix.Round;
using Worbix.Scenes;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>Explains team play, page by page.</summary>
public sealed class TeamStaticTutorialViewController : BehaviourBase
{
    private readonly PagingScrollView _pager;
    private readonly Worbix.Ui.Spare.PageIndicatorController m_IndicatorController = new();
    private readonly NextButtonController m_NextButtonController = new();
    private readonly int m_AmountOfPages = TeamPlayPages.Count;
    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private int _page;

    public TeamStaticTutorialViewController()
    {
        var pages = Scroll(Row(0, TeamPlayPages.Create()));
        pages.Object.Add<ResponsivePagingResolutionScaler>();
        _pager = pages.Object.Add<PagingScrollView>();
        m_NextButtonController.OnNext += NextPage;
        this.With(Screen(
            pages.Fill(top: WorbixHeaderController.Height, bottom: 320),
            m_IndicatorController.AlongBottom(60, 236),
            m_NextButtonController.AlongBottom(152, 48, Metrics.Margin)));
    }

    public void Open() => m_NavigationManager.Push(m_ViewController);

    public void NextPage()
    {
        if (_page >= m_AmountOfPages - 1)
        {
            m_NavigationManager.Pop();
        }
        else
        {
            _pager.NextPage();
        }
    }

    /// <summary>The player has turned to this page, or is on the way there.</summary>
    public void SnapFinished(int activePage)
    {
        _page = activePage;
        m_IndicatorController.SetActivePage(activePage);
        SetRightButtonDependingOnPage(activePage);
    }

    public void SetRightButtonDependingOnPage(int page)
    {
        if (page + 1 == m_AmountOfPages)
        {
            m_NextButtonController.SetClose();
        }
        else
        {
            m_NextButtonController.SetNext();
        }
    }

    public void DestroyIndicators() => m_IndicatorController.Init(0);

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += OnWillShow;
        m_ViewController.OnHidden += DestroyIndicators;
    }

    private void OnWillShow()
    {
        m_IndicatorController.Init(m_AmountOfPages);
        _pager.GoToPage(0, animated: false);
        _pager.PageChanged += SnapFinished;
        SnapFinished(0);
    }
}
