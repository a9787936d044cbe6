using Worbix.Services;

namespace Worbix.Round;

/// <summary>Plays a round of both players again.</summary>
public sealed class ReplayController : BehaviourBase
{
    public void Open(GameRound gameRound)
    {
    }
}
