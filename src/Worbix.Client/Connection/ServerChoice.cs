using System.Security.Cryptography;
using System.Text;

namespace Worbix.Client;

/// <summary>
/// The server that the player plays on: the program's own, called home, or a friend's. Each has a data folder of its own, because all
/// servers count their players from 1001. Home's folder is the program's, and the others lie in it. On a full disk, the player stays on
/// the same server, and the caller gets an <see cref="IOException"/>.
/// </summary>
public static class ServerChoice
{
    /// <summary>The settings that go with the player to a friend's server.</summary>
    private static readonly string[] Habits = ["language", "sound", "RotationSetting", "boardScaleSetting"];

    private static string _home = "";
    private static Visit? _visit;

    static ServerChoice() => Host.Resetting += static () => (_home, _visit) = ("", null);

    public static bool IsAway => _visit is { IsThere: true };

    /// <summary>The name of the friend's server that the player was on last. Null when there is none.</summary>
    public static string? FriendsServer => _visit is null ? null : Invitation.NameOf(_visit.Address);

    /// <summary>The player who has invited this player to the server. Null once they are friends.</summary>
    public static string? Inviter => _visit is { IsThere: true } ? _visit.Inviter : null;

    /// <summary>The player knew the game before they came to this server, and needs no introduction.</summary>
    public static bool KnowsGame => _visit is { IsThere: true, KnowsGame: true };

    private static string VisitFile => Path.Combine(_home, "friends", "visit.json");

    /// <summary>To be called when the program starts, before anything reads the player's data.</summary>
    /// <param name="home">The program's folder.</param>
    /// <param name="isAtHome">True to start at home, even if the player was on a friend's server last.</param>
    /// <returns>The settings of the friend's server; null at home.</returns>
    public static DeploymentSettings? Enter(string home, bool isAtHome = false)
    {
        _home = home;
        _visit = Read<Visit>(VisitFile);
        var settings = IsAway && !isAtHome ? ReadSettings(FolderOf(_visit!.Folder)) : null;
        if (IsAway && settings is null)
        {
            Keep(_visit! with { IsThere = false });
        }
        App.DataPath = settings is null ? home : FolderOf(_visit!.Folder);
        App.CachePath = Path.Combine(App.DataPath, "Cache");
        return settings;
    }

    /// <summary>Starts the game again on a friend's server.</summary>
    /// <param name="invitation">The invitation to that server.</param>
    /// <param name="welcome">The server's reply to the invitation.</param>
    /// <param name="isProven">
    /// Whether the server has proven its identity. Then the player's data follows it from one address to another. Otherwise the data
    /// stays with the address, so that no impostor gets it.
    /// </param>
    /// <param name="knowsGame">Whether the player needs no introduction there.</param>
    public static void GoTo(Invitation invitation, Welcome welcome, bool isProven, bool knowsGame)
    {
        var name = Convert.ToHexStringLower(
            SHA256.HashData(Encoding.UTF8.GetBytes(isProven ? welcome.Identity : $"{invitation.Server} {welcome.Settings.SharedKey}")).AsSpan(0, 8));
        welcome.Settings.Address = invitation.Server;
        welcome.Settings.Save(DeploymentFileIn(FolderOf(name)));
        Preferences.HandOn(FolderOf(name), Habits);
        Begin(new Visit(invitation.Server, name, IsThere: true, invitation.Inviter, knowsGame));
    }

    /// <summary>Goes to a server that has let the player in before. The invitation needn't be valid any more.</summary>
    /// <returns>False for a server that the player hasn't been on.</returns>
    public static bool TryReturn(Invitation invitation, bool knowsGame)
    {
        var folders = new DirectoryInfo(FolderOf(""));
        var known = folders.Exists
            ? folders.EnumerateDirectories().FirstOrDefault(folder =>
                ReadSettings(folder.FullName) is { } settings && settings.Address == invitation.Server && invitation.LeadsTo(settings))
            : null;
        if (known is not null)
        {
            Begin(new Visit(invitation.Server, known.Name, IsThere: true, invitation.Inviter, knowsGame));
        }
        return known is not null;
    }

    /// <summary>Starts the game again at home or, if the player is at home, on the friend's server that they were on last.</summary>
    public static void GoBack() => Begin(_visit! with { IsThere = !IsAway });

    public static void ForgetInviter()
    {
        if (Inviter is not null)
        {
            Keep(_visit! with { Inviter = null });
        }
    }

    private static void Begin(Visit visit)
    {
        Write(visit);
        _visit = visit;
        Host.Current.StartAgain();
    }

    private static void Keep(Visit visit)
    {
        _visit = visit;
        try
        {
            Write(visit);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Where the player is can't be kept: {exception.Message}");
        }
    }

    private static void Write(Visit visit) =>
        WholeFile.Write(VisitFile, ".new", stream => stream.Write(Encoding.UTF8.GetBytes(Json.Write(visit))));

    private static string FolderOf(string name) => Path.Combine(_home, "friends", name);

    private static string DeploymentFileIn(string folder) => Path.Combine(folder, "deployment.json");

    private static DeploymentSettings? ReadSettings(string folder) =>
        Read<DeploymentSettings>(DeploymentFileIn(folder)) is { IsComplete: true, Address: not null } settings ? settings : null;

    /// <summary>Null when there is no readable file. The player is at home then.</summary>
    private static T? Read<T>(string path)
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

    /// <param name="Folder">The name of the server's data folder.</param>
    /// <param name="IsThere">False when the player has gone home since.</param>
    private sealed record Visit(string Address, string Folder, bool IsThere, string? Inviter, bool KnowsGame);
}
