using Newtonsoft.Json;

namespace Worbix.Wire.Games;

/// <summary>The data of any player, with everything that the game adds to the account.</summary>
public class WorbixUser : SessionUser
{
    public WorbixUser()
    {
    }

    public WorbixUser(User user)
    {
        userId = user.userId;
        username = user.username;
        userNameDigitTag = user.userNameDigitTag;
        publicClientReadState = user.publicClientReadState;
        publicClientReadWriteState = user.publicClientReadWriteState;
        avatarId = user.avatarId;
        facebookId = user.facebookId;
        useFacebookImage = user.useFacebookImage;
    }

    public int ranking { get; set; }

    /// <summary>True for the server's own players, who never answer messages.</summary>
    public bool isBot { get; set; }

    public UserProgress? userProgress { get; set; }

    /// <summary>Null for a player without a team.</summary>
    public TeamDetails? teamDetails { get; set; }

    public int GetLevel() => userProgress?.userExperienceLevel ?? 1;
}

/// <summary>The data of the logged-in player.</summary>
public sealed class WorbixSessionUser : WorbixUser
{
    public int matchesPlayed { get; set; }

    /// <summary>The largest number of words that the player has found in one round.</summary>
    public int mostWords { get; set; }

    public int bestRound { get; set; }
    public int bestGame { get; set; }

    public long tournamentId { get; set; }

    /// <summary>Whether the player has requested the deletion of their data.</summary>
    public bool removalRequested { get; set; }

    public override object CacheIdentifier => "player";
}

public sealed class UserProgress
{
    public int userExperience { get; set; }
    public int userExperienceLevel { get; set; } = 1;
}

public sealed class TeamDetails
{
    public int icon { get; set; }
    public int division { get; set; }
    public long teamId { get; set; }
    public string? name { get; set; }
}

public sealed class WorbixUserList : CachedResponse
{
    /// <summary>The board language of the request. The server doesn't send it back, so the client sets it.</summary>
    [JsonIgnore]
    public int Language { get; set; }

    public List<WorbixUser>? users { get; set; }

    /// <summary>Some answers contain the list as "user" instead of "users".</summary>
    public List<WorbixUser>? user { get; set; }

    public override object CacheIdentifier => Language;
}
