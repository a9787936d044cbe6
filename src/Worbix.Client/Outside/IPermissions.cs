namespace Worbix.Client;

/// <summary>The permissions that the player can give the game on the device. They have the platform's names.</summary>
public interface IPermissions
{
    bool IsGranted(string permission);

    /// <summary>Asks the player and tells the answer.</summary>
    Task<bool> Request(string permission);
}

/// <summary>A desktop program needs no permission for anything the game does.</summary>
public sealed class DesktopPermissions : IPermissions
{
    public bool IsGranted(string permission) => true;

    public Task<bool> Request(string permission) => Task.FromResult(true);
}
