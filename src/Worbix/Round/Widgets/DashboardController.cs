namespace Worbix.Round;

/// <summary>A bar of widgets. Each screen has a mode, which chooses the items of the bar.</summary>
public sealed class DashboardController : BehaviourBase
{
    public enum DashboardMode
    {
        Default,
        TeamPlay,
        Game,
        Hidden,
    }

    /// <summary>The items of the dashboard's bar in one mode. Widgets among them only appear if the player has switched them on.</summary>
    public sealed record DashboardModeOption(DashboardMode mode, params Component[] items);

    private DashboardMode _currentMode;

    public required DashboardModeOption[] m_dashboardConfigurations { get; init; }

    public required Component m_widgetNavBar { get; init; }

    public required Component m_widgetParent { get; init; }

    /// <summary>Placeholders for the places without a widget. If only one place is empty, the first placeholder is used.</summary>
    public required (Component First, Component Second) EmptyHolders { get; init; }

    /// <summary>Shows the mode's items in the bar. Wide windows hide the bar during a round, because the widgets are beside the board.</summary>
    public void SetMode(DashboardMode mode)
    {
        _currentMode = mode;
        if (mode == DashboardMode.Game && OrientationHelper.IsLandscape)
        {
            m_widgetParent.SetActive(false);
            m_widgetNavBar.SetActive(false);
            return;
        }
        m_widgetParent.SetActive(true);
        switch (Array.Find(m_dashboardConfigurations, option => option.mode == mode))
        {
            case { items: [] }:
                DisableAllWidgets();
                break;
            case { } option:
                m_widgetNavBar.Object.CustomActivate(true);
                Show(option.items);
                break;
        }
    }

    public void DisableAllWidgets()
    {
        foreach (var item in m_widgetParent.Object.Children)
        {
            item.SetActive(false);
        }
        m_widgetNavBar.Object.CustomActivate(false);
    }

    public void OnAspectRatioChange()
    {
        if (_currentMode == DashboardMode.Game)
        {
            SetMode(DashboardMode.Game);
        }
    }

    protected override void OnStarted() => OrientationHelper.OnAspectRatioChange += OnAspectRatioChange;

    protected override void OnDestroyed() => OrientationHelper.OnAspectRatioChange -= OnAspectRatioChange;

    /// <summary>Shows the items and hides all others. Visible items aren't activated again, because this would reset their numbers.</summary>
    private void Show(Component[] items)
    {
        var shown = 0;
        foreach (var child in m_widgetParent.Object.Children)
        {
            if (!Array.Exists(items, item => item.Object == child))
            {
                child.SetActive(false);
            }
            else if (!child.IsActive && child.Get<BaseWidgetController>() is not { IsWanted: false })
            {
                child.CustomActivate(true);
            }
            shown += child.IsActive ? 1 : 0;
        }
        EmptyHolders.First.SetActive(shown < 2);
        EmptyHolders.Second.SetActive(shown < 1);
    }
}
