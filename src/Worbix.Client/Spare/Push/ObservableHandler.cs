namespace Worbix.Client;

public delegate void NotifyListener(ObservablePath observablePath);

/// <summary>
/// Calls listeners when the server reports a change in a part of its data. They are also called when there was no change for some time. The owner
/// must call <see cref="Update"/> in every frame.
/// </summary>
public class ObservableHandler
{
    private readonly ClientPushHandler _clientPushHandler;
    private readonly float? _minimumNotifyInSec;
    private double _notifiedAt = Host.Current.Clock.Now;
    private bool _paused;
    private bool _stopped;
    private bool _destroyed;

    /// <param name="clientPushHandler">Receives the server's messages.</param>
    /// <param name="observablePathPrefix">The path of the observed data. All paths that begin with it are included.</param>
    /// <param name="minimumNotifyInSec">
    /// In seconds. If there was no change for this time, the listeners are called anyway. Null to switch this off.
    /// </param>
    public ObservableHandler(ClientPushHandler clientPushHandler, ObservablePath observablePathPrefix, float? minimumNotifyInSec = null)
    {
        _clientPushHandler = clientPushHandler;
        _minimumNotifyInSec = minimumNotifyInSec;
        ObservablePathPrefix = observablePathPrefix;
        clientPushHandler.RegisterListener<NotifyObservableMessage>(OnClientPushNotify);
    }

    /// <summary>Raised with the path of the changed data.</summary>
    public event NotifyListener? NotfiyListeners;

    public ObservablePath ObservablePathPrefix { get; }

    public void Notify() => Notify(ObservablePathPrefix);

    public void Notify(ObservablePath observablePath)
    {
        if (_stopped || _destroyed)
        {
            return;
        }
        _notifiedAt = Host.Current.Clock.Now;
        NotfiyListeners?.Invoke(observablePath);
    }

    /// <summary>Stops the regular calls of the listeners. They are still called when the server reports a change.</summary>
    public void Pause() => _paused = true;

    public void Unpause() => _paused = false;

    public bool IsPaused() => _paused;

    public void Start() => _stopped = false;

    /// <summary>From now on, listeners aren't called.</summary>
    public void Stop() => _stopped = true;

    public void Update()
    {
        if (!_paused && Host.Current.Clock.Now - _notifiedAt > _minimumNotifyInSec)
        {
            Notify();
        }
    }

    public void Destroy()
    {
        _destroyed = true;
        _clientPushHandler.DeregisterListener<NotifyObservableMessage>(OnClientPushNotify);
    }

    private void OnClientPushNotify(NotifyObservableMessage message)
    {
        if (message.ObservablePath is var path && path.BeginsWith(ObservablePathPrefix))
        {
            Notify(path);
        }
    }
}
