namespace Worbix.Platform;

/// <summary>The services outside the game, each with its desktop answer. Tests and other platforms put their own in place.</summary>
public static class Outside
{
    static Outside()
    {
        Reset();
        Host.Resetting += Reset;
    }

    public static ISharing Sharing { get; set; } = null!;

    public static IPermissions Permissions { get; set; } = null!;

    private static void Reset() => (Sharing, Permissions) = (new ClipboardSharing(), new DesktopPermissions());
}
