/*
 * Extends the stored account data with what belongs to the logged-in player: ranking, records,
 * team, progress and a request for deletion. A server answer enters through the inherited Set,
 * which calls the virtual Set of CoreSessionPlayerData inside UpdateData; that override fills the
 * base fields first and then the game's own. Team and progress are converted from the wire types
 * to separate storage classes and back for requests. Both can be null, so the getters supply
 * defaults for a player without them.
 */
using Newtonsoft.Json;
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The stored data of the player who is logged in on this device.</summary>
public sealed class CoreSessionPlayerPersistedData() : CorePlayerPersistedData<CoreSessionPlayerData>("player")
{
    public static CoreSessionPlayerPersistedData Instance => OnePerGame<CoreSessionPlayerPersistedData>.Instance;

    /// <summary>True if the player is a guest who still has the name that the server has created.</summary>
    public bool IsUnnamedGuest() => Data.Username?.StartsWith($"Guest_{Data.UserId}", StringComparison.OrdinalIgnoreCase) == true;

    /// <summary>
    /// The base class reads and writes AvatarId2, but this player's avatar is in AvatarId.
    /// SetAvatarId is overridden in the same way, and the two must keep using the same property.
    /// </summary>
    public override int GetAvatarId() => Data.AvatarId;

    public bool GetPayer() => Data.Payer;

    /// <summary>Marks the player as a paying player. The server sends this information only at the next login.</summary>
    public void SetPayer() => UpdateData(static data => data.Payer = true);

    public int GetRanking() => Data.Ranking;

    public long GetTournamentId() => Data.TournamentId;

    public int GetUserExperience() => Data.UserProgress?.UserExperience ?? 0;

    /// <summary>
    /// A positive preference replaces the stored level for readers without changing it: with 7
    /// there and level 3 stored, the result is 7. Zero or a negative number is ignored. Without
    /// stored progress, the level is 0.
    /// </summary>
    public int GetUserLevel() =>
        Preferences.GetInt("developmentLevelOverride") is > 0 and var level ? level : Data.UserProgress?.UserLevel ?? 0;

    public UserProgress? GetUserProgressRequestObject() => Data.UserProgress?.ToUserProgress();

    /// <summary>
    /// Without team details, the id is 0, which counts as having no team.
    /// </summary>
    public bool IsOnATeam() => GetTeamId() > 0;

    public long GetTeamId() => Data.TeamDetails?.TeamId ?? 0;

    public string? GetTeamName() => Data.TeamDetails?.Name;

    public int GetTeamIcon() => Data.TeamDetails?.Icon ?? 0;

    public int GetTeamDivision() => Data.TeamDetails?.Division ?? 0;

    public TeamDetails? GetTeamDetailsRequestObject() => Data.TeamDetails?.ToTeamDetails();

    /// <param name="password">The hash of the password. The server gets this hash, not the password.</param>
    public void SetPassword(string? password) => SetCredentials(0, null, null, password);

    /// <summary>
    /// A null or blank name is ignored, so this method can't delete the stored name.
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

    public override void SetAvatarId(int avatarId) => UpdateData(data => data.AvatarId = avatarId);

    public void SetUserProgress(UserProgress? userProgress) => UpdateData(data => data.UserProgress = UserProgressData.From(userProgress));

    /// <summary>
    /// Null removes the stored team, after which IsOnATeam returns false.
    /// </summary>
    public void SetTeamDetails(TeamDetails? teamDetails) => UpdateData(data => data.TeamDetails = TeamDetailsData.From(teamDetails));

    /// <summary>
    /// Creates the progress if there is none, so adding 50 then gives 50 experience at level 1. The
    /// level isn't recalculated from the experience.
    /// </summary>
    public void AddUserExperience(int resultExperience) =>
        UpdateData(data => (data.UserProgress ??= new UserProgressData()).UserExperience += resultExperience);

    public bool IsRemovalRequested() => Data.RemovalRequested;

    public void SetRemovalRequested(bool isRequested) => UpdateData(data => data.RemovalRequested = isRequested);

    public void SetUserLevel(int level) => UpdateData(data => (data.UserProgress ??= new UserProgressData()).UserLevel = level);
}

[JsonObject(NamingStrategyType = typeof(StoredNames))]
public sealed class CoreSessionPlayerData : CorePlayerData
{
    public int Ranking { get; set; }
    public int BestGame { get; set; }

    /// <summary>The highest number of words that the player has found in one round.</summary>
    public int MostWords { get; set; }

    public int BestRound { get; set; }
    public long TournamentId { get; set; }
    public int MatchesPlayed { get; set; }

    public TeamDetailsData? TeamDetails { get; set; }

    public UserProgressData? UserProgress { get; set; }

    /// <summary>True if the player has requested that their data is deleted.</summary>
    public bool RemovalRequested { get; set; }

    /// <summary>
    /// Runs for a full answer from the server. SetAccount doesn't come here, so it leaves ranking,
    /// team, progress and records as they are.
    /// </summary>
    public override void Set(SessionUser user)
    {
        base.Set(user);
        // Any answer that isn't a WorbixSessionUser with the flag set resets this to false, even
        // if SetRemovalRequested has stored true before.
        RemovalRequested = user is WorbixSessionUser { removalRequested: true };
        // The type of the answer decides which values are replaced. If it isn't a WorbixUser, the
        // old ranking, team and progress stay; if it is one without team details, the stored team
        // becomes null.
        if (user is WorbixUser worbixUser)
        {
            Ranking = worbixUser.ranking;
            TeamDetails = TeamDetailsData.From(worbixUser.teamDetails);
            UserProgress = UserProgressData.From(worbixUser.userProgress);
        }
        // Tested separately from the case above, because these records come from a different type.
        // MatchesPlayed isn't taken from the answer.
        if (user is WorbixSessionUser player)
        {
            BestGame = player.bestGame;
            MostWords = player.mostWords;
            BestRound = player.bestRound;
            TournamentId = player.tournamentId;
        }
    }
}

/// <summary>
/// The explicit JSON names are the keys in the stored data. The properties can be renamed, but with
/// other keys, values already stored would no longer be read.
/// </summary>
public sealed class UserProgressData
{
    [JsonProperty("m_UserExperience")]
    public int UserExperience { get; set; }

    /// <summary>
    /// New progress starts at level 1, although GetUserLevel returns 0 while there is no progress
    /// object.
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
    /// Keeps null as null, so that "no team" survives the conversion instead of becoming a team
    /// with id 0.
    /// </summary>
    public static TeamDetailsData? From(TeamDetails? team) => team is null
        ? null
        : new TeamDetailsData { Name = team.name, TeamId = team.teamId, Icon = team.icon, Division = team.division };

    public TeamDetails ToTeamDetails() => new() { name = Name, teamId = TeamId, icon = Icon, division = Division };
}
