using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>
/// Rounds that the player has finished and the server has not counted yet. Until the server has answered, the device keeps its own copy
/// of the game or tournament. An older copy from the server would let the player play the round again.
/// </summary>
internal static class UnansweredRounds
{
    private static readonly List<(object Copy, GameRound Round)> Rounds = [];

    static UnansweredRounds() => Host.Resetting += Rounds.Clear;

    /// <summary>Awaits the answer to a round that was entered into the device's copy of the game or tournament.</summary>
    public static async Task<T> Await<T>(object copy, GameRound round, Func<Task<T>> handIn)
    {
        Rounds.Add((copy, round));
        try
        {
            return await handIn();
        }
        finally
        {
            Rounds.RemoveAll(unanswered => unanswered.Round == round);
        }
    }

    /// <summary>The server's copy. If it lacks a round that the player has finished, the device's copy.</summary>
    public static T Newest<T>(T copy)
        where T : Game =>
        Rounds.Find(unanswered => unanswered.Copy is T own && own.id == copy.id && IsOpen(copy, unanswered.Round)).Copy as T ?? copy;

    /// <summary>A tournament doesn't say which rounds it has counted, so the device's copy is used as long as any round is unanswered.</summary>
    public static Tournament? Newest(Tournament? copy) => Rounds.Find(static unanswered => unanswered.Copy is Tournament).Copy as Tournament ?? copy;

    private static bool IsOpen(Game copy, GameRound round)
    {
        copy.UpdateRounds();
        return copy.rounds?.Find(other => other.round == round.round) is { MeDone: false };
    }
}
