/*
 * Shows profiles, other players, levels, opponents and avatars with invented data. All entries but
 * the achievement popup go through Stage, which starts the offline services, runs an action that
 * fills in data, signs in a player, builds the main scene and then runs an action that opens a
 * view. Fill prepares a player with much progress, while Player, Against and Statistics make
 * records from a number or an id. The popup gallery uses Stage too.
 */
using Worbix.Account;
using Worbix.Scenes;

namespace Worbix.Gallery;

internal static class ProfileGallery
{
    /// <summary>
    /// The id of the signed-in player. Stage signs in with it and Fill stores statistics under it,
    /// so the two must agree. Player gives out ids from 2 upwards and so never takes this one.
    /// </summary>
    private const long Own = 1;

    /// <summary>
    /// The position in this array is the number that Player and Against take, so a number must lie
    /// between 0 and 7. One name is very long and one has an emoji, which shows how the views cope
    /// with them.
    /// </summary>
    private static readonly string[] Names = ["Anouk", "Tobias", "Professor Hoot", "Marlow", "Pip", "Maximiliane von Hohenstein", "Kofi 🌴", "Ines"];

    [Gallery("Profile")]
    public static Component Profile() => Profile(static _ => { });

    [Gallery("Profile, levels")]
    public static Component Levels() => Profile(static profile => profile.ShowRewardsContent());

    [Gallery("Profile, ranking")]
    public static Component Ranking() => Profile(static profile => profile.ShowTopListContent());

    [Gallery("Profile, awards")]
    public static Component Awards() => Profile(static profile => profile.ShowAchievementsContent());

    [Gallery("Profile, tournaments")]
    public static Component Tournaments() => Profile(static profile => profile.GetInChildren<StatContentControllerV2>()!.ShowTournamentStats());

    [Gallery("Profile, ranking first")]
    public static Component RankingFirst() => Stage(Fill, static () => Locator.Get<InstantiatedViews>().OpenViewOnClick(nameof(ProfileController)));

    [Gallery("Profile, ranking first, awards")]
    public static Component AwardsFirst() => Stage(Fill, static () =>
    {
        Locator.Get<InstantiatedViews>().OpenViewOnClick(nameof(ProfileController));
        Locator.Get<ProfileController>().GetInChildren<Tabs>()!.Select(2);
    });

    /// <summary>
    /// Builds its scene without the shared Stage method and therefore sets no session user. The
    /// completed achievements are added before the delayed call opens the popup for the one at
    /// index 0.
    /// </summary>
    [Gallery("Achievement")]
    public static Component Achievement()
    {
        LocalizationManager.Init();
        OfflineServices.Start();
        var stage = MainScene.Stage();
        Backend.Achievements.NewlyCompletedAchievements.Add(
        [
            new Achievement { name = "DABOMB", level = 1, userAchievement = { completed = true } },
            new Achievement { name = "DABOMB", level = 2, userAchievement = { completed = true } },
            new Achievement { name = "DABOMB", level = 3 },
        ]);
        stage.Invoke(static () => AchievementHelper.ShowAchievementDetailPopup(0), 0.1f);
        return stage;
    }

    /// <summary>
    /// Stores empty statistics in place of what Fill provides, so the profile opens without any
    /// matches.
    /// </summary>
    [Gallery("Profile of a new player")]
    public static Component Beginner() => Stage(static cache => cache.DoCache(new UserStatistics { statistics = [] }), OpenProfile);

    [Gallery("Player")]
    public static Component Other() => Stage(static _ => { }, static () =>
    {
        var player = Player(2);
        player.teamDetails = new TeamDetails { icon = 1016, division = 3, name = "Inkwell" };
        var details = Locator.Get<PlayerDetailControllerV2>();
        details.Open(new WxUserWrapper(player));
        // The statistics are handed straight to the view, and the loading sign is then switched
        // off by hand. Both are looked up even when inactive.
        details.GetInChildren<StatContentControllerV2>(includeInactive: true)!.SetupStatsView(Statistics(player.userId));
        details.GetInChildren<Loading>(includeInactive: true)!.SetActive(false);
    });

    [Gallery("Player, the computer")]
    public static Component Bot() => Stage(static _ => { }, static () =>
    {
        var player = Player(2);
        player.isBot = true;
        Locator.Get<PlayerDetailControllerV2>().Open(new WxUserWrapper(player));
    });

    [Gallery("Player, ranking first")]
    public static Component OtherRanking() => Stage(static _ => { }, static () =>
    {
        var details = Locator.Get<PlayerDetailController>();
        details.Open(new WxUserWrapper(Player(2)));
        details.GetInChildren<StatContentController>(includeInactive: true)!.SetupStatsView(Statistics(2));
        details.GetInChildren<Loading>(includeInactive: true)!.SetActive(false);
    });

    [Gallery("Levels")]
    public static Component AllLevels() => Stage(Fill, static () => Locator.Get<PlayerStatsController>().Open());

