namespace Worbix.Client;

/// <summary>Messages that the device shows at a given time, even if the game isn't running.</summary>
public interface INotifications
{
    /// <summary>Raised when a notification arrives while the game is running.</summary>
    event Action<PlatformNotification>? Received;

    /// <summary>The number of the notification with which the player opened the game.</summary>
    int? OpenedBy { get; }

    /// <summary>Registers a category of notifications on the device. Returns false if the device doesn't accept notifications.</summary>
    bool OpenChannel(string id, string name, string description);

    /// <summary>Schedules a notification, and returns its number.</summary>
    int Send(PlatformNotification notification);

    void Cancel(int number);

    void CancelAll();
}

public sealed record PlatformNotification(string Title, string Text, DateTime FireTime, int Badge, string SmallIcon, string LargeIcon);

/// <summary>Only stores the notifications in a list, because not every desktop can show messages of a program that isn't running.</summary>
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
