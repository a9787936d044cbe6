using Worbix.Wire;

namespace Worbix.Events;

public sealed partial class CampaignManager
{
    /// <param name="source">Where the player comes from, for tracking.</param>
    public void Open(CampaignData campaign, string source)
    {
        if (campaign.IsMultiWeek())
        {
            OpenChapters(campaign, source);
        }
        else
        {
            OpenWeek(campaign, 0).LogFailure();
        }
    }

    public void OpenChapters(CampaignData campaign, string source)
    {
        Campaign = campaign;
        Tracking.TrackCampaignChapterSelectionView(source);
        Views.OpenAndReturnView(Views.GetInstanceByType(campaign.PrefabConfig.CampaignWeekViewPrefab));
    }

    /// <summary>Opens the week's running game. If there is none, opens the list of opponents for this week.</summary>
    public async Task OpenWeek(CampaignData campaign, int weekIndex)
    {
        var week = campaign.Weeks[weekIndex];
        if (week.BotGameId > 0 && Backend.Games.GetGameFromCache(week.BotGameId) is null)
        {
            // The game was begun on another device, so this device has to load it first.
            var isHere = Locator.Get<ViewNavigationManager>().Stay();
            try
            {
                await Backend.Games.GetGame(week.BotGameId);
            }
            catch (SkylanceRequestException exception) when (exception.Error is ServerError)
            {
                week.BotGameId = 0;
            }
            catch (SkylanceRequestException)
            {
                RectViewController.ShowConnectionErrorPopup();
                return;
            }
            if (!isHere())
            {
                return;
            }
        }
        var config = campaign.PrefabConfig;
        Views.OpenViewOnClick(week.BotGameId > 0 ? config.CampaignGameSummaryPrefab : config.CampaignViewPrefab, campaign, weekIndex);
    }

    private static InstantiatedViews Views => Locator.Get<InstantiatedViews>();
}
