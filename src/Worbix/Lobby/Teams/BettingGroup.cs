namespace Worbix.Lobby;

/// <summary>The bets to choose from.</summary>
public sealed class BettingGroup : BehaviourBase
{
    public const int SmallestBet = 10;
}
