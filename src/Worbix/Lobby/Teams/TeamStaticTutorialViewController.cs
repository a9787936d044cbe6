using Worbix.Round;
using Worbix.Scenes;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Lobby;

/// <summary>Explains team play, page by page.</summary>
public sealed class TeamStaticTutorialViewController : ScreenBase
{
    private readonly PagingScrollView _pager;
    private readonly Worbix.Ui.Spare.PageIndicatorController _indicatorController = new();
    private readonly NextButtonController _nextButtonController = new();
    private readonly int _amountOfPages = TeamPlayPages.Count;
    private int _page;

    public TeamStaticTutorialViewController()
    {
        var pages = Scroll(Row(0, TeamPlayPages.Create()));
        pages.Object.Add<ResponsivePagingResolutionScaler>();
        _pager = pages.Object.Add<PagingScrollView>();
        _nextButtonController.OnNext += NextPage;
        this.With(Screen(
            pages.Fill(top: WorbixHeaderController.Height, bottom: 320),
            _indicatorController.AlongBottom(60, 236),
            _nextButtonController.AlongBottom(152, 48, Metrics.Margin)));
    }

    public void Open() => Navigation.Push(Controller);

    public void NextPage()
    {
        if (_page >= _amountOfPages - 1)
        {
            Navigation.Pop();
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
        _indicatorController.SetActivePage(activePage);
        SetRightButtonDependingOnPage(activePage);
    }

    public void SetRightButtonDependingOnPage(int page)
    {
        if (page + 1 == _amountOfPages)
        {
            _nextButtonController.SetClose();
        }
        else
        {
            _nextButtonController.SetNext();
        }
    }

    public void DestroyIndicators() => _indicatorController.Init(0);

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnHidden += DestroyIndicators;
    }

    private void OnWillShow()
    {
        _indicatorController.Init(_amountOfPages);
        _pager.GoToPage(0, animated: false);
        _pager.PageChanged += SnapFinished;
        SnapFinished(0);
    }
}
