/*
 * Steps through the pages by swipe or by button. A swipe, reported by the Reached event, and a
 * press of the button both end in SnapFinished, which keeps the current page in _page and sets the
 * button to match. The pages are made at each showing and cleared when the screen is hidden.
 */
using Worbix.Round;
using Worbix.Scenes;

namespace Worbix.Lobby;

/// <summary>Explains team play, page by page.</summary>
public sealed class TeamStaticTutorialViewController : ScreenBase
{
    private readonly PageRow _pages = new();
    private readonly NextButtonController _nextButtonController = new();
    private int _page;

    public TeamStaticTutorialViewController()
    {
        _pages.Reached += SnapFinished;
        _nextButtonController.OnNext += NextPage;
        this.With(StillScreen(
            _pages.Fill(top: WorbixHeaderController.Height, bottom: 320),
            _pages.Dots.AlongBottom(60, 236),
            _nextButtonController.AlongBottom(152, 48, Metrics.Margin)));
    }

    public void Open() => Navigation.Push(Controller);

    public void NextPage()
    {
        // Pages count from 0: with 5 pages, page 4 is the last, and there the button closes the
        // screen.
        if (_page >= TeamPlayPages.Count - 1)
        {
            Navigation.Pop();
        }
        else
        {
            _pages.TurnTo(_page + 1);
            // Updates _page without waiting for Reached, so that a quick second press counts from
            // the new page.
            SnapFinished(_page + 1);
        }
    }

    /// <summary>Called when the player turns to this page.</summary>
    public void SnapFinished(int activePage)
    {
        _page = activePage;
        SetRightButtonDependingOnPage(activePage);
    }

    public void SetRightButtonDependingOnPage(int page)
    {
        if (page + 1 == TeamPlayPages.Count)
        {
            _nextButtonController.SetClose();
        }
        else
        {
            _nextButtonController.SetNext();
        }
    }

    public void DestroyIndicators() => _pages.Clear();

    protected override void OnCreated()
    {
        Controller.OnWillShow += OnWillShow;
        Controller.OnHidden += DestroyIndicators;
    }

    private void OnWillShow()
    {
        _pages.Show(TeamPlayPages.Create());
        // _page still holds the page on which the last showing ended.
        SnapFinished(0);
    }
}
