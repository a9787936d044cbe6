using System.Globalization;
using Worbix.Account;
using Worbix.Lobby;

namespace Worbix.Events;

/// <summary>Shares a message about a campaign with friends. Before the button is set up, it shares nothing.</summary>
public sealed class CampaignShareButton : BehaviourBase
{
    private string _body = "";
    private string _view = "";

    internal static CampaignShareButton InHeader =>
        HeaderController.Instance!.GetButton(HeaderButtonOption.CampaignShare)!.GetOrAdd<CampaignShareButton>();

    private static string TagLine => $"#Worbix {GameLinks.Homepage}".TrimEnd();

    public void SetupWithCampaign(CampaignData campaign, string view) => (_view, _body) = (view, campaign.Completed
        ? Localize("CHRISTMAS_SHARE_BODY_COMPLETED_X", TagLine, campaign.Title)
        : Localize("CHRISTMAS_SHARE_BODY_X", Describe(campaign.EndDate), TagLine, campaign.Title));

    public void SetupWithBotComplete(BotData bot, string view) =>
        (_view, _body) = (view, Localize("CAMPAIGN_SHARE_BOT_COMPLETED_X", Localize(bot.NameTag), TagLine));

    public void ShareCampaign()
    {
        if (_body.Length > 0)
        {
            Tracking.TrackCampaignShareButton(_view);
            PlatformUtils.Share(Localize("CAMPAIGN_NEW_WORBIX_EVENT"), _body);
        }
    }

    protected override void OnCreated() => Get<Button>()!.Clicked += ShareCampaign;

    /// <summary>The day before the end date, because a campaign is over as soon as its end date begins.</summary>
    private static string Describe(string end) =>
        CampaignTime.ParseDay(end).AddDays(-1).ToString(Localize("CHAT_DATE"), CultureInfo.InvariantCulture).TrimStart('0');
}
