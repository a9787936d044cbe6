using System.Globalization;
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The player's team, the team's league, and the player's game for the team. All of them are stored on the device.</summary>
public sealed class TeamplayMethodsExtended : SkylanceMethods<TeamPlayerRequests>
{
    private const string NotFetched = "Team has not been fetched";
    private const string TeamGameId = "teamgame";

    /// <summary>The preference with this key contains the name of the player's team.</summary>
    private const string TeamKey = "team";

    public event Action<Team?>? TeamRefreshedEvent;

    /// <summary>Raised when the player was removed from their team. The arguments are the team, and the chips that the player gets back.</summary>
    public event Action<Team, int>? Removed;

    public event Action<TeamLeague?>? TeamLeagueRefreshedEvent;

    public event Action<Game?>? TeamGameRefreshedEvent;

    public static TeamplayMethodsExtended Instance => OnePerGame<TeamplayMethodsExtended>.Instance;

    /// <summary>The player's team. Null if the player has no team, or if the team hasn't been loaded yet.</summary>
    public Team? Team { get; private set; }

    public TeamLeague? TeamLeague { get; private set; }

    public TeamGame? TeamGame { get; private set; }

    /// <summary>A finished league whose reward the player hasn't claimed yet.</summary>
    public TeamLeague? ArchivedLeague { get; set; }

    private static CoreSessionPlayerPersistedData Player => CoreSessionPlayerPersistedData.Instance;

