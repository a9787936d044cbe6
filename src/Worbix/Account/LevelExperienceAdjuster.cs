using Worbix.Wire;

namespace Worbix.Account;

/// <summary>Adjusts the experience of players from earlier versions of the game, whose levels needed other amounts of experience.</summary>
public sealed class LevelExperienceAdjuster : BehaviourBase
{
    private const string JSON_TEXT_FILE_NAME = "gameConfigurationDec18";
    private const string JSON_TEXT_FILE_PATH = "Configs/GameConfig";

    /// <summary>A product that nobody buys. In a player's inventory, it marks that their experience has already been adjusted.</summary>
    private const string EXPERIENCE_MIGRATION = "ExperienceMigration_V2";

    protected override void OnStarted()
    {
        if (Backend.Player.HasLocalUserData && Backend.Features.GameConfiguration is not null && !Backend.Player.HasInventory(EXPERIENCE_MIGRATION))
        {
            AdjustExperience();
        }
    }

    /// <summary>Lowers the player's experience if it is too high for their level. It is never raised, and the player keeps the level.</summary>
    private void AdjustExperience()
    {
        var (level, total, band) = (Backend.Player.corePlayerData.GetUserLevel(), Backend.Player.Experience, Backend.Player.GetCurrentLevel());
        var isOnBand = total >= band.minimumExperience && total <= band.maximumExperience;
        if (!isOnBand && total - GetTarget(ReadOldLadder(), level, total, band) is > 0 and var surplus)
        {
            Locator.Get<ExperienceManager>().RemoveExperience(surplus, answer =>
            {
                Debug.Log($"User Experience :{(answer.user as WorbixSessionUser)?.userProgress?.userExperience}");
                Debug.Log($"User Level :{(answer.user as WorbixSessionUser)?.userProgress?.userExperienceLevel}");
                Confirm().LogFailure();
            });
            return;
        }
        Confirm().LogFailure();
    }

    /// <summary>
    /// Returns the player's experience on the new ladder. Their progress within the level stays the same: halfway through the old level becomes
    /// halfway through the new one. If the old ladder didn't have the level, the experience doesn't change.
    /// </summary>
    internal static int GetTarget(IReadOnlyList<LevelConfiguration> oldLadder, int level, int total, GameLevelConfiguration band)
    {
        if (level > oldLadder.Count)
        {
            return total;
        }
        var oldMinimum = oldLadder.Take(level - 1).Sum(static old => old.m_DeltaExperience);
        var width = oldLadder[Math.Max(level, 1) - 1].m_DeltaExperience;
        var part = width == 0 ? 0 : Math.Clamp((total - oldMinimum) / (float)width, 0, 1);
        return (int)MathF.Round(band.minimumExperience + (band.maximumExperience - band.minimumExperience) * part);
    }

    private static LevelConfiguration[] ReadOldLadder() =>
        Assets.Text($"Resources/{JSON_TEXT_FILE_PATH}/{JSON_TEXT_FILE_NAME}") is { } json ? Json.Read<LevelConfiguration[]>(json) ?? [] : [];

    private static async Task Confirm()
    {
        try
        {
            var product = Backend.Commerce.GetProductWithName(EXPERIENCE_MIGRATION) ?? throw new InvalidOperationException("The product is missing.");
            await Backend.Commerce.PurchaseProduct(product, SkylanceConfig.CurrencyId.Coin, 1);
            Debug.Log("Experience Adjusted Completed");
        }
        catch (Exception exception)
        {
            CrashlyticsWrapper.LogException(new Exception($"Experience migration failed: {exception.Message}"));
        }
    }
}

/// <summary>How much experience a level needed in earlier versions of the game.</summary>
public sealed class LevelConfiguration
{
    [Newtonsoft.Json.JsonProperty("deltaXP")]
    public int m_DeltaExperience { get; set; }
}
