using Newtonsoft.Json;

namespace Worbix.Wire.Games;

/// <summary>How far a player has come in an event. It lies on the server, in the event's room.</summary>
public sealed class EventPlayerState
{
    [JsonProperty("m_Score")]
    public int Score { get; set; }

    /// <summary>
    /// For events in which the points of all rounds add up: how many points each of the player's devices has brought. No device knows which
    /// points another one has yet to report. Null in other events.
    /// </summary>
    [JsonProperty("m_Gained", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, int>? Gained { get; set; }

    [JsonProperty("m_HasClaimedReward")]
    public bool HasClaimedReward { get; set; }

    /// <summary>The stages reached so far; null in events that are played against others.</summary>
    [JsonProperty("m_SoloProgresses")]
    public List<StageProgress>? SoloProgresses { get; set; }

    // Older versions of the game wrote these two without "m_".

    [JsonProperty("Score")]
    private int FormerScore { set => Score = value; }

    [JsonProperty("HasClaimedReward")]
    private bool FormerHasClaimedReward { set => HasClaimedReward = value; }
}

public sealed class StageProgress
{
    /// <summary>The bots met so far.</summary>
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
    /// <summary>The bot may be played without waiting.</summary>
    [JsonProperty("m_Unlocked")]
    public bool Unlocked { get; set; }

    /// <summary>When the player met the bot or last lost to it, in UTC.</summary>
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
