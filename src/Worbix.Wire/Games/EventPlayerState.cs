using Newtonsoft.Json;

namespace Worbix.Wire.Games;

/// <summary>A player's progress in an event. It is stored on the server, in the event's room.</summary>
public sealed class EventPlayerState
{
    [JsonProperty("m_Score")]
    public int Score { get; set; }

    /// <summary>
    /// The points that the player has won on each of their devices. The server adds up the points of all devices, because a device only knows its
    /// own. Null in events whose score isn't the sum of several rounds.
    /// </summary>
    [JsonProperty("m_Gained", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, int>? Gained { get; set; }

    [JsonProperty("m_HasClaimedReward")]
    public bool HasClaimedReward { get; set; }

    /// <summary>The stages that the player has reached. Null in events against other players.</summary>
    [JsonProperty("m_SoloProgresses")]
    public List<StageProgress>? SoloProgresses { get; set; }
}

public sealed class StageProgress
{
    /// <summary>The bots that the player has met.</summary>
    [JsonProperty("m_BotProgresses")]
    public List<BotProgress> BotProgresses { get; set; } = [];

    /// <summary>How many bots the player must beat.</summary>
    [JsonProperty("m_StageRounds")]
    public int StageRounds { get; set; }

    [JsonProperty("m_Claimed")]
    public bool Claimed { get; set; }

    public bool IsClaimable() => !Claimed && BotProgresses.Count(static bot => bot.IsBeat) == StageRounds;
}

public sealed class BotProgress
{
    /// <summary>True if the player can play against the bot without waiting.</summary>
    [JsonProperty("m_Unlocked")]
    public bool Unlocked { get; set; }

    /// <summary>When the wait for the next match against this bot began, in UTC: when the player reached the bot, or last lost against it.</summary>
    [JsonProperty("m_EnteringDateTime")]
    public DateTime EnteringDateTime { get; set; }

    [JsonProperty("m_BotScore")]
    public int BotScore { get; set; }

    [JsonProperty("m_PlayerScore")]
    public int PlayerScore { get; set; }

    [JsonProperty("m_IsBeat")]
    public bool IsBeat { get; set; }

    [JsonProperty("m_TryCount")]
    public int TryCount { get; set; }
}
