namespace Worbix.Wire.Rooms;

public static class RoundBasedCommandName
{
    public const string JoinGame = "join_game";
    public const string InviteToGame = "invite_to_game";
    public const string DeclineGame = "decline_game";
    public const string SubmitRound = "submit_round";
    public const string SubmitQuality = "submit_quality";
    public const string SetInitialState = "set_initial_state";
    public const string SetPlayerEndState = "set_player_end_state";
    public const string Resign = "resign";
    public const string DoNotRecord = "do_not_record";

    /// <summary>The server reports that a player hasn't played a round in time.</summary>
    public const string TimeoutRoundPlayer = "timeout_round_player";

    /// <summary>The server reports how the game has changed the players' ratings.</summary>
    public const string RankingUpdates = "ranking_updates";
}

public sealed record RoundBasedDictionaryState
{
    /// <summary>When the round ends for players who haven't played it, in milliseconds since 1970 (UTC).</summary>
    public long TimeoutAt { get; init; }

    public int CurrentRoundIndex { get; init; }
}

public sealed record SubmitRoundDictionaryPayload
{
    public int RoundIndex { get; init; }

    public double Score { get; init; }
}

public sealed record DeclineGameDictionaryPayload
{
    public long Inviter { get; init; }
}

public sealed record InviteToGameDictionaryPayload
{
    public List<long> Invitees { get; init; } = [];
}

public sealed record TimeoutRoundPlayerDictionaryPayload
{
    public int RoundIndex { get; init; }

    public long UserId { get; init; }
}

public sealed record RankingUpdatePayload
{
    public List<RankingUpdate> UpdatedRankings { get; init; } = [];
}

/// <summary>Which recorded games are wanted. Their quality is a number that clients have sent with the recordings.</summary>
public sealed record RecordingQualityPayload
{
    public long desiredQuality { get; init; }

    public long maxQualityDeviation { get; init; }

    public static RecordingQualityPayload Create(long desiredQuality, long maxQualityDeviation) =>
        new() { desiredQuality = desiredQuality, maxQualityDeviation = maxQualityDeviation };
}
