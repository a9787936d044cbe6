namespace Worbix.Events;

public static class LeaderBoardCellProfileFlags
{
    static LeaderBoardCellProfileFlags() => Host.Resetting += static () => IsFetchingProfile = false;

    /// <summary>True while a row loads its player's record, before it opens that player's page.</summary>
    public static bool IsFetchingProfile { get; set; }
}
