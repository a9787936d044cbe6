namespace Worbix.Account;

/// <summary>Asks the player to rate the game.</summary>
public sealed class RateUsController : BehaviourBase
{
    public void Open()
    {
    }
}
