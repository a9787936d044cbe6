namespace Worbix.Account;

/// <summary>Lets its object live as long as the player is logged in.</summary>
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
