namespace Worbix.Account;

/// <summary>Shows a new player how the game is played.</summary>
public sealed class TutorialController : BehaviourBase
{
    public void OpenView(bool isFirstTime)
    {
    }
}
