using System.Globalization;
using Worbix.Client.Rooms;
using Worbix.Events;

namespace Worbix.Round;

public sealed partial class GameController
{
    private static CoreSessionPlayerPersistedData Player => Backend.Player.corePlayerData;

    /// <summary>
    /// Reports once that a tournament or an event has started for the player. An event is reported in its first round. A tournament is reported in
    /// its second round, because the server gives the tournament its number only after the first round.
    /// </summary>
    private static void TrackHappening()
    {
        if (GetHappening() is not { } happening)
        {
            return;
        }
        TrackingParameters.SetHappeningEdition(happening.Edition);
        TrackingParameters.SetHappeningStartTS(happening.Start.ToString(CultureInfo.InvariantCulture));
        TrackingParameters.SetHappeningTypeTier1(LocalizationManager.LocaliseToEnglish(happening.Type));
        TrackingParameters.SetHappeningTier1Id(happening.Stage?.ToString(CultureInfo.InvariantCulture));
        TrackingParameters.SetHappeningTier2Id(happening.Bot?.ToString(CultureInfo.InvariantCulture));
        TrackingParameters.SetHappeningLeaderboardPosition(happening.Place);

        if (happening.Name is not { } name)
        {
            return;
        }
        var reported = new EventTrackingHandler();
        reported.CleanTrackedEvents();
        if (!reported.MarkEventForTracking(name, happening.End))
        {
            Tracking.Trackhappening_started_complex(
                happening.End.ToString(CultureInfo.InvariantCulture), happening.IsRecurring, name);
        }
    }

    private static Happening? GetHappening() => currentGameMode switch
    {
        GameMode.TournamentMode => GetRecurring(TournamentHelper.Held?.tournamentId is > 0 and var number ? $"{number}" : null, BoardType),
        GameMode.EventMode when ActiveEventRoom.EventConfig is { } data =>
            data.Mode == Mode.SoloMode ? GetSolo(data) : GetRecurring($"{data.Id}", data.Name),
        _ => null,
    };

    private static Happening GetSolo(EventData data)
    {
        var stages = ActiveEventRoom.Room?.GetAllPlayerStates().Values.FirstOrDefault()?.SoloProgresses;
        return new Happening(data.Name, data.Name, data.Title, InUtc(data.StartDate), InUtc(data.EndDate), IsRecurring: false)
        {
            Stage = stages is { Count: > 0 } ? stages.Count - 1 : null,
            Bot = stages?.LastOrDefault()?.BotProgresses.Count - 1,
        };

        static DateTimeOffset InUtc(DateTime date) => DateTime.SpecifyKind(date, DateTimeKind.Utc);
    }

    private static Happening GetRecurring(string? name, string type)
    {
        var participants = ActiveEventRoom.Room?.GetAllParticipants() ?? [];
        var end = WallClock.Now + TournamentHelper.GetRemainingTimeSpan();
        return new Happening(name, BoardType, type, WallClock.Today, end, IsRecurring: true)
        {
            Place = EventUtils.TryGetPlayerPositionInLeaderboard(Player.GetUserId(), participants, out var position)
                ? position
                : TournamentHelper.GetWeeklyPlacement(),
        };
    }

    /// <param name="Name">Null for a tournament that has no number yet.</param>
    /// <param name="Type">What kind of event this is: a name, or the translation key of a title.</param>
    private sealed record Happening(string? Name, string Edition, string Type, DateTimeOffset Start, DateTimeOffset End, bool IsRecurring)
    {
        public long? Place { get; init; }

        public int? Stage { get; init; }

        public int? Bot { get; init; }
    }
}
