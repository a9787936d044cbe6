namespace Worbix.Client;

/// <summary>Stores whether a phone call has interrupted the game since the last reset.</summary>
public static class IncomingCallManager
{
    public static bool IsCallingState() => Outside.Calls.HasInterrupted;

    public static void ResetCallingState() => Outside.Calls.Forget();
}
