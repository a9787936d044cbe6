namespace Worbix.Client;

/// <summary>What the player allows the game to do on the device, by the platform's names.</summary>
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
