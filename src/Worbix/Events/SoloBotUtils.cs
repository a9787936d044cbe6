namespace Worbix.Events;

/// <summary>How the opponents that the game plays itself do in single rounds.</summary>
public static class SoloBotUtils
{
    /// <summary>A score around the player's own: a bot that wins less often stays further below it, but never at the same score.</summary>
    public static int GetBotScore(int playerScore, int botWinRate, int botWinRateDecrementor, int tryCount, int boosterCount)
    {
        var most = botWinRate - botWinRateDecrementor * tryCount;
        var score = Math.Max(1, playerScore + Random.Shared.Next(most - 100, most));
        return score == playerScore ? score - 1 : score;
    }
}
