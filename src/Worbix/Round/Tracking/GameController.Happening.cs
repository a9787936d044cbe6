using System.Globalization;
using EventTracking;
using Worbix.Events;
using Worbix.Services;

namespace Worbix.Round;

public sealed partial class GameController
{
    private static CoreSessionPlayerPersistedData Player => CoreSessionPlayerPersistedData.Instance;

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
        GameMode.TournamentMode => GetRecurring($"{Player.GetTournamentId()}", BoardType),
        GameMode.EventMode when ActiveEventRoom.EventConfig is { } data =>
            data.m_Mode == Mode.SoloMode ? GetSolo(data) : GetRecurring($"{data.m_Id}", data.m_Name),
        _ => null,
    };

    /// <summary>Tells also which stage the player has reached, and which of its bots.</summary>
    private static Happening GetSolo(EventData data)
    {
        if (ActiveEventRoom.Room?.GetAllPlayerStates().Values.FirstOrDefault()?.SoloProgresses is [.., var stage] stages)
        {
            TrackingParameters.SetHappeningTier1Id($"{stages.Count - 1}");
            TrackingParameters.SetHappeningTier2Id($"{stage.BotProgresses.Count - 1}");
        }
        return new Happening(data.m_Name, data.m_Name, data.m_Title, data.m_InitDt, data.m_EndDt, IsRecurring: false);
    }

    /// <summary>Tells also the player's place.</summary>
    private static Happening GetRecurring(string name, string type)
    {
        var participants = ActiveEventRoom.Room?.GetAllParticipants() ?? [];
        var isListed = EventUtils.TryGetPlayerPositionInLeaderboard(Player.GetUserId(), participants, out var position);
        TrackingParameters.SetHappeningLeaderboardPosition(isListed ? position : TournamentHelper.GetWeeklyPlacement());

        var end = DateTimeOffset.Now + TournamentHelper.GetRemainingTimeSpan();
        return new Happening(name, BoardType, type, DateTime.Today, end, IsRecurring: true);
    }

    /// <param name="Type">A text, or the key of one.</param>
    private sealed record Happening(string Name, string Edition, string Type, DateTimeOffset Start, DateTimeOffset End, bool IsRecurring);
}
