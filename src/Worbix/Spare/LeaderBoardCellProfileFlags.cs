namespace Worbix.Events;

/// <summary>What all rows of a leaderboard share.</summary>
public static class LeaderBoardCellProfileFlags
{
    static LeaderBoardCellProfileFlags() => Host.Resetting += static () => IsFetchingProfile = false;

    /// <summary>A row looks up its player's record before it opens his page.</summary>
    public static bool IsFetchingProfile { get; set; }
}
