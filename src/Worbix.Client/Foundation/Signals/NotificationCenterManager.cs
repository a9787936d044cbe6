namespace Worbix.Client;

/// <summary>Calls all observers of a name when a notification with this name is posted.</summary>
public sealed class NotificationCenterManager
{
    private readonly Dictionary<string, List<NotificationDelegate>> _hashtable = [];

    public delegate void NotificationDelegate(Notification notification);

    public static NotificationCenterManager Instance => OnePerGame<NotificationCenterManager>.Instance;

    public void AddObserver(NotificationDelegate notificationDelegate, string notificationName)
    {
        ArgumentException.ThrowIfNullOrEmpty(notificationName);
        ArgumentNullException.ThrowIfNull(notificationDelegate);
        if (!_hashtable.TryGetValue(notificationName, out var observers))
        {
            _hashtable[notificationName] = observers = [];
        }
        observers.Add(notificationDelegate);
    }

    public void RemoveObserver(NotificationDelegate notificationDelegate, string notificationName)
    {
        ArgumentException.ThrowIfNullOrEmpty(notificationName);
        ArgumentNullException.ThrowIfNull(notificationDelegate);
        if (_hashtable.TryGetValue(notificationName, out var observers))
        {
            observers.Remove(notificationDelegate);
        }
    }

    /// <summary>Posts a notification. If an observer throws an exception, the others aren't called, and the caller gets the exception.</summary>
    public void PostNotification(string notificationName, Notification notification)
    {
        ArgumentException.ThrowIfNullOrEmpty(notificationName);
        ArgumentNullException.ThrowIfNull(notification);
        if (_hashtable.TryGetValue(notificationName, out var observers))
        {
            foreach (var observer in observers)
            {
                observer(notification);
            }
        }
    }

    /// <summary>Posts a name without a message. If an observer throws an exception, the others are still called.</summary>
    public void PostNotification(string notificationName)
    {
        ArgumentException.ThrowIfNullOrEmpty(notificationName);
        if (!_hashtable.TryGetValue(notificationName, out var observers))
        {
            return;
        }
        foreach (var observer in observers)
        {
            try
            {
                observer(Notification.Empty);
            }
            catch (Exception exception)
            {
                Console.WriteLine("Error fire Notification.");
                Guard.Report(exception);
            }
        }
    }
}

public sealed class Notification(object? sender, object? message)
{
    public static Notification Empty => new(null, null);

    public object? Sender { get; } = sender;

    public object? Message { get; } = message;
}
