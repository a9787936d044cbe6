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
    private static readonly string[] Habits = ["sound", "RotationSetting", "boardScaleSetting"];

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private static ServerFolder? _home;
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

    /// <summary>Identifies the player whose invitation led to this server. Null on the home server, and once the invitation is accepted.</summary>
    public static string? Inviter => _visit is { IsThere: true } ? _visit.Inviter : null;

    /// <summary>The number of the language in which that player plays. Null on the home server, and if the invitation doesn't name it.</summary>
    public static int? InviterLanguage => _visit is { IsThere: true } ? _visit.InviterLanguage : null;

    /// <summary>
    /// The name that the player had on the server that they used before. Players with such a name skip the tutorial. Null for players who have never
    /// changed the server, and for new players.
    /// </summary>
    public static string? EarlierName => _visit?.EarlierName;

    /// <summary>True if the player has just changed the server, and this is the first start after it.</summary>
    public static bool HasJustArrived { get; private set; }

    /// <summary>The data folder of the present server.</summary>
    public static ServerFolder Folder => new(App.DataPath);

    /// <summary>
    /// The data folders of the servers to which the visit's row on the home screen leads: the friend's server. On that server, the row leads home, and
    /// from there to all other friends.
    /// </summary>
    /// <param name="visit">One of <see cref="Visits"/>.</param>
    public static IEnumerable<ServerFolder> FoldersBehind(Visit visit) =>
        IsAway ? FriendFolders.Prepend(Home).Where(static folder => folder != Folder) : [FolderOf(visit.Folder)];

    /// <summary>The program's data folder. Until a server is chosen, it is the only one.</summary>
    internal static ServerFolder Home => _home ?? Folder;

    private static string Friends => Path.Combine(Home.FullName, "friends");

    private static string VisitFile => Path.Combine(Friends, "visit.json");

    /// <summary>
    /// A file that exists while the game starts on a friend's server. If it is still there at the next start, something on that server may have stopped the
    /// game, and the player had no way home.
    /// </summary>
    private static string StartMark => Path.Combine(Friends, "start");

    /// <summary>The data folders of all friends' servers on which this device has played.</summary>
    private static IEnumerable<ServerFolder> FriendFolders =>
        Directory.Exists(Friends) ? Directory.EnumerateDirectories(Friends).Select(static path => new ServerFolder(path)) : [];

    /// <summary>Chooses the server and the data folder for this run of the program. Must be called before the player's data is read.</summary>
    /// <param name="home">The program's data folder.</param>
    /// <param name="isAtHome">True to start on the home server, even if the player last used a friend's server.</param>
    /// <returns>The settings of the friend's server. Null for the home server.</returns>
    public static DeploymentSettings? Enter(string home, bool isAtHome = false)
    {
        _home = new ServerFolder(home);
        _visit = ServerFolder.Read<Visit>(VisitFile);
        var settings = IsAway && !isAtHome && !File.Exists(StartMark) ? FolderOf(_visit!.Folder).Settings : null;
        if (settings is not null)
        {
            WholeFile.TryWrite(StartMark, []);
        }
        HasJustArrived = _visit is { IsNew: true };
        if (_visit is not null)
        {
            Keep(_visit with { IsThere = settings is not null, IsNew = false });
        }
        App.DataPath = settings is null ? home : FolderOf(_visit!.Folder).FullName;
        App.CachePath = Path.Combine(App.DataPath, "Cache");
        return settings;
    }

    /// <summary>Called when the player has had time to go home, and when the game ends as it should. The next start may lead to the same server.</summary>
    public static void FinishStart() => WholeFile.TryDelete(StartMark);

    /// <summary>Asks a friend's server for what it sends to new clients.</summary>
    /// <returns>The welcome is null if the answer doesn't come from the server that the invitation means.</returns>
    public static async Task<(WebAnswer Answer, Welcome? Welcome)> Knock(Invitation invitation)
    {
        var challenge = RandomNumberGenerator.GetHexString(32);
        var answer = await Web.Get(invitation.GetDoor(challenge), Patience, Invitation.MaxLength, Welcome.Check(invitation.Identity));
        return (answer, invitation.Open(answer.Body) is { } welcome && welcome.IsFrom(invitation, challenge) ? welcome : null);
    }

    /// <summary>Restarts the game on a friend's server.</summary>
    /// <param name="invitation">The invitation to that server.</param>
    /// <param name="welcome">The server's reply to the invitation.</param>
    /// <param name="playerName">The player's name on the present server. Null for a new player.</param>
    /// <param name="hasSameTerms">True if both servers have the same terms of service. If the player has accepted them, they aren't asked again.</param>
    public static void GoTo(Invitation invitation, Welcome welcome, string? playerName, bool hasSameTerms)
    {
        var folder = FolderOf(ServerFolder.NameFor(welcome));
        (welcome.Settings.Address, welcome.Settings.Identity) = (invitation.Server, invitation.Identity);
        folder.Keep(welcome.Settings);
        Preferences.HandOn(folder.FullName, hasSameTerms ? [.. Habits, "HasAcceptedTerms"] : Habits);
        Begin(Visit.By(invitation, folder.Name, playerName));
    }

    /// <summary>Restarts the game on a friend's server that the player has used before, even if the invitation is no longer valid.</summary>
    /// <returns>False if the player hasn't used this server before.</returns>
    public static bool TryReturn(Invitation invitation, string? playerName)
    {
        var known = FindFolder(invitation);
        if (known is not null)
        {
            Begin(Visit.By(invitation, known.Name, playerName));
        }
        return known is not null;
    }

    /// <summary>The same invitation with another address of its server. Null if the player hasn't used this server before, or knows only one address.</summary>
    public static Invitation? FindOther(Invitation invitation) =>
        FindFolder(invitation)?.Addresses.FirstOrDefault(address => address != invitation.Server) is { } other
            ? invitation with { Server = other }
            : null;

    /// <summary>Restarts the game on the home server, if the invitation leads there. A friend who plays there may have sent it.</summary>
    /// <returns>False if the player is already there, or if the invitation leads to another server.</returns>
    public static bool TryGoHome(Invitation invitation, string? playerName)
    {
        var leadsHome = IsAway && ServerFolder.Read<DeploymentSettings>(Path.Combine(Home.FullName, "server", "deployment.json")) is { } own
            && invitation.LeadsTo(own);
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

    /// <summary>Called when the player has accepted the invitation that led to this server.</summary>
    public static void MeetInviter()
    {
        if (Inviter is not null)
        {
            Keep(_visit! with { Inviter = null, MetInviter = _visit.MetInviter ?? Inviter });
        }
    }

    /// <summary>Called for a new account. On a device that several people use, the inviter has only met the one who came first.</summary>
    public static void ExpectInviter()
    {
        if (IsAway)
        {
            Keep(_visit! with { Inviter = _visit.Inviter ?? _visit.MetInviter });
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
        foreach (var folder in isEverywhere ? FriendFolders.Prepend(Home) : [Folder])
        {
            folder.LogOut();
        }
    }

    private static void Begin(Visit visit)
    {
        Visit[] known = _visit is null ? [] : [_visit with { Others = null }, .. _visit.Others ?? []];
        var earlier = Array.Find(known, other => other.Folder == visit.Folder);
        visit = visit with
        {
            IsNew = true,
            // Somebody else may invite the player to a server that they know. It stays the server of the friend who was first.
            InviterName = earlier?.InviterName ?? visit.InviterName,
            MetInviter = earlier?.MetInviter,
            Others = [.. known.Where(other => other.Folder != visit.Folder && Directory.Exists(FolderOf(other.Folder).FullName))],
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

    /// <summary>The data folder of the friend's server to which the invitation leads. Null if the player hasn't used this server before.</summary>
    private static ServerFolder? FindFolder(Invitation invitation) =>
        FriendFolders.FirstOrDefault(folder => folder.Settings is { } settings && invitation.LeadsTo(settings));

    private static ServerFolder FolderOf(string name) => new(Path.Combine(Friends, name));
}
