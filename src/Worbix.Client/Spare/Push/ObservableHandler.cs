namespace Worbix.Client;

public delegate void NotifyListener(ObservablePath observablePath);

/// <summary>
/// Watches a part of what the server holds: tells its listeners when the server says that something there has changed, and also when
/// nothing was heard for a while. Its owner calls <see cref="Update"/> every frame.
/// </summary>
public class ObservableHandler
{
    private readonly ClientPushHandler _clientPushHandler;
    private readonly float? _minimumNotifyInSec;
    private double _notifiedAt = Host.Current.Clock.Now;
    private bool _paused;
    private bool _stopped;
    private bool _destroyed;

    /// <param name="clientPushHandler">Brings the server's news.</param>
    /// <param name="observablePathPrefix">What is watched, with all that lies below it.</param>
    /// <param name="minimumNotifyInSec">After so long without news the listeners are told anyway; null for never.</param>
    public ObservableHandler(ClientPushHandler clientPushHandler, ObservablePath observablePathPrefix, float? minimumNotifyInSec = null)
    {
        _clientPushHandler = clientPushHandler;
        _minimumNotifyInSec = minimumNotifyInSec;
        ObservablePathPrefix = observablePathPrefix;
        clientPushHandler.RegisterListener<NotifyObservableMessage>(OnClientPushNotify);
    }

    /// <summary>Raised with the path of what has changed.</summary>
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

    /// <summary>From now on, only news from the server counts.</summary>
    public void Pause() => _paused = true;

    public void Unpause() => _paused = false;

    public bool IsPaused() => _paused;

    public void Start() => _stopped = false;

    /// <summary>From now on, nobody is told anything.</summary>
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
