/*
 * Keeps the logged-in player's record under the key "player" and gives the rest of the game typed
 * access to it. Getters read through Data, which creates a record when there is none, so they
 * return defaults instead of failing before a login. Setters go through UpdateData with a small
 * change to the record. A server answer enters through Set, which the record spreads over its own
 * fields according to the answer's type. Progress and team are held in separate storage classes
 * that convert from and to the server's types, and either can be null.
 */
using Newtonsoft.Json;
using SkylanceApi;
using Worbix.Wire;

namespace Worbix.Services;

/// <summary>The player who is logged in on this machine, remembered over restarts.</summary>
public sealed class CoreSessionPlayerPersistedData() : SkylancePersistedData<CoreSessionPlayerData>("player")
{
    /// <summary>
    /// A reset replaces the whole object, so callers should read Instance anew each time; a
    /// reference kept across a reset still points to the old one.
    /// </summary>
    static CoreSessionPlayerPersistedData() => Host.Resetting += static () => Instance = new CoreSessionPlayerPersistedData();

    public static CoreSessionPlayerPersistedData Instance { get; private set; } = new();

    private CoreSessionPlayerData Data => GetOrCreateNew();

    /// <summary>0 when nobody is known.</summary>
    public long GetUserId() => Data.UserId;

    public string? GetUsername() => Data.Username;

    public string? GetUsernameForTag() => Data.UsernameForTag;

    public string? GetUsernameDigitTag() => Data.UsernameDigitTag;

    public string? GetUserNameStripped() => Data.GetUserNameStripped();

    /// <summary>A name that the server made up doesn't count, unless the player has a name for the tag.</summary>
    public bool HasUsername() =>
        (!string.IsNullOrEmpty(Data.Username) && !Data.Username.StartsWith("auto", StringComparison.OrdinalIgnoreCase))
        || !string.IsNullOrEmpty(Data.UsernameForTag);

    /// <summary>Plays under the name that the server gave to a guest.</summary>
    public bool IsUnnamedGuest() => Data.Username?.StartsWith($"guest_{Data.UserId}", StringComparison.Ordinal) == true;

    public string? GetEmail() => Data.Email;

    public string? GetPassword() => Data.Password;

    public int GetAvatarId() => Data.AvatarId;

    public List<long> GetBlockedUsers() => Data.BlockedUsers;

    public string? GetFirebaseToken() => Data.FirebaseToken;

    public bool HasFirebaseToken() => !string.IsNullOrEmpty(Data.FirebaseToken);

    public string? GetLocale() => Data.Locale;

    public bool GetPayer() => Data.Payer;

    public bool IsOrganicInstall() => Data.IsOrganicInstall;

    public int GetRanking() => Data.Ranking;

    public long GetTournamentId() => Data.TournamentId;

    public int GetUserExperience() => Data.UserProgress?.UserExperience ?? 0;

    /// <summary>
    /// A positive development override wins over the saved level: with an override of 12 and a
    /// saved level of 5 the result is 12, with an override of 0 it is 5. Without saved progress the
    /// result is 0, not 1.
    /// </summary>
    public int GetUserLevel() =>
        Preferences.GetInt("developmentLevelOverride") is > 0 and var level ? level : Data.UserProgress?.UserLevel ?? 0;

    /// <summary>
    /// Builds a new server object at each call, so changing the result doesn't change what is
    /// saved.
    /// </summary>
    public UserProgress? GetUserProgressRequestObject() => Data.UserProgress?.ToUserProgress();

    /// <summary>
    /// A missing team reads as id 0, so only a positive id counts as membership.
    /// </summary>
    public bool IsOnATeam() => GetTeamId() > 0;

    public long GetTeamId() => Data.TeamDetails?.TeamId ?? 0;

    public string? GetTeamName() => Data.TeamDetails?.Name;

    public int GetTeamIcon() => Data.TeamDetails?.Icon ?? 0;

    public int GetTeamDivision() => Data.TeamDetails?.Division ?? 0;

    public TeamDetails? GetTeamDetailsRequestObject() => Data.TeamDetails?.ToTeamDetails();

    public void Set(SessionUser user) => UpdateData(data => data.Set(user));

    public void SetCredentials(long userId, string? username, string? email, string? password) =>
        UpdateData(data => data.SetCredentials(userId, username, email, password));

    /// <param name="password">Already hashed, as it travels.</param>
    public void SetPassword(string? password) => SetCredentials(0, null, null, password);

    /// <summary>
    /// A blank name is ignored, so this method can't erase the saved one.
    /// </summary>
    public void SetUserName(string? userName)
    {
        if (!string.IsNullOrWhiteSpace(userName))
        {
            UpdateData(data => data.Username = userName);
        }
    }

    public void SetEmail(string? email)
    {
        if (!string.IsNullOrWhiteSpace(email))
        {
            UpdateData(data => data.Email = email);
        }
    }

