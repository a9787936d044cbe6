namespace Worbix.Client.Notifications;

/// <summary>For devices that show no notifications.</summary>
public sealed class StubPermissionUtils : IPermissionUtils
{
    public PermissionStatus PermissionStatus => PermissionStatus.NotDetermined;

    public Task<bool> RequestPermission() => Task.FromResult(false);
}
