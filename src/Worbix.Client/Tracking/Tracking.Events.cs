/*
 * Submits the reports about events, bot matches and solo mode from plain values. For five of them
 * an overload that takes an EventData collects the values and calls the method here, while the bot
 * match and solo mode reports take theirs straight from the caller. The arguments pass through the
 * Get methods, which tie them to their keys, and then go to Submit under a fixed event name.
 * Nothing is converted on the way: dates must already be packed as longs, and lists must already
 * be joined into strings.
 */
namespace Worbix.Client;

public static partial class Tracking
{
    /// <summary>
    /// The four dates are longs made with DateTime.ToBinary when the call comes from the EventData
    /// overload. A direct caller has to pack them the same way, or one key would carry two formats.
    /// </summary>
    public static void TrackEventGameStarted(
        string? wbxEventId, string? wbxEventName, string? wbxEventMode, bool isRecurring, long wbxEventStartDate, long wbxEventEndDate,
        string? eventCostCurrencyIds, string? eventCostCurrencyAmounts, string? roomId, long roomCreationDate, long roomEndDate) =>
        Submit(
            "EventGameStarted",
            GetWbxEventId(wbxEventId), GetWbxEventName(wbxEventName), GetWbxEventMode(wbxEventMode), GetIsRecurring(isRecurring),
            GetWbxEventStartDate(wbxEventStartDate), GetWbxEventEndDate(wbxEventEndDate), GetEventCostCurrencyIds(eventCostCurrencyIds),
            GetEventCostCurrencyAmounts(eventCostCurrencyAmounts), GetRoomId(roomId), GetRoomCreationDate(roomCreationDate),
            GetRoomEndDate(roomEndDate));

    /// <summary>
    /// Position comes before score and both are ints, so third place with 120 points is passed as
    /// 3, 120. Whether the event was completed is the caller's choice here, whereas the EventData
    /// overload passes true.
    /// </summary>
    public static void TrackEventGameFinished(
        string? wbxEventId, string? wbxEventName, string? wbxEventMode, bool isRecurring, long wbxEventStartDate, long wbxEventEndDate,
        string? eventCostCurrencyIds, string? eventCostCurrencyAmounts, bool wbxEventCompleted, int wbxEventPlayerPosition,
        int wbxEventPlayerScore, string? roomId, long roomCreationDate, long roomEndDate) =>
        Submit(
            "EventGameFinished",
            GetWbxEventId(wbxEventId), GetWbxEventName(wbxEventName), GetWbxEventMode(wbxEventMode), GetIsRecurring(isRecurring),
            GetWbxEventStartDate(wbxEventStartDate), GetWbxEventEndDate(wbxEventEndDate), GetEventCostCurrencyIds(eventCostCurrencyIds),
            GetEventCostCurrencyAmounts(eventCostCurrencyAmounts), GetWbxEventCompleted(wbxEventCompleted),
            GetWbxEventPlayerPosition(wbxEventPlayerPosition), GetWbxEventPlayerScore(wbxEventPlayerScore), GetRoomId(roomId),
            GetRoomCreationDate(roomCreationDate), GetRoomEndDate(roomEndDate));

    /// <summary>
    /// Has no room values, so a visit can be reported from the event alone, without an EventRoom.
    /// </summary>
    public static void TrackEventVisited(
        string? wbxEventId, string? wbxEventName, string? wbxEventMode, bool isRecurring, long wbxEventStartDate, long wbxEventEndDate,
        string? eventCostCurrencyIds, string? eventCostCurrencyAmounts) =>
        Submit(
            "EventVisited",
            GetWbxEventId(wbxEventId), GetWbxEventName(wbxEventName), GetWbxEventMode(wbxEventMode), GetIsRecurring(isRecurring),
            GetWbxEventStartDate(wbxEventStartDate), GetWbxEventEndDate(wbxEventEndDate), GetEventCostCurrencyIds(eventCostCurrencyIds),
            GetEventCostCurrencyAmounts(eventCostCurrencyAmounts));

