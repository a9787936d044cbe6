namespace Worbix.Client;

/// <summary>
/// Messages that the device shows at a given time, even if the game isn't running. Not every desktop can do that, so here they are only kept in a list.
/// </summary>
public class PlatformNotifications
{
    private readonly SortedDictionary<int, PlatformNotification> _scheduled = [];
    private int _lastNumber;

    /// <summary>Raised when a notification arrives while the game is running.</summary>
    public virtual event Action<PlatformNotification>? Received { add { } remove { } }

    public IReadOnlyCollection<PlatformNotification> Scheduled => _scheduled.Values;

    /// <summary>The number of the notification with which the player opened the game.</summary>
    public virtual int? OpenedBy => null;

    /// <summary>Registers a category of notifications on the device. Returns false if the device doesn't accept notifications.</summary>
    public virtual bool OpenChannel(string id, string name, string description) => true;

    /// <summary>Schedules a notification, and returns its number.</summary>
    public virtual int Send(PlatformNotification notification)
    {
        _scheduled.Add(++_lastNumber, notification);
        return _lastNumber;
    }

    public virtual void Cancel(int number) => _scheduled.Remove(number);

    public virtual void CancelAll() => _scheduled.Clear();
}

public sealed record PlatformNotification(string Title, string Text, DateTime FireTime, int Badge, string SmallIcon, string LargeIcon);
