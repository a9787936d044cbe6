using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>The player's achievements. The server defines them, and the client counts the player's progress.</summary>
public sealed class AchievementMethodsExtended : SkylanceMethods<AchievementRequests>
{
    private const string Friendly = nameof(GameAchievement.FRIENDLY);
    private const string UntoldKey = "achievement.untold";

    private IDisposable? _progress;

    public static AchievementMethodsExtended Instance => OnePerGame<AchievementMethodsExtended>.Instance;

    /// <summary>Null until the list has been loaded.</summary>
    public AchievementList? AchievementsList { get; private set; }

    public Dictionary<GameAchievement, List<Achievement>> MapAchievement { get; } = [];

    /// <summary>Achievements with a completed level that the player hasn't seen yet. Each inner list holds all levels of one achievement.</summary>
    public List<List<Achievement>> NewlyCompletedAchievements { get; } = [];

    /// <summary>The ids of the finished games that have already counted for achievements.</summary>
    public HashSet<string> CompletedGameIds { get; } = [];

    /// <summary>The player's achievement points, as a percentage of the points of all achievements.</summary>
    public int TotalProgress { get; private set; }

    public override void Init(SkylanceMethodsParams parameters)
    {
        base.Init(parameters);
        parameters.TessaryCache.RegisterCacheSerializerV2(new AchievementListCacheSerializer());
    }

    public override void OnLogin(LoginResult loginResult)
    {
        CompletedGameIds.Clear();
        AchievementHelper.GetPersistCompletedGameIds();
        if (GetAchievementListFromCache() is { } list)
        {
            Take(list);
        }
        _progress?.Dispose();
        _progress = null;
        CountGames([]);
        if (FilePersistantManager.IsGameCenterActive())
        {
            GameCenterFactory.AuthenticateGameCenter();
        }
    }

    /// <summary>Removes the messages about this player's achievements, because the next player must not see them.</summary>
    public override void OnLogout(bool clearPersistence)
    {
        NewlyCompletedAchievements.Clear();
        KeepUntold();
    }

    /// <summary>Must be called when the player has seen the message about the first of <see cref="NewlyCompletedAchievements"/>.</summary>
    public void CountAsTold()
    {
        if (NewlyCompletedAchievements.Count > 0)
        {
            NewlyCompletedAchievements.RemoveAt(0);
            KeepUntold();
        }
    }

    public AchievementList? GetAchievementListFromCache() => Services.TessaryCache.GetCacheEntry<AchievementList>("achievementList");

    public async Task<AchievementList> GetAchievementList()
    {
        var list = await Requests.GetAchievementList();
        Take(list);
        return Services.TessaryCache.DoCache(list) ?? list;
    }

    /// <summary>Stores the list, but without the friendship achievement if the player lacks it: nobody can earn it in this version.</summary>
    public void SetAchievementsList(AchievementList inList)
    {
        if (inList.achievement?.FindLast(static level => level.name == Friendly) is not { IsCompleted: true })
        {
            inList.achievement?.RemoveAll(static level => level.name == Friendly);
        }
        AchievementsList = inList;
    }

    public void MapSimilarAchievements(AchievementList achievementList)
    {
        MapAchievement.Clear();
        var shown = achievementList.achievement?.Where(static level =>
            Enum.IsDefined(level.achievement) && (level.name != Friendly || level.IsCompleted));
        foreach (var kind in (shown ?? []).GroupBy(static level => level.achievement))
        {
            MapAchievement.Add(kind.Key, [.. kind]);
        }
    }

    public void RecalculateProgress()
    {
        var levels = AchievementsList?.achievement ?? [];
        var all = levels.Sum(static level => level.pointValue);
        var earned = levels.Where(static level => level.IsCompleted).Sum(static level => level.pointValue);
        TotalProgress = all == 0 ? 0 : (int)MathF.Round((float)earned / all * 100);
    }

    public Task<Achievement> ReportAchievementDone(Achievement achievement) => Requests.ReportAchievement(achievement);

    public List<Achievement>? GetAchievementForKey(GameAchievement achievement) => MapAchievement.GetValueOrDefault(achievement);

    public bool AchievementCompleted(List<Achievement> listOfAchievements) => listOfAchievements.TrueForAll(static level => level.IsCompleted);

    public bool AchievementsPartlyCompleted(List<Achievement> listOfAchievements) => listOfAchievements.Exists(static level => level.IsCompleted);

    public Achievement NextAchievementToUnlock(List<Achievement> listOfAchievements) =>
        listOfAchievements.Find(static level => !level.IsCompleted) ?? listOfAchievements[^1];

    /// <summary>Counts the completed levels, and stops at the first level that isn't completed.</summary>
    public int AmountOfUnlockedAchievements(List<Achievement> listOfAchievements) =>
        listOfAchievements.TakeWhile(static level => level.IsCompleted).Count();

    /// <summary>Adds steps to all levels of an achievement that aren't completed yet.</summary>
    public void UpdateStepsForAchievement(int steps, GameAchievement achievementKey) =>
        Change(achievementKey, level => level.userAchievement.stepsComplete += steps);