    private TessaryCache Cache => Services.TessaryCache;

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        Cache.RegisterCacheSerializerV2(new TeamLeagueListCacheSerializer());
    }

    public override void OnLogin(LoginResult loginResult)
    {
        Services.QueueExecutor.ListenToRequests(OnTeamLeft, typeof(RequestLeaveTeam));
        Services.QueueExecutor.ListenToRequests(
            OnTeamRefreshed, typeof(RequestPlayTeamplayRound), typeof(RequestReadTeam), typeof(RequestJoinTeam), typeof(RequestUpdateTeam),
            typeof(RequestLeaveTeam), typeof(RequestKickFromTeam), typeof(RequestResignCaptain), typeof(RequestReadTeamLeague));
        Services.QueueExecutor.ListenToRequests(OnTeamLeagueRefreshed, typeof(RequestReadTeamLeague));
        Services.QueueExecutor.ListenToRequests(OnTeamGameRefreshed, typeof(RequestPlayTeamplayRound), typeof(RequestAcceptTeamGame));

        if (TeamPlayHelper.IsTeamPlayUnlocked() && TeamPlayHelper.IsInTeam() && Cache.GetCacheEntry<Team>(Text(Player.GetTeamId())) is { } team)
        {
            (Team, TeamLeague, TeamGame) = (team, Cache.GetCacheEntry<TeamLeague>(Text(team.division)), Cache.GetCacheEntry<TeamGame>(TeamGameId));
        }
    }

    /// <summary>If the player was removed from their team while the game was closed, returns that team's name. Later calls return null.</summary>
    public string? TakeFormerTeam()
    {
        if (TeamPlayHelper.IsInTeam() || Preferences.GetText(TeamKey) is not { Length: > 0 } former)
        {
            return null;
        }
        ChangeTeam(null);
        return former;
    }

    public override void OnLogout(bool clearPersistence) => (Team, TeamLeague, TeamGame, ArchivedLeague) = (null, null, null, null);

    /// <summary>Adds a listener, and calls it at once with the present team.</summary>
    public void RegisterTeamListener(Action<Team?> action)
    {
        TeamRefreshedEvent += action;
        TeamRefreshedEvent(Team);
    }

    public void UnregisterTeamListener(Action<Team?> action) => TeamRefreshedEvent -= action;

    public void RegisterTeamGameListener(Action<Game?> action) => TeamGameRefreshedEvent += action;

    public void UnregisterTeamGameListener(Action<Game?> action) => TeamGameRefreshedEvent -= action;

    public void RegisterTeamLeagueListener(Action<TeamLeague?> action) => TeamLeagueRefreshedEvent += action;

    public void UnregisterTeamLeagueListener(Action<TeamLeague?> action) => TeamLeagueRefreshedEvent -= action;

    // ---- the team and its members

    public async Task<Team?> ReadMyTeam()
    {
        if (!TeamPlayHelper.IsInTeam())
        {
            throw new InvalidOperationException("Player is not in team");
        }
        // The answer also replaces the archived league, because the player may have claimed its reward on another device.
        var answer = await Apply(Requests.ReadTeam(Player.GetTeamId()), answer => (ArchivedLeague, TeamGame) = (answer.archivedLeague, answer.game ?? TeamGame));
        if (answer.game is null && TeamGame is { ParsedState: GameState.RUNNING })
        {
            // The game has ended on another device.
            ClearTeamGame();
        }
        return answer.team;
    }

    public Task<TeamResult> RequestAvailableTeams(int gameLanguage, int ranking) => Requests.AvailableTeams(gameLanguage, ranking);

    public Task<TeamResult> FindTeam(string teamName) => Requests.FindTeam(teamName);

    public Task<TeamResult> InviteToTeam(long friendId) => Apply(Requests.InviteUser(friendId));

    public Task<TeamResult> JoinTeam(long teamId) => Change(Requests.JoinTeam(teamId));

    public Task<TeamResult> AutoJoinTeam(List<long> teamIds) => JoinTeam(teamIds[0]);

    public Task<TeamResult> CreateTeam(Team team) => Change(Requests.CreateTeam(team));

    /// <summary>Leaves the team. On this device, the change is visible at once, before the server has answered.</summary>
    public Task<TeamResult> LeaveTeam(long teamId)
    {
        ChangeTeam(null);
        return Requests.LeaveTeam(teamId);
    }

    public Task<TeamResult> UpdateTeam(Team team) => Apply(Requests.UpdateTeam(team));

    public Task<TeamResult> KickFromTeam(long teamId, long memberId) => Apply(Requests.KickFromTeam(teamId, memberId));

    /// <param name="teamId">The team.</param>
    /// <param name="memberId">The new captain.</param>
    public Task<TeamResult> ResignCaptain(long teamId, long memberId) => Apply(Requests.ResignCaptain(teamId, memberId));

    public Task<TeamResult> SendTeamChatMessage(long teamId, string message) => Apply(Requests.SendTeamChatMessage(teamId, message));

    /// <summary>Marks the team's messages as read, on all of the player's devices.</summary>
    /// <param name="until">When the last message that the player has seen was sent. Later messages stay unread.</param>
    public void MarkTeamChatRead(long until)
    {
        if (until > AchievementHelper.Progress.TeamChatRead)
        {
            Backend.States.UpdateProgress(progress => progress.TeamChatRead = until);
        }
    }

    // ---- the league

    public async Task<TeamLeague?> ReadMyLeague() => TeamPlayHelper.IsTeamFetched() && Team!.leagueId != -1
        ? await ReadLeague(Team.leagueId)
        : throw new InvalidOperationException(
            $"Team fetched: {TeamPlayHelper.IsTeamFetched()}. Incorrect leagueID: {Team?.leagueId == -1}");

    public async Task<TeamLeague?> ReadLeague(long leagueId) => (await Apply(Requests.ReadTeamLeague(leagueId))).league;

    public async Task<TeamResult> ClaimLeaguePrice()
    {
        var team = await FetchTeam();
        ArchivedLeague = null;
        return await Apply(Requests.ClaimTeamLeaguePrice(team.teamId));
    }

    // ---- the team game

    /// <summary>Requests opponents for the next team game. The answer contains a game for each possible opponent.</summary>
    public async Task<TeamResult> RequestTeamGame() => await Requests.TeamGame((await FetchTeam()).language);

    public async Task<TeamGame?> AcceptTeamGame(TeamGame game, int betAmount)
    {
        RequireTeam();
        Locator.FindReference<PurchaseAssistant>()
            ?.AddPurchaseOrder("TeamPlayWagerFee", betAmount, PurchaseReason.TeamplayWager, null, isLocalOnly: true).Purchase();
        game.betAmount = betAmount;
        TeamPlayHelper.AddPlayerToTeamGame(game);
        TeamGame = Cache.DoCache(game);
        try
        {
            return (await Apply(Requests.AcceptTeamGame(game, betAmount))).game;
        }
        catch (SkylanceRequestException)
        {
            ClearTeamGame();
            throw;
        }
        finally
        {
            // The device has subtracted the chips before the server's answer, so its balance may be wrong.
            Backend.Commerce.RequestGetBalance(CurrencyId.Chips).LogFailure();
        }
    }

    /// <summary>
    /// Adds the player's round to the team game, and sends the round to the server. After a failure, call this again with the same
    /// <paramref name="result"/> object. The round is then not added a second time.
    /// </summary>
    public async Task<TeamGame?> PlayTeamplayRound(GameRoundResult result)
    {
        var round = result.Round ??= Enter(result);
        return (await Apply(Requests.PlayTeamplayRound(round, result.Time))).game;
    }

    public Task<TeamResult> ResignTeamGame(long teamId, long memberId) => Apply(Requests.ResignTeamGame(teamId, memberId));

    public void ResignGame(long teamId, long memberId)
    {
        ResignTeamGame(teamId, memberId).LogFailure();
        ClearTeamGame();
    }

    public void ClearTeamGame()
    {
        TeamGame = null;
        Cache.ClearCacheEntry<TeamGame>(TeamGameId);
        TeamGameRefreshedEvent?.Invoke(null);
    }

    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Returns the player's team. If it hasn't been loaded since the login, it is requested now.</summary>
    private async Task<Team> FetchTeam()
    {
        if (TeamPlayHelper.IsInTeam() && Team is null)
        {
            await ReadMyTeam();
        }
        RequireTeam();
        return Team!;
    }

    private static void RequireTeam()
    {
        if (!TeamPlayHelper.IsTeamFetched())
        {
            throw new InvalidOperationException(NotFetched);
        }
    }

    private Task<TeamResult> Change(Task<TeamResult> request) => Apply(request, answer => ChangeTeam(answer.user?.teamDetails));

    /// <summary>Removes the former team's data. Then requests the balances, because the server has paid back the bet and paid the reward.</summary>
    /// <param name="team">The player's new team. Null if they have none.</param>
    private void ChangeTeam(TeamDetails? team)
    {
        Cache.ClearCacheEntry<Team>(Text(Player.GetTeamId()));
        if (Team != null)
        {
            Cache.ClearCacheEntry<TeamLeague>(Text(Team.division));
        }
        Preferences.Delete(TeamKey);
        Player.SetTeamDetails(team);
        (Team, TeamLeague, ArchivedLeague) = (null, null, null);
        ClearTeamGame();
        Backend.Commerce.RequestGetAllBalancesBatch().LogFailure();
    }

    private GameRound Enter(GameRoundResult result)
    {
        var game = TeamGame ?? throw new InvalidOperationException("There is no team game");
        var round = game.CurrentRound;
        Tracking.TrackTeamPlayRoundEnded(result.Score, round.round);
        Backend.Player.AddExperienceLocally(result.Experience);
        round.Enter(result);
        (round.gameId, round.languageId) = (game.id, FilePersistantManager.GetCurrentLanguage());
        game.player1Score += result.Score;
        Cache.DoCache(game);
        return round;
    }

    private async Task<TeamResult> Apply(Task<TeamResult> request, Action<TeamResult>? first = null)
    {
        var result = await request;
        first?.Invoke(result);
        UpdateWithTeamResult(result);
        return result;
    }

    private void UpdateWithTeamResult(TeamResult result)
    {
        if (result.team is { } team)
        {
            Take(team);
        }
        if (result.game is { } game && game.id == TeamGame?.id)
        {
            TeamGame = Cache.DoCache(game);
        }
        if (result.league is { } league && Team != null)
        {
            TeamLeague = Cache.DoCache(league);
            if (league.teams?.Find(other => other.teamId == Team.teamId) is { } standing)
            {
                TeamPlayHelper.ApplyStatsFromTeamToTeam(Team, standing);
            }
        }
    }

    private void Take(Team team)
    {
        if (team.teamId != Player.GetTeamId())
        {
            // The player has changed teams since the request was sent.
            return;
        }
        if (!TeamPlayHelper.IsPlayerTeamMemberFromTeam(team))
        {
            var (former, bet) = (Team, TeamPlayHelper.GetBet());
            ChangeTeam(null);
            if (former is not null)
            {
                Removed?.Invoke(former, bet);
            }
            return;
        }

        // If the answer doesn't contain the team's results, the old results stay.
        if (team.stats is null && Team?.teamId == team.teamId)
        {
            TeamPlayHelper.ApplyStatsFromTeamToTeam(team, Team);
        }
        team.stats ??= new LeagueStats();
        if (!Backend.IsWatched
            && TeamPlayHelper.GetNumberOfUnreadChatMessages(team.chatConversation) > TeamPlayHelper.GetNumberOfUnreadChatMessages(Team?.chatConversation))
        {
            App.AskForAttention();
        }
        Team = Cache.DoCache(team);
        Preferences.SetText(TeamKey, team.name ?? "");
    }

    /// <summary>Removes the team again that a login has brought back, because the server didn't know yet that the player had left.</summary>
    private void OnTeamLeft(Type request, Response response) => ChangeTeam(((TeamResult)response).user?.teamDetails);

    private void OnTeamRefreshed(Type request, Response response) => TeamRefreshedEvent?.Invoke(Team);

    private void OnTeamLeagueRefreshed(Type request, Response response) => TeamLeagueRefreshedEvent?.Invoke(TeamLeague);

    private void OnTeamGameRefreshed(Type request, Response response)
    {
        if (response is TeamResult { game: { ParsedState: GameState.FINISHED } ended })
        {
            // The server has changed the balance, because the game has ended.
            Backend.Commerce.RequestGetBalance(CurrencyId.Chips).LogFailure();
            AchievementHelper.CheckAchievementsForGame(ended);
        }
        TeamGameRefreshedEvent?.Invoke(TeamGame);
    }
}
