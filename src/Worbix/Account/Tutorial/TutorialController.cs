namespace Worbix.Account;

public enum TutorialTopic
{
    HowToPlay,

    /// <summary>Levels, coins and chips.</summary>
    Levels,
}

/// <summary>Explains the game on a few pages. A new player goes on to choose a name and to play a first game.</summary>
public sealed partial class TutorialController : BehaviourBase
{
    internal const string Funnel = "how_to_play";
    private const string Step = "show_how_to_play";

    private RectViewController m_ViewController = null!;
    private ViewNavigationManager m_NavigationManager = null!;
    private bool m_FirstTimeShown;
    private TutorialTopic _topic;

    public void OpenView(bool isFirstTime, TutorialTopic topic = TutorialTopic.HowToPlay)
    {
        (m_FirstTimeShown, _topic) = (isFirstTime, topic);
        m_NavigationManager.Push(m_ViewController);
    }

    /// <summary>The last page leads out of here.</summary>
    public void NextPage()
    {
        var page = _page + 1;
        if (page < _shown.Length)
        {
            _pages.TurnTo(page);
            SnapFinished(page);
        }
        else
        {
            CloseTutorial();
        }
        if (m_FirstTimeShown)
        {
            Tracking.TrackFTUETutorialFunnel(0, page, Step, $"how_to_play_slide_{page}", Funnel);
        }
    }

    public void CloseTutorial()
    {
        m_NavigationManager.Pop();
        if (m_FirstTimeShown)
        {
            ShowChangeNamePopup();
        }
    }

    /// <summary>Offered once.</summary>
    public void ShowChangeNamePopup()
    {
        Tracking.TrackFTUETutorialFunnel(0, _page + 1, Step, "how_to_play_slide_end", Funnel);
        if (ViewNavigationManager.FirstTimeUser)
        {
            ViewNavigationManager.FirstTimeUser = false;
            Locator.LocateFirst(out ChangeNamePopupController names);
            m_NavigationManager.WhenFree(names.Open);
        }
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        m_ViewController = Get<RectViewController>()!;
        m_ViewController.OnWillShow += Show;
    }

    private void Show()
    {
        ShowPages();
        m_ViewController.closeWithAndroidBackButton = !m_FirstTimeShown;
        _back.SetActive(!m_FirstTimeShown);
        if (m_FirstTimeShown)
        {
            Tracking.TrackFTUETutorialFunnel(0, 0, Step, "how_to_play_slide_0", Funnel);
        }
    }
}
