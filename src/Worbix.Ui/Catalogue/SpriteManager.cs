/*
 * Turns the numbers and product names that stand for avatars, team shirts, flags and leagues into
 * pictures. An avatar's id alone decides its set: GetAvatarSetFromId picks the range,
 * GetSpriteDataList gives the list for it, and the list finds the picture or falls back to a
 * default. Product names go the other way, through a table built once from the sets a player can
 * choose from. All lists are static and are built together when the class is first used.
 */
using System.Globalization;

namespace Worbix.Ui;

/// <summary>The sets of avatars. Each value is the first id of the set.</summary>
public enum AvatarSet
{
    RandomOpponent = -1,
    MaleAvatars = 0,
    FemaleAvatars = 1000,
    HalloweenAvatars = 2000,
    CampaignAvatars = 3000,
    BotAvatars = 4000,
    FTUEMaleAvatars = 5000,
    FTUEFemaleAvatars = 6000,
}

/// <summary>The pictures of players, teams and languages. The server stores only their numbers.</summary>
public static class SpriteManager
{
    private const int DefaultTeamShirtId = 1010;
    /// <summary>
    /// Shirt ids count from here, so the default shirt 1010 is drawn as number 1010 - 1001 = 9.
    /// </summary>
    private const int FirstTeamShirtId = 1001;

    private const string CampaignProduct = "AvatarPrize";
    /// <summary>
    /// Both the length of the first campaign season and the limit in IsInkAvatar. The next season
    /// starts at the literal 33, so a higher value here would give two avatars the same id and
    /// product name.
    /// </summary>
    private const int LastInkAvatar = 32;

    /// <summary>
    /// Static fields are initialised from top to bottom. This one must stay above the lists that
    /// use it, the lists above ChosenSets, and ChosenSets above Products; otherwise the later ones
    /// would read null.
    /// </summary>
    private static readonly Sprite DefaultAvatar = Awards.Emblem(Icons.Person, Tone.Second);
    private static readonly Sprite RandomOpponentAvatar = Awards.Emblem(Icons.Random, Tone.Accent);
    private static readonly Sprite PendingAvatar = Awards.Emblem(Icons.Waiting, Tone.Second);
    private static readonly Sprite TournamentSprite = Awards.Emblem(Icons.Leaderboard, Tone.Gold);
    private static readonly Sprite EventSprite = Awards.Emblem(Icons.Event, Tone.Gold);
    private static readonly Sprite DUVIcon = Awards.Emblem(Icons.Like, Tone.Bad);

    /// <summary>
    /// The ids here are 0 to 11, while the other sets made by List start one above a round number.
    /// The number given to Characters.Of is separate from the id: female avatar 1001 draws
    /// character 12.
    /// </summary>
    private static readonly SpriteDataList MaleAvatars = List(DefaultAvatar, 0, 12, i => Characters.Of(i));
    private static readonly SpriteDataList FemaleAvatars = List(DefaultAvatar, 1001, 12, i => Characters.Of(12 + i, Headwear.Flower));
    private static readonly SpriteDataList HalloweenAvatars = List(DefaultAvatar, 2001, 12, i => Characters.Of(24 + i, Headwear.WitchHat));
    private static readonly SpriteDataList BotAvatars = List(DefaultAvatar, 4001, 12, i => Characters.Of(72 + i, Headwear.Antenna));
    private static readonly SpriteDataList FtueMaleAvatars = List(DefaultAvatar, 5001, 6, i => Characters.Of(84 + i));
    private static readonly SpriteDataList FtueFemaleAvatars = List(DefaultAvatar, 6001, 6, i => Characters.Of(96 + i, Headwear.Flower));
    private static readonly SpriteDataList RandomOpponent = new(RandomOpponentAvatar, [new SpriteData(-1, RandomOpponentAvatar, "RandomOpponent")]);

    // The sets contain, in this order: avatars for sale, prizes of tournaments and solo events, rivals of the campaigns, and more avatars for sale.
    private static readonly AllCampaignAvatarLists CampaignAvatars = new(DefaultAvatar, [
        Season(1, LastInkAvatar, Characters.Prize), Season(33, 5, Characters.Prize), Season(38, Characters.CampaignRivals.Count, i => Characters.CampaignRivals[i - 38]),
        Season(102, 13, Characters.Prize)]);

