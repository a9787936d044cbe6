namespace Worbix.Lobby;

/// <summary>Where the player bets on a game against another team.</summary>
public sealed class ChooseOpponentController : BehaviourBase
{
    public void Open()
    {
    }
}
