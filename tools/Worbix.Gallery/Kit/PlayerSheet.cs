/*
 * Shows one invented player in several frames, the badge screen for that player, and the campaign
 * rivals. Player is shared by Badges, Shown and Emoji, so a change to it alters several screens.
 * Badges first copies the player into the stores of the session, the inventory and the public
 * state, and only then creates the stage and opens the view. Avatars needs none of this, since
 * Shown hands the player straight to each picture.
 */
using Worbix.Scenes;

namespace Worbix.Gallery;

/// <summary>Players' pictures with all their frames, and the screen on which players choose a badge.</summary>
internal static class PlayerSheet
{
    /// <summary>
    /// The badge id in the JSON also occurs in the inventory and in Badges, so keep the three
    /// equal. The name mixes an emoji with an accented letter to exercise the text drawing.
    /// </summary>
    private static readonly WorbixSessionUser Player = new()
    {
        userId = 7,
        username = "Juniper 🌲 Höhe",
        avatarId = 1006,
        userProgress = new UserProgress { userExperienceLevel = 17 },
        teamDetails = new TeamDetails { icon = 1016, division = 3, name = "Inkwell" },
        publicClientReadWriteState = """{"m_BadgeProductId":"TournamentBadgeSilverExpert"}""",
        inventory = [new Item { name = "TournamentBadgeSilverExpert", count = 3 }, new Item { name = "TournamentBadgeGoldRookie", count = 1 }],
    };

    [Gallery("Badges of the player")]
    public static Component Badges()
    {
        LocalizationManager.Init();
        CoreSessionPlayerPersistedData.Instance.Set(Player);
        Backend.Player.InventoryData.Set(Player.inventory);
        PublicUserStatePersistedData.Instance.SetBadgeProductId("TournamentBadgeSilverExpert");
        var stage = MainScene.Stage();
        stage.Invoke(static () =>
        {
            // The view is opened by name, so nameof ties that name to the class that is fetched
            // from it on the next line.
            var view = Locator.Get<InstantiatedViews>().OpenAndReturnView(nameof(BadgeView));
            view.Get<BadgeView>()!.UpdateView(WxCoreUserWrapper.Default, isPlayer: true);
        }, 0.2f);
        return stage;
    }

    [Gallery("Avatars")]
    public static Component Avatars() => Screen(
        Shown(new AvatarImage { ShowsLevel = true, ShowsBadge = true }).At(80, 100, 240, 240),
        Shown(new AvatarImage { ShowsLevel = true, ShowsFlag = true }).At(420, 100, 240, 240),
        Shown(new AvatarImage { ShowsTeamShirt = true, ShowsChips = true }).At(760, 100, 240, 240),
        ListRow(Shown(new AvatarImage { ShowsLevel = true, ShowsBadge = true }), Emoji(Name()), Note("Silver league"), Chevron()).At(48, 440, 984, 128),
        ListRow(Shown(new AvatarImage { ShowsChips = true }), Emoji(Name()), Note("Captain"), Chevron()).At(48, 592, 984, 128),
        Coins().At(48, 780, 984, 300));

    /// <summary>
    /// Eight pictures go in a row, using integer division for the row. Index 10 gives column 2 and
    /// row 1, thus x = 28 + 256 = 284 and y = 60 + 200 = 260.
    /// </summary>
    [Gallery("Avatars of the campaigns' rivals")]
    public static Component Rivals() => Screen([.. Characters.CampaignRivals.Select(static (rival, index) =>
        new Avatar { Picture = rival }.At(28 + (index % 8 * 128), 60 + (index / 8 * 200), 120, 120))]);

    /// <summary>
    /// Mixes sprite tags by number and by name with emoji, among them a flag and an astronaut that
    /// each consist of several code points.
    /// </summary>
    private static RichLabel Coins() => Paragraph("You won 250 <sprite=5> and 12 <sprite=6>. 🎉 Well played 👏❤️ 🇳🇱 🤣 👩‍🚀 <sprite=\"NavigationBarLogo\" name=\"logo\">");

    /// <summary>
    /// The Shows flags are already set by the caller's initialiser when SetAvatar runs.
    /// </summary>
    private static AvatarImage Shown(AvatarImage avatar)
    {
        avatar.SetAvatar(new WxUserWrapper(Player), 12, 0);
        return avatar;
    }

    private static PlainLabel Emoji(PlainLabel label)
    {
        label.DoEmojiText(Player.username);
        return label;
    }
}
