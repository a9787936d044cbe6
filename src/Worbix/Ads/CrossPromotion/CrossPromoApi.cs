/*
 * Carries a promotion from the server's list of campaigns to the player's answer. Init comes
 * first: it links the server's happenings to UpdateCampaigns, which gives the model the most
 * important running campaign. IsPlacementReady then asks the model for a game and its pictures,
 * and ShowInterstitial passes these to Show, which fills the unit, waits for its promise and
 * tracks the outcome. The field _unitBeingShown marks a promotion in progress, and
 * _pendingWarmupParams holds a download request that came before any campaign.
 */
using Worbix.Client.Rooms;
using Worbix.Wire;

namespace Worbix.Ads.CrossPromo;

/// <summary>Advertises the maker's other games. An advertising campaign on the server says which games, and where.</summary>
public sealed class CrossPromoApi : Client.Modules.Singleton<CrossPromoApi>
{
    /// <summary>The drawing order of promotions. They cover the game, and also the help and privacy centre, whose order is 1.</summary>
    private const int Order = 2;

    /// <summary>Contains the advertisement. <see cref="Show"/> finds the advertisement by its name, which is a <see cref="UnitType"/>.</summary>
    private readonly Area _container = Area(new Interstitial().Fill().Named(nameof(UnitType.Interstitial))).Fill().Hidden();

    private readonly CrossPromoModel _model = new();
    private readonly AssetManagerApi _assetManager = new();
    /// <summary>
    /// Includes campaigns that aren't running, so that IsPlacementReady can pick a successor
    /// without asking the server again.
    /// </summary>
    private List<HappeningData> _campaignList = [];
    private bool _isInitialized;
    private HappeningsMethods _happeningsMethods = null!;
    private QueueExecutor? _queueExecutor;
    private ICrossPromoUtils _crossPromoUtils = null!;
    /// <summary>
    /// Set by Show and cleared once the promise is fulfilled. Show refuses to start while it is
    /// set.
    /// </summary>
    private IUnit? _unitBeingShown;
    /// <summary>
    /// Holds only the latest request; a newer one replaces it.
    /// </summary>
    private (string[] PlacementIds, Locale Locale)? _pendingWarmupParams;

    public CrossPromoApi()
    {
        Object.Add(new Layer { Order = Order });
        _container.Object.Add(new Group { Alpha = 0 });
        _container.Object.Add(new FadeInActivator { fadeDuration = Motion.Scrim });
        this.With(_container);
    }

    /// <summary>
    /// The event is static and would keep its listeners after this object is gone, so
    /// DisposeOriginal empties it.
    /// </summary>
    public static event Action? OnCampaignsUpdated;

    public bool IsShowing => _unitBeingShown is not null;

    /// <summary>The campaigns that the server has sent, the most important first.</summary>
    public List<HappeningData> CampaignList => [.. _campaignList];

    /// <summary>Requests the campaigns from the server. They arrive later. Only the first call has an effect.</summary>
    public void Init(HappeningsMethods happeningsMethods, QueueExecutor? queueExecutor)
    {
        if (_isInitialized)
        {
            return;
        }
        (_happeningsMethods, _queueExecutor, _crossPromoUtils) = (happeningsMethods, queueExecutor, new CrossPromoUtils());
        _assetManager.Init(CrossPromoConfig.AssetManagerConfig);
        if (!_assetManager.ValidateInitialization())
        {
            CoreLogger.LogError("AssetManager was not successfully initialized in Init() call", LogTag);
            // Leaves _isInitialized false, so a later call to Init tries again.
            return;
        }
        _model.Init(Path.Combine(CrossPromoConfig.Id, "Model"));
        HappeningsMethods.OnUpdated += UpdateCampaigns;
        RequestRefreshCampaigns();
        _isInitialized = true;
    }

    public void RequestRefreshCampaigns() => _happeningsMethods.RequestListHappenings().Then(UpdateCampaigns);

    public void UpdateCampaigns(List<HappeningData> happenings)
    {
        // The constructor of CampaignData throws on contradictory data. The error is only logged:
        // the new list is then already stored, but the model keeps its previous campaign.
        try
        {
            _campaignList =
            [
                .. happenings.Where(static happening => happening.BaseType == HappeningBaseType.CrossPromotion)
                    .OrderByDescending(static happening => happening.Priority),
            ];
            // The list is sorted, so the first running campaign is the most important one. With
            // priorities 5 (ended), 3 and 1 (both running), the one with 3 wins. Equal priorities
            // keep the server's order.
            var running = _campaignList.Find(static happening => happening.GetStatus() == HappeningStatus.Running);
            // Null clears the model when nothing is running.
            SetCurrentCampaign(running is null ? null : new CampaignData(running, _crossPromoUtils));
        }
        catch (Exception exception)
        {
            CoreLogger.LogError($"Update campaigns failed, exception: {exception}", LogTag);
        }
    }

