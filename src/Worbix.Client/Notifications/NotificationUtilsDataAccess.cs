namespace Worbix.Client.Notifications;

/// <summary>Stores the scheduled notifications by their keys.</summary>
public sealed class NotificationUtilsDataAccess
{
    /// <summary>True if notifications can be scheduled.</summary>
    public bool IsInitialized { get; set; }

    public OrderedDictionary<string, NotificationData> Key2DataMap { get; } = [];

    /// <summary>Adds a notification. Returns false if another one already has this key.</summary>
    public bool AddNotification(string key, NotificationData notification)
    {
        var isNew = Key2DataMap.TryAdd(key, notification);
        if (!isNew)
        {
            Consts.LogError($"There is already a notification with the key: {key}");
        }
        return isNew;
    }

    public void RemoveNotification(string key) => Key2DataMap.Remove(key);

    public void RemoveAllNotifications() => Key2DataMap.Clear();

    public string? TryGetNotificationId(string key)
    {
        if (Key2DataMap.TryGetValue(key, out var notification))
        {
            return notification.Id;
        }
        Consts.LogError($"Can not find notification with the key: {key}");
        return null;
    }

    /// <summary>Returns the notifications that haven't been shown yet.</summary>
    public IReadOnlyCollection<NotificationData> GetAllNotifications()
    {
        RemoveExpiredNotifications();
        return Key2DataMap.Values;
    }

    public void RemoveExpiredNotifications()
    {
        foreach (var expired in Key2DataMap.Where(static entry => entry.Value.IsExpired).ToArray())
        {
            Key2DataMap.Remove(expired.Key);
        }
    }

    public NotificationData? GetLastRespondedNotificationData(string id) => Key2DataMap.Values.FirstOrDefault(notification => notification.Id == id);
}
