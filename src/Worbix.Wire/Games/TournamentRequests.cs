/*
 * Defines the messages for playing tournament rounds, claiming prizes and reading statistics and
 * rewards. The requests are answered with TournamentGameResponse or, for the reward tables, with
 * TournamentAllRewards, which extends it.
 */
namespace Worbix.Wire.Games;

[API("tournament/playTournament", isLong = true, description = "Sends the result of a teamplay round to the server", persisted = true)]
public sealed class RequestPlayTournamentRound : Request<TournamentGameResponse>
{
    public GameRound? round { get; set; }
    /// <summary>
    /// This is -1 while the client only has the tournament that it created itself, until the server
    /// has answered.
    /// </summary>
    public long tournamentId { get; set; }
    public int score { get; set; }
    public int xpGained { get; set; }
    public int inkGained { get; set; }
}

[API("tournament/claimPrice", description = "Claims the price of a tournament", persisted = true)]
public sealed class RequestClaimTournamentPrice : Request<TournamentGameResponse>
{
    /// <summary>
    /// Only the tournament is named. The reward to claim is in TournamentParticipant.reward, and
    /// the request doesn't repeat its amount.
    /// </summary>
    public long tournamentId { get; set; }
}

[API("tournament/readPlayerStats", isShown = true, description = "Sends the player tournament stats")]
public sealed class RequestTournamentPlayerStats : Request<TournamentGameResponse>;

[API("tournament/readTournamentRewards", description = "Sends tournament rewards for all divisions")]
public sealed class RequestTournamentRewards : Request<TournamentAllRewards>;

/// <summary>
/// Not sealed, because TournamentAllRewards inherits from it.
/// </summary>
public class TournamentGameResponse : GameResponse
{
    public Tournament? tournament { get; set; }
    public TournamentPlayerStats? playerStats { get; set; }

    /// <summary>The inventory after the request. Null if it hasn't changed.</summary>
    public List<Item>? newInventory { get; set; }
}

public sealed class TournamentAllRewards : TournamentGameResponse
{
    /// <summary>
    /// Find an entry by its division, which is text here but an int in Tournament: division 103
    /// matches "103".
    /// </summary>
    public List<RewardConfiguration>? rewardsConfiguration { get; set; }
}

/// <summary>The rewards of a division for each place.</summary>
public sealed class RewardConfiguration
{
    /// <summary>The division's number as text.</summary>
    public string? division { get; set; }

    public List<TournamentReward>? rewards { get; set; }
}
