using SkiaSharp;
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Gives information about the player's tournament and their place in it. Places are counted from 0.</summary>
public static partial class TournamentHelper
{
    public const int TOURNAMENT_DIVISION_ID100 = 100;
    public const int TOURNAMENT_DIVISION_ID101 = 101;
    public const int TOURNAMENT_DIVISION_ID102 = 102;
    public const int TOURNAMENT_DIVISION_ID103 = 103;
    public const int TOURNAMENT_DIVISION_ID104 = 104;
    public const int TOURNAMENT_DIVISION_ID105 = 105;

    public const int Running = 1;
    public const int Finished = 2;
    private const int Days = 7;

    public static readonly SKColor FirstPlaceColor = new(255, 210, 41);
    public static readonly SKColor SecondPlaceColor = new(181, 217, 233);
    public static readonly SKColor ThirdPlaceColor = new(255, 131, 41);
    public static readonly SKColor OwnTournamentCellColor = new(197, 241, 255);
    public static readonly SKColor OwnTournamentUsernameFontColor = new(34, 181, 230);
    public static readonly SKColor OwnTournamentScoreFontColor = new(0, 94, 135);
    public static readonly SKColor OwnTournamentCellDelimiterColor = new(154, 230, 255);
    public static readonly SKColor OwnTournamentRankBarColor = new(34, 181, 230);

    internal static readonly TimeSpan Length = TimeSpan.FromDays(Days);

    /// <summary>The player's current tournament. Null if they have claimed the reward. Their next round then starts a new tournament.</summary>
    public static Tournament? Held => Backend.Tournaments.Tournament is { } tournament && !IsClaimed(tournament) ? tournament : null;

    private static long Now => new DateTimeOffset(CommonHelper.GetCurrentServerTime()).ToUnixTimeMilliseconds();

    private static long UserId => CoreSessionPlayerPersistedData.Instance.GetUserId();

    // ---- places

    /// <summary>Returns the player's place, counted from 0. Callers use it as an index, so it is also 0 if the player isn't in the list.</summary>
    public static int GetUserPlacement(long userId, List<TournamentParticipant> leaderboard) =>
        Math.Max(0, leaderboard.FindIndex(participant => participant.user?.userId == userId));

    public static TournamentParticipant? GetTournamentParticipant(long userId, List<TournamentParticipant>? leaderboard) =>
        leaderboard?.Find(participant => participant.user?.userId == userId);

    public static int GetDailyPlacement() => GetUserPlacement(UserId, Backend.Tournaments.DailyResults);

    /// <summary>
    /// Returns the player's place of the week. During the week, it depends on the points. After that, it is the final place from the server, which
    /// also decides the reward.
    /// </summary>
    public static int GetWeeklyPlacement() =>
        GetMyWeeklyTournamentParticipant()?.stats?.place ?? GetUserPlacement(UserId, Backend.Tournaments.WeeklyResults);

    /// <summary>Returns the player's entry in today's results, or else the first entry. Null if there are no results.</summary>
    public static TournamentParticipant? GetMyDailyTournamentParticipant() => Backend.Tournaments.DailyResults.ElementAtOrDefault(GetDailyPlacement());

    /// <summary>Returns the player's entry in this week's results, or else the first entry. Null if there are no results.</summary>
    public static TournamentParticipant? GetMyWeeklyTournamentParticipant() => Backend.Tournaments.WeeklyResults.ElementAtOrDefault(
        GetUserPlacement(UserId, Backend.Tournaments.WeeklyResults));

    public static int GetNumberOfParticipants() => Held?.participants?.Count ?? 0;

    /// <summary>Returns the index of the first higher daily score, or the list's length. The list must begin with the lowest score.</summary>
    public static int GetDailyPlacementFromScore(int score, List<TournamentParticipant> leaderboard) =>
        leaderboard.FindIndex(participant => participant.stats?.dailyScore > score) is >= 0 and var index ? index : leaderboard.Count;

    public static bool HasOpponentAhead(int placement, List<TournamentParticipant> leaderboard) => placement > 0;

    public static bool HasMultipleOpponentsAhead(int placement, List<TournamentParticipant> leaderboard) => placement > 1;

    public static bool HasOpponentBelow(int placement, List<TournamentParticipant> leaderboard) => placement < leaderboard.Count - 1;

    // ---- divisions and rewards

    public static int GetMyDivision() => Backend.Tournaments.Tournament?.division ?? -1;

    public static string GetDivisionName(int division) => Localize(division switch
    {
        TOURNAMENT_DIVISION_ID101 => "ROOKIE",
        TOURNAMENT_DIVISION_ID102 => "PROFESSIONAL",
        TOURNAMENT_DIVISION_ID103 => "EXPERT",
        TOURNAMENT_DIVISION_ID104 => "MASTER",
        TOURNAMENT_DIVISION_ID105 => "LEGENDARY",
        _ => "BEGINNER",
    });

