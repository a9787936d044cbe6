/*
 * Holds the names and the error log that the notification classes share, and makes random keys.
 */
using System.Security.Cryptography;

namespace Worbix.Client.Notifications;

public static class Consts
{
    public const string LogTag = "CoreLocalNotifications";

    /// <summary>Separates the notifications in their file.</summary>
    public const string Splitter = "<-|-|-|->";

    public static string GetNotificationsSaveFileName() => App.ProductName + "-CoreLocalNotifications.dat";

    internal static void LogError(string message) => CoreLogger.LogError(message, LogTag);
}

public static class NotificationHelper
{
    /// <summary>
    /// Ten letters allow 26^10, about 1.4 × 10^14 keys, so duplicates are very unlikely.
    /// </summary>
    public static string GetRandomString(int length) => RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZ", length);
}
