using Worbix.Shop;

namespace Worbix.Events;

/// <summary>What the player pays for a round. The first one of a week is free.</summary>
internal static class TournamentTicket
{
    public static bool IsDue => TournamentHelper.PlayerShouldPayForTournamentPlay();

    public static string ProductName => TournamentHelper.GetTicketTournamentNameByDivision(TournamentHelper.GetMyDivision());

    public static int Cost => IsDue ? (int)(Price?.Amount ?? 0) : 0;

    private static PriceData? Price => CommerceMethodsExtended.Instance.GetProductWithName(ProductName)?.Prices.FirstOrDefault();

    /// <summary>Sells chips to a player who has too few for the next round.</summary>
    /// <returns>Whether he can play it.</returns>
    public static bool Check(ModalNavigationController popups)
    {
        if (!IsDue || Price is { } price && CommerceMethodsExtended.Instance.CanAffordProduct(ProductName, price.CurrencyId, 1))
        {
            return true;
        }
        popups.CreateChipStore();
        return false;
    }
}
