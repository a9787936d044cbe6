using Worbix.Services;

namespace Worbix.Round;

/// <summary>One round's words and points, right after it or later.</summary>
public sealed class StatsController : BehaviourBase
{
    public void OpenView(Game game, GameRound gameRound)
    {
    }
}
