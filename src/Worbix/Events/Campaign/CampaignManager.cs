namespace Worbix.Events;

/// <summary>The campaigns that the server offers, with the player's progress in them.</summary>
public sealed partial class CampaignManager : BehaviourBase
{
    private readonly CampaignPrefabList _prefabList = new(
        new CampaignPrefabConfig("Spring"), new CampaignPrefabConfig("Summer"), new CampaignPrefabConfig("Autumn"),
        new CampaignPrefabConfig("Christmas")
        {
            Chapters = ["ELVES", "TOYS", "REINDEERS", "CLAUS"], AnnouncedTitle = "X_CHRISTMAS_EVENT", NewTitle = "NEW_X_EVENT",
        });
    private IDisposable? _settings;
    private IDisposable? _userState;

    public List<CampaignData> Campaigns { get; private set; } = [];

    /// <summary>The campaign whose chapters are shown: the campaign that was opened last, or else the last campaign in the settings.</summary>
    public CampaignData? Campaign { get; private set; }

    /// <summary>Whether the campaigns have received the player's progress.</summary>
    public bool Initialized { get; private set; }

    /// <summary>Whether popups offer campaigns for sale, also before they begin.</summary>
    public static bool MakesOffers => Backend.Settings.IsOn("CampaignOffers");

    public bool CampaignsAvailable => Campaigns.Count > 0;

    private static PrivateUserStatePersistedData State => PrivateUserStatePersistedData.Instance;

    /// <summary>Whether the user is an opponent in one of the campaigns.</summary>
    public bool IsBotGame(long userId) => GetCampaignData(userId) is not null;

    public CampaignData? GetCampaignData(long userId) =>
        Campaigns.Find(campaign => campaign.Weeks.Exists(week => week.Bots.Exists(bot => bot.Id == userId)));

    /// <summary>The opponent's name in the player's language; null for users who are no opponent in a campaign.</summary>
    public string? GetBotName(long userId) => FindBot(userId) is { } bot ? Localize(bot.NameTag) : null;

    /// <summary>The campaign with the latest settings and progress. A screen may still use an older copy.</summary>
    public CampaignData GetLatest(CampaignData campaign) => Campaigns.Find(other => other.Id == campaign.Id) ?? campaign;

    /// <summary>If the settings can't be read, the campaigns stay as they are.</summary>
    public void OnSettingsUpdated(RemoteSettingsData settings)
    {
        if (settings.GetSetting("BotCampaignSettings_V3")?.GetValue<CampaignSettings>() is not { } campaigns)
        {
            return;
        }
        Campaigns = AddCurrentCampaigns(campaigns);
        _userState?.Dispose();
        _userState = Backend.States.PrivateUserStateCompletable.Subscribe(UserStateReceived);
    }

    /// <summary>Prepares the campaigns that aren't over and that this version of the game can show, and returns them.</summary>
    public List<CampaignData> AddCurrentCampaigns(CampaignSettings? settings)
    {
        var current = settings?.Campaigns?.FindAll(campaign => SetConfig(campaign) && CampaignEnabled(campaign)) ?? [];
        foreach (var campaign in current)
        {
            campaign.Notifications?.RemoveAll(static notification => notification.FireDateTime < WallClock.Now);
            SetupWeeks(campaign);
        }
        Campaign = current.Find(campaign => campaign.Id == Campaign?.Id) ?? current.LastOrDefault() ?? Campaign;
        return current;
    }

    /// <returns>False if this version of the game can't show the campaign.</returns>
    public bool SetConfig(CampaignData campaign)
    {
        if (_prefabList.CampaignPrefabs.FirstOrDefault(config => config.Name == campaign.Name) is not { } config)
        {
            return false;
        }
        campaign.PrefabConfig = config;
        return true;
    }

    public static bool CampaignEnabled(CampaignData campaign) =>
        !campaign.Ended && (AppUtils.Platform == RuntimePlatform.Android ? campaign.AndroidEnabled : campaign.iOSEnabled);

    /// <summary>Copies the player's progress into the campaigns. Campaigns that the player's state lacks are added there without progress.</summary>
    public void UserStateReceived(PrivateUserState privateUserState)
    {
        var added = Campaigns.FindAll(static campaign => !State.GetCampaigns().Exists(state => state.Id == campaign.Id));
        added.ForEach(Backend.States.AddCampaign);
        ImportProgress(State.GetOrCreateNew());
        if (added.Count > 0)
        {
            Backend.States.Send(UserStateType.PrivateClientOnlyReadWriteType);
        }
        Initialized = true;
        RegisterPurchases();
        ViewNavigationManager.InTurn(() => EndLateGames().LogFailure());
    }

