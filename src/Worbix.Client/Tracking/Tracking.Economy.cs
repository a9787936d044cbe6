/*
 * Reports changes in the player's economy: currency earned and spent, boosters and bundles bought
 * or used, chips from rewarded videos and the migration of the economy system. A caller picks the
 * method for its event; that method turns its arguments into tracked variables through the Get
 * methods of this class, then hands them to Submit with a fixed event name. The methods here keep
 * no state and check no values, so amounts and ids have to be right when they are passed in.
 */
namespace Worbix.Client;

public static partial class Tracking
{
    public static void TrackEconomySystemMigrationStarted() => Submit("EconomySystemMigrationStarted");

    public static void TrackEconomySystemMigrationFinished(bool completed) =>
        Submit("EconomySystemMigrationFinished", GetCompleted(completed));

    public static void TrackBoosterPurchased(string? productName) => Submit("BoosterPurchased", GetProductName(productName));

    /// <summary>
    /// The amount goes out unchanged and the event name carries the direction: 50 earned and 50
    /// spent are both reported as 50. Amount and balance are neighbouring ints, so swapping them
    /// still compiles.
    /// </summary>
    public static void TrackCurrencyEarned(
        string? currency, int amount, int currentBalance, string? view, string? context, string? gameMode) =>
        Submit(
            "CurrencyEarned",
            GetCurrency(currency), GetAmount(amount), GetCurrentBalance(currentBalance), GetView(view), GetContext(context),
            GetGameMode(gameMode));

    /// <summary>
    /// Leaves out context and game mode altogether. That differs from passing null to the longer
    /// overload, where GetContext and GetGameMode still run. Both overloads share one event name.
    /// </summary>
    public static void TrackCurrencyEarned(string? currency, int amount, int currentBalance, string? view) =>
        Submit("CurrencyEarned", GetCurrency(currency), GetAmount(amount), GetCurrentBalance(currentBalance), GetView(view));

    public static void TrackCurrencySpent(
        string? currency, int amount, int currentBalance, string? view, string? context, string? gameMode) =>
        Submit(
            "CurrencySpent",
            GetCurrency(currency), GetAmount(amount), GetCurrentBalance(currentBalance), GetView(view), GetContext(context),
            GetGameMode(gameMode));

    public static void TrackCurrencySpent(string? currency, int amount, int currentBalance, string? view) =>
        Submit("CurrencySpent", GetCurrency(currency), GetAmount(amount), GetCurrentBalance(currentBalance), GetView(view));

    public static void TrackBoosterConsumed(
        string? boosterPlacement, string? boosterType, string? boosterSubtype, string? boosterSubplacement, string? eventId) =>
        Submit(
            "BoosterConsumed",
            GetBoosterPlacement(boosterPlacement), GetBoosterType(boosterType), GetBoosterSubtype(boosterSubtype),
            GetBoosterSubplacement(boosterSubplacement), GetEventId(eventId));

    public static void TrackEventBoosterConsumed(string? boosterProductId, string? eventType) =>
        Submit("EventBoosterConsumed", GetBoosterProductId(boosterProductId), GetEventType(eventType));

    public static void TrackSleeperBundlePurchased(string? bundleId) => Submit("SleeperBundlePurchased", GetBundleId(bundleId));

    /// <summary>
    /// The product ids and amounts are passed on as single strings, so a caller with several
    /// products has to join them beforehand.
    /// </summary>
    public static void TrackPurchaseProductBundle(
        string? bundleId, string? bundleName, string? bundlePaymentType, int bundleCurrencyPrice, string? bundleInAppProductId,
        string? bundleProductsId, string? bundleProductsAmount, string? displayContext) =>
        Submit(
            "PurchaseProductBundle",
            GetBundleId(bundleId), GetBundleName(bundleName), GetBundlePaymentType(bundlePaymentType),
            GetBundleCurrencyPrice(bundleCurrencyPrice), GetBundleInAppProductId(bundleInAppProductId),
            GetBundleProductsId(bundleProductsId), GetBundleProductsAmount(bundleProductsAmount), GetDisplayContext(displayContext));

    /// <summary>
    /// All six parameters are ints, so a swapped pair compiles and is reported under the wrong
    /// keys. Named arguments make a call easier to check.
    /// </summary>
    public static void TrackClaimTeamChipsVideoReward(
        int rewardedChips, int maximumChips, int maximumChipsPerTurn, int chipsPerTick, int currentChipsAmount, int rewardedVideoCount) =>
        Submit(
            "ClaimTeamChipsVideoReward",
            GetRewardedChips(rewardedChips), GetMaximumChips(maximumChips), GetMaximumChipsPerTurn(maximumChipsPerTurn),
            GetChipsPerTick(chipsPerTick), GetCurrentChipsAmount(currentChipsAmount), GetRewardedVideoCount(rewardedVideoCount));
}
