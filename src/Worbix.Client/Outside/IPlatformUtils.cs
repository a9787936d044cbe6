namespace Worbix.Client;

/// <summary>Other games on the same device.</summary>
public interface IPlatformUtils
{
    bool CanOpenApplication(string appIdOrScheme);

    /// <param name="canOpenDelegate">Called with true if the game is there, before it comes to the front.</param>
    void TryOpenApplication(string appIdOrScheme, Action<bool> canOpenDelegate);
}

/// <summary>A desktop doesn't say which games are installed, so none counts as installed.</summary>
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
