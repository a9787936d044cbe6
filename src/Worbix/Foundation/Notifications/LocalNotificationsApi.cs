/*
 * Schedules local notifications through the platform and keeps a static record of them by key.
 * Init must open the channel before ScheduleNotification will send anything. When the focus goes,
 * the pending notifications are written to NotificationFile; at the next start InitService
 * searches that file for the one that opened the game, without refilling the record. Register
 * hands an instance to the services, but the state is static and shared by all callers.
 */
using System.Globalization;
using System.Security.Cryptography;
using Tov.Core.LocalNotifications.Permissions;
using Tov.Core.Services;
using Tov.Core.Utils;
using Worbix.Engine;
using Worbix.Platform;

namespace Tov.Core.LocalNotifications
{
    /// <summary>
    /// Schedules messages for when the player is away, remembers them by key, and finds out which one led back into the game.
    /// Nothing here throws: what fails is logged.
    /// </summary>
    public sealed class LocalNotificationsApi : IService
    {
        private const string ChannelId = "TOV-Notifications";
        private const string PostNotifications = "android.permission.POST_NOTIFICATIONS";
        private const string AskedForPermission = "LocalNotifications.AskedForPermission";

        private static readonly OrderedDictionary<string, NotificationData> Notifications = [];
        private static NotificationData? _lastResponded;
        private static string _smallIcon = "";
        private static string _largeIcon = "";
        private static bool _isInitialized;

        /// <summary>
        /// Static fields outlive a reset of the host, so they are put back to their starting values
        /// here. Otherwise keys from the earlier run would still count as taken.
        /// </summary>
        static LocalNotificationsApi() => Host.Resetting += static () =>
        {
            Notifications.Clear();
            (_lastResponded, _smallIcon, _largeIcon, _isInitialized) = (null, "", "", false);
        };

        /// <summary>A notification arrived while the game runs.</summary>
        public static event Action<PlatformNotification>? OnNotificationReceived
        {
            add => Outside.Notifications.Received += value;
            remove => Outside.Notifications.Received -= value;
        }

        /// <summary>
        /// The platform only tells granted from not granted. The flag stored by RequestPermissions
        /// separates a refusal from a question that was never asked.
        /// </summary>
        public static PermissionStatus PermissionStatus =>
            Outside.Permissions.IsGranted(PostNotifications) ? PermissionStatus.Authorized
            : Preferences.GetInt(AskedForPermission) == 1 ? PermissionStatus.Denied
            : PermissionStatus.NotDetermined;

        /// <summary>Puts the notifications among the services that start before the first scene.</summary>
        public static void Register() => Services.Services.Register(new LocalNotificationsApi());

        public Task InitService()
        {
            if (Outside.Notifications.OpenedBy is { } number)
            {
                // Ids are kept as invariant text, so the platform's number is put into the same
                // form before comparing. If no expired entry matches, the result stays null.
                var id = number.ToString(CultureInfo.InvariantCulture);
                _lastResponded = NotificationFile.Load().Find(notification => notification.IsExpired && notification.Id == id);
            }
            return Task.CompletedTask;
        }

        /// <summary>Must come before anything is scheduled.</summary>
        public static void Init(string channelName, string channelDescription)
        {
            // Once the channel is open the condition short-circuits and later calls do nothing.
            // After a failure another call tries again.
            _isInitialized = _isInitialized || Outside.Notifications.OpenChannel(ChannelId, channelName, channelDescription);
            if (!_isInitialized)
            {
                LogError("Android notifications initialization failure");
            }
        }

        /// <summary>True when the player allows notifications.</summary>
        public static Task<bool> RequestPermissions()
        {
            var answer = Outside.Permissions.Request(PostNotifications);
            // Set as soon as the question is put, without waiting for the answer, and saved at
            // once so that the next run knows of it too.
            Preferences.SetInt(AskedForPermission, 1);
            Preferences.Save();
            return answer;
        }

