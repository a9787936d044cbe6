using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>
/// Rounds that the player has finished and the server has not counted yet. A copy of their game that left the server earlier would let
/// him play them again: he keeps his own copy until the answer is there.
/// </summary>
internal static class UnansweredRounds
{
    private static readonly List<(Game Game, GameRound Round)> Rounds = [];

    static UnansweredRounds() => Host.Resetting += Rounds.Clear;

    /// <summary>Awaits the answer to a round that the player has entered into his copy of the game.</summary>
    public static async Task<T> Await<T>(Game game, GameRound round, Func<Task<T>> handIn)
    {
        Rounds.Add((game, round));
        try
        {
            return await handIn();
        }
        finally
        {
            Rounds.RemoveAll(unanswered => unanswered.Round == round);
        }
    }

    /// <summary>The server's copy, unless the player has gone on since.</summary>
    public static T Newest<T>(T copy)
        where T : Game =>
        Rounds.Find(unanswered => unanswered.Game is T && unanswered.Game.id == copy.id && IsOpen(copy, unanswered.Round)).Game as T ?? copy;

    private static bool IsOpen(Game copy, GameRound round)
    {
        copy.UpdateRounds();
        return copy.rounds?.Find(other => other.round == round.round) is { MeDone: false };
    }
}
