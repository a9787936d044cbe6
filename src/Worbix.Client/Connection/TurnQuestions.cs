using System.Text;

namespace Worbix.Client;

/// <summary>
/// Asks the servers where the player isn't at the moment whether another person waits for them there. That takes no login: each server's data folder has
/// a file with complete questions, one for each address of the server.
/// </summary>
public static class TurnQuestions
{
    /// <summary>The name of the file in each server's data folder.</summary>
    private const string FileName = "turn";

    private const int MostAddresses = 3;

    /// <summary>The most bytes in an answer. A real one has a single byte.</summary>
    private const int LongestAnswer = 1000;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// <summary>Asks servers at all of their addresses. At some of them, another machine may answer, for example in another home.</summary>
    /// <param name="folders">The data folders of the servers.</param>
    /// <returns>Whether a server has said yes. Null if none has answered, though there were questions.</returns>
    public static async Task<bool?> HasTurn(IEnumerable<string> folders)
    {
        var questions = folders.SelectMany(Read).ToList();
        bool? hasTurn = questions.Count == 0 ? false : null;
        await foreach (var exchange in Task.WhenEach(questions.Select(
            static question => Web.Get(question, Patience, LongestAnswer, isStraight: true))))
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

    /// <summary>
    /// Stores the questions for the present server. While its router lets nobody in from elsewhere, for example because it has just been switched on, the
    /// earlier addresses stay.
    /// </summary>
    internal static void Keep(ShareTheLoveResponse answer)
    {
        string?[] addresses = [DeploymentSettings.Current.Address, answer.networkAddress, answer.outsideAddress];
        var questions = addresses.Concat(answer.outsideAddress is null ? AddressesIn(App.DataPath) : [])
            .Select(address => Invitation.Read(answer.link?.Replace("{server}", address) ?? "")?.TurnQuestion).OfType<string>();
        Write(App.DataPath, questions.Distinct().Take(MostAddresses));
    }

    /// <summary>Called at a logout. The addresses stay, because they also lead the next player to the server.</summary>
    internal static void ForgetPlayer(string folder) => Write(folder, AddressesIn(folder).Select(static address => $"{address}turn?of="));

    /// <summary>The addresses of the server that has this data folder.</summary>
    internal static IEnumerable<string> AddressesIn(string folder) => Read(folder).Select(static question => question.Split("turn?")[0]);

    private static void Write(string folder, IEnumerable<string> questions) =>
        WholeFile.TryWrite(Path.Combine(folder, FileName), Encoding.UTF8.GetBytes(string.Join('\n', questions)));

    private static string[] Read(string folder)
    {
        try
        {
            return File.ReadAllLines(Path.Combine(folder, FileName));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }
}
