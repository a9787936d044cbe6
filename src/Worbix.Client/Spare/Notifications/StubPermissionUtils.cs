namespace Worbix.Client.Notifications;

/// <summary>Used on devices without notifications, where the player can't permit them.</summary>
public sealed class StubPermissionUtils : IPermissionUtils
{
    public PermissionStatus PermissionStatus => PermissionStatus.NotDetermined;

    public Task<bool> RequestPermission() => Task.FromResult(false);
}