    /// <summary>
    /// Carries the same eleven values as EventGameStarted, so the event name is what tells the two
    /// reports apart.
    /// </summary>
    public static void TrackEventEnteredOutOfTimeFrame(
        string? wbxEventId, string? wbxEventName, string? wbxEventMode, bool isRecurring, long wbxEventStartDate, long wbxEventEndDate,
        string? eventCostCurrencyIds, string? eventCostCurrencyAmounts, string? roomId, long roomCreationDate, long roomEndDate) =>
        Submit(
            "EventEnteredOutOfTimeFrame",
            GetWbxEventId(wbxEventId), GetWbxEventName(wbxEventName), GetWbxEventMode(wbxEventMode), GetIsRecurring(isRecurring),
            GetWbxEventStartDate(wbxEventStartDate), GetWbxEventEndDate(wbxEventEndDate), GetEventCostCurrencyIds(eventCostCurrencyIds),
            GetEventCostCurrencyAmounts(eventCostCurrencyAmounts), GetRoomId(roomId), GetRoomCreationDate(roomCreationDate),
            GetRoomEndDate(roomEndDate));

    /// <summary>
    /// Four strings follow each other here: cost ids, cost amounts, reward ids and reward amounts.
    /// Any mix-up compiles, so keep that order. Ids and amounts match by position: with reward ids
    /// "7,9" and amounts "50,1", reward 7 has the amount 50.
    /// </summary>
    public static void TrackEventRewardClaimed(
        string? wbxEventId, string? wbxEventName, string? wbxEventMode, bool isRecurring, long wbxEventStartDate, long wbxEventEndDate,
        string? eventCostCurrencyIds, string? eventCostCurrencyAmounts, string? wbxEventRewardIds, string? wbxEventRewardAmounts,
        int wbxEventPlayerPosition, int wbxEventPlayerScore, string? roomId, long roomCreationDate, long roomEndDate) =>
        Submit(
            "EventRewardClaimed",
            GetWbxEventId(wbxEventId), GetWbxEventName(wbxEventName), GetWbxEventMode(wbxEventMode), GetIsRecurring(isRecurring),
            GetWbxEventStartDate(wbxEventStartDate), GetWbxEventEndDate(wbxEventEndDate), GetEventCostCurrencyIds(eventCostCurrencyIds),
            GetEventCostCurrencyAmounts(eventCostCurrencyAmounts), GetWbxEventRewardIds(wbxEventRewardIds),
            GetWbxEventRewardAmounts(wbxEventRewardAmounts), GetWbxEventPlayerPosition(wbxEventPlayerPosition),
            GetWbxEventPlayerScore(wbxEventPlayerScore), GetRoomId(roomId), GetRoomCreationDate(roomCreationDate),
            GetRoomEndDate(roomEndDate));

    /// <summary>
    /// The bot's score is a string and the player's an int, so a numeric bot score has to be
    /// formatted by the caller. The player's score uses the same key as in the event reports.
    /// </summary>
    public static void TrackBotMatchFinished(
        string? wbxEventId, string? wbxEventName, string? wbxBotId, string? botDifficulty, string? botScore, int wbxEventPlayerScore) =>
        Submit(
            "BotMatchFinished",
            GetWbxEventId(wbxEventId), GetWbxEventName(wbxEventName), GetWbxBotId(wbxBotId), GetBotDifficulty(botDifficulty),
            GetBotScore(botScore), GetWbxEventPlayerScore(wbxEventPlayerScore));

    /// <summary>
    /// Identifies the event by name and dates, without its id or mode. The dates share their keys
    /// with the event reports and so need the same packed form. The unlock action goes out as a
    /// bare number with no range check.
    /// </summary>
    public static void TrackSoloModeMatchTimerUnlocked(
        string? wbxEventName, bool isRecurring, long wbxEventStartDate, long wbxEventEndDate, string? wbxBotId, string? botDifficulty,
        int botUnlockActionType) =>
        Submit(
            "SoloModeMatchTimerUnlocked",
            GetWbxEventName(wbxEventName), GetIsRecurring(isRecurring), GetWbxEventStartDate(wbxEventStartDate),
            GetWbxEventEndDate(wbxEventEndDate), GetWbxBotId(wbxBotId), GetBotDifficulty(botDifficulty),
            GetBotUnlockActionType(botUnlockActionType));
}
