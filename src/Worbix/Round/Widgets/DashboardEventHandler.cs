namespace Worbix.Round;

/// <summary>Tells the dashboard which mode its screen wants, whenever the screen is about to show.</summary>
public sealed class DashboardEventHandler : BehaviourBase
{
    private event Action<DashboardController.DashboardMode>? m_setModeEvent;

    public DashboardController.DashboardMode m_mode { get; init; }

    public void AddModeEventListener(Action<DashboardController.DashboardMode> listener) => m_setModeEvent += listener;

    protected override void OnCreated() => Get<Worbix.Ui.ViewController>()!.OnWillShow += () => m_setModeEvent?.Invoke(m_mode);
}
