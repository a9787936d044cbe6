using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>
/// Rounds that the player has finished, but that the server hasn't confirmed yet. Until then, the device uses its own copy of the game or tournament.
/// With the server's older copy, the player could play the round again.
/// </summary>
internal static class UnansweredRounds
{
    private static readonly List<(object Copy, GameRound Round)> Rounds = [];

    static UnansweredRounds() => Host.Resetting += Rounds.Clear;

    /// <summary>Sends a finished round. Until the server answers, the device uses its <paramref name="copy"/> of the game or tournament.</summary>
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

    /// <summary>Returns the server's copy of a game, or the device's copy while a finished round is still missing on the server.</summary>
    public static T Newest<T>(T copy)
        where T : Game =>
        Rounds.Find(unanswered => unanswered.Copy is T own && own.id == copy.id && IsOpen(copy, unanswered.Round)).Copy as T ?? copy;

    /// <summary>
    /// While a round isn't confirmed, returns the device's copy of the tournament, because the server's copy may not contain that round yet.
    /// Otherwise, returns the server's copy.
    /// </summary>
    public static Tournament? Newest(Tournament? copy) => Rounds.Find(static unanswered => unanswered.Copy is Tournament).Copy as Tournament ?? copy;

    private static bool IsOpen(Game copy, GameRound round)
    {
        copy.UpdateRounds();
        return copy.rounds?.Find(other => other.round == round.round) is { MeDone: false };
    }
}
