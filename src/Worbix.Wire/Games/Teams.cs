using System.Globalization;

namespace Worbix.Wire.Games;

/// <summary>Up to six players who play the rounds of a league together.</summary>
public sealed class Team : CachedResponse
{
    public long teamId { get; set; }
    public string? name { get; set; }

    /// <summary>The id of the picture of the team's shirt.</summary>
    public int icon { get; set; }

    public int language { get; set; }

    /// <summary>1 if everybody can join the team, otherwise 0.</summary>
    public int privacy { get; set; }

    public long captainId { get; set; }

    /// <summary>-1 for a team without a league.</summary>
    public long leagueId { get; set; }

    public int division { get; set; }
    public int betAmount { get; set; }
    public string? description { get; set; }
    public LeagueStats? stats { get; set; }
    public LeagueStats? leagueStats { get; set; }
    public GameChatConversation? chatConversation { get; set; }
    public List<TeamMember>? members { get; set; }

    public override object CacheIdentifier => teamId.ToString(CultureInfo.InvariantCulture);
}

public sealed class LeagueStats
{
    public int score { get; set; }
    public int position { get; set; }
    public int oldPosition { get; set; }
    public int played { get; set; }
    public int won { get; set; }
    public int lost { get; set; }
    public int equal { get; set; }
}

public sealed class TeamMember
{
    /// <summary>A member without statistics counts as average.</summary>
    public UserStatistic? memberStatistics
    {
        get => field ??= new UserStatistic { accuracy = 0.5, creativity = 0.5, speed = 0.5 };
        set;
    }

    public WorbixUser? user { get; set; }
    public LeagueStats? stats { get; set; }
    public CommercePrice? reward { get; set; }
    public bool claimed { get; set; }
}

/// <summary>A game against another team's player, with a wager.</summary>
public sealed class TeamGame : Game
{
    /// <summary>If the player wins, they get the wager multiplied by this number.</summary>
    public double odds { get; set; }

    public int betAmount { get; set; }
    public string? teamPoolId { get; set; }
    public UserStatistic? statistics { get; set; }

    public override object CacheIdentifier => "teamgame";
}

public sealed class TeamLeague : CachedResponse
{
    public int division { get; set; }
    public int promoteLimit { get; set; }
    public int demoteLimit { get; set; }
    public long startDate { get; set; }
    public ulong duration { get; set; }
    public List<Team>? teams { get; set; }

    public override object CacheIdentifier => division.ToString(CultureInfo.InvariantCulture);
}
