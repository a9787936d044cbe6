using Worbix.Services;

namespace Worbix.Lobby;

/// <summary>What the two players of a game write to each other.</summary>
public sealed class ChatController : BehaviourBase
{
    public void Open(Game game)
    {
    }
}
