namespace Worbix.Account;

/// <summary>Celebrates a new level and what it brings.</summary>
public sealed class LevelUpController : BehaviourBase
{
    /// <summary>Where a new level came from.</summary>
    public enum LevelUpMode
    {
        Unknown,
        Normal,
        LevelRestore,
        Debug,
    }

    public void Open(int newLevel, bool debugMode)
    {
    }
}