    [Gallery("Level up")]
    public static Component LevelUp() => Stage(Fill, static () =>
    {
        // The configuration of level 4 is changed in place before the popup opens for the same
        // level, so both numbers must agree. This relies on GetLevelConfiguration returning the
        // object that the popup reads.
        var level = Backend.Features.GetLevelConfiguration(4);
        level.features = [new GameFeatureDefinition { name = nameof(GameFeature.WidgetSpeedometer1) }, new GameFeatureDefinition { name = nameof(GameFeature.AvatarPack1) }];
        level.rewards = [new GameRewardDefinition { price = new CommercePrice { currency = 1, amount = 100 } }];
        level.description = "UNLOCKS_TEASER2";
        Locator.Get<LevelUpController>().ForceOpen(4);
    });

    [Gallery("Level restored")]
    public static Component LevelRestored() => Stage(Fill, static () => Locator.Get<LevelRestoredPopupController>().OpenWithLevel(14));

    [Gallery("Calls pause the game")]
    public static Component CallsPause() => Stage(Fill, static () => Locator.Get<GamePausePopupController>().Open());

    /// <summary>
    /// Makes one opponent for each name, so a longer array of names gives a longer list.
    /// </summary>
    [Gallery("Previous opponents")]
    public static Component Opponents() => Stage(
        static cache => cache.DoCache(new OpponentStatsList { opponentStatistics = [.. Enumerable.Range(0, Names.Length).Select(Against)] }),
        static () => Locator.Get<GameStatisticsController>().Open(0));

    [Gallery("Blocked players")]
    public static Component Blocked() => Stage(static _ => { }, static () =>
    {
        Locator.Get<InstantiatedViews>().OpenViewOnClick(BlockedUserListController.ViewName);
        // The view is opened first, and its controller then gets the players directly.
        Locator.Get<BlockedUserListController>().Show([Player(1), Player(5)]);
    });

    [Gallery("Blocked players, none")]
    public static Component NobodyBlocked() => Stage(static _ => { }, static () => Locator.Get<InstantiatedViews>().OpenViewOnClick(BlockedUserListController.ViewName));

    [Gallery("Avatars to choose from")]
    public static Component Avatars() => PickAvatar(AvatarSet.FTUEMaleAvatars);

    [Gallery("Avatars that are prizes")]
    public static Component Prizes() => PickAvatar(AvatarSet.CampaignAvatars);

    [Gallery("Avatars to buy")]
    public static Component Pack() => PickAvatar(AvatarSet.HalloweenAvatars);

    /// <summary>
    /// Opens the profile with full data and then lets the entry switch to the part that it wants to
    /// show.
    /// </summary>
    private static Component Profile(Action<ProfileControllerV2> look) => Stage(Fill, () =>
    {
        OpenProfile();
        look(Locator.Get<ProfileControllerV2>());
    });

    private static void OpenProfile() => Locator.Get<ProfileControllerV2>().Open();

    /// <summary>
    /// Prepares the signed-in player's statistics, ranking list, tournaments, badges, level
    /// features and achievements. It runs before the main scene is built, so it may only touch data
    /// and services, not views.
    /// </summary>
    private static void Fill(TessaryCache cache)
    {
        cache.DoCache(Statistics(Own));
        cache.DoCache(new WorbixUserList { Language = FilePersistantManager.GetCurrentLanguage(), users = [.. Enumerable.Range(0, Names.Length).Select(Player)] });
        cache.DoCache(new TournamentPlayerStats
        {
            userId = Own, bestRanking = 2, bestLeague = TournamentHelper.TOURNAMENT_DIVISION_ID103, dailyWinnerCounter = 3, weeklyWinnerCounter = 1,
            playedRounds = 64, highestWeeklyScore = 5120, highestRoundScore = 934, highestRoundWordCount = 58, consecutivePromotionsCounter = 2,
            longestWord = "plaited", bestWord = "quartz", bestWordScore = 96,
        });
        Backend.Player.InventoryData.AddOne(new Item { name = "TournamentBadgeSilverExpert", count = 3 });
        Backend.Player.InventoryData.AddOne(new Item { name = "TournamentBadgeGoldRookie", count = 1 });
        HeaderGallery.GiveProgress();
        PrivateUserStatePersistedData.Instance.UpdateData(static state => state.Progress.WordScore = 118);
        Bring(8, GameFeature.WidgetWordCount);
        Bring(14, GameFeature.WidgetEqualizerSpeedometer);
        Bring(18, GameFeature.WidgetGhostScore);
        Bring(20, GameFeature.ChipsPack2);
        // Each kind above 0 gets 1, 3 or 5 levels, by its remainder modulo 3. Level n needs 10 * n
        // steps, and the player has kind * 7 % 23 of them. Kind 2 thus has 5 levels and 14 steps:
        // level 1 is completed with 10 of 10, and level 2 stands at 14 of 20. As no kind has more
        // than 22 steps, levels from 3 upwards stay open. Ids are unique because a level never
        // reaches 10.
        var achievements = new AchievementList
        {
            achievement = [.. Enum.GetValues<GameAchievement>().Where(static kind => kind > 0).SelectMany(static kind => Enumerable.Range(1, (int)kind % 3 * 2 + 1).Select(level => new Achievement
            {
                achievementId = 10 * (int)kind + level, name = $"{kind}", level = level, steps = 10 * level, pointValue = 10,
                userAchievement = { stepsComplete = Math.Min(10 * level, (int)kind * 7 % 23), completed = 10 * level <= (int)kind * 7 % 23 },
            }))],
        };
        // The list is set first, then similar achievements are mapped, and the progress is
        // recalculated last, when both are in place.
        Backend.Achievements.SetAchievementsList(achievements);
        Backend.Achievements.MapSimilarAchievements(achievements);
        Backend.Achievements.RecalculateProgress();
    }

