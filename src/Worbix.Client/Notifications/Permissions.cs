namespace Worbix.Client.Notifications;

public enum PermissionStatus
{
    NotDetermined,
    Denied,
    Authorized,
}

/// <summary>Asks for the permission to send notifications.</summary>
public interface IPermissionUtils
{
    PermissionStatus PermissionStatus { get; }

    /// <summary>Asks the player. Returns true if they allow notifications.</summary>
    Task<bool> RequestPermission();
}

/// <summary>Asks for the permission on Android. Android doesn't report whether the player was already asked, so this class stores that.</summary>
public sealed class AndroidPermissionUtils : IPermissionUtils
{
    public const string AndroidPostNotifications = "android.permission.POST_NOTIFICATIONS";
    public const string AskedForPermission = "LocalNotifications.AskedForPermission";

    public PermissionStatus PermissionStatus =>
        Outside.Permissions.IsGranted(AndroidPostNotifications) ? PermissionStatus.Authorized
        : Preferences.GetInt(AskedForPermission) == 1 ? PermissionStatus.Denied
        : PermissionStatus.NotDetermined;

    public Task<bool> RequestPermission()
    {
        var answer = Outside.Permissions.Request(AndroidPostNotifications);
        Preferences.SetInt(AskedForPermission, 1);
        Preferences.Save();
        return answer;
    }
}