    public CampaignData? TryGetCurrentCampaign() => _model.Campaign as CampaignData;

    public void SetCurrentCampaign(CampaignData? campaign)
    {
        _model.Campaign = campaign;
        if (campaign is not null && _pendingWarmupParams is var (placementIds, locale))
        {
            // Cleared before the download starts, so that the stored request is carried out once
            // and not again with the next campaign.
            _pendingWarmupParams = null;
            WarmUp(placementIds, locale);
        }
        // Also raised when the campaign is null, so listeners learn that there is nothing to
        // promote any more.
        OnCampaignsUpdated?.Invoke();
    }

    /// <summary>Downloads the pictures for these placements, as soon as there is a campaign.</summary>
    public void WarmUpPlacements(IEnumerable<string> placementIds, Locale locale)
    {
        if (!_isInitialized)
        {
            CoreLogger.LogError("CrossPromo was not successfully initialized or Init() was never called. Not processing the WarmUpPlacements().", LogTag);
        }
        else if (_model.Campaign is null)
        {
            // Copies the ids, because the caller's sequence might have changed by the time a
            // campaign arrives.
            _pendingWarmupParams = ([.. placementIds], locale);
        }
        else
        {
            WarmUp(placementIds, locale);
        }
    }

    public bool IsInterstitialReady(string placementId, Locale locale) => IsPlacementReady(UnitType.Interstitial, placementId, locale).Refusal is null;

    /// <summary>The game to show at the placement now, or else the reason why there is none.</summary>
    public (CrossPromoException? Refusal, GameId GameId, AssetData? Asset) IsPlacementReady(UnitType unitType, string placementId, Locale locale)
    {
        if (!_isInitialized)
        {
            const string message = "CrossPromo was not successfully initialized or Init() was never called.";
            CoreLogger.LogError(message, LogTag);
            return (new CrossPromoException(message), GameId.Unknown, null);
        }
        // A campaign can end while the game is open. Choosing again from the stored list moves on
        // to the next running campaign, or to none, and the check below then refuses.
        if (_model.Campaign?.HasFinished() == true)
        {
            UpdateCampaigns(_campaignList);
        }
        if (_model.Campaign is null)
        {
            return (new CrossPromoException("No campaign available.", CrossPromoResultStatus.Failed), GameId.Unknown, null);
        }
        var (status, game, asset) = _model.GetPlacementStatusAndAssets(unitType, placementId, locale);
        // A null refusal means ready. ShowInterstitial depends on the model supplying an asset
        // whenever the status is Ready.
        var refusal = status == PlacementStatus.Ready ? null : new CrossPromoException(
            $"Placement '<color=white>{placementId}</color>' was not ready and had PlacementStatus '<color=yellow>{status}</color>'",
            CrossPromoResultStatus.Failed);
        return (refusal, game, asset);
    }

    /// <summary>Advertises another game. The task ends when the player accepts or closes the advertisement.</summary>
    public Task<CrossPromoResult> ShowInterstitial(string placementId, Locale locale)
    {
        // A refusal becomes a failed task instead of a direct exception, so callers handle it in
        // the same way as a failure inside Show.
        var (refusal, game, asset) = IsPlacementReady(UnitType.Interstitial, placementId, locale);
        return refusal is null
            ? Show(UnitType.Interstitial, placementId, locale, game, asset!)
            : Task.FromException<CrossPromoResult>(refusal);
    }

