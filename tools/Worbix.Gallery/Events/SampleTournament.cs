/*
 * Makes a sample tournament and opens screens with it. Opened first passes the tournament to Give,
 * which fills the player, shop and reward data in the Backend, then builds the main scene and runs
 * the action 0.4 seconds later. New and Give both take their rewards from Ladder, so a tournament
 * and the list of all divisions agree.
 */
using Worbix.Scenes;

namespace Worbix.Gallery;

/// <summary>A tournament of twelve players in the middle of its week. The sample player Juniper is among the best.</summary>
internal static class SampleTournament
{
    /// <summary>
    /// Participants get ids counted up from this one, so the first name belongs to the player whom
    /// Give signs in.
    /// </summary>
    public const long Player = 1;

    /// <summary>
    /// A day in milliseconds, 24 × 60 × 60 × 1000, to match the Unix time that New subtracts it
    /// from.
    /// </summary>
    private const long Day = 86_400_000;
    private static readonly string[] Names =
        ["Juniper", "Tobias", "Anouk", "Professor Hoot", "Marlow", "Pip", "Ingrid", "Otis", "Rosalind Featherstonehaugh", "Kerem", "Yara", "Basil"];

    /// <summary>Opens one of the game's screens with this tournament.</summary>
    public static Component Opened<T>(Action<T> open, Tournament? tournament) where T : Component
    {
        Give(tournament);
        var stage = MainScene.Stage();
        stage.Invoke(() => open(Locator.Get<T>()), 0.4f);
        return stage;
    }

    /// <summary>
    /// The days say how long ago the tournament began: 3.4 leaves 3.6 of its seven days, and 8 puts
    /// its end one day back. The remainders spread the scores without ties. Juniper, at index 0,
    /// has 1642 - 117 = 1525 for the week, second to Basil with 1642, and 431 - 129 / 2 = 367 for
    /// the day, as integer division gives 64.
    /// </summary>
    public static Tournament New(int state = TournamentHelper.Running, int division = TournamentHelper.TOURNAMENT_DIVISION_ID101, double days = 3.4) => new()
    {
        tournamentId = 7,
        state = state,
        division = division,
        startDate = CommonHelper.GetCurrentUnixTimeInMilliSeconds() - (long)(days * Day),
        duration = 7 * Day,
        rewardLadder = Ladder(division),
        participants = [.. Names.Select(static (name, i) => new TournamentParticipant
        {
            user = new WorbixUser
            {
                userId = Player + i, username = name, avatarId = i % 8, userProgress = new UserProgress { userExperienceLevel = 12 + 5 * i % 23 },
            },
            stats = new TournamentStats { dailyScore = 431 - 43 * ((i + 3) % 12) / 2, score = 1642 - 117 * ((i + 1) % 12), oldPosition = i % 4 + (i + 1) % 12 - 1 },
            reward = new Worbix.Wire.Games.Reward { amount = 120 },
        })],
    };

    private static void Give(Tournament? tournament)
    {
        LocalizationManager.Init();
        OfflineServices.Start();
        Backend.Player.corePlayerData.Set(new WorbixSessionUser { userId = Player, username = Names[0], avatarId = 0 });
        HeaderGallery.GiveProgress();
        SampleShop.Fill();
        Backend.Tournaments.TournamentAllRewards = new TournamentAllRewards
        {
            rewardsConfiguration = [.. Enumerable.Range(100, 6).Select(static division => new RewardConfiguration { division = $"{division}", rewards = Ladder(division) })],
        };
        Backend.Tournaments.Take(tournament);
    }

    /// <summary>
    /// Makes the rewards for 20 places, counted from zero. Chips and coins grow with the division:
    /// first place in division 101 gets 20 × 2 = 40 chips and 100 × 2 = 200 coins. The first three
    /// places also get a badge, found at index division - 100, so the division must be at least
    /// 100.
    /// </summary>
    private static List<TournamentReward> Ladder(int division) => [.. Enumerable.Range(0, 20).Select(place =>
    {
        var (chips, coins) = place switch { 0 => (20, 100), 1 => (12, 60), 2 => (8, 40), < 10 => (4, 20), _ => (2, 10) };
        return new TournamentReward
        {
            productRewards = place < 3 ? [new ProductReward { productName = BadgeUtils.GetBadgeDataStore((BadgeDataStoreType)place).badges[division - 100].productId, amount = 1 }] : null,
            currencyRewards =
            [
                new CurrencyReward { currency = (int)CurrencyId.Chips, amount = chips * (division - 99) },
                new CurrencyReward { currency = (int)CurrencyId.Coin, amount = coins * (division - 99) },
            ],
        };
    })];
}
