using Worbix.Round;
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

    public static Task<PurchaseResult> Buy()
    {
        return IsDue ? Locator.Get<Ledger>().BuyTicket(Name, ProductName, PurchaseReason.TournamentAccess) : Task.FromResult(PurchaseResult.Success);
    }

    /// <summary>Called when the round begins.</summary>
    public static void Use()
    {
        if (TournamentHelper.PlayerShouldPayForTournamentPlay())
        {
            Locator.FindReference<Ledger>()?.UseTicket(Name);
        }
    }

    /// <summary>Whether a round still fits into the tournament, even if boosters make it as long as possible.</summary>
    private static bool HasEnoughTime =>
        HasTimeFor(AbstractGameController.GameMode.TournamentMode.Kind.Seconds + Locator.Get<TieredBoosterManager>().LongestExtraTime);

    public static bool HasTimeFor(int seconds) =>
        !TournamentHelper.IsTournamentFinished() && TournamentHelper.GetRemainingTimeSpan().TotalSeconds >= seconds + TieredBoosterManager.Surroundings;

    /// <summary>Shows a message if there is no time for another round. Players with too few chips can buy some.</summary>
    /// <returns>Whether the player can play a round.</returns>
    public static bool Check(ModalNavigationController popups)
    {
        if (!HasEnoughTime)
        {
            var views = Locator.Get<InstantiatedViews>();
            if (TournamentHelper.GetRemainingTimeSpan() < TimeSpan.Zero)
            {
                views.OpenViewOnClick(typeof(EventEntranceInfo), "TOURNAMENT_HAS_ENDED", "TOURNAMENT_CLAIM_REWARDS");
            }
            else
            {
                views.OpenViewOnClick(typeof(EventEntranceInfo));
            }
            return false;
        }
        if (!IsDue || Price is { } price && Backend.Commerce.CanAffordProduct(ProductName, price.CurrencyId, 1))
        {
            return true;
        }
        popups.CreateChipStore();
        return false;
    }
}