    /// <summary>
    /// Makes the feature the only one of its level, replacing those that were configured. A second
    /// call for the same level would therefore undo the first.
    /// </summary>
    private static void Bring(int level, GameFeature feature) =>
        Backend.Features.GetLevelConfiguration(level).features = [new GameFeatureDefinition { name = $"{feature}" }];

    /// <summary>
    /// Gives a player records in two languages, a long one and a short one. Won, lost and drawn
    /// matches must add up to those played: 81 + 52 + 9 = 142. The ranking history starts with the
    /// current 1540 and goes back in steps of two days, from 1 day ago to 13 days ago.
    /// </summary>
    private static UserStatistics Statistics(long userId) => new()
    {
        statistics =
        [
            new UserStatistic
            {
                userId = userId, language = 0, matchesPlayed = 142, won = 81, lost = 52, draw = 9, ranking = 1540, bestRanking = 1612,
                bestScoreInRound = 934, bestScoreInMatch = 2310, mostWordsInRound = 61, winningStreak = 7, swipeDistance = 1234500,
                longestWord = "plaiting", bestWord = "quartz", bestWordScore = 96,
                rankingOverTime = [.. new[] { 1540, 1512, 1530, 1498, 1475, 1490, 1460 }.Select(static (ranking, number) => new UserRankingEntry
                {
                    ranking = ranking, timestamp = WallClock.Source.GetUtcNow().AddDays(-2 * number - 1).ToUnixTimeMilliseconds(),
                })],
            },
            new UserStatistic { userId = userId, language = 3, matchesPlayed = 12, won = 5, lost = 7, ranking = 1080, bestRanking = 1110 },
        ],
    };

    /// <summary>
    /// Puts one prize avatar into the inventory before the view opens. The number of the set is
    /// passed to Init, and the avatar that counts as worn is that number plus 5.
    /// </summary>
    private static Component PickAvatar(AvatarSet set) => Stage(
        static _ => Backend.Player.InventoryData.AddOne(new Item { name = "AvatarPrize3", count = 1 }),
        () => Locator.Get<InstantiatedViews>().OpenViewOnClick(SelectAvatarController.ViewName, () => SelectAvatarController.Init((int)set, static _ => { }, worn: (int)set + 5)));

    /// <summary>
    /// The remainders spread the results while keeping wins below 60, draws below 3 and losses
    /// below 30. Number 0 gives 3 wins, no draw and 4 losses; number 7 gives 50, 1 and 3.
    /// </summary>
    private static OpponentStats Against(int number) => new()
    {
        opponent = Player(number),
        won = 41 * (number + 3) % 60,
        draw = number % 3,
        lost = 17 * (number + 2) % 30,
    };

    /// <summary>
    /// Derives a player from a position in Names, so the same number gives the same values each
    /// time. Number 2 has id 4, avatar 11, ranking 1440 and level 14. In the level, the remainder
    /// applies to 5 * number alone, so levels run from 4 to 29. The ranking falls by 130 with each
    /// number, down to 790 for the last.
    /// </summary>
    private static WorbixUser Player(int number) => new()
    {
        userId = number + 2,
        username = Names[number],
        avatarId = (number * 5 + 1) % 12,
        ranking = 1700 - 130 * number,
        userProgress = new UserProgress { userExperienceLevel = 4 + 5 * number % 30 },
    };

    /// <summary>
    /// Anything that needs a view belongs in the open action, because fill runs before the scene
    /// exists. The delay of 0.1 lets the stage be returned before open runs.
    /// </summary>
    internal static Component Stage(Action<TessaryCache> fill, Action open)
    {
        LocalizationManager.Init();
        fill(OfflineServices.Start());
        // Set after fill and before the scene is built, so the scene finds a signed-in player from
        // the start.
        CoreSessionPlayerPersistedData.Instance.Set(new WorbixSessionUser
        {
            userId = Own, username = "Juniper", userProgress = new UserProgress { userExperience = 7240, userExperienceLevel = 12 },
        });
        var stage = MainScene.Stage();
        stage.Invoke(open, 0.1f);
        return stage;
    }
}
