namespace Worbix.Client;

/// <summary>Messages that the device shows at a moment in the future, also when the game doesn't run.</summary>
public interface INotifications
{
    /// <summary>A notification arrived while the game runs.</summary>
    event Action<PlatformNotification>? Received;

    /// <summary>The number of the notification that the player opened the game by.</summary>
    int? OpenedBy { get; }

    /// <summary>Registers a kind of notifications on the device. False when the device accepts none.</summary>
    bool OpenChannel(string id, string name, string description);

    /// <summary>Returns the notification's number.</summary>
    int Send(PlatformNotification notification);

    void Cancel(int number);

    void CancelAll();
}

public sealed record PlatformNotification(string Title, string Text, DateTime FireTime, int Badge, string SmallIcon, string LargeIcon);

/// <summary>Desktops have no common way to show messages of a program that has ended. So the notifications are only kept in a list.</summary>
public sealed class DesktopNotifications : INotifications
{
    private readonly SortedDictionary<int, PlatformNotification> _scheduled = [];
    private int _lastNumber;

    public event Action<PlatformNotification>? Received { add { } remove { } }

    public IReadOnlyCollection<PlatformNotification> Scheduled => _scheduled.Values;

    public int? OpenedBy => null;

    public bool OpenChannel(string id, string name, string description) => true;

    public int Send(PlatformNotification notification)
    {
        _scheduled.Add(++_lastNumber, notification);
        return _lastNumber;
    }

    public void Cancel(int number) => _scheduled.Remove(number);

    public void CancelAll() => _scheduled.Clear();
}
