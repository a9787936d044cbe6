using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Worbix.Client.Notifications;

/// <summary>Stores the scheduled notifications in a file. So after a restart, the game can recognise a notification that the player opens.</summary>
public static class DataHelper
{
    public static string GetSerializedNotifications(IEnumerable<NotificationData> notifications) => string.Join(
        $"\n{Consts.Splitter}\n",
        notifications.Where(static notification => !notification.IsExpired).Select(JsonConvert.SerializeObject));

    /// <summary>Writes the notifications to the file. If there are none, the file stays unchanged.</summary>
    public static void SaveNotificationsData(IEnumerable<NotificationData> notifications)
    {
        if (GetSerializedNotifications(notifications) is { Length: > 0 } text && !FilePersistence.WriteToFile(Consts.GetNotificationsSaveFileName(), text))
        {
            Consts.LogError("Unable to write notifications data");
        }
    }

    /// <summary>Returns the stored notifications. Unreadable ones are left out. The file is read only when the result is enumerated.</summary>
    public static IEnumerable<NotificationData> LoadNotificationsData()
    {
        if (!FilePersistence.ReadFromFile(Consts.GetNotificationsSaveFileName(), out var text))
        {
            yield break;
        }
        foreach (var piece in text.Split(Consts.Splitter, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (Read(piece) is { } notification)
            {
                yield return notification;
            }
        }
    }

    internal static void Clear() => FilePersistence.WriteToFile(Consts.GetNotificationsSaveFileName(), "");

    private static NotificationData? Read(string json)
    {
        try
        {
            return JsonConvert.DeserializeObject<NotificationData>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

/// <summary>Reads and writes text files in the player's data folder. The methods return false if that fails.</summary>
public static class FilePersistence
{
    public static bool WriteToFile(string fileName, string data) => App.DataPath.Length > 0 && Try(() =>
    {
        Directory.CreateDirectory(App.DataPath);
        File.WriteAllText(Path.Combine(App.DataPath, fileName), data);
    });

    public static bool ReadFromFile(string fileName, [NotNullWhen(true)] out string? data)
    {
        string? text = null;
        var path = Path.Combine(App.DataPath, fileName);
        var isRead = File.Exists(path) && Try(() => text = File.ReadAllText(path));
        data = text;
        return isRead;
    }

    private static bool Try(Action access)
    {
        try
        {
            access();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
