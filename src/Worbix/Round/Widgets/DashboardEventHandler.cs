namespace Worbix.Round;

/// <summary>Sets the dashboard's mode whenever its screen is about to be shown.</summary>
public sealed class DashboardEventHandler : BehaviourBase
{
    private event Action<DashboardController.DashboardMode>? m_setModeEvent;

    public DashboardController.DashboardMode m_mode { get; init; }

    public void AddModeEventListener(Action<DashboardController.DashboardMode> listener) => m_setModeEvent += listener;

    protected override void OnCreated() => Get<Worbix.Ui.ViewController>()!.OnWillShow += () => m_setModeEvent?.Invoke(m_mode);
}