    private static readonly SpriteDataList TeamShirts = List(Shirts.Of(DefaultTeamShirtId - FirstTeamShirtId), FirstTeamShirtId, Shirts.Count, Shirts.Of);
    /// <summary>
    /// A flag's id is the numeric value of its key in Flags.All. An unknown language gets the
    /// general language emblem.
    /// </summary>
    private static readonly SpriteDataList LanguageFlags =
        new(Awards.Emblem(Icons.Language, Tone.Second), [.. Flags.All.Select(static flag => new SpriteData((int)flag.Key, flag.Value))]);
    /// <summary>
    /// League ids start at 1 but the drawing index starts at 0. An unknown id gets the picture of
    /// league 1; the trophies work the same way.
    /// </summary>
    private static readonly SpriteDataList Leagues = List(Awards.League(0), 1, Awards.LeagueCount, Awards.League);
    private static readonly SpriteDataList Trophies = List(Awards.Trophy(0), 1, Awards.LeagueCount, Awards.Trophy);

    /// <summary>The sets that a player's avatar can come from. The player chooses an avatar, or gets a random one.</summary>
    private static readonly ISpriteDataList[] ChosenSets = [MaleAvatars, FemaleAvatars, HalloweenAvatars, CampaignAvatars];

    /// <summary>
    /// Only entries with a product name are kept. Avatars made by List have none, so this holds the
    /// campaign avatars and the random opponent.
    /// </summary>
    private static readonly SpriteData[] Products =
        [.. ChosenSets.Append(RandomOpponent).SelectMany(list => list.GetAllSpriteData()).Where(data => data.ProductName is not null)];

    /// <summary>
    /// The upper bounds are inclusive: 1000 still counts as male and 1001 is the first female
    /// avatar. The arm for -1 must come first, because &lt;= 1000 would match it too. Ids below -1
    /// end up in the male set, which doesn't contain them, so they show the default avatar.
    /// </summary>
    public static AvatarSet GetAvatarSetFromId(int id) => id switch
    {
        -1 => AvatarSet.RandomOpponent,
        <= 1000 => AvatarSet.MaleAvatars,
        <= 2000 => AvatarSet.FemaleAvatars,
        <= 3000 => AvatarSet.HalloweenAvatars,
        <= 4000 => AvatarSet.CampaignAvatars,
        <= 5000 => AvatarSet.BotAvatars,
        <= 6000 => AvatarSet.FTUEMaleAvatars,
        _ => AvatarSet.FTUEFemaleAvatars,
    };

    public static ISpriteDataList GetSpriteDataList(AvatarSet set) => set switch
    {
        AvatarSet.RandomOpponent => RandomOpponent,
        AvatarSet.MaleAvatars => MaleAvatars,
        AvatarSet.FemaleAvatars => FemaleAvatars,
        AvatarSet.HalloweenAvatars => HalloweenAvatars,
        AvatarSet.CampaignAvatars => CampaignAvatars,
        AvatarSet.BotAvatars => BotAvatars,
        AvatarSet.FTUEMaleAvatars => FtueMaleAvatars,
        AvatarSet.FTUEFemaleAvatars => FtueFemaleAvatars,
        _ => throw new ArgumentOutOfRangeException(nameof(set), set, null),
    };

    public static Sprite GetAvatarFromId(int id) => GetSpriteDataList(GetAvatarSetFromId(id)).GetSpriteFromId(id) ?? DefaultAvatar;

    /// <summary>
    /// Searches only the campaign avatars and throws for any other name, even for "RandomOpponent",
    /// which IsAvatarProduct accepts.
    /// </summary>
    public static Sprite GetRewardedAvatarByProductId(string productId) => CampaignAvatars.GetSpriteDataFromProductId(productId)?.Sprite
        ?? throw new NullReferenceException($"{productId} is not included in the Campaign Avatar List");

    public static Sprite GetTeamShirtFromId(int id) => TeamShirts.GetSpriteFromId(id);

    public static IReadOnlyList<SpriteData> GetTeamShirts() => TeamShirts.SpriteDatas;

    public static Sprite GetDefaultTeamShirt() => GetTeamShirtFromId(DefaultTeamShirtId);

    public static Sprite GetFlagFromLanguage(int id) => LanguageFlags.GetSpriteFromId(id);

