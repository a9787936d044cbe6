namespace Worbix.Client;

/// <summary>The permissions that the game needs on the device. Their names come from the platform. On the desktop, the game needs none.</summary>
public class PlatformPermissions
{
    public virtual bool IsGranted(string permission) => true;

    public virtual Task<bool> Request(string permission) => Task.FromResult(true);
}
