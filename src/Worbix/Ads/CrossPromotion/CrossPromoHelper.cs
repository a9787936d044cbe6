/*
 * Decides when the player may see a promotion for another game, and passes the showing itself on
 * to CrossPromoApi. CrossPromoInitializer calls Initialize and then WarmUpPlacements; until
 * Initialize has run, IsInterstitialReady returns false. Callers ask IsInterstitialReady first and
 * then call ShowInterstitial, which records the view in Preferences. The next readiness check
 * reads that record back and compares it with the server's pacing and daily limit. Only the xpromo
 * placement is limited and counted in this way.
 */
using Worbix.Client.Rooms;
using Worbix.Wire;

namespace Worbix.Ads.CrossPromo;

public sealed class CrossPromoHelper : ICrossPromotion
{
    public const string k_CrossUsageKey = "CROSS_PROMO_USSAGE_DATA";

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    /// <summary>
    /// While this is null there are no limits: TimerAllowsCrossPromo returns true and
    /// ShowInterstitial counts nothing.
    /// </summary>
    private CrossPromotionTimerSettings? _timerConfig;

    /// <summary>
    /// Runs before the first use of Instance, so the template is set before a method here reads
    /// CrossPromoApi.Instance.
    /// </summary>
    static CrossPromoHelper() => CrossPromoApi.Template = static () => new CrossPromoApi().Object;

    public static CrossPromoHelper Instance => OnePerGame<CrossPromoHelper>.Instance;

    public bool Initialised { get; private set; }

    private static CrossPromoApi Api => CrossPromoApi.Instance!;

    public void Initialize(CrossPromotionTimerSettings? timerConfig, HappeningsMethods happeningsMethods, QueueExecutor queueExecutor)
    {
        Api.Init(happeningsMethods, queueExecutor);
        (_timerConfig, Initialised) = (timerConfig, true);
        if (!Preferences.Has(k_CrossUsageKey))
        {
            var usage = new CrossPromoUsageData();
            // Stores the current time as if a promotion had just been shown, so that new players don't see one at once.
            usage.SetBlockingTime();
            Store(usage);
        }
    }

    public void WarmUpPlacements()
    {
        if (Initialised)
        {
            Api.WarmUpPlacements(Enum.GetNames<AdPlacement>(), GetCrossPromoLocale());
        }
    }

    /// <summary>Promotions that interrupt the player are limited by the server's settings.</summary>
    public bool IsInterstitialReady(AdPlacement placement) => Initialised
        && (placement != AdPlacement.xpromo || TimerAllowsCrossPromo())
        && Api.IsInterstitialReady($"{placement}", GetCrossPromoLocale());

    public Task<CrossPromoResult> ShowInterstitial(AdPlacement placement)
    {
        if (placement == AdPlacement.xpromo && _timerConfig is { } config)
        {
            UpdateUsageAllowsAds(config);
        }
        return Api.ShowInterstitial($"{placement}", GetCrossPromoLocale());
    }

    public static Locale GetCrossPromoLocale() => Locale.Parse(LocalizationManager.GetCurrentCrossPromoLocale());

    public bool TimerAllowsCrossPromo() => _timerConfig is not { Enable: true } config || Allows(config, ReadUsage());

    /// <summary>If the settings allow another promotion now, this counts it as shown and returns true.</summary>
    public bool UpdateUsageAllowsAds(CrossPromotionTimerSettings config)
    {
        var usage = ReadUsage();
        var isAllowed = !config.Enable || Allows(config, usage);
        if (isAllowed)
        {
            // The day runs from the last promotion, not from midnight. With a limit of 3 and 3
            // views, a promotion after 5 hours is refused, but after 25 hours it is allowed and
            // the count becomes 1, because this promotion is the first of the new period.
            usage.ViewedAds = config.Enable && GetElapsed(usage) >= Day ? 1 : usage.ViewedAds + 1;
            usage.SetBlockingTime();
        }
        Store(usage);
        return isAllowed;
    }

    /// <summary>
    /// Pacing applies even after a whole day: with PacingMinutes at 2000, 24 hours (1440 minutes)
    /// are not enough.
    /// </summary>
    private static bool Allows(CrossPromotionTimerSettings config, CrossPromoUsageData usage) =>
        GetElapsed(usage) is var elapsed && elapsed.TotalMinutes >= config.PacingMinutes
        && (usage.ViewedAds < config.MaxCrossPromoAdsPerDay || elapsed >= Day);

    private static TimeSpan GetElapsed(CrossPromoUsageData usage) =>
        WallClock.UtcNow - DateTimeOffset.FromUnixTimeSeconds(usage.BlockingUnixTime);

    private static void Store(CrossPromoUsageData usage) => Preferences.SetText(k_CrossUsageKey, Json.Write(usage));

    /// <summary>
    /// The fallback record has 0 views and the time 0, which is 1970, so the daily limit does not
    /// hold back the next promotion.
    /// </summary>
    private static CrossPromoUsageData ReadUsage() => Json.Read<CrossPromoUsageData>(Preferences.GetText(k_CrossUsageKey)) ?? new CrossPromoUsageData();
}

/// <summary>Loads the pictures of other games when the home screen opens, before they are needed.</summary>
public sealed class CrossPromoInitializer : BehaviourBase
{
    protected override void OnCreated()
    {
        // Without the backend or its HappeningsMethods the helper is not initialised here.
        if (Locator.FindReference<Skylance>() is { } backend && backend.Get<HappeningsMethods>() is { } happenings)
        {
            var helper = CrossPromoHelper.Instance;
            helper.Initialize(
                Backend.Settings.GetSetting("CrossPromotionTimerSettings", Json.Read<CrossPromotionTimerSettings>, null),
                happenings,
                backend.QueueExecutor);
            helper.WarmUpPlacements();
        }
    }
}
