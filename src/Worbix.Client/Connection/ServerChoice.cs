using System.Security.Cryptography;
using System.Text;

namespace Worbix.Client;

/// <summary>
/// Chooses the server on which the player plays: the program's own server, called "home", or a friend's server. Player ids begin at 1001 on every
/// server, so each server needs its own data folder. The home server uses the program's data folder. The folders of the other servers are inside it.
/// If the disk is full, changing the server fails with an <see cref="IOException"/>.
/// </summary>
public static class ServerChoice
{
    /// <summary>The settings that are copied when the player goes to a friend's server.</summary>
    private static readonly string[] Habits = ["language", "sound", "RotationSetting", "boardScaleSetting"];

    private static string? _home;
    private static Visit? _visit;

    static ServerChoice() => Host.Resetting += static () => (_home, _visit, HasJustArrived) = (null, null, false);

    public static bool IsAway => _visit is { IsThere: true };

    /// <summary>The name of the friend whose server the player used last, or else the name of that server. Null if there is none.</summary>
    public static string? Friend => _visit?.Friend;

    /// <summary>
    /// On the home server: the last visit to each friend's server, the latest first. On a friend's server: only the present visit, because the way to
    /// the other friends leads home.
    /// </summary>
    public static IReadOnlyList<Visit> Visits => _visit is null ? [] : IsAway ? [_visit] : [_visit, .. _visit.Others ?? []];

    /// <summary>Identifies the player whose invitation led to this server. Null on the home server, and once the two players are friends.</summary>
    public static string? Inviter => _visit is { IsThere: true } ? _visit.Inviter : null;

    /// <summary>The number of the language in which that player plays. Null if the invitation doesn't name it.</summary>
    public static int? InviterLanguage => _visit?.InviterLanguage;

    /// <summary>
    /// The name that the player had on the server that they used before. Players with such a name skip the tutorial. Null for players who have never
    /// changed the server, and for new players.
    /// </summary>
    public static string? EarlierName => _visit?.EarlierName;

    /// <summary>True if the friend's server had proven its identity when the player came. The game then recognises it at any address.</summary>
    internal static bool IsRecognised => _visit?.Folder != NameFor(DeploymentSettings.Current);

    /// <summary>True if the player has just changed the server, and this is the first start after it.</summary>
    public static bool HasJustArrived { get; private set; }

    /// <summary>
    /// True if the last player on this server has logged out, here or on another server, and nobody has logged in since. The game must then delete what
    /// it still has of that player, and ask who wants to play.
    /// </summary>
    public static bool IsLoggedOut => File.Exists(LogoutMarkIn(App.DataPath));

    /// <summary>The data folders of all servers on which this device has played, the home server's first.</summary>
    public static IEnumerable<string> Folders =>
        Directory.Exists(FolderOf("")) ? Directory.EnumerateDirectories(FolderOf("")).Prepend(Home) : [Home];

    /// <summary>
    /// The data folders of the servers to which the visit's row on the home screen leads: the friend's server. On that server, the row leads home, and
    /// from there to all other friends.
    /// </summary>
    /// <param name="visit">One of <see cref="Visits"/>.</param>
    public static IEnumerable<string> FoldersBehind(Visit visit) =>
        IsAway ? Folders.Where(static folder => folder != App.DataPath) : [FolderOf(visit.Folder)];

    /// <summary>The program's data folder. Until a server is chosen, it is the only one.</summary>
    private static string Home => _home ?? App.DataPath;

    private static string VisitFile => Path.Combine(Home, "friends", "visit.json");

    /// <summary>Chooses the server and the data folder for this run of the program. Must be called before the player's data is read.</summary>
    /// <param name="home">The program's data folder.</param>
    /// <param name="isAtHome">True to start on the home server, even if the player last used a friend's server.</param>
    /// <returns>The settings of the friend's server. Null for the home server.</returns>
    public static DeploymentSettings? Enter(string home, bool isAtHome = false)
    {
        _home = home;
        _visit = Read<Visit>(VisitFile);
        var settings = IsAway && !isAtHome ? ReadSettings(FolderOf(_visit!.Folder)) : null;
        HasJustArrived = _visit is { IsNew: true };
        if (_visit is not null)
        {
            Keep(_visit with { IsThere = settings is not null, IsNew = false });
        }
        App.DataPath = settings is null ? home : FolderOf(_visit!.Folder);
        App.CachePath = Path.Combine(App.DataPath, "Cache");
        return settings;
    }

    /// <summary>Restarts the game on a friend's server.</summary>
    /// <param name="invitation">The invitation to that server.</param>
    /// <param name="welcome">The server's reply to the invitation.</param>
    /// <param name="isProven">
    /// True if the server has proven its identity. The device then finds the player's data for this server, even if the server's address has changed.
    /// Otherwise, each address has its own data, because a false server could claim any identity.
    /// </param>
    /// <param name="playerName">The player's name on the present server. Null for a new player.</param>
    /// <param name="hasSameTerms">True if both servers have the same terms of service. If the player has accepted them, they aren't asked again.</param>
    public static void GoTo(Invitation invitation, Welcome welcome, bool isProven, string? playerName, bool hasSameTerms)
    {
        welcome.Settings.Address = invitation.Server;
        var name = isProven ? NameFor(welcome.Identity) : NameFor(welcome.Settings);
        welcome.Settings.Save(DeploymentFileIn(FolderOf(name)));
        Preferences.HandOn(FolderOf(name), hasSameTerms ? [.. Habits, "HasAcceptedTerms"] : Habits);
        Begin(Visit.By(invitation, name, playerName));
    }