    /// <summary>
    /// Replaces the three names together, so that they stay in step. Unlike SetUserName it has no
    /// check for blanks: a null in the answer overwrites what was saved.
    /// </summary>
    public void SetUsernames(SessionUser user) => UpdateData(data =>
        (data.Username, data.UsernameForTag, data.UsernameDigitTag) = (user.username, user.userNameForTag, user.userNameDigitTag));

    public void SetAvatarId(int avatarId) => UpdateData(data => data.AvatarId = avatarId);

    /// <summary>
    /// Replaces both tokens, and a null erases the saved one; SetFirebaseToken leaves the device
    /// token alone.
    /// </summary>
    public void SetTokens(string? deviceToken, string? firebaseToken) =>
        UpdateData(data => (data.DeviceToken, data.FirebaseToken) = (deviceToken, firebaseToken));

    public void SetFirebaseToken(string? token) => UpdateData(data => data.FirebaseToken = token);

    public void ClearFirebaseToken() => SetFirebaseToken(null);

    /// <summary>False when nobody is known yet.</summary>
    public bool SetLocale(string locale)
    {
        // Checked before the update, so that no locale is written while nobody is known; the
        // caller learns of it from the result.
        if (!IsSet())
            return false;
        UpdateData(data => data.Locale = locale);
        return true;
    }

    /// <summary>
    /// Null erases the saved progress, after which experience and level both read as 0.
    /// </summary>
    public void SetUserProgress(UserProgress? userProgress) => UpdateData(data => data.UserProgress = UserProgressData.From(userProgress));

    public void SetTeamDetails(TeamDetails? teamDetails) => UpdateData(data => data.TeamDetails = TeamDetailsData.From(teamDetails));

    /// <summary>
    /// Adds to the saved experience and leaves the level as it is; a new level has to be stored
    /// with SetUserLevel. Without progress, a record with 0 experience at level 1 is created first,
    /// so a gain of 50 ends as 50 at level 1.
    /// </summary>
    public void AddUserExperience(int resultExperience) =>
        UpdateData(data => (data.UserProgress ??= new UserProgressData()).UserExperience += resultExperience);

    public void SetUserLevel(int level) => UpdateData(data => (data.UserProgress ??= new UserProgressData()).UserLevel = level);
}

/// <summary>
/// The stored form of the player. StoredNames determines the JSON names of these properties, so
/// renaming one can lose values saved earlier. It doesn't reach into the nested progress and team
/// classes, which is why those spell out their names.
/// </summary>
[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class CoreSessionPlayerData : CorePlayerData
{
    public int Ranking { get; set; }
    public int BestGame { get; set; }

    /// <summary>Most words found in one round.</summary>
    public int MostWords { get; set; }

    public int BestRound { get; set; }
    public long TournamentId { get; set; }
    public int MatchesPlayed { get; set; }

    /// <summary>Null for a player without a team.</summary>
    public TeamDetailsData? TeamDetails { get; set; }

    public UserProgressData? UserProgress { get; set; }

    /// <summary>
    /// Takes over as much as the answer's type carries. The two checks are independent, and a group
    /// of fields whose type doesn't match keeps its saved values.
    /// </summary>
    public override void Set(SessionUser user)
    {
        base.Set(user);
        if (user is WorbixUser worbixUser)
        {
            Ranking = worbixUser.ranking;
            // An answer without a team sets this to null, which is how leaving a team reaches the
            // saved record.
            TeamDetails = TeamDetailsData.From(worbixUser.teamDetails);
            UserProgress = UserProgressData.From(worbixUser.userProgress);
        }
        if (user is WorbixSessionUser player)
        {
            BestGame = player.bestGame;
            MostWords = player.mostWords;
            BestRound = player.bestRound;
            TournamentId = player.tournamentId;
        }
    }
}

public sealed class UserProgressData
{
    [JsonProperty("m_UserExperience")]
    public int UserExperience { get; set; }

    /// <summary>
    /// Starts at 1, so progress created by the first gain of experience already has a valid level.
    /// </summary>
    [JsonProperty("m_UserLevel")]
    public int UserLevel { get; set; } = 1;

    public static UserProgressData? From(UserProgress? progress) =>
        progress is null ? null : new UserProgressData { UserExperience = progress.userExperience, UserLevel = progress.userExperienceLevel };

    public UserProgress ToUserProgress() => new() { userExperience = UserExperience, userExperienceLevel = UserLevel };
}

public sealed class TeamDetailsData
{
    [JsonProperty("m_Name")]
    public string? Name { get; set; }

    [JsonProperty("m_TeamId")]
    public long TeamId { get; set; }

    [JsonProperty("m_Icon")]
    public int Icon { get; set; }

    [JsonProperty("m_Division")]
    public int Division { get; set; }

    /// <summary>
    /// Null stays null, so that "no team" survives the conversion instead of becoming a team with
    /// id 0.
    /// </summary>
    public static TeamDetailsData? From(TeamDetails? team) => team is null
        ? null
        : new TeamDetailsData { Name = team.name, TeamId = team.teamId, Icon = team.icon, Division = team.division };

    public TeamDetails ToTeamDetails() => new() { name = Name, teamId = TeamId, icon = Icon, division = Division };
}
