namespace Worbix.Client.Notifications;

/// <summary>The implementation for devices without notifications.</summary>
public sealed class StubPermissionUtils : IPermissionUtils
{
    public PermissionStatus PermissionStatus => PermissionStatus.NotDetermined;

    public Task<bool> RequestPermission() => Task.FromResult(false);
}