        public static void SetIconNames(string smallIcon, string largeIcon) => (_smallIcon, _largeIcon) = (smallIcon, largeIcon);

        /// <summary>Returns null, and sends nothing, when the key is taken.</summary>
        public static NotificationData? ScheduleNotification(string key, string title, string body, int seconds, int badge)
        {
            if (!_isInitialized)
            {
                LogError("LocalNotificationsService must be initialized first");
                return null;
            }
            // An expired notification holds its key until GetScheduledNotifications sweeps it out,
            // so reusing a key may need that call first.
            if (Notifications.ContainsKey(key))
            {
                LogError($"There is already a notification with the key: {key}");
                return null;
            }
            var now = DateTime.Now;
            var fireTime = now.AddSeconds(seconds);
            // The number returned here becomes the id by which CancelLocalNotification cancels and
            // InitService recognises the notification.
            var number = Outside.Notifications.Send(new PlatformNotification(title, body, fireTime, badge, _smallIcon, _largeIcon));
            return Notifications[key] = new NotificationData
            {
                Key = key,
                Id = number.ToString(CultureInfo.InvariantCulture),
                Title = title,
                Body = body,
                Badge = badge,
                ScheduleTime = now,
                FireTime = fireTime,
            };
        }

        /// <param name="fireDate">Local time, unless it says that it is UTC.</param>
        public static NotificationData? ScheduleNotification(string title, string body, DateTime fireDate, int badge)
        {
            // Subtracting dates ignores their kind, so each is measured against a clock of its own
            // kind. A date of unspecified kind counts as local.
            var wait = fireDate.Kind == DateTimeKind.Utc ? fireDate - DateTime.UtcNow : fireDate - DateTime.Now;
            // The caller finds the random key in the returned data and needs it to cancel. The
            // cast drops fractions: a wait of 90.9 seconds becomes 90.
            return ScheduleNotification(RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZ", 10), title, body, (int)wait.TotalSeconds, badge);
        }

        public static IReadOnlyCollection<NotificationData> GetScheduledNotifications()
        {
            // The expired entries are copied to an array first, because removing from the
            // dictionary while enumerating it would break the loop. What is returned is a live
            // view, so later scheduling and cancelling show in it.
            foreach (var expired in Notifications.Values.Where(static notification => notification.IsExpired).ToArray())
            {
                Notifications.Remove(expired.Key);
            }
            return Notifications.Values;
        }

        public static void CancelLocalNotification(string key)
        {
            if (Notifications.Remove(key, out var notification))
            {
                // The id was formatted from the platform's number with the same culture, so it
                // parses back to that number.
                Outside.Notifications.Cancel(int.Parse(notification.Id, CultureInfo.InvariantCulture));
            }
            else
            {
                LogError($"Can not find notification with the key: {key}");
            }
        }

        public static void CancelAllNotifications()
        {
            // The file needs clearing of its own: Save skips an empty collection, so cancelled
            // notifications would otherwise stay on disk.
            NotificationFile.Clear();
            Notifications.Clear();
            Outside.Notifications.CancelAll();
        }

        /// <summary>The notification that the player opened the game by, or null.</summary>
        public static NotificationData? GetLastRespondedNotification() => _lastResponded;

        /// <summary>Away from the game the program may end without notice, so the notifications are saved when the focus goes.</summary>
        public static void OnFocusChanged(bool hasFocus)
        {
            if (!hasFocus)
            {
                // The sweep drops what has already expired, so the file holds what is still
                // pending now. Those that expire while the player is away are the ones InitService
                // looks for.
                NotificationFile.Save(GetScheduledNotifications());
            }
        }

        internal static void LogError(string message) => CoreLogger.LogError(message, "CoreLocalNotifications");
    }
}

namespace Tov.Core.LocalNotifications.Permissions
{
    public enum PermissionStatus
    {
        NotDetermined,
        Denied,
        Authorized,
    }
}