    /// <summary>Returns the name of the ticket that the player must buy for each round after the first.</summary>
    public static string GetTicketTournamentNameByDivision(int divisionId) =>
        $"TicketTournamentTier{(divisionId is >= TOURNAMENT_DIVISION_ID101 and <= TOURNAMENT_DIVISION_ID105 ? divisionId - 99 : 1)}";

    public static int GetCoinValueForFirstPosition() => 100;

    /// <summary>Returns the rewards by place. If several places have the same reward, only the first of them is included.</summary>
    public static Dictionary<int, TournamentReward> SortRewardData(List<TournamentReward> tournamentRewards)
    {
        var bands = new Dictionary<int, TournamentReward>();
        TournamentReward? last = null;
        foreach (var (place, reward) in tournamentRewards.Index())
        {
            if (last is null || Worth(reward) != Worth(last))
            {
                bands.Add(place, last = reward);
            }
        }
        return bands;

        static (string, int, int) Worth(TournamentReward reward) => (
            reward.productRewards?.FirstOrDefault()?.productName ?? "",
            reward.currencyRewards?.ElementAtOrDefault(0)?.amount ?? 0,
            reward.currencyRewards?.ElementAtOrDefault(1)?.amount ?? 0);
    }

    // ---- time and state

    /// <summary>Returns the day of the tournament, from 1 to 7. It is 0 only at the moment when the tournament starts.</summary>
    public static int GetCurrentDay()
    {
        if (Held is not { } tournament)
        {
            return 1;
        }
        var passed = (Now - tournament.startDate) / (float)tournament.duration;
        return (int)MathF.Ceiling(Days * Math.Clamp(passed, 0, 1));
    }

    /// <summary>Returns the remaining time. It is negative after the end of the tournament.</summary>
    public static TimeSpan GetRemainingTimeSpan() => Held is { } tournament
        ? TimeSpan.FromMilliseconds(tournament.startDate + tournament.duration - Now)
        : Length;

    public static bool IsTournamentAvailable() => UserId > 0 && Backend.Features.IsFeatureAvailable(GameFeature.Tournaments);

    public static bool IsTournamentAvailableForNotifications() => IsTournamentPending();

    public static bool HasPlayedTournamentEver() => Held != null;

    public static bool IsTournamentPending() => IsTournamentAvailable() && Held is null;

    public static bool IsTournamentActive() => IsTournamentAvailable() && Held is { state: not Finished };

    /// <summary>True if the tournament has ended, and the player hasn't claimed the reward yet.</summary>
    public static bool IsTournamentFinished() => IsTournamentAvailable() && Held is { state: Finished };

    /// <summary>True if the tournament has ended, but the server hasn't calculated the final places yet.</summary>
    public static bool IsTournamentProcessing() => IsTournamentAvailable() && Held is { state: Running } && GetRemainingTimeSpan() < TimeSpan.Zero;

    public static bool HasPlayedDailyTournament() => UserId != 0 && GetMyDailyTournamentParticipant()?.stats?.dailyScore > 0;

    public static bool HasPlayedTournament() => UserId != 0 && GetMyDailyTournamentParticipant()?.stats?.score > 0;

    public static bool StartedTournamentButNotPlayed() => Held != null && !HasPlayedTournament();

    /// <summary>True if the next round costs a ticket. Only the first round of a tournament is free.</summary>
    public static bool PlayerShouldPayForTournamentPlay() =>
        Held != null && IsTournamentAvailable() && GetMyDailyTournamentParticipant()?.stats?.score > 0;

    // ---- participants

    public static TournamentParticipant CreateParticipantFromScore(
        CoreSessionPlayerPersistedData userData, FacebookPersistedData facebookData, int score) => new()
    {
        user = userData.ToUser(facebookData),
        stats = new TournamentStats { dailyScore = score, oldPosition = -1 },
        reward = new Reward(),
        tournamentReward = new TournamentReward(),
    };

    public static TournamentParticipant CreateParticipantFromParticipant(TournamentParticipant participant)
    {
        Debug.Log($"+++ tournament participant promotionStatus: {participant.promotionStatus}");
        return new TournamentParticipant
        {
            user = participant.user,
            stats = new TournamentStats { dailyScore = participant.stats?.dailyScore ?? 0, oldPosition = participant.stats?.oldPosition ?? 0 },
            reward = participant.reward,
            tournamentReward = participant.tournamentReward,
            promotionStatus = participant.promotionStatus,
        };
    }

    private static bool IsClaimed(Tournament tournament) => tournament.state == Finished
        && (FilePersistantManager.IsTournamentRewardClaimed(tournament.tournamentId)
            || GetTournamentParticipant(UserId, tournament.participants) is { reward: null });
}
