namespace Worbix.Events;

/// <summary>The campaigns that the server offers.</summary>
public sealed class CampaignManager : BehaviourBase
{
    public List<CampaignData> Campaigns { get; } = [];
}
