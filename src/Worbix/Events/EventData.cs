namespace Worbix.Events;

/// <summary>An event that players can join for some days.</summary>
public sealed class EventData
{
    /// <summary>Rooms tell by it which event they belong to.</summary>
    public ulong m_Id { get; set; }

    public string m_Name { get; set; } = "";

    /// <summary>The key of its title.</summary>
    public string m_Title { get; set; } = "";

    /// <summary>The start in UTC.</summary>
    public DateTime m_InitDt { get; set; }

    public DateTime m_EndDt { get; set; }

    /// <summary>It begins anew with every period between its start and its end.</summary>
    public bool m_IsRecurring { get; set; }

    public EventPeriod m_EventPeriod { get; set; }

    public Mode m_Mode { get; set; }

    /// <summary>Seconds of a round that is played for it.</summary>
    public int m_RoundDuration { get; set; }

    /// <summary>What it costs to join, in each currency.</summary>
    public Wallet[] m_TicketCost { get; set; } = [];

    /// <summary>The bots of a solo event, one stage after the other.</summary>
    public SoloStage[]? m_SoloStages { get; set; }

    /// <summary>What the places of an event against others bring.</summary>
    public RangedReward[]? m_RewardRanges { get; set; }

    /// <summary>So much weaker a bot gets with every try.</summary>
    public int m_BotWinRateDecrementor { get; set; }

    public string m_VisualConfigName { get; set; } = "";

    /// <summary>Names the pictures of the bots.</summary>
    public string m_BotConfigName { get; set; } = "NOT SET";
}

public sealed record Wallet(Currency Currency, int Amount);

/// <param name="Id">The name of a product.</param>
public sealed record Reward(string Id, int Amount, string Description = "");

public enum Mode
{
    SoloMode,
    Accumulator,
    HighScore,
}

public enum EventPeriod
{
    Test,
    Hourly,
    Daily,
    Weekly,
}

public enum Currency
{
    Coins,
    Chips,
}
