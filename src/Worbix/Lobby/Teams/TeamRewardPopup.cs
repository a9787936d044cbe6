using Worbix.Services;

namespace Worbix.Lobby;

/// <summary>What the team has won in its last league.</summary>
public sealed class TeamRewardPopup : BehaviourBase
{
    public void Open(TeamLeague archivedLeague)
    {
    }
}
