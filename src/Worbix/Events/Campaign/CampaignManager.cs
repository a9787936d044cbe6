using Newtonsoft.Json;
using SkylanceApi;
using Worbix.Platform;
using Worbix.Services;
using Worbix.Ui;

namespace Worbix.Events;

/// <summary>The campaigns that the server offers, with the player's progress in them.</summary>
public sealed partial class CampaignManager : BehaviourBase
{
    private readonly CampaignPrefabList m_PrefabList = new(new CampaignPrefabConfig("Christmas"));
    private IDisposable? _settings;
    private IDisposable? _userState;

    public List<CampaignData> Campaigns { get; private set; } = [];

    /// <summary>The one whose chapters are shown: the last that was opened, at first the last of all.</summary>
    public CampaignData? Campaign { get; private set; }

    /// <summary>The campaigns know the player's progress.</summary>
    public bool Initialized { get; private set; }

    public bool CampaignsAvailable => Campaigns.Count > 0;

    /// <summary>Whether the user is the opponent that a campaign brings along.</summary>
    public bool IsBotGame(long userId) => GetCampaignData(userId) is not null;

    public CampaignData? GetCampaignData(long userId) =>
        Campaigns.Find(campaign => campaign.Weeks.Exists(week => week.Bots.Exists(bot => bot.Id == userId)));

    /// <summary>Settings that cannot be read leave everything as it was.</summary>
    public void OnSettingsUpdated(RemoteSettingsData settings)
    {
        try
        {
            if (settings.GetSetting("BotCampaignSettings_V3") is not { } property)
            {
                return;
            }
            Campaigns = AddCurrentCampaigns(property.GetValue<CampaignSettings>());
        }
        catch (JsonException exception)
        {
            Debug.LogError(exception);
            return;
        }
        _userState?.Dispose();
        _userState = UserStateMethodsExtended.Instance.PrivateUserStateCompletable.Subscribe(UserStateReceived);
    }

    /// <summary>The campaigns that can be shown here. Those that are over are left out.</summary>
    public List<CampaignData> AddCurrentCampaigns(CampaignSettings? settings)
    {
        var current = settings?.Campaigns?.FindAll(campaign => SetConfig(campaign) && CampaignEnabled(campaign)) ?? [];
        foreach (var campaign in current)
        {
            campaign.Notifications?.RemoveAll(static notification => notification.FireDateTime < DateTime.Now);
            SetupWeeks(campaign);
        }
        Campaign = current.LastOrDefault() ?? Campaign;
        return current;
    }

    /// <returns>False when this version of the game doesn't know the campaign.</returns>
    public bool SetConfig(CampaignData campaign)
    {
        if (m_PrefabList.CampaignPrefabs.FirstOrDefault(config => config.Name == campaign.Name) is not { } config)
        {
            return false;
        }
        campaign.PrefabConfig = config;
        return true;
    }

    public static bool CampaignEnabled(CampaignData campaign) =>
        !campaign.Ended && (AppUtils.Platform == RuntimePlatform.Android ? campaign.AndroidEnabled : campaign.iOSEnabled);

    /// <summary>Brings in the player's progress, and begins to keep it where there is none.</summary>
    public void UserStateReceived(PrivateUserState privateUserState)
    {
        var states = PrivateUserStatePersistedData.Instance.GetCampaigns().ToLookup(static state => state.Id);
        var added = Campaigns.FindAll(campaign => !states.Contains(campaign.Id));
        added.ForEach(UserStateMethodsExtended.Instance.AddCampaign);
        foreach (var campaign in Campaigns)
        {
            foreach (var state in states[campaign.Id])
            {
                campaign.ImportUserState(state);
            }
            SetupWeeks(campaign);
        }
        if (added.Count > 0)
        {
            UserStateMethodsExtended.Instance.RequestWriteUserState(UserStateType.PrivateClientOnlyReadWriteType).LogFailure(nameof(CampaignManager));
        }
        Initialized = true;
    }

    public static void SetupWeeks(CampaignData campaign) => campaign.Weeks.ForEach(static week => week.SetCurrentBot());

    protected override void OnEnabled() => _settings ??= CommonMethodsExtended.Instance.OnSettingsReceived.Subscribe(OnSettingsUpdated);

    protected override void OnDestroyed()
    {
        _settings?.Dispose();
        _userState?.Dispose();
    }
}