    public static void SetupWeeks(CampaignData campaign) => campaign.Weeks.ForEach(static week => week.SetCurrentBot());

    protected override void OnCreated()
    {
        State.OnUpdated += ImportProgress;
        Backend.Games.IsCampaignOpponent = IsBotGame;
    }

    protected override void OnEnabled() => _settings ??= Backend.Settings.OnSettingsReceived.Subscribe(OnSettingsUpdated);

    protected override void OnDestroyed()
    {
        State.OnUpdated -= ImportProgress;
        _settings?.Dispose();
        _userState?.Dispose();
    }

    private static void RegisterPurchases()
    {
        if (Locator.FindReference<Ledger>() is { } ledger)
        {
            ledger.Register<OpenChapter>(static bought =>
                CampaignProgress.Open(bought.Campaign, campaign => campaign.Weeks.Find(week => week.Id == bought.Week)!.Purchased = true));
            ledger.Register<OpenCampaign>(static bought => CampaignProgress.Open(bought.Campaign, static campaign => campaign.SpecialOfferPurchased = true));
        }
    }

    private BotData? FindBot(long userId) =>
        GetCampaignData(userId)?.Weeks.SelectMany(static week => week.Bots).First(bot => bot.Id == userId);

    /// <summary>
    /// Ends games whose result the player hasn't seen before the end of the campaign. If they have won, they are told so. If the game still runs, they
    /// get a message, and the price of the game back. The server is asked first, since the game may have ended on another device.
    /// </summary>
    private async Task EndLateGames()
    {
        var late = State.GetCampaigns().Where(state => !Campaigns.Exists(campaign => campaign.Id == state.Id && !campaign.Ended))
            .SelectMany(static campaign => campaign.Weeks).Select(static week => week.BotGameId).Where(static game => game > 0).ToList();
        foreach (var id in late)
        {
            var game = await Backend.Games.GetGame(id);
            if (!this.IsAlive() || CampaignProgress.FindCampaign(id) is not { } campaign)
            {
                continue;
            }
            var week = campaign.Weeks.Find(week => week.BotGameId == id)!;
            if (game.ParsedState != GameState.FINISHED)
            {
                GiveBack(campaign, week);
                RectViewController.ShowMessage(GetCampaignData(week.Bots[0].Id)?.Title ?? "", Localize("CAMPAIGN_GAME_TOO_LATE"));
            }
            else if (game.DidPlayerWin() && FindBot(game.Opponent!.userId) is { } rival)
            {
                Views.OpenAndReturnModal(Views.GetInstanceByType(typeof(CampaignWonLosePopup))).Get<CampaignWonLosePopup>()!.ShowWin(rival);
                week.Bots.Find(bot => bot.Id == rival.Id)?.Completed = true;
            }
            Backend.Games.ForgetGame(id);
            State.UpdateData(_ => week.BotGameId = 0);
            Backend.States.Send(UserStateType.PrivateClientOnlyReadWriteType);
        }
    }

    private void GiveBack(CampaignUserState campaign, WeekUserState week)
    {
        // The settings no longer contain the ended campaign. So the rival and the price come from the campaign's next run, which has the same rivals
        // and prices.
        if (week.Bots.Find(static bot => !bot.Completed) is { } played && FindBot(played.Id) is { } rival
            && GetCampaignData(played.Id)!.Charges(campaign.SpecialOfferPurchased, played.Attempts)
            && Backend.Commerce.GetProductWithName(rival.RematchProduct)?.Prices is [var price, ..])
        {
            Locator.FindReference<Ledger>()?.Give(
                PurchaseAssistant.ADD_ONE_CHIP, (int)price.Amount, PurchaseReason.EventExpiredRefund, key: $"Campaign game {week.BotGameId}");
        }
    }

    /// <summary>Copies the stored progress into the campaigns, because screens store progress without updating the campaigns here.</summary>
    private void ImportProgress(PrivateUserState progress)
    {
        foreach (var campaign in Campaigns)
        {
            progress.Campaigns.Where(state => state.Id == campaign.Id).ToList().ForEach(campaign.ImportUserState);
            SetupWeeks(campaign);
        }
    }
}