    public async Task<CrossPromoResult> Show(UnitType unitType, string placementId, Locale locale, GameId gameId, AssetData assetData)
    {
        if (IsShowing)
        {
            throw new CrossPromoException("CrossPromo is already being shown", CrossPromoResultStatus.Failed);
        }
        // The model is told before the player answers, so dismissed promotions reach it just like
        // accepted ones.
        _model.UpdateShown(gameId, unitType, placementId, locale);
        foreach (var child in _container.Object.Children)
        {
            // Activates the child named after the unit type and hides the others. For a type
            // without a child, such as Grid, _unitBeingShown stays null and the exception below
            // follows.
            child.SetActive(child.Name == $"{unitType}");
            _unitBeingShown = child.IsActive ? child.Get<IUnit>() : _unitBeingShown;
        }
        if (_unitBeingShown is not { } unit)
        {
            throw new CrossPromoException($"There is no unit component for '{unitType}' on the cross-promotion template");
        }

        var link = _model.Campaign?.GetUserAttributionUrl(gameId, unitType);
        // The unit receives this promise and fulfils it when the player has answered; the await
        // below waits for that.
        var promise = new TaskCompletionSource<CrossPromoResult>();
        unit.SetupForShowing(promise, assetData, gameId.GetAndroidAppId(), link, _crossPromoUtils);
        // Receives the task so that pictures which arrive after the end are ignored. The container
        // becomes visible only after the unit is set up, so the player doesn't see the previous
        // promotion's content.
        ShowPictures(unit, assetData, promise.Task);
        _container.Object.CustomActivate(true);

        // The same id goes into the show event and into the dismiss or convert event, which ties
        // them together.
        var show = Guid.NewGuid();
        Track("CrosspromoShow");
        var result = await promise.Task;
        // From here on another promotion may start.
        _unitBeingShown = null;
        _container.Object.CustomActivate(false);
        if (result.ResultStatus == CrossPromoResultStatus.Dismissed)
        {
            Track("CrosspromoDismiss");
        }
        else if (result.ResultStatus == CrossPromoResultStatus.Converted)
        {
            // Only a conversion reports the link and whether the app was opened.
            Track("CrosspromoConvert", link, result.OpenedApp);
        }
        return result;

        void Track(string eventName, string? userAttributionUrl = null, bool openedApp = false) => TrackCustomEvent(
            eventName, show, _model.Campaign?.Name, _model.Campaign?.UniqueId, placementId, gameId, unitType, locale, userAttributionUrl, openedApp);
    }

    /// <summary>
    /// Does nothing if no promotion is shown.
    /// </summary>
    public void Dismiss() => _unitBeingShown?.Dismiss();

    protected override void DisposeOriginal()
    {
        base.DisposeOriginal();
        // OnUpdated is a static event, so without this step it would keep this object reachable
        // and go on calling it.
        HappeningsMethods.OnUpdated -= UpdateCampaigns;
        OnCampaignsUpdated = null;
    }

    private void WarmUp(IEnumerable<string> placementIds, Locale locale) =>
        _assetManager.WarmupAssets(_model.GetAssetsUrlsForPlacements(placementIds, locale));

    /// <summary>Downloads the promoted game's pictures. Until they arrive, the advertisement shows pictures that fit any game.</summary>
    private void ShowPictures(IUnit unit, AssetData assetData, Task showing)
    {
        // The address leads from a downloaded asset back to the picture it belongs to. A missing
        // address becomes an empty key, because a dictionary's key can't be null.
        var images = new Dictionary<string, Picture> { [assetData.CreativeImageUrl ?? ""] = unit.GetCreativeImage() };
        var overlay = assetData.OverlayImageUrl ?? "";
        // Fails if both addresses are the same, which includes the case that both are missing. The
        // overlay then keeps its general picture, and the promotion is still shown.
        if (!images.TryAdd(overlay, unit.GetOverlayImage()))
        {
            CoreLogger.LogError($"Url key '{overlay}' already exists in 'url to image' dictionary, not adding to dictionary. "
                + "In Ostrevel OverlayImageUrl and CreativeImageUrl should not be the same for a given asset.");
        }
        _assetManager.GetAssets(images.Keys, asset =>
        {
            // The download may finish late or without a usable picture. After the showing has
            // ended, the unit may already serve another promotion, so its pictures must stay as
            // they are.
            if (asset is ImageAsset { Status: AssetStatus.Ready, Texture: { } texture } && !showing.IsCompleted)
            {
                var image = images[asset.Url];
                image.Sprite = Sprite.FromImage(asset.Url, texture);
                // Runs after the sprite is set, so that the layout is worked out with the new
                // picture in place.
                image.Get<ResizeRawImageToParent>()?.RefreshLayout();
            }
        });
    }

    private void TrackCustomEvent(
        string eventName, Guid guid, string? campaignName, string? campaignId, string placementId, GameId gameId, UnitType type, Locale locale,
        string? userAttributionUrl, bool openedApp)
    {
        // Without a queue the event is logged as an error and dropped, but the promotion itself
        // goes on.
        if (_queueExecutor is null)
        {
            CoreLogger.LogError("QueueExecutor was not passed in with Init method, no tracking events will be sent.", LogTag);
            return;
        }
        List<KeyValue> tracks =
        [
            new("linkId", $"{guid}"), new("campaignName", campaignName), new("campaignId", campaignId), new("trigger", placementId),
            new("type", $"{type}"), new("targetLocation", gameId.GetAbbreviation()), new("language", locale),
        ];
        // The two extra values travel together: a conversion without a link sends neither the link
        // nor isInstalled.
        if (userAttributionUrl is not null)
        {
            tracks.AddRange([new("trackerUrl", userAttributionUrl), new("isInstalled", $"{openedApp}")]);
        }
        // Each event is sent as a batch of one.
        _queueExecutor.QueueRequest(new RequestRegisterBatchedCustomEvent { batchedEvents = [new BatchedEventData(eventName, tracks)] });
    }
}
