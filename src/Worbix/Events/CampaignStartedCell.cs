namespace Worbix.Events;

/// <summary>A campaign among the player's games.</summary>
public sealed class CampaignStartedCell : BehaviourBase
{
    public void Initialize(CampaignData campaign)
    {
    }
}
