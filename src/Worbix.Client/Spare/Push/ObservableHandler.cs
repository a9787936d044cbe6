namespace Worbix.Client;

public delegate void NotifyListener(ObservablePath observablePath);

/// <summary>
/// Watches a part of the server's data. Tells its listeners when the server announces a change there, and also when it has announced
/// nothing for a while. The owner calls <see cref="Update"/> every frame.
/// </summary>
public class ObservableHandler
{
    private readonly ClientPushHandler _clientPushHandler;
    private readonly float? _minimumNotifyInSec;
    private double _notifiedAt = Host.Current.Clock.Now;
    private bool _paused;
    private bool _stopped;
    private bool _destroyed;

    /// <param name="clientPushHandler">Brings the server's announcements.</param>
    /// <param name="observablePathPrefix">The path that is watched, with all paths below it.</param>
    /// <param name="minimumNotifyInSec">After this many seconds without a change, the listeners are told anyway. Null for never.</param>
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

    /// <summary>From now on, listeners are told only of changes that the server announces.</summary>
    public void Pause() => _paused = true;

    public void Unpause() => _paused = false;

    public bool IsPaused() => _paused;

    public void Start() => _stopped = false;

    /// <summary>From now on, listeners are told nothing.</summary>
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
