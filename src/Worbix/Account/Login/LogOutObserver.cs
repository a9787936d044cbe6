namespace Worbix.Account;

/// <summary>Lets its object live as long as the player is logged in.</summary>
public sealed class LogOutObserver : BehaviourBase
{
    private IDisposable? m_Subscription;

    protected override void OnCreated() => m_Subscription = SignalBroker.Default.Listen<Signals.OnUserLogOut>(_ =>
    {
        m_Subscription?.Dispose();
        Object.Destroy();
    });

    protected override void OnDestroyed() => m_Subscription?.Dispose();
}
