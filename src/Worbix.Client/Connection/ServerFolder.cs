using System.Security.Cryptography;
using System.Text;

namespace Worbix.Client;

/// <summary>
/// The data folder of one server. Beside the player's data, it has what the device must know before a login: the server's settings and addresses, and
/// whether its last player has logged out.
/// </summary>
public sealed record ServerFolder(string FullName)
{
    /// <summary>How many addresses the device remembers for a server.</summary>
    private const int MostAddresses = 3;

    /// <summary>
    /// True if the last player on this server has logged out, here or on another server, and nobody has logged in since. The game must then delete what
    /// it still has of that player, and ask who wants to play.
    /// </summary>
    public bool IsLoggedOut => File.Exists(LogoutMark);

    internal string Name => Path.GetFileName(FullName);

    /// <summary>The settings that a friend's server has sent. Null if they can't be read, and for the player's own server.</summary>
    internal DeploymentSettings? Settings
    {
        get
        {
            if (Read<DeploymentSettings>(SettingsFile) is not { IsComplete: true, Address: not null } settings)
            {
                return null;
            }
            // Versions of the game that spoke to friends without TLS didn't keep the identity. No machine has this one, so the player needs a new link.
            settings.Identity ??= "";
            return settings;
        }
    }

    /// <summary>
    /// Complete questions to the server, one for each of its addresses: does another person wait for the player? They need no login, because they contain
    /// the text that stands for the player in links.
    /// </summary>
    internal string[] TurnQuestions
    {
        get
        {
            try
            {
                return File.ReadAllLines(QuestionFile);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                return [];
            }
        }
    }

    internal IEnumerable<string> Addresses => TurnQuestions.Select(static question => question.Split("turn?")[0]);

    private string SettingsFile => Path.Combine(FullName, "deployment.json");

    private string LogoutMark => Path.Combine(FullName, "logout");

    private string QuestionFile => Path.Combine(FullName, "turn");

    /// <summary>Called when a player has logged in on this server.</summary>
    public void LogIn() => WholeFile.TryDelete(LogoutMark);

    /// <summary>Marks that the player has left. The server's addresses stay, because they also lead the next player to it.</summary>
    internal void LogOut()
    {
        WholeFile.TryWrite(LogoutMark, []);
        KeepQuestions(Addresses.Select(static address => $"{address}turn?of="));
    }

    /// <summary>
    /// The name of the folder for a server, wherever it is. It isn't the server's identity, because earlier versions of the game have named folders like this.
    /// </summary>
    internal static string NameFor(Welcome welcome) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(welcome.PublicKey)).AsSpan(0, 8));

    /// <summary>Reads a file of the device. Null if there is none, or if it is damaged.</summary>
    internal static T? Read<T>(string path)
        where T : class
    {
        try
        {
            return File.Exists(path) ? Json.Read<T>(File.ReadAllText(path)) : null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or Newtonsoft.Json.JsonException)
        {
            Log.Error($"{path} can't be read: {exception.Message}");
            return null;
        }
    }

    internal void Keep(DeploymentSettings settings) => settings.Save(SettingsFile);

    /// <summary>
    /// Keeps the address at which the player has reached the server and, for a friend's server, those that it has named. While its router lets nobody in from
    /// elsewhere, for example because it has just been switched on, the earlier addresses stay.
    /// </summary>
    internal void Keep(ShareTheLoveResponse answer, string? reached)
    {
        string?[] addresses = Settings is null ? [reached]
            : [reached, answer.networkAddress, answer.outsideAddress, .. answer.outsideAddress is null ? Addresses : []];
        KeepQuestions(addresses
            .Select(address => Invitation.Read(answer.link?.Replace("{server}", address) ?? "")?.TurnQuestion).OfType<string>());
    }

    private void KeepQuestions(IEnumerable<string> questions) =>
        WholeFile.TryWrite(QuestionFile, Encoding.UTF8.GetBytes(string.Join('\n', questions.Distinct().Take(MostAddresses))));
}
