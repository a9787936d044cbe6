namespace Worbix.Events;

/// <summary>An event that players can join for some days.</summary>
public sealed class EventData
{
    /// <summary>The key of its title.</summary>
    public string m_Title { get; set; } = "";

    /// <summary>The start in UTC.</summary>
    public DateTime m_InitDt { get; set; }

    public Mode m_Mode { get; set; }
}

public enum Mode
{
    SoloMode,
    Accumulator,
    HighScore,
}
