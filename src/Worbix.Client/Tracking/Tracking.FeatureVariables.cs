/*
 * Binds tracked values to the keys they are reported under. A Track method passes an argument to
 * the matching Get method, which calls AssertVariable with the key, an empty collection and the
 * value; the resulting variable then goes to Submit. The Get methods keep no state and don't call
 * each other, so their order doesn't matter. Because several events share a method, a value such
 * as the view has the same key and type in all of them, and a change here reaches every event that
 * uses it.
 */
using static Worbix.Client.TrackingMethods;

namespace Worbix.Client;

/// <summary>
/// Creates the values that tracking events contain, such as the name of a product, for events that aren't a
/// <see cref="StandardEvents.StandardEvent"/>.
/// </summary>
public static partial class Tracking
{
    /// <summary>
    /// The method names are the keys with the first letter in upper case: GetProductName reports
    /// productName and GetIOSURL reports iOSURL. The key is a separate literal, so renaming a
    /// method leaves the reported key as it was, and a copied line needs both changed. The result
    /// is nullable, and the Track methods pass it to Submit without checking it.
    /// </summary>
    public static TrackedVariable? GetProductName(string? value) => AssertVariable("productName", [], value);
    public static TrackedVariable? GetValue(string? value) => AssertVariable("value", [], value);
    public static TrackedVariable? GetView(string? value) => AssertVariable("view", [], value);
    public static TrackedVariable? GetIOSURL(string? value) => AssertVariable("iOSURL", [], value);
    public static TrackedVariable? GetAndroidURL(string? value) => AssertVariable("androidURL", [], value);
    public static TrackedVariable? GetUsername(string? value) => AssertVariable("username", [], value);
    public static TrackedVariable? GetFeedback(string? value) => AssertVariable("feedback", [], value);
    public static TrackedVariable? GetTournamentID(string? value) => AssertVariable("tournamentID", [], value);
    public static TrackedVariable? GetUserId(string? value) => AssertVariable("userId", [], value);
    public static TrackedVariable? GetCurrency(string? value) => AssertVariable("currency", [], value);
    /// <summary>
    /// Shared by the currency reports and the chat report, so a new key would change both. The
    /// bundle purchase uses displayContext instead.
    /// </summary>
    public static TrackedVariable? GetContext(string? value) => AssertVariable("context", [], value);
    public static TrackedVariable? GetGameMode(string? value) => AssertVariable("gameMode", [], value);
    /// <summary>
    /// Not interchangeable with the other placement keys: the TapResearch reports use this one, the
    /// e-mail request uses placement and the rewarded video popup uses popupPlacement.
    /// </summary>
    public static TrackedVariable? GetPlacementId(string? value) => AssertVariable("placementId", [], value);
    /// <summary>
    /// EventInfo formats the event's id with the invariant culture, so the text doesn't depend on
    /// the device's language. Booster reports use the separate key eventId.
    /// </summary>
    public static TrackedVariable? GetWbxEventId(string? value) => AssertVariable("wbxEventId", [], value);
    public static TrackedVariable? GetWbxEventName(string? value) => AssertVariable("wbxEventName", [], value);
    public static TrackedVariable? GetWbxEventMode(string? value) => AssertVariable("wbxEventMode", [], value);
    /// <summary>
    /// Holds a whole list in one string. When it comes from EventInfo, the entries are separated by
    /// commas and match those of eventCostCurrencyAmounts by position, so the two have to be sent
    /// together to be readable.
    /// </summary>
    public static TrackedVariable? GetEventCostCurrencyIds(string? value) => AssertVariable("eventCostCurrencyIds", [], value);
    public static TrackedVariable? GetEventCostCurrencyAmounts(string? value) => AssertVariable("eventCostCurrencyAmounts", [], value);
    public static TrackedVariable? GetRoomId(string? value) => AssertVariable("roomId", [], value);
    public static TrackedVariable? GetBoosterProductId(string? value) => AssertVariable("boosterProductId", [], value);
    public static TrackedVariable? GetEventType(string? value) => AssertVariable("eventType", [], value);
    /// <summary>
    /// Pairs with wbxEventRewardAmounts in the same way as the cost strings do, with one entry per
    /// reward. Here no reward is filtered out, whatever its kind.
    /// </summary>
    public static TrackedVariable? GetWbxEventRewardIds(string? value) => AssertVariable("wbxEventRewardIds", [], value);
    public static TrackedVariable? GetWbxEventRewardAmounts(string? value) => AssertVariable("wbxEventRewardAmounts", [], value);
    public static TrackedVariable? GetWbxBotId(string? value) => AssertVariable("wbxBotId", [], value);
    public static TrackedVariable? GetWbxBotMatchTries(string? value) => AssertVariable("wbxBotMatchTries", [], value);
    public static TrackedVariable? GetBotDifficulty(string? value) => AssertVariable("botDifficulty", [], value);
    /// <summary>
    /// A string, unlike score and wbxEventPlayerScore, which are ints, so the two sides of a bot
    /// match are reported with different types.
    /// </summary>
    public static TrackedVariable? GetBotScore(string? value) => AssertVariable("botScore", [], value);
    public static TrackedVariable? GetBundleId(string? value) => AssertVariable("bundleId", [], value);
    public static TrackedVariable? GetBundleName(string? value) => AssertVariable("bundleName", [], value);
    public static TrackedVariable? GetBundlePaymentType(string? value) => AssertVariable("bundlePaymentType", [], value);
    public static TrackedVariable? GetBundleInAppProductId(string? value) => AssertVariable("bundleInAppProductId", [], value);
    public static TrackedVariable? GetBundleProductsId(string? value) => AssertVariable("bundleProductsId", [], value);
    public static TrackedVariable? GetBundleProductsAmount(string? value) => AssertVariable("bundleProductsAmount", [], value);
    public static TrackedVariable? GetDisplayContext(string? value) => AssertVariable("displayContext", [], value);
    public static TrackedVariable? GetStepName(string? value) => AssertVariable("stepName", [], value);
    public static TrackedVariable? GetSubStepName(string? value) => AssertVariable("subStepName", [], value);
    public static TrackedVariable? GetTutorialName(string? value) => AssertVariable("tutorialName", [], value);
    public static TrackedVariable? GetBoosterPlacement(string? value) => AssertVariable("boosterPlacement", [], value);
    public static TrackedVariable? GetBoosterType(string? value) => AssertVariable("boosterType", [], value);
    public static TrackedVariable? GetBoosterSubtype(string? value) => AssertVariable("boosterSubtype", [], value);
    public static TrackedVariable? GetBoosterSubplacement(string? value) => AssertVariable("boosterSubplacement", [], value);
    public static TrackedVariable? GetEventId(string? value) => AssertVariable("eventId", [], value);
    public static TrackedVariable? GetPlacement(string? value) => AssertVariable("placement", [], value);
    public static TrackedVariable? GetAction(string? value) => AssertVariable("action", [], value);
    public static TrackedVariable? GetWidget(string? value) => AssertVariable("widget", [], value);
    public static TrackedVariable? GetPopupPlacement(string? value) => AssertVariable("popupPlacement", [], value);

