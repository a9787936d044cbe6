namespace Worbix.Client.Notifications;

public enum PermissionStatus
{
    NotDetermined,
    Denied,
    Authorized,
}

/// <summary>Whether the player lets the game send notifications.</summary>
public interface IPermissionUtils
{
    PermissionStatus PermissionStatus { get; }

    /// <summary>Asks the player. True when the player allows notifications.</summary>
    Task<bool> RequestPermission();
}

/// <summary>The device only says what is allowed. So this class remembers whether the player was asked.</summary>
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
