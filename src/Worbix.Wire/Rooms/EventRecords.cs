namespace Worbix.Wire.Rooms;

public static class CommandName
{
    /// <summary>Replaces all data that the room contains for the player.</summary>
    public const string UpdateParticipantState = "update_participant_state";

    /// <summary>The server reports that the event is over and rewards can be collected.</summary>
    public const string EndEvent = "end_event";
}

/// <summary>The times of an event, in milliseconds since 1970 (UTC).</summary>
public sealed record EventDictionaryState
{
    public long WillEndEventAtUtc { get; init; }

    /// <summary>After the event has ended, players can claim their rewards until this time.</summary>
    public long WillFinishAtUtc { get; init; }

    public long StartedEventAtUtc { get; init; }
}

public sealed record LeagueScoreUpdate
{
    public long AddScore { get; init; }

    public long TotalScore { get; init; }
}

[GenericPayload(nameFormatting = NameFormatting.SnakeCase)]
public sealed record LeagueScoreReport
{
    public long Score { get; init; }
}
