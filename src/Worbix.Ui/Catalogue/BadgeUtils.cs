namespace Worbix.Ui;

public enum Division
{
    Beginner = 100,
    Rookie,
    Professional,
    Expert,
    Master,
    Legendary,
}

public enum BadgeDataStoreType
{
    TournamentGold,
    TournamentSilver,
    TournamentBronze,
    MAX,
}

/// <param name="productId">
/// The id of the badge in a player's inventory. Empty if the picture only stands for a division, and no player can own it.
/// </param>
public sealed record BadgeData(Sprite icon, string productId, Division division);

/// <summary>One badge for each division, the lowest first.</summary>
public sealed record BadgeDataStore(IReadOnlyList<BadgeData> badges);

public static class BadgeUtils
{
    public static readonly BadgeDataStore GoldBadgeDataStore = Store("Gold", division => Awards.Badge(0, division));
    public static readonly BadgeDataStore SilverBadgeDataStore = Store("Silver", division => Awards.Badge(1, division));
    public static readonly BadgeDataStore BronzeBadgeDataStore = Store("Bronze", division => Awards.Badge(2, division));
    public static readonly BadgeDataStore DivisionBadgeDataStore = Store("", Awards.Division);
    public static readonly BadgeDataStore CellDivisionBadgeDataStore = Store("", Awards.SmallDivision);

    public static BadgeDataStore GetBadgeDataStore(BadgeDataStoreType badgeDataStoreType) => badgeDataStoreType switch
    {
        BadgeDataStoreType.TournamentGold => GoldBadgeDataStore,
        BadgeDataStoreType.TournamentSilver => SilverBadgeDataStore,
        BadgeDataStoreType.TournamentBronze => BronzeBadgeDataStore,
        _ => throw new ArgumentOutOfRangeException(nameof(badgeDataStoreType), badgeDataStoreType, null),
    };

    /// <summary>Returns the badge of a product. If the product isn't a badge, returns the badge of the lowest division.</summary>
    public static BadgeData GetBadgeDataById(string id)
    {
        ArgumentException.ThrowIfNullOrEmpty(id);
        return GoldBadgeDataStore.badges.Concat(SilverBadgeDataStore.badges).Concat(BronzeBadgeDataStore.badges)
            .FirstOrDefault(badge => badge.productId == id) ?? GetDivisionBadge((int)Division.Beginner);
    }

    public static BadgeData GetDivisionBadge(int divisionId) => DivisionBadgeDataStore.badges[IndexOf(divisionId)];

    /// <summary>Returns a smaller picture of the division's badge, for lists.</summary>
    public static BadgeData GetDivisionBadgeForCell(int divisionId) => CellDivisionBadgeDataStore.badges[IndexOf(divisionId)];

    private static int IndexOf(int divisionId) => Enum.IsDefined((Division)divisionId) ? divisionId - (int)Division.Beginner : 0;

    private static BadgeDataStore Store(string metal, Func<int, Sprite> draw) =>
        new([.. Enum.GetValues<Division>().Select((division, index) => new BadgeData(draw(index), metal.Length == 0 ? "" : $"TournamentBadge{metal}{division}", division))]);
}
