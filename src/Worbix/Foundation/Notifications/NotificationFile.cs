/*
 * Writes the scheduled notifications to a text file in the app's data folder and reads them back.
 * Each one is a separate JSON text with a splitter between, so Load can drop a damaged piece and
 * keep the rest. Input, output and access errors are logged instead of thrown, and without a data
 * path nothing is stored.
 */
using Newtonsoft.Json;
using Worbix.Engine;

namespace Tov.Core.LocalNotifications;

/// <summary>Keeps the scheduled notifications beside the player's data, to know the one that opens the game again.</summary>
internal static class NotificationFile
{
    private const string Splitter = "<-|-|-|->";

    private static string? FilePath =>
        App.DataPath.Length == 0 ? null : Path.Combine(App.DataPath, App.ProductName + "-CoreLocalNotifications.dat");

    public static void Save(IReadOnlyCollection<NotificationData> notifications)
    {
        // An empty collection leaves the previous file as it is; emptying it takes Clear.
        if (notifications.Count > 0)
        {
            Write(string.Join($"\n{Splitter}\n", notifications.Select(JsonConvert.SerializeObject)));
        }
    }

    public static void Clear() => Write("");

    /// <summary>What can't be read is left out.</summary>
    public static List<NotificationData> Load()
    {
        var notifications = new List<NotificationData>();
        try
        {
            // File.Exists is false for a null path, so a missing data path reads as an empty text.
            // Trimming removes the line breaks around the splitter, and a cleared file gives no
            // pieces.
            var text = File.Exists(FilePath) ? File.ReadAllText(FilePath) : "";
            foreach (var piece in text.Split(Splitter, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            {
                if (Read(piece) is { } notification)
                {
                    notifications.Add(notification);
                }
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            LocalNotificationsApi.LogError(exception.Message);
        }
        return notifications;
    }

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

    private static void Write(string text)
    {
        if (FilePath is not { } path)
        {
            return;
        }
        try
        {
            // WriteAllText doesn't create missing folders.
            Directory.CreateDirectory(App.DataPath);
            File.WriteAllText(path, text);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            LocalNotificationsApi.LogError("Unable to write notifications data");
        }
    }
}
