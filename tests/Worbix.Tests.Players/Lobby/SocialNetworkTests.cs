/*
 * Checks two text mappings by example: the short form of a friend's name, and the platform id for
 * an achievement's kind and level.
 */
using Worbix.Lobby;

namespace Worbix.Tests.Lobby;

public sealed class SocialNetworkTests
{
    [Theory]
    [InlineData("John Smith", "John S.")]
    [InlineData("Anna", "A.")]
    [InlineData("Anna B", "Anna B.")]
    [InlineData("Anna ", "Anna .")]
    [InlineData("", ".")]
    public void Friends_are_shown_with_one_letter_of_their_last_name(string name, string expected) => Assert.Equal(expected, Util.SplitName(name));

    /// <summary>
    /// The level isn't simply the number in the id: level 2 gives "ii", level 5 gives "iii", and
    /// NOLIMIT gives "v" at level 0.
    /// </summary>
    [Theory]
    [InlineData(GameAchievement.SPEEDSTER, 2, "achievement_speedster_ii")]
    [InlineData(GameAchievement.SPEEDSTER, 5, "achievement_speedster_iii")]
    [InlineData(GameAchievement.NOLIMIT, 0, "achievement_skys_the_limit_v")]
    [InlineData(GameAchievement.LEMON, 3, "achievement_lemon")]
    [InlineData(GameAchievement.Unknown, 1, "")]
    public void Every_level_has_an_id_on_the_platform(GameAchievement kind, int level, string expected) =>
        Assert.Equal(expected, GooglePlayServices.GetAchievementKey(kind, level));
}
