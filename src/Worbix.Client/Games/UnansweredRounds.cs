using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>
/// Rounds that the player has finished and the server has not counted yet. A copy of their game or tournament that left the server
/// earlier would let him play them again, or once more for free: he keeps his own copy until the answer is there.
/// </summary>
internal static class UnansweredRounds
{
    private static readonly List<(object Copy, GameRound Round)> Rounds = [];

    static UnansweredRounds() => Host.Resetting += Rounds.Clear;

    /// <summary>Awaits the answer to a round that the player has entered into his copy of the game or tournament.</summary>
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

    /// <summary>The server's copy, unless the player has gone on since.</summary>
    public static T Newest<T>(T copy)
        where T : Game =>
        Rounds.Find(unanswered => unanswered.Copy is T own && own.id == copy.id && IsOpen(copy, unanswered.Round)).Copy as T ?? copy;

    /// <summary>A tournament doesn't tell which rounds it counts.</summary>
    public static Tournament? Newest(Tournament? copy) => Rounds.Find(static unanswered => unanswered.Copy is Tournament).Copy as Tournament ?? copy;

    private static bool IsOpen(Game copy, GameRound round)
    {
        copy.UpdateRounds();
        return copy.rounds?.Find(other => other.round == round.round) is { MeDone: false };
    }
}