    /// <summary>
    /// The parameter is nullable, but the Track methods that use these int values declare a plain
    /// int, which converts implicitly. From there a 0 arrives as 0 and never as null, so a caller
    /// can't use them to say that a value is missing.
    /// </summary>
    public static TrackedVariable? GetDivision(int? value) => AssertVariable("division", [], value);
    public static TrackedVariable? GetId(int? value) => AssertVariable("id", [], value);
    public static TrackedVariable? GetAttempts(int? value) => AssertVariable("attempts", [], value);
    public static TrackedVariable? GetAvatarId(int? value) => AssertVariable("avatarId", [], value);
    public static TrackedVariable? GetApplicationId(int? value) => AssertVariable("applicationId", [], value);
    public static TrackedVariable? GetRating(int? value) => AssertVariable("rating", [], value);
    public static TrackedVariable? GetWeek(int? value) => AssertVariable("week", [], value);
    public static TrackedVariable? GetChapterId(int? value) => AssertVariable("chapterId", [], value);
    public static TrackedVariable? GetDailyTopScore(int? value) => AssertVariable("dailyTopScore", [], value);
    public static TrackedVariable? GetWeeklyScore(int? value) => AssertVariable("weeklyScore", [], value);
    public static TrackedVariable? GetTournamentDay(int? value) => AssertVariable("tournamentDay", [], value);
    public static TrackedVariable? GetDailyPlace(int? value) => AssertVariable("dailyPlace", [], value);
    public static TrackedVariable? GetWeeklyPlace(int? value) => AssertVariable("weeklyPlace", [], value);
    public static TrackedVariable? GetDailyScore(int? value) => AssertVariable("dailyScore", [], value);
    public static TrackedVariable? GetWager(int? value) => AssertVariable("wager", [], value);
    public static TrackedVariable? GetOpponentCard(int? value) => AssertVariable("opponentCard", [], value);
    public static TrackedVariable? GetScore(int? value) => AssertVariable("score", [], value);
    public static TrackedVariable? GetRound(int? value) => AssertVariable("round", [], value);
    public static TrackedVariable? GetLanguageId(int? value) => AssertVariable("languageId", [], value);
    public static TrackedVariable? GetAmount(int? value) => AssertVariable("amount", [], value);
    public static TrackedVariable? GetCurrentBalance(int? value) => AssertVariable("currentBalance", [], value);
    public static TrackedVariable? GetDay(int? value) => AssertVariable("day", [], value);
    /// <summary>
    /// Separate from dailyPlace and weeklyPlace. The EventData overloads pass the position on as
    /// they get it, without shifting or checking it.
    /// </summary>
    public static TrackedVariable? GetWbxEventPlayerPosition(int? value) => AssertVariable("wbxEventPlayerPosition", [], value);
    public static TrackedVariable? GetWbxEventPlayerScore(int? value) => AssertVariable("wbxEventPlayerScore", [], value);
    public static TrackedVariable? GetBotUnlockActionType(int? value) => AssertVariable("botUnlockActionType", [], value);
    /// <summary>
    /// Takes whole numbers, so a price with decimals doesn't fit under this key.
    /// </summary>
    public static TrackedVariable? GetBundleCurrencyPrice(int? value) => AssertVariable("bundleCurrencyPrice", [], value);
    public static TrackedVariable? GetStepNumber(int? value) => AssertVariable("stepNumber", [], value);
    public static TrackedVariable? GetSubStepNumber(int? value) => AssertVariable("subStepNumber", [], value);
    public static TrackedVariable? GetRewardedChips(int? value) => AssertVariable("rewardedChips", [], value);
    public static TrackedVariable? GetMaximumChips(int? value) => AssertVariable("maximumChips", [], value);
    public static TrackedVariable? GetMaximumChipsPerTurn(int? value) => AssertVariable("maximumChipsPerTurn", [], value);
    public static TrackedVariable? GetChipsPerTick(int? value) => AssertVariable("chipsPerTick", [], value);
    public static TrackedVariable? GetCurrentChipsAmount(int? value) => AssertVariable("currentChipsAmount", [], value);
    public static TrackedVariable? GetRewardedVideoCount(int? value) => AssertVariable("rewardedVideoCount", [], value);