    public static Sprite GetLeagueLogo(int id) => Leagues.GetSpriteFromId(id);

    public static Sprite GetLeagueTrophy(int id) => Trophies.GetSpriteFromId(id);

    public static Sprite GetDUVIcon() => DUVIcon;

    public static Sprite GetDefaultAvatar() => DefaultAvatar;

    public static Sprite GetTournamentSprite() => TournamentSprite;

    public static Sprite GetTabBarTournamentSprite() => Icons.Leaderboard;

    public static Sprite GetEventSprite() => EventSprite;

    public static Sprite GetPendingAvatar() => PendingAvatar;

    public static Sprite GetRandomOpponentAvatar() => RandomOpponentAvatar;

    public static Sprite GetRandomAvatar() => GetAvatarFromId(GetRandomAvatarId());

    /// <summary>
    /// Picks a set first and then an avatar in it, so each set has the same chance whatever its
    /// size. A male avatar comes up with a chance of 1/4 * 1/12 = 1/48, and one from the larger
    /// campaign set less often.
    /// </summary>
    public static int GetRandomAvatarId() => Any(Any(ChosenSets).GetAllSpriteData()).Id;

    /// <summary>A random avatar for a new player's first opponent, who isn't a real player.</summary>
    /// <param name="gender">0 for male, 1 for female.</param>
    /// <param name="own">The player's own avatar. Avatars show animals, and the opponent gets a different animal.</param>
    public static int GetLocalisedAvatar(int gender, Sprite own) =>
        Any([.. (gender == 0 ? FtueMaleAvatars : FtueFemaleAvatars).SpriteDatas.Where(data => !Characters.AreAlike(data.Sprite, own))]).Id;

    /// <summary>
    /// On failure the id is 0, which is also the id of a real male avatar, so callers must check
    /// the returned value.
    /// </summary>
    public static bool TryGetAvatarIdByAvatarCommerceProductName(string name, out int id)
    {
        var found = Array.Find(Products, data => data.ProductName == name);
        id = found?.Id ?? 0;
        return found is not null;
    }

    public static bool IsAvatarProduct(string productName) => TryGetAvatarIdByAvatarCommerceProductName(productName, out _);

    /// <summary>
    /// True for the product numbers 1 to 32: "AvatarPrize32" is an ink avatar, "AvatarPrize33"
    /// isn't. A name that belongs to no avatar throws instead of returning false.
    /// </summary>
    public static bool IsInkAvatar(string productName)
    {
        if (!IsAvatarProduct(productName))
        {
            throw new InvalidOperationException("The given avatar product name is not linked ot any avatar Sprite");
        }
        return Enumerable.Range(1, LastInkAvatar).Any(number => productName == ProductOf(number));
    }

    /// <summary>
    /// -1 isn't counted as a bot; the bots begin at -2.
    /// </summary>
    public static bool IsBot(long userId) => userId < -1;

    /// <summary>
    /// Covers -44, -43 and -42, which IsBot accepts as well.
    /// </summary>
    public static bool IsChristmasBot(long userId) => userId is >= -44 and <= -42;

    private static string ProductOf(int number) => CampaignProduct + number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The id and the product name come from the same number: "AvatarPrize1" has id 3003 and
    /// "AvatarPrize33" has 3035. Seasons mustn't overlap in their numbers, because a lookup returns
    /// the first match.
    /// </summary>
    private static CampaignAvatarSpriteList Season(int firstPrize, int count, Func<int, Sprite> draw) =>
        new(3002 + firstPrize, Enumerable.Range(firstPrize, count).Select(number => (ProductOf(number), draw(number))));

    /// <summary>
    /// The ids run without gaps from firstId, while draw gets the position from 0. The usual
    /// picture is returned for ids that aren't in the list.
    /// </summary>
    private static SpriteDataList List(Sprite usual, int firstId, int count, Func<int, Sprite> draw) =>
        new(usual, [.. Enumerable.Range(0, count).Select(i => new SpriteData(firstId + i, draw(i)))]);

    /// <summary>
    /// The list mustn't be empty: Next(0) returns 0, and reading that index would throw.
    /// </summary>
    private static T Any<T>(IReadOnlyList<T> list) => list[Random.Shared.Next(list.Count)];
}
