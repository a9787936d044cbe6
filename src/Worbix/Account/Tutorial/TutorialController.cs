namespace Worbix.Account;

public enum TutorialTopic
{
    HowToPlay,

    /// <summary>The page about levels, coins and chips.</summary>
    Levels,
}

/// <summary>Explains the game on a few pages. A new player goes on to choose a name and to play a first game.</summary>
public sealed partial class TutorialController : ScreenBase
{
    internal const string Funnel = "how_to_play";
    private const string Step = "show_how_to_play";

    private bool _firstTimeShown;
    private TutorialTopic _topic;

    public void OpenView(bool isFirstTime, TutorialTopic topic = TutorialTopic.HowToPlay)
    {
        (_firstTimeShown, _topic) = (isFirstTime, topic);
        Navigation.Push(Controller);
    }

    /// <summary>Turns to the next page. After the last one, the introduction closes.</summary>
    public void NextPage()
    {
        var page = Math.Min(_page + 1, _shown.Length - 1);
        if (page > _page)
        {
            _pages.TurnTo(page);
            SnapFinished(page);
        }
        else
        {
            CloseTutorial();
        }
        if (_firstTimeShown)
        {
            Tracking.TrackFTUETutorialFunnel(0, page, Step, $"how_to_play_slide_{page}", Funnel);
        }
    }

    public void CloseTutorial()
    {
        Navigation.Pop();
        if (_firstTimeShown)
        {
            ShowChangeNamePopup();
        }
    }

    /// <summary>Only new players are asked for a name.</summary>
    public void ShowChangeNamePopup()
    {
        Tracking.TrackFTUETutorialFunnel(0, _page + 1, Step, "how_to_play_slide_end", Funnel);
        if (ViewNavigationManager.FirstTimeUser)
        {
            Navigation.WhenFree(Locator.Get<ChangeNamePopupController>().Open);
        }
    }

    protected override void OnCreated() => Controller.OnWillShow += Show;

    private void Show()
    {
        ShowPages();
        Controller.closeWithAndroidBackButton = !_firstTimeShown;
        _back.SetActive(!_firstTimeShown);
        if (_firstTimeShown)
        {
            Tracking.TrackFTUETutorialFunnel(0, 0, Step, "how_to_play_slide_0", Funnel);
        }
    }
}
