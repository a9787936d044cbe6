namespace Worbix.Events;

/// <summary>The campaigns that the server offers.</summary>
public sealed class CampaignManager : BehaviourBase
{
    public List<CampaignData> Campaigns { get; } = [];

    /// <summary>Whether the user is the opponent that a campaign brings along.</summary>
    public bool IsBotGame(long userId) => false;
}
