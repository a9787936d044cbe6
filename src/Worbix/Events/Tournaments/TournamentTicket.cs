using Worbix.Shop;

namespace Worbix.Events;

/// <summary>The payment for a round of the tournament. The first round of a week is free. An unused ticket pays for the next round.</summary>
internal static class TournamentTicket
{
    private const string Name = "Tournament";

    private static bool IsDue => TournamentHelper.PlayerShouldPayForTournamentPlay() && Locator.FindReference<Ledger>()?.HasTicket(Name) != true;

    private static string ProductName => TournamentHelper.GetTicketTournamentNameByDivision(TournamentHelper.GetMyDivision());

    public static int Cost => IsDue ? (int)(Price?.Amount ?? 0) : 0;

    private static PriceData? Price => Backend.Commerce.GetProductWithName(ProductName)?.Prices.FirstOrDefault();

    public static Task<PurchaseResult> Buy() =>
        IsDue ? Locator.Get<Ledger>().BuyTicket(Name, ProductName, PurchaseReason.TournamentAccess) : Task.FromResult(PurchaseResult.Success);

    /// <summary>Called when the round begins.</summary>
    public static void Use()
    {
        if (TournamentHelper.PlayerShouldPayForTournamentPlay())
        {
            Locator.FindReference<Ledger>()?.UseTicket(Name);
        }
    }

    /// <summary>Returns true if the player can pay for a round. Otherwise, offers them chips.</summary>
    public static bool Check(ModalNavigationController popups)
    {
        if (!IsDue || Price is { } price && Backend.Commerce.CanAffordProduct(ProductName, price.CurrencyId, 1))
        {
            return true;
        }
        popups.CreateChipStore();
        return false;
    }
}
