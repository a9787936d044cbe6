namespace Worbix.Centre;

/// <summary>The settings, help and privacy centre.</summary>
public sealed class TovCenter : BehaviourBase
{
    /// <summary>While it is open, the back key is its own.</summary>
    public static bool IsOpen => false;
}
