namespace Worbix.Account;

/// <summary>What the game wants to say when the home screen opens, the most urgent first.</summary>
public sealed class ScriptablePopUpContainer
{
    /// <summary>Shows one of them at most.</summary>
    public void DisplayCurrent()
    {
    }
}
