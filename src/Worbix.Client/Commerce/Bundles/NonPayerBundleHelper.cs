using System.Globalization;

namespace Worbix.Client;

/// <summary>
/// Bundles for players who have never paid. A bundle is offered for a short while after the player first sees it. Then there is a pause.
/// </summary>
public static class NonPayerBundleHelper
{
    /// <summary>True if a bundle for players who have never paid is limited to one popup and one purchase a day.</summary>
    internal static bool IsCheckedDaily => Backend.Settings.GetSetting("NonPayersBundlePurchaseDayCheck", bool.Parse, false);

    /// <summary>The tags that the server gives to players who have never paid.</summary>
    public static IReadOnlyList<string> GetSleepersOstrevelTags() =>
        Backend.Settings.GetSetting<List<string>>("NonPayersOstrevelTags", Json.Read<List<string>>, []);

    public static bool IsNonPayer(ProductBundle bundle) => bundle.Filter?.IsNonPayerBundle(GetSleepersOstrevelTags()) == true;

    public static BundleState TryGetTimeRemaining(string bundleId, out TimeSpan remainingTime)
    {
        var (duration, coolDown) = (GetMinutes("NonPayersBundleDuration"), GetMinutes("NonPayersBundleDurationCoolDown"));
        if (GetState(bundleId)?.FirstDisplayTime is not { } firstDisplay)
        {
            remainingTime = duration;
            return BundleState.FIRST_TIME_DISPLAY;
        }
        var elapsed = WallClock.UtcNow - firstDisplay;
        (remainingTime, var state) = elapsed < duration ? (duration - elapsed, BundleState.AVAILABLE)
            : elapsed >= coolDown ? (coolDown, BundleState.RESTART_AVAILABLE)
            : (TimeSpan.MaxValue, BundleState.COOLING_DOWN);
        return state;
    }

    public static bool IsAvailable(string bundleId) => TryGetTimeRemaining(bundleId, out _) != BundleState.COOLING_DOWN;

    public static bool HasBeenPurchasedToday(string bundleId) => IsCheckedDaily && IsToday(GetState(bundleId)?.LastPurchaseDate);

    /// <summary>Starts the time limit of the bundles that the player sees now.</summary>
    public static void RegisterDisplay(params IEnumerable<ProductBundle> bundles)
    {
        var starting = bundles.Where(static bundle => IsNonPayer(bundle)
            && TryGetTimeRemaining(bundle.Id, out _) is BundleState.FIRST_TIME_DISPLAY or BundleState.RESTART_AVAILABLE).ToArray();
        foreach (var bundle in starting)
        {
            PrivateUserStatePersistedData.Instance.ResetFirstTimeDisplay(bundle.Id);
            PrivateUserStatePersistedData.Instance.RegistryFirstTimeDisplay(bundle.Id);
        }
        if (starting.Length > 0)
        {
            Backend.States.Send(UserStateType.PrivateClientOnlyReadWriteType);
        }
    }

    /// <summary>Returns null if the player has neither seen nor bought the bundle.</summary>
    internal static BundleUserState? GetState(string bundleId) =>
        PrivateUserStatePersistedData.Instance.GetBundleUserStates().Find(state => state.BundleId == bundleId);

    internal static bool IsToday(DateTimeOffset? time) => time?.UtcDateTime.Date == WallClock.UtcNow.Date;

    private static TimeSpan GetMinutes(string setting) => TimeSpan.FromMinutes(
        Backend.Settings.GetSetting(setting, static text => int.Parse(text, CultureInfo.InvariantCulture), 0));
}

public enum BundleState
{
    /// <summary>The player hasn't seen the bundle yet.</summary>
    FIRST_TIME_DISPLAY,

    AVAILABLE,
    COOLING_DOWN,

    /// <summary><see cref="COOLING_DOWN"/> is over, so the bundle can be offered again.</summary>
    RESTART_AVAILABLE,
}
