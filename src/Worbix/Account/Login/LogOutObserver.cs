/*
 * Subscribes to the log-out signal on creation, and drops the subscription at the signal or when
 * the component is destroyed.
 */
namespace Worbix.Account;

/// <summary>Destroys its object when the player logs out.</summary>
public sealed class LogOutObserver : BehaviourBase
{
    private IDisposable? _subscription;

    protected override void OnCreated() => _subscription = SignalBroker.Default.Listen<Signals.OnUserLogOut>(_ =>
    {
        _subscription?.Dispose();
        Object.Destroy();
    });

    protected override void OnDestroyed() => _subscription?.Dispose();
}
