using System.Globalization;
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The player's tournament and its two leaderboards. They change right after a round. Later, the server's answer replaces them.</summary>
public sealed class TournamentMethodsExtended : SkylanceMethods<TournamentRequests>
{
    /// <summary>The id of a tournament that hasn't been created on the server yet.</summary>
    private const long LocalId = -1;

    /// <summary>The time between two requests for the final places after the end of the week.</summary>
    private static readonly TimeSpan SettlingTime = TimeSpan.FromSeconds(3);

    private TimeMark _lookedAt;
    private Task _settling = Task.CompletedTask;

    public event Action? LeaderboardRefreshed;

    public static TournamentMethodsExtended Instance => OnePerGame<TournamentMethodsExtended>.Instance;

    public Tournament? Tournament { get; private set; }

    /// <summary>All participants, sorted by their score of the day. The best comes first.</summary>
    public List<TournamentParticipant> DailyResults { get; private set; } = [];

    /// <summary>All participants, sorted by their score of the week. The best comes first.</summary>
    public List<TournamentParticipant> WeeklyResults { get; private set; } = [];

    public TournamentAllRewards? TournamentAllRewards { get; set; }

    private TessaryCache Cache => Services.TessaryCache;

    private TournamentParticipant? Own => TournamentHelper.GetTournamentParticipant(Services.UserMethods.GetUserId(), Tournament?.participants);

    public override void OnLogin(LoginResult loginResult)
    {
        // Requests that are still waiting when the game ends are sent after the next start. Their callers are gone by then, so only listeners such as
        // OnAnswer get the answers.
        Services.QueueExecutor.ListenToRequests(OnAnswer, typeof(RequestPlayTournamentRound), typeof(RequestClaimTournamentPrice));
        (DailyResults, WeeklyResults) = ([], []);
        Tournament = Cache.GetCacheEntry<Tournament>(CoreSessionPlayerPersistedData.Instance.GetTournamentId());
        UpdateLeaderboards();
        Requests.TournamentRewards().Then(rewards => TournamentAllRewards = rewards);
    }

    public override void OnLogout(bool clearPersistence)
    {
        (Tournament, TournamentAllRewards) = (null, null);
        (DailyResults, WeeklyResults) = ([], []);
    }

    /// <summary>
    /// After the end of the week, updates the screens, and requests the server's lists again and again, until they contain the final places.
    /// </summary>
    public override void UpdateModule()
    {
        if (_lookedAt.Passed > SettlingTime && _settling.IsCompleted)
        {
            _lookedAt = TimeMark.Now;
            if (TournamentHelper.IsTournamentProcessing())
            {
                Backend.RaiseChanged();
                _settling = Backend.Games.GetAllGameLists();
                _settling.LogFailure();
            }
        }
    }

    public async Task<TournamentGameResponse> PlayTournamentRound(GameRoundResult result)
    {
        var round = new GameRound { languageId = FilePersistantManager.GetCurrentLanguage() };
        round.Enter(result, isPlayer1: true);
        Backend.Player.AddExperienceLocally(result.Experience);
        Predict(result.Score);
        Track(result.Score);
        var answer = await Requests.PlayTournamentRound(
            round, Tournament!.tournamentId, result.Score, round.xpGained, round.inkGained, result.Time);
        if (answer.tournament is { } tournament)
        {
            Take(tournament);
        }
        return answer;
    }

    /// <summary>Claims the player's reward. Adds chips and coins to the balances at once, and badges when the server has answered.</summary>
    public async Task<Tournament?> ClaimTournamentReward()
    {
        var currencies = GetWeeklyReward()?.currencyRewards;
        Backend.Commerce.AddToLocalWallet(CurrencyId.Chips, currencies?.ElementAtOrDefault(0)?.amount ?? 0);
        Backend.Commerce.AddToLocalWallet(CurrencyId.Coin, currencies?.ElementAtOrDefault(1)?.amount ?? 0);
        var tournament = await Requests.ClaimTournamentPrice(Tournament?.tournamentId ?? LocalId);
        Take(tournament);
        // The device has added the reward before the server, so its balances may be wrong.
        Backend.Commerce.RequestGetAllBalancesBatch().LogFailure();
        return tournament;
    }

