namespace Worbix.Client;

/// <summary>The permissions that the game needs on the device. Their names come from the platform.</summary>
public interface IPermissions
{
    bool IsGranted(string permission);

    Task<bool> Request(string permission);
}

/// <summary>Allows everything, because the game needs no permissions on the desktop.</summary>
public sealed class DesktopPermissions : IPermissions
{
    public bool IsGranted(string permission) => true;

    public Task<bool> Request(string permission) => Task.FromResult(true);
}
