using System.Globalization;
using EventTracking;
using SkylanceApi;
using Worbix.Events;
using Worbix.Services;

namespace Worbix.Round;

public sealed partial class GameController
{
    private static readonly TimeSpan LengthOfTournament = TimeSpan.FromDays(7);

    private static long TournamentId => CoreSessionPlayerPersistedData.Instance.GetTournamentId();

    /// <summary>Only the first round that a player plays in a tournament or an event reports it as started.</summary>
    private static void TrackHappening()
    {
        if (GetHappening() is not { } happening)
        {
            return;
        }
        TrackingParameters.SetHappeningEdition(happening.Edition);
        TrackingParameters.SetHappeningStartTS(happening.Start.ToString(CultureInfo.InvariantCulture));
        TrackingParameters.SetHappeningTypeTier1(LocalizationManager.LocaliseToEnglish(happening.Type));

        var reported = new EventTrackingHandler();
        reported.CleanTrackedEvents();
        if (!reported.MarkEventForTracking(happening.Name, happening.End))
        {
            Tracking.Trackhappening_started_complex(
                happening.End.ToString(CultureInfo.InvariantCulture), happening.IsRecurring, happening.Name);
        }
    }

    private static Happening? GetHappening() => currentGameMode switch
    {
        GameMode.TournamentMode => GetRecurring(TournamentId.ToString(CultureInfo.InvariantCulture), BoardType),
        GameMode.EventMode when ActiveEventRoom.EventConfig is { } data => data.m_Mode == Mode.SoloMode
            ? new Happening(data.m_Name, data.m_Name, data.m_Title, data.m_InitDt, data.m_EndDt, IsRecurring: false)
            : GetRecurring(data.m_Id.ToString(CultureInfo.InvariantCulture), data.m_Name),
        _ => null,
    };

    private static Happening GetRecurring(string name, string type) =>
        new(name, BoardType, type, DateTime.Today, GetEndOfTournament(), IsRecurring: true);

    private static DateTimeOffset GetEndOfTournament() =>
        Locator.FindReference<Skylance>()?.TessaryCache.GetCacheEntry<Tournament>(TournamentId) is { } tournament
            ? DateTimeOffset.FromUnixTimeMilliseconds(tournament.startDate + tournament.duration).ToLocalTime()
            : DateTimeOffset.Now + LengthOfTournament;

    /// <param name="Type">A text, or the key of one.</param>
    private sealed record Happening(string Name, string Edition, string Type, DateTimeOffset Start, DateTimeOffset End, bool IsRecurring);
}
