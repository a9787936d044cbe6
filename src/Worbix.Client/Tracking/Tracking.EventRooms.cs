/*
 * Turns an event and its room into the plain values that event reports need. The overloads that
 * take an EventData build an EventInfo, or a ClassifiedEventInfo when rewards are given, inside
 * Guard.Run and pass its properties to the overload of the same name that submits them. Reports
 * about a room add its id, its end time and the time from RoomCreationDate, with both times packed
 * by PackInUtc. The info objects compute their values while they are constructed, so a report
 * works on a snapshot of the event.
 */
using System.Globalization;
using Worbix.Client.Rooms;

namespace Worbix.Client;

/// <summary>Reports what the player does in the game's events. The reported values are read from the event and its room.</summary>
public static partial class Tracking
{
    public static void TrackEventVisited(EventData data) => Guard.Run(data, static data =>
    {
        var info = new EventInfo(data);
        TrackEventVisited(
            info.Id, info.Name, info.Mode, info.IsRecurring, info.StartDate, info.EndDate, info.CostCurrencyIds, info.CostCurrencyAmounts);
    });

    /// <summary>
    /// The lambda captures eventRoom, so it can't be static like the one for visits; the event
    /// itself comes in through Guard.Run.
    /// </summary>
    public static void TrackEventGameStarted(EventData data, EventRoom eventRoom) => Guard.Run(data, data =>
    {
        var info = new EventInfo(data);
        TrackEventGameStarted(
            info.Id, info.Name, info.Mode, info.IsRecurring, info.StartDate, info.EndDate, info.CostCurrencyIds, info.CostCurrencyAmounts,
            eventRoom.GetRoomId(), PackInUtc(RoomCreationDate(data, eventRoom)), PackInUtc(eventRoom.GetEndTime()));
    });

    public static void TrackEventGameFinished(
        int position, int score, IReadOnlyList<Reward> rangedReward, EventData data, EventRoom eventRoom) => Guard.Run(data, data =>
    {
        var info = new ClassifiedEventInfo(data, position, score, rangedReward);
        // The literal true fills wbxEventCompleted, so a finish reported through this overload
        // counts as completed whatever the position or score.
        TrackEventGameFinished(
            info.Id, info.Name, info.Mode, info.IsRecurring, info.StartDate, info.EndDate, info.CostCurrencyIds, info.CostCurrencyAmounts,
            true, info.Position, info.Score,
            eventRoom.GetRoomId(), PackInUtc(RoomCreationDate(data, eventRoom)), PackInUtc(eventRoom.GetEndTime()));
    });

    public static void TrackEventEnteredOutOfTimeFrame(
        IReadOnlyList<Reward> rewards, EventData data, EventRoom eventRoom) => Guard.Run(data, data =>
    {
        // Position and score are 0 just to satisfy the constructor; neither is part of this
        // report.
        var info = new ClassifiedEventInfo(data, 0, 0, rewards);
        TrackEventEnteredOutOfTimeFrame(
            info.Id, info.Name, info.Mode, info.IsRecurring, info.StartDate, info.EndDate, info.CostCurrencyIds, info.CostCurrencyAmounts,
            eventRoom.GetRoomId(), PackInUtc(RoomCreationDate(data, eventRoom)), PackInUtc(eventRoom.GetEndTime()));
    });

    public static void TrackEventRewardClaimed(
        int position, int score, IReadOnlyList<Reward> rewards, EventData data, EventRoom eventRoom) => Guard.Run(data, data =>
    {
        var info = new ClassifiedEventInfo(data, position, score, rewards);
        TrackEventRewardClaimed(
            info.Id, info.Name, info.Mode, info.IsRecurring, info.StartDate, info.EndDate, info.CostCurrencyIds, info.CostCurrencyAmounts,
            info.RewardIds, info.RewardsAmounts, info.Position, info.Score,
            eventRoom.GetRoomId(), PackInUtc(RoomCreationDate(data, eventRoom)), PackInUtc(eventRoom.GetEndTime()));
    });

    /// <summary>The room doesn't store when it was created, so this time is calculated from the end of the room and the event's period.</summary>
    public static DateTime RoomCreationDate(EventData data, EventRoom eventRoom)
    {
        // Converted first, because the day and week boundaries below are taken from the UTC date.
        var end = eventRoom.GetEndTime().ToUniversalTime();
        // Weeks start on Monday: (DayOfWeek + 6) % 7 counts the days since then, negated here.
        // Wednesday (3) gives -9 % 7 = -2, Sunday (0) gives -6 and Monday (1) gives 0. For an end
        // on Wednesday at 15:30, a weekly room yields Monday 00:00, a daily one Wednesday 00:00
        // and an hourly one 14:30. A period without a case yields 0001-01-01.
        return data.EventPeriod switch
        {
            EventPeriod.Test => end.AddMinutes(-15),
            EventPeriod.Hourly => end.AddHours(-1),
            EventPeriod.Daily => Midnight(end),
            EventPeriod.Weekly => Midnight(end.AddDays(-((int)end.DayOfWeek + 6) % 7)),
            _ => default,
        };
    }

    private static DateTime Midnight(DateTime day) => DateTime.SpecifyKind(day.Date, DateTimeKind.Unspecified);

    /// <summary>
    /// ToBinary stores the Kind along with the ticks, so the number is read back with
    /// DateTime.FromBinary and not as a tick count. ToUniversalTime leaves a UTC time alone and
    /// treats an unspecified one as local.
    /// </summary>
    private static long PackInUtc(DateTime time) => time.ToUniversalTime().ToBinary();

    /// <summary>The data that is sent with every report about an event.</summary>
    public class EventInfo(EventData data)
    {
        public string Id { get; } = data.Id.ToString(CultureInfo.InvariantCulture);

        public string Name { get; } = data.Name;

        public string Mode { get; } = data.Mode.ToString();

        public bool IsRecurring { get; } = data.IsRecurring;

        /// <summary>
        /// Packed with the Kind it already has, without the conversion to UTC that the room times
        /// go through.
        /// </summary>
        public long StartDate { get; } = data.StartDate.ToBinary();

        public long EndDate { get; } = data.EndDate.ToBinary();

        /// <summary>
        /// Repeats the chips id once per chips cost, so that ids and amounts pair up by position:
        /// costs of 100 and 250 chips give the id twice and the amounts "100,250". Other currencies
        /// are left out, and without a chips cost both strings are empty.
        /// </summary>
        public string CostCurrencyIds { get; } = string.Join(',', GetChips(data).Select(static _ => CurrencyMethods.Chips));

        public string CostCurrencyAmounts { get; } = string.Join(',', GetChips(data).Select(static cost => cost.Amount));

        private static IEnumerable<Wallet> GetChips(EventData data) =>
            data.TicketCost.Where(static cost => cost.Currency == Currency.Chips);
    }

    /// <summary>
    /// The rewards must not be null, even for a report that sends neither ids nor amounts, because
    /// both lists are joined during construction. An empty list gives two empty strings.
    /// </summary>
    public sealed class ClassifiedEventInfo(EventData data, int position, int score, IReadOnlyList<Reward> rewards) : EventInfo(data)
    {
        public int Score { get; } = score;

        public int Position { get; } = position;

        public string RewardIds { get; } = string.Join(',', rewards.Select(static reward => reward.Id));

        public string RewardsAmounts { get; } = string.Join(',', rewards.Select(static reward => reward.Amount));
    }
}
