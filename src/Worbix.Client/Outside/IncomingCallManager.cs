namespace Worbix.Client;

/// <summary>Tells whether a phone call has interrupted the game since it was last asked to forget.</summary>
public static class IncomingCallManager
{
    public static bool IsCallingState() => Outside.Calls.HasInterrupted;

    public static void ResetCallingState() => Outside.Calls.Forget();
}
