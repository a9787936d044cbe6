/*
 * Builds gallery previews of the opponent list and the avatar picker from invented data, without a
 * server. Each preview passes two callbacks to Stage, which starts the offline services, fills
 * their cache, signs in a made-up player and then opens the screen on the main scene. The
 * opponents are computed from their position in the name list, so each preview run shows the same
 * ones.
 */
using Worbix.GameServer;
using Worbix.Look;
using Worbix.Services;
using Worbix.Ui;
using Worbix.Wire;

namespace Worbix.Account;

/// <summary>The player's own screens, and what they show of others.</summary>
internal static class ProfileGallery
{
    private static readonly string[] Names = ["Anouk", "Tobias", "Professor Hoot", "Marlow", "Pip", "Maximiliane von Hohenstein", "Kofi 🌴", "Ines"];

    [Gallery("Previous opponents")]
    public static Component Opponents() => Stage(
        static cache => cache.DoCache(new OpponentStatsList { opponentStatistics = [.. Enumerable.Range(0, Names.Length).Select(Against)] }),
        static () => Find<GameStatisticsController>().Open(0));

    [Gallery("Avatars to choose from")]
    public static Component Avatars() => PickAvatar(AvatarSet.MaleAvatars);

    [Gallery("Avatars that are prizes")]
    public static Component Prizes() => PickAvatar(AvatarSet.CampaignAvatars);

    [Gallery("Avatars to buy")]
    public static Component Pack() => PickAvatar(AvatarSet.HalloweenAvatars);

    /// <summary>
    /// One prize avatar is put in the inventory first, so the picker has an owned item to show. The
    /// choice itself is discarded.
    /// </summary>
    private static Component PickAvatar(AvatarSet set) => Stage(
        static _ => UserMethodsExtended.Instance.InventoryData.AddOne(new Item { name = "AvatarPrize3", count = 1 }),
        () => Find<InstantiatedViews>().OpenViewOnClick(SelectAvatarController.ViewName, () => SelectAvatarController.Init((int)set, static _ => { })));

    /// <summary>
    /// The remainders spread the numbers without randomness: opponent 0 has 3 wins, 0 draws and 4
    /// losses, opponent 1 has 44, 1 and 21.
    /// </summary>
    private static OpponentStats Against(int number) => new()
    {
        opponent = Player(number),
        won = 41 * (number + 3) % 60,
        draw = number % 3,
        lost = 17 * (number + 2) % 30,
    };

    private static WorbixUser Player(int number) => new()
    {
        userId = number + 2,
        username = Names[number],
        avatarId = number * 3 % 12,
        userProgress = new UserProgress { userExperienceLevel = 4 + 5 * number % 30 },
    };

    private static Component Stage(Action<TessaryCache> fill, Action open)
    {
        LocalizationManager.SetUpLocalizer("en");
        fill(OfflineServices.Start());
        CoreSessionPlayerPersistedData.Instance.Set(new WorbixSessionUser
        {
            userId = 1, username = "Juniper", avatarId = 0, userProgress = new UserProgress { userExperience = 320, userExperienceLevel = 12 },
        });
        var stage = MainScene.Stage();
        // The delay lets the scene come up before the callback looks for its controllers in it.
        stage.Invoke(open, 0.1f);
        return stage;
    }

    private static T Find<T>() where T : Component => Locator.FindObjectOfTypeAll<T>()!;
}
