namespace Worbix.Client;

/// <summary>
/// Asks the servers where the player isn't at the moment whether another person waits for them there. That takes no login: each server's data folder has
/// complete questions.
/// </summary>
public static class TurnQuestions
{
    /// <summary>The most bytes in an answer. A real one has a single byte.</summary>
    private const int LongestAnswer = 1000;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// <summary>Asks servers at all of their addresses. At some of them, another machine may answer, for example in another home.</summary>
    /// <param name="folders">The data folders of the servers.</param>
    /// <returns>Whether a server has said yes. Null if none has answered, though there were questions.</returns>
    public static async Task<bool?> HasTurn(IEnumerable<ServerFolder> folders)
    {
        var exchanges = folders.SelectMany(Ask).ToList();
        bool? hasTurn = exchanges.Count == 0 ? false : null;
        await foreach (var exchange in Task.WhenEach(exchanges))
        {
            var answer = await exchange;
            if (answer.Body is [(byte)'1'])
            {
                return true;
            }
            hasTurn = answer.Status == 0 ? hasTurn : false;
        }
        return hasTurn;
    }

    private static IEnumerable<Task<WebAnswer>> Ask(ServerFolder folder)
    {
        var key = Welcome.Check(folder.Settings?.Identity);
        return folder.TurnQuestions.Select(question => Web.Get(question, Patience, LongestAnswer, key));
    }
}
