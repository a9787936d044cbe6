/*
 * Tests the lookups that lead from numbers and product names to avatars and badges, including what
 * they return for unknown input. They need no running game, so the class has no base class and
 * calls the static catalogues directly. One test also compares the catalogue with the settings
 * file of the server.
 */
namespace Worbix.Tests.Ui;

public sealed class CatalogueTests
{
    /// <summary>
    /// Only -1 means the random opponent. Another negative number, such as -5, counts as one of the
    /// male avatars, and neighbours such as 1000 and 1001 can belong to different sets.
    /// </summary>
    [Theory]
    [InlineData(-1, AvatarSet.RandomOpponent)]
    [InlineData(-5, AvatarSet.MaleAvatars)]
    [InlineData(1000, AvatarSet.MaleAvatars)]
    [InlineData(1001, AvatarSet.FemaleAvatars)]
    [InlineData(2001, AvatarSet.HalloweenAvatars)]
    [InlineData(3035, AvatarSet.CampaignAvatars)]
    [InlineData(5000, AvatarSet.BotAvatars)]
    [InlineData(6000, AvatarSet.FTUEMaleAvatars)]
    [InlineData(6001, AvatarSet.FTUEFemaleAvatars)]
    public void The_number_of_an_avatar_tells_its_set(int id, AvatarSet set) => Assert.Equal(set, SpriteManager.GetAvatarSetFromId(id));

    [Fact]
    public void An_unknown_avatar_is_shown_as_a_plain_one()
    {
        Assert.Same(SpriteManager.GetDefaultAvatar(), SpriteManager.GetAvatarFromId(999));
        Assert.Same(SpriteManager.GetRandomOpponentAvatar(), SpriteManager.GetAvatarFromId(-1));
        Assert.NotSame(SpriteManager.GetDefaultAvatar(), SpriteManager.GetAvatarFromId(1));
    }

    [Fact]
    public void Seasons_are_searched_one_after_another()
    {
        var usual = Characters.Of(0);
        // The first season covers 3001 to 3005, the second 3006 to 3008. So 3005 is the fifth
        // picture of the first, 3010 lies behind both and gives the usual picture, and "3006/1" is
        // the second entry of its season, 3007.
        var lists = new AllCampaignAvatarLists(usual, [Season(3001, 5), Season(3006, 3)]);

        Assert.Same(Characters.Of(4), lists.GetSpriteFromId(3005));
        Assert.Same(usual, lists.GetSpriteFromId(3010));
        Assert.Equal(3007, lists.GetSpriteDataFromProductId("3006/1")?.Id);

        static CampaignAvatarSpriteList Season(int start, int count) =>
            new(start, Enumerable.Range(0, count).Select(i => ($"{start}/{i}", Characters.Of(i))));
    }

    [Fact]
    public void Prizes_are_known_by_their_products()
    {
        Assert.True(SpriteManager.TryGetAvatarIdByAvatarCommerceProductName("AvatarPrize33", out var id));
        // The number in the name is not the end of the id: prize 33 has the id 3035.
        Assert.Equal(3035, id);
        Assert.Same(SpriteManager.GetAvatarFromId(id), SpriteManager.GetRewardedAvatarByProductId("AvatarPrize33"));
        Assert.True(SpriteManager.IsInkAvatar("AvatarPrize32"));
        Assert.False(SpriteManager.IsInkAvatar("AvatarPrize33"));
        // A name with a leading zero is not another spelling of prize 32. It is refused with an
        // exception instead of a plain false.
        Assert.Throws<InvalidOperationException>(() => SpriteManager.IsInkAvatar("AvatarPrize032"));
    }

    [Fact]
    public void Every_avatar_that_is_shown_can_be_won_or_bought()
    {
        var settings = File.ReadAllText("assets/Server/settings.json");
        // The quotation marks are part of the search, so that "AvatarPrize3" isn't found inside
        // "AvatarPrize33". The path is relative, so the test depends on the working directory.
        Assert.All(SpriteManager.GetSpriteDataList(AvatarSet.CampaignAvatars).GetAllSpriteData(), avatar => Assert.Contains($"\"{avatar.ProductName}\"", settings));
    }

    [Fact]
    public void A_badge_is_found_by_its_product_or_its_division()
    {
        var silver = BadgeUtils.GetBadgeDataStore(BadgeDataStoreType.TournamentSilver).badges[3];
        Assert.Same(silver, BadgeUtils.GetBadgeDataById(silver.productId));
        // An unknown product gives the badge of division 100 and not null.
        Assert.Same(BadgeUtils.GetDivisionBadge(100), BadgeUtils.GetBadgeDataById("no such badge"));
        Assert.Equal(Division.Legendary, BadgeUtils.GetDivisionBadge(105).division);
        // 105 still has its own badge, while 106 falls back to that of the beginners.
        Assert.Equal(Division.Beginner, BadgeUtils.GetDivisionBadge(106).division);
    }
}