    public TournamentReward? GetWeeklyReward() => Tournament?.rewardLadder?.ElementAtOrDefault(TournamentHelper.GetWeeklyPlacement());

    public Task<TournamentAllRewards> GetTournamentRewards() => Requests.TournamentRewards();

    public async Task<TournamentGameResponse> GetTournamentPlayerStats()
    {
        var answer = await Requests.TournamentPlayerStats();
        if (answer.playerStats is { } statistics)
        {
            Cache.DoCache(statistics);
        }
        return answer;
    }

    public TournamentPlayerStats? GetTournamentPlayerStatsFromCache() => Cache.GetCacheEntry<TournamentPlayerStats>(
        new TournamentPlayerStats { userId = Services.UserMethods.GetUserId() }.CacheIdentifier);

    public bool LeaderboardsAvailable() => WeeklyResults.Count > 0 && DailyResults.Count > 0;

    public void UpdateLeaderboards()
    {
        if (Tournament?.participants is { } participants)
        {
            DailyResults = [.. participants.OrderByDescending(static participant => participant.stats?.dailyScore)];
            WeeklyResults = [.. participants.OrderByDescending(static participant => participant.stats?.score)];
            LeaderboardRefreshed?.Invoke();
        }
    }

    /// <summary>Stores the server's copy.</summary>
    /// <param name="tournament">The server's copy. Null if the player has no tournament any more.</param>
    public void Take(Tournament? tournament)
    {
        var known = Tournament?.cacheTimestamp;
        Keep(tournament);
        if (Tournament?.cacheTimestamp != known)
        {
            Backend.RaiseChanged();
        }
    }

    private void OnAnswer(Type request, Response response)
    {
        var answer = (TournamentGameResponse)response;
        Backend.Commerce.TryUpdateLocalInventoryData(answer.newInventory);
    }

    private void Keep(Tournament? tournament)
    {
        Tournament = tournament is null ? null : Cache.DoCache(tournament);
        UpdateLeaderboards();
    }

    /// <summary>
    /// Changes the tournament after a round, before the server has answered. The first round starts a new tournament. A new best score of the day
    /// increases the scores of the day and the week.
    /// </summary>
    private void Predict(int score)
    {
        if (TournamentHelper.Held is null)
        {
            var own = TournamentHelper.CreateParticipantFromScore(
                CoreSessionPlayerPersistedData.Instance, Backend.Player.FacebookData, score);
            // The score of the week must be set, because the next round is free if this score is 0.
            own.stats!.score = score;
            Keep(new Tournament
            {
                tournamentId = LocalId,
                state = TournamentHelper.Running,
                division = Tournament?.division ?? TournamentHelper.TOURNAMENT_DIVISION_ID100,
                startDate = CommonHelper.ToUnixTime(CommonHelper.GetCurrentServerTime()),
                duration = (long)TournamentHelper.Length.TotalMilliseconds,
                participants = [own],
            });
        }
        else if (Own?.stats is { } stats && stats.dailyScore < score)
        {
            stats.score += score - stats.dailyScore;
            stats.dailyScore = score;
            Keep(Tournament);
        }
    }

    private void Track(int score)
    {
        if (Own?.stats is { } stats)
        {
            Tracking.TrackTournamentRoundEnd(
                Tournament!.tournamentId.ToString(CultureInfo.InvariantCulture), score, stats.dailyScore, stats.score, TournamentHelper.GetCurrentDay(),
                TournamentHelper.GetDailyPlacement(), TournamentHelper.GetWeeklyPlacement());
        }
    }
}