    /// <summary>Restarts the game on a friend's server that the player has used before, even if the invitation is no longer valid.</summary>
    /// <returns>False if the player hasn't used this server before.</returns>
    public static bool TryReturn(Invitation invitation, string? playerName)
    {
        var known = FindFolder(invitation);
        if (known is not null)
        {
            Begin(Visit.By(invitation, Path.GetFileName(known), playerName));
        }
        return known is not null;
    }

    /// <summary>The same invitation with another address of its server. Null if the player hasn't used this server before, or knows only one address.</summary>
    public static Invitation? FindOther(Invitation invitation) =>
        FindFolder(invitation) is { } known && TurnQuestions.AddressesIn(known).FirstOrDefault(address => address != invitation.Server) is { } other
            ? invitation with { Server = other }
            : null;

    /// <summary>Restarts the game on the home server, if the invitation leads there. A friend who plays there may have sent it.</summary>
    /// <returns>False if the player is already there, or if the invitation leads to another server.</returns>
    public static bool TryGoHome(Invitation invitation, string? playerName)
    {
        var leadsHome = IsAway && Read<DeploymentSettings>(DeploymentFileIn(Path.Combine(Home, "server"))) is { } own && invitation.LeadsTo(own);
        if (leadsHome)
        {
            GoBack(_visit!, playerName);
        }
        return leadsHome;
    }

    /// <summary>Restarts the game on the home server or, if the player is already there, on a friend's server.</summary>
    /// <param name="visit">One of <see cref="Visits"/>.</param>
    /// <param name="playerName">The player's name on the present server. Null if nobody is logged in, and for a new player.</param>
    public static void GoBack(Visit visit, string? playerName) => Begin(visit with { IsThere = !IsAway, EarlierName = playerName ?? EarlierName });

    /// <summary>Whether this is the server to which the player has gone, and not another machine that answers at its address.</summary>
    internal static bool IsPresent(Welcome welcome) => NameFor(welcome.Identity) == _visit!.Folder;

    public static void ForgetInviter()
    {
        if (Inviter is not null)
        {
            Keep(_visit! with { Inviter = null });
        }
    }

    /// <summary>Called when a logout begins, because the program may end before the logout does.</summary>
    /// <param name="isEverywhere">
    /// True if the player wants to leave this device. Somebody else may use it next, so the logout counts for all servers. False if only this server has
    /// logged them out.
    /// </param>
    public static void LogOut(bool isEverywhere)
    {
        if (isEverywhere && _visit is not null)
        {
            Keep(_visit with { EarlierName = null });
        }
        foreach (var folder in isEverywhere ? Folders : [App.DataPath])
        {
            WholeFile.TryWrite(LogoutMarkIn(folder), []);
            TurnQuestions.ForgetPlayer(folder);
        }
    }

    /// <summary>Called when a player has logged in on this server.</summary>
    public static void LogIn() => WholeFile.TryDelete(LogoutMarkIn(App.DataPath));

    private static void Begin(Visit visit)
    {
        Visit[] known = _visit is null ? [] : [_visit with { Others = null }, .. _visit.Others ?? []];
        visit = visit with
        {
            IsNew = true,
            // Somebody else may invite the player to a server that they know. It keeps its name.
            InviterName = Array.Find(known, other => other.Folder == visit.Folder)?.InviterName ?? visit.InviterName,
            Others = [.. known.Where(other => other.Folder != visit.Folder)],
        };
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

    /// <summary>The name of the data folder for a server that has proven its identity.</summary>
    private static string NameFor(string identity) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(identity)).AsSpan(0, 8));

    /// <summary>The name of the data folder for any other server.</summary>
    private static string NameFor(DeploymentSettings settings) => NameFor($"{settings.Address} {settings.SharedKey}");

    /// <summary>The data folder of the friend's server to which the invitation leads. Null if the player hasn't used this server before.</summary>
    private static string? FindFolder(Invitation invitation) =>
        Folders.Skip(1).FirstOrDefault(folder =>
            ReadSettings(folder) is { } settings && invitation.LeadsTo(settings)
            && (settings.Address == invitation.Server || TurnQuestions.AddressesIn(folder).Contains(invitation.Server)));

    private static string FolderOf(string name) => Path.Combine(Home, "friends", name);

    private static string LogoutMarkIn(string folder) => Path.Combine(folder, "logout");

    private static string DeploymentFileIn(string folder) => Path.Combine(folder, "deployment.json");

    private static DeploymentSettings? ReadSettings(string folder) =>
        Read<DeploymentSettings>(DeploymentFileIn(folder)) is { IsComplete: true, Address: not null } settings ? settings : null;

    /// <summary>Returns null if there is no readable file. The player then uses the home server.</summary>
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
}
