/*
 * Lays out pictures in titled grids on two screens, one for avatars and one for badges, logos,
 * shirts, flags and icons. Both screens stack their rows through Sheet. Faces asks SpriteManager
 * for a whole avatar set, while Pictures takes a sequence of sprites that the caller has already
 * selected.
 */
using System.Numerics;

namespace Worbix.Gallery;

/// <summary>All pictures that are drawn by code.</summary>
internal static class CatalogueSheet
{
    [Gallery("Catalogue avatars")]
    public static Component Avatars() => Screen(Sheet(
        Title("AVATARS"), Faces(AvatarSet.MaleAvatars), Faces(AvatarSet.FemaleAvatars),
        Title("HALLOWEEN"), Faces(AvatarSet.HalloweenAvatars),
        Title("PRIZES"), Faces(AvatarSet.CampaignAvatars),
        Title("BOTS"), Faces(AvatarSet.BotAvatars),
        Title("FIRST OPPONENTS"), Faces(AvatarSet.FTUEMaleAvatars), Faces(AvatarSet.FTUEFemaleAvatars)));

    /// <summary>
    /// Range(1, 4) yields the league numbers 1, 2, 3 and 4, so four logos come first, followed by
    /// the trophies of leagues 1 and 4 in the same grid. The side passed to Pictures differs per
    /// group, from 60 for the cell badges to 150 for the large ones.
    /// </summary>
    [Gallery("Catalogue awards")]
    public static Component Others() => Screen(Sheet(
        Title("BADGES"), Pictures(150, Badges(BadgeDataStoreType.TournamentGold)),
        Pictures(150, Badges(BadgeDataStoreType.TournamentSilver)),
        Pictures(150, Badges(BadgeDataStoreType.TournamentBronze)),
        Title("DIVISIONS"), Pictures(150, BadgeUtils.DivisionBadgeDataStore.badges.Select(badge => badge.icon)),
        Pictures(60, BadgeUtils.CellDivisionBadgeDataStore.badges.Select(badge => badge.icon)),
        Title("LEAGUES"), Pictures(150, Enumerable.Range(1, 4).Select(SpriteManager.GetLeagueLogo).Append(SpriteManager.GetLeagueTrophy(1))
            .Append(SpriteManager.GetLeagueTrophy(4))),
        Title("SHIRTS"), Pictures(66, SpriteManager.GetTeamShirts().Select(shirt => shirt.Sprite)),
        Title("FLAGS"), Pictures(108, Flags.All.Values),
        Title("OTHERS"), Pictures(108,
        [
            SpriteManager.GetDefaultAvatar(), SpriteManager.GetRandomOpponentAvatar(), SpriteManager.GetPendingAvatar(),
            SpriteManager.GetTournamentSprite(), SpriteManager.GetEventSprite(), SpriteManager.GetDUVIcon(),
        ])));

    private static Stack Sheet(params ReadOnlySpan<Component?> rows) => Column(14, rows).Fill(Metrics.Margin, 30, Metrics.Margin, 0);

    private static Section Title(string text) => Section(text);

    private static IEnumerable<Sprite> Badges(BadgeDataStoreType type) => BadgeUtils.GetBadgeDataStore(type).badges.Select(badge => badge.icon);

    /// <summary>
    /// Twelve cells of 70 with eleven gaps of 12.5 take 977.5 units in width. Changing the cell
    /// size, the gap or the column count alters that sum, so adjust them together.
    /// </summary>
    private static Grid Faces(AvatarSet set)
    {
        var grid = new Grid { CellSize = new Vector2(70), Gap = new Vector2(12.5f, 12), Columns = 12 };
        foreach (var data in SpriteManager.GetSpriteDataList(set).GetAllSpriteData())
        {
            grid.With(new Avatar { Picture = data.Sprite });
        }
        return grid;
    }

    /// <summary>
    /// The number of columns is left unset here, because the side varies with the caller. Cells are
    /// square, and KeepsAspect stops flags and other oblong sprites from being stretched to fill
    /// them.
    /// </summary>
    private static Grid Pictures(float side, IEnumerable<Sprite> sprites)
    {
        var grid = new Grid { CellSize = new Vector2(side), Gap = new Vector2(16), Alignment = Alignment.UpperLeft };
        foreach (var sprite in sprites)
        {
            grid.With(new Picture { Sprite = sprite, KeepsAspect = true });
        }
        return grid;
    }
}
