namespace Worbix.Ads;

/// <summary>The rules for offering coins for watching a video, to players who have never paid. All times are in seconds.</summary>
public sealed class NonPayersCoinRewardsSettings
{
    public bool m_Enable { get; set; }

    /// <summary>The length of the periods in which the number of videos is limited.</summary>
    public int m_TimeInterval { get; set; }

    public int m_MaxVideosPerInterval { get; set; }

    /// <summary>The number of coins for a video.</summary>
    public int m_Reward { get; set; }

    /// <summary>Players who have more coins than this get no offer. The name of this limit is wrong, but the server's settings use it.</summary>
    public int m_MinimumCoins { get; set; }

    /// <summary>The least time between two offers.</summary>
    public int m_Pacing { get; set; }

    /// <summary>After this number of refusals, the game stops asking for a while.</summary>
    public int m_MaxSkips { get; set; }

    /// <summary>For how many seconds the game makes no offers after too many refusals.</summary>
    public int m_ReactivationInterval { get; set; }
}
