namespace Worbix.Client;

/// <summary>Opens other games on the same device.</summary>
public interface IPlatformUtils
{
    bool CanOpenApplication(string appIdOrScheme);

    /// <param name="canOpenDelegate">Called before the other game opens, with true if that game is installed.</param>
    void TryOpenApplication(string appIdOrScheme, Action<bool> canOpenDelegate);
}

/// <summary>Never opens another game, because the program can't find out which games are installed on a desktop.</summary>
public sealed class StubPlatformUtils : IPlatformUtils
{
    public bool CanOpenApplication(string appIdOrScheme)
    {
        Log.Info($"Can Open Application? {appIdOrScheme.ToLowerInvariant()}");
        return false;
    }

    public void TryOpenApplication(string appIdOrScheme, Action<bool> canOpenDelegate)
    {
        Log.Info($"Try Open Application: {appIdOrScheme.ToLowerInvariant()}");
        canOpenDelegate(false);
    }
}