    internal void StepIf(bool hasHappened, GameAchievement kind)
    {
        if (hasHappened)
        {
            UpdateStepsForAchievement(1, kind);
        }
    }

    public void UpdateCompleteLevelForAchievement(int level, GameAchievement achievementKey) => CompleteLevels(achievementKey, open => open == level);

    /// <summary>If <paramref name="achivementDone"/> is completed, reports it to the server and prepares a message for the player.</summary>
    public void CommitAchievement(Achievement achivementDone, List<Achievement> listOfAchievement)
    {
        if (achivementDone.IsCompleted)
        {
            ReportAchievementDone(achivementDone).LogFailure();
            // Stores that the level is completed. Otherwise, the client could report the level again after a restart.
            Services.TessaryCache.PutCacheEntry(achivementDone);
            if (!NewlyCompletedAchievements.Exists(levels => levels[0].name == achivementDone.name))
            {
                NewlyCompletedAchievements.Add(listOfAchievement);
                KeepUntold();
            }
            GameCenterFactory.ReportAchievement(achivementDone);
        }
        RecalculateProgress();
    }

    /// <summary>Sets the number of steps, but never lowers it, because the new number may come from incomplete data.</summary>
    internal void SetSteps(GameAchievement kind, long steps) =>
        Change(kind, level => level.userAchievement.stepsComplete = Math.Max(level.userAchievement.stepsComplete, steps));

    internal void CompleteLevels(GameAchievement kind, Predicate<int> isReached) => Change(kind, level =>
    {
        if (isReached(level.level))
        {
            level.userAchievement.stepsComplete = level.steps;
        }
    });

    private void Change(GameAchievement kind, Action<Achievement> change)
    {
        if (GetAchievementForKey(kind) is not { } levels)
        {
            return;
        }
        foreach (var level in levels.Where(static level => !level.IsCompleted))
        {
            change(level);
            AchievementHelper.CheckAchievementCompleted(level);
            CommitAchievement(level, levels);
        }
    }

    private void Take(AchievementList list)
    {
        KeepProgress(list);
        MapSimilarAchievements(list);
        SetAchievementsList(list);
        RecalculateProgress();
        RecallUntold();
    }

    /// <summary>Stores <see cref="NewlyCompletedAchievements"/>, because the player may close the game before they see the messages.</summary>
    private void KeepUntold() => Preferences.SetTexts(UntoldKey, [.. NewlyCompletedAchievements.Select(static levels => levels[0].name!)]);

    private void RecallUntold()
    {
        var untold = Preferences.GetTexts(UntoldKey).Except(NewlyCompletedAchievements.Select(static levels => levels[0].name)).ToArray();
        NewlyCompletedAchievements.AddRange(MapAchievement.Values.Where(levels => untold.Contains(levels[0].name) && AchievementsPartlyCompleted(levels)));
    }

    /// <summary>If this device has counted more steps than the server, copies these steps into the server's list.</summary>
    private void KeepProgress(AchievementList list)
    {
        foreach (var level in list.achievement ?? [])
        {
            if (GetAchievementForKey(level.achievement)?.Find(known => known.achievementId == level.achievementId)?.userAchievement is { } known
                && known.userId == level.userAchievement?.userId && known.stepsComplete > level.userAchievement.stepsComplete)
            {
                level.userAchievement = known;
            }
        }
    }

    /// <summary>After a game on any device, reads the player's statistics from the server, because this device doesn't know all games.</summary>
    /// <param name="games">The games to count. Games that have already been counted are ignored.</param>
    internal void CountGames(List<Game> games) => ReadStatistics(games).LogFailure();

    private async Task ReadStatistics(List<Game> games)
    {
        // The server's list shows which levels the player has already completed on other devices. Without the list, the player would get messages
        // about these levels again.
        await GetAchievementList();
        games.ForEach(static game => AchievementHelper.Count(game));
        _progress ??= Backend.States.PrivateUserStateCompletable.Subscribe(static _ => AchievementHelper.CheckProgress());
        AchievementHelper.SyncAchievementsOnLogin(await Backend.Statistics.GetStatsOfAllGames());
        Challenge.SyncChallengeAchievement(await ShareTheLoveMethods.Instance.RequestInstallCount(), this);
    }
}

public sealed class AchievementRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    public Task<AchievementList> GetAchievementList() => Send(new RequestListAchievements { achievementList = new AchievementList() });

    public Task<Achievement> ReportAchievement(Achievement achievement) => Send(new RequestReportAchievement { achievement = achievement });
}

/// <summary>Stores only the ids of the levels in the list. The cache contains each level as a separate entry.</summary>
public sealed class AchievementListCacheSerializer : ICacheSerializerV2<AchievementListCacheSerializer.StoredList, AchievementList>
{
    public StoredList Serialize(AchievementList value, TessaryCache cache) => new((value.achievement ?? []).ConvertAll(level =>
    {
        cache.DoCache(level);
        return (string)level.CacheIdentifier;
    }));

    public AchievementList? Deserialize(StoredList? stored, TessaryCache cache) => stored is null ? null : new AchievementList
    {
        achievement = cache.GetCacheEntries<Achievement>(stored.achievementCacheKeys),
    };

    public sealed record StoredList(List<string> achievementCacheKeys);
}
