namespace Worbix.Lobby;

/// <summary>Tells that the team plays in another division.</summary>
public sealed class TeamPromoteDemotePopup : BehaviourBase
{
    public void Open()
    {
    }
}
