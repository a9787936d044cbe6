using Worbix.Services;

namespace Worbix.Lobby;

/// <summary>What the players of a game or a team write to each other.</summary>
public sealed class ChatController : BehaviourBase
{
    public void Open(Game game)
    {
    }

    public void Open(Team team)
    {
    }
}
