using Worbix.Scenes;

namespace Worbix.Gallery;

internal static class HeaderGallery
{
    [Gallery("Header")]
    public static Component Home() => Header("");

    [Gallery("Header, inner")]
    public static Component Inner() => Header("Round summary", HeaderButtonOption.Back, HeaderButtonOption.Chat);

    [Gallery("Header, long")]
    public static Component Long() => Header("Tournament of the week, all places", HeaderButtonOption.Back, HeaderButtonOption.Language);

    private static Backdrop Header(string title, params HeaderButtonOption[] buttons)
    {
        LocalizationManager.Init();
        GiveProgress();
        var header = new WorbixHeaderController();
        header.SetLocalizedTitle(title);
        header.EnableButtons(buttons);
        return Kit.Screen(header);
    }

    internal static void GiveProgress(int level = 12, int experience = 7240)
    {
        Backend.Features.GameConfiguration = new GameConfiguration
        {
            maxLevel = 40,
            levels = [.. Enumerable.Range(1, 41).Select(static level => new GameLevelConfiguration { level = level, deltaXP = 100 * level, features = FeaturesOf(level) })],
        };
        Backend.Player.corePlayerData.SetUserProgress(new UserProgress { userExperience = experience, userExperienceLevel = level });
        Backend.Player.OnUpdateUserProgress();
        Backend.Commerce.GetPersistedWalletData(SkylanceConfig.CurrencyId.Coin)!.SetAmount(2450);
        Backend.Commerce.GetPersistedWalletData(SkylanceConfig.CurrencyId.Chips)!.SetAmount(12);
    }

    private static List<GameFeatureDefinition> FeaturesOf(int level) => level switch
    {
        2 => [new GameFeatureDefinition { name = nameof(GameFeature.TeamPlay) }],
        3 => [new GameFeatureDefinition { name = nameof(GameFeature.Tournaments) }],
        41 => [new GameFeatureDefinition { name = nameof(GameFeature.Course1) }],
        _ => [],
    };
}
