namespace Worbix.Events;

/// <summary>The screens, popups and cells that a campaign is shown with.</summary>
/// <param name="Name">The name of the campaign in the server's settings.</param>
public sealed record CampaignPrefabConfig(string Name)
{
    /// <summary>For each chapter, the ending of its translation keys: "2" for keys like EVENT_CHAPTER_DESCRIPTION_2.</summary>
    public string[] Chapters { get; init; } = ["1", "2", "3", "4"];

    /// <summary>The translation key of the title with which popups announce the campaign. Null for the usual title.</summary>
    public string? AnnouncedTitle { get; init; }

    /// <summary>The translation key of the title on the home screen before the campaign begins. Null for the usual title.</summary>
    public string? NewTitle { get; init; }

    public Template<CampaignStartedCell> StartedCellPrefab { get; init; } = new(static () => new CampaignStartedCell());

    public Template<CampaignBotGameCell> BotGameCellPrefab { get; init; } = new(static () => new CampaignBotGameCell());

    public Type CampaignWeekViewPrefab { get; init; } = typeof(CampaignWeekView);

    public Type CampaignViewPrefab { get; init; } = typeof(CampaignView);

    public Type CampaignGameSummaryPrefab { get; init; } = typeof(CampaignGameSummaryController);

    public Type CampaignWonLosePopupPrefab { get; init; } = typeof(CampaignWonLosePopup);

    public Type CampaignChapterUnlockedPopup { get; init; } = typeof(CampaignChapterUnlockedPopup);

    public Type CampaignSpecialOfferPopup { get; init; } = typeof(CampaignSpecialOfferPopup);

    public Type CampaignStartedPopupPrefab { get; init; } = typeof(CampaignStartedPopup);

    public Type CampaignAnnouncePopupPrefab { get; init; } = typeof(CampaignAnnouncePopup);
}

/// <summary>All campaigns that this version of the game can show.</summary>
public sealed record CampaignPrefabList(params IReadOnlyList<CampaignPrefabConfig> CampaignPrefabs);
