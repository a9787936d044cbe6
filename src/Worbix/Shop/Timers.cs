using System.Collections;
using System.Globalization;
using Worbix.Wire;

namespace Worbix.Shop;

/// <summary>The catalogue's settings for a product that is offered for a while.</summary>
public sealed class TessaryProductJSONINfo
{
    public string id { get; set; } = "";

    public bool ribbonEnabled { get; set; }

    public string ribbonTextTag { get; set; } = "";

    public bool isSpecialOffer { get; set; }

    public int levelRequired { get; set; }

    public bool showIfPayer { get; set; }

    public int offerLastsMinutes { get; set; }

    public int offerStayOfflineMinutes { get; set; }
}

/// <summary>Decides which special offers are shown now. Each offer lasts for a while. After a pause, it comes again.</summary>
public sealed class Timers : BehaviourBase
{
    internal const string WelcomePackOn = "WelcomePack_On";
    internal const string WelcomePackOff = "WelcomePack_Off";

    /// <summary>A reminder of an offer ends after this many seconds, even if the offer lasts longer.</summary>
    private const double LongestReminder = 900;

    /// <summary>The end of the last offer of the welcome pack that the player has seen.</summary>
    private const string SeenKey = "WelcomePack_Seen";

    private Routine? _notification;

    /// <summary>Returns the time that is left until the moment stored under the key. If no moment is stored, the default time begins now.</summary>
    public TimeSpan GetRemainingTimeSpanWithKey(string key, TimeSpan defaultTimeSpan)
    {
        if (long.TryParse(Preferences.GetText(key), CultureInfo.InvariantCulture, out var moment))
        {
            return DateTime.FromBinary(moment).ToUniversalTime() - WallClock.UtcNow;
        }
        SetTimeSpanForTimerKey(key, defaultTimeSpan);
        return defaultTimeSpan;
    }

    public void SetTimeSpanForTimerKey(string key, TimeSpan span) =>
        Preferences.SetText(key, (WallClock.UtcNow + span).ToBinary().ToString(CultureInfo.InvariantCulture));

    public IEnumerator ScheduleNotification(string notificationName, float delay)
    {
        yield return Wait.Seconds(delay);
        NotificationCenterManager.Instance.PostNotification(notificationName);
    }

    /// <summary>Posts a notification when the offer of the welcome pack begins or ends, as long as the player may still buy it.</summary>
    public void SetupProductTimers()
    {
        _notification?.Stop();
        if (Backend.Commerce.GetProductWithName(FetchCellConfigHelper.WelcomePack) is not { HasConfig: true } pack
            || Backend.Player.HasInventory("WelcomePack"))
        {
            NotificationCenterManager.Instance.PostNotification(WelcomePackOff);
            return;
        }
        var offer = Json.Read<TessaryProductJSONINfo>(pack.Config!)!;
        var isOn = IsOnOffer(offer, out var ends, out var restarts);
        var isNew = isOn && Preferences.GetText(SeenKey) != Preferences.GetText(KeyOfEnd(offer));
        NotificationCenterManager.Instance.PostNotification(isNew ? WelcomePackOn : WelcomePackOff);
        _notification = Run(isOn
            ? ScheduleNotification(WelcomePackOff, (float)Math.Min(LongestReminder, Math.Floor(ends.TotalSeconds)))
            : ScheduleNotification(WelcomePackOn, (float)Math.Ceiling(restarts.TotalSeconds)));
    }

    /// <summary>Ends the reminder, because the player has seen the offer. The next offer brings a new reminder.</summary>
    public void EndReminder()
    {
        if (Backend.Commerce.GetProductWithName(FetchCellConfigHelper.WelcomePack) is { HasConfig: true } pack)
        {
            Preferences.SetText(SeenKey, Preferences.GetText(KeyOfEnd(Json.Read<TessaryProductJSONINfo>(pack.Config!)!)));
            SetupProductTimers();
        }
    }

    /// <param name="offer">Says how long the offer lasts, and how long the pause after it is.</param>
    /// <param name="ends">How long the offer still lasts, if it is on.</param>
    /// <param name="restarts">How long it takes until the offer comes again.</param>
    internal bool IsOnOffer(TessaryProductJSONINfo offer, out TimeSpan ends, out TimeSpan restarts)
    {
        var (lasts, staysAway) = (TimeSpan.FromMinutes(offer.offerLastsMinutes), TimeSpan.FromMinutes(offer.offerStayOfflineMinutes));
        var (endKey, restartKey) = (KeyOfEnd(offer), $"{offer.id}_restarts_timer");
        ends = GetRemainingTimeSpanWithKey(endKey, lasts);
        restarts = GetRemainingTimeSpanWithKey(restartKey, ends + staysAway);
        if (ends <= TimeSpan.Zero)
        {
            SetTimeSpanForTimerKey(endKey, (restarts > TimeSpan.Zero ? restarts : TimeSpan.Zero) + lasts);
        }
        if (restarts <= TimeSpan.Zero)
        {
            SetTimeSpanForTimerKey(restartKey, (ends > TimeSpan.Zero ? ends : lasts) + staysAway);
        }
        ends = GetRemainingTimeSpanWithKey(endKey, lasts);
        restarts = GetRemainingTimeSpanWithKey(restartKey, ends + staysAway);
        return ends < restarts;
    }

    private static string KeyOfEnd(TessaryProductJSONINfo offer) => $"{offer.id}_ends_timer";

    protected override void OnStarted()
    {
        Backend.Commerce.OnCommerceDataUpdated += SetupProductTimers;
        Backend.Player.InventoryData.OnUpdated += OnInventoryUpdated;
        if (Backend.Commerce.CommerceData.HasProducts)
        {
            SetupProductTimers();
        }
    }

    protected override void OnDestroyed()
    {
        Backend.Commerce.OnCommerceDataUpdated -= SetupProductTimers;
        Backend.Player.InventoryData.OnUpdated -= OnInventoryUpdated;
    }

    /// <summary>The offer of the welcome pack ends when the player has bought it.</summary>
    private void OnInventoryUpdated(InventoryData inventory) => SetupProductTimers();
}