    /// <summary>
    /// A long because the dates are packed: EventInfo makes them with DateTime.ToBinary, whose
    /// result holds the Kind as well as the ticks. A plain tick count or a Unix time would compile
    /// too, but would put a second format under the same key.
    /// </summary>
    public static TrackedVariable? GetWbxEventStartDate(long? value) => AssertVariable("wbxEventStartDate", [], value);
    public static TrackedVariable? GetWbxEventEndDate(long? value) => AssertVariable("wbxEventEndDate", [], value);
    /// <summary>
    /// For reports built from an EventData this is the time that RoomCreationDate calculates from
    /// the room's end, not one the room has stored. It therefore changes when the rules for the
    /// event periods change.
    /// </summary>
    public static TrackedVariable? GetRoomCreationDate(long? value) => AssertVariable("roomCreationDate", [], value);
    public static TrackedVariable? GetRoomEndDate(long? value) => AssertVariable("roomEndDate", [], value);

    /// <summary>
    /// The underscore belongs to the key, and the method name keeps it to follow the same naming
    /// rule as the others.
    /// </summary>
    public static TrackedVariable? GetGenerated_rev(bool? value) => AssertVariable("generated_rev", [], value);
    /// <summary>
    /// Tells whether the economy system migration completed. Event results have their own key,
    /// wbxEventCompleted, so the two can't be confused in a report.
    /// </summary>
    public static TrackedVariable? GetCompleted(bool? value) => AssertVariable("completed", [], value);
    public static TrackedVariable? GetSuccess(bool? value) => AssertVariable("success", [], value);
    public static TrackedVariable? GetWin(bool? value) => AssertVariable("win", [], value);
    public static TrackedVariable? GetPrivacy(bool? value) => AssertVariable("privacy", [], value);
    public static TrackedVariable? GetIsRecurring(bool? value) => AssertVariable("isRecurring", [], value);
    public static TrackedVariable? GetWbxEventCompleted(bool? value) => AssertVariable("wbxEventCompleted", [], value);
}
