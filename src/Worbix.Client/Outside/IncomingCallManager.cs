namespace Worbix.Client;

/// <summary>Remembers that a phone call has interrupted the game, until it is reset.</summary>
public static class IncomingCallManager
{
    public static bool IsCallingState() => Outside.Calls.HasInterrupted;

    public static void ResetCallingState() => Outside.Calls.Forget();
}
