namespace Worbix.Round;

/// <summary>The dashboard is a bar of widgets, whose items depend on the screen. So this sets its mode before the screen is shown.</summary>
public sealed class DashboardEventHandler : BehaviourBase
{
    private event Action<DashboardController.DashboardMode>? m_setModeEvent;

    public DashboardController.DashboardMode m_mode { get; init; }

    public void AddModeEventListener(Action<DashboardController.DashboardMode> listener) => m_setModeEvent += listener;

    protected override void OnCreated() => Get<ViewController>()!.OnWillShow += () => m_setModeEvent?.Invoke(m_mode);
}
