using Worbix.Round;
using Worbix.Shop;

namespace Worbix.Events;

/// <summary>What the player pays for a round. The first one of a week is free. A ticket that is not used yet is good for the next round.</summary>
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

    /// <summary>The round has begun.</summary>
    public static void Use()
    {
        if (TournamentHelper.PlayerShouldPayForTournamentPlay())
        {
            Locator.FindReference<Ledger>()?.UseTicket(Name);
        }
    }

    /// <summary>Even a round made as long as boosters can must end before the tournament does.</summary>
    private static bool HasEnoughTime =>
        HasTimeFor(AbstractGameController.GameMode.TournamentMode.Kind.Seconds + Locator.Get<TieredBoosterManager>().LongestExtraTime);

    public static bool HasTimeFor(int seconds) =>
        !TournamentHelper.IsTournamentFinished() && TournamentHelper.GetRemainingTimeSpan().TotalSeconds >= seconds + TieredBoosterManager.Surroundings;

    /// <summary>Says so when no further round would count, and sells chips to a player who has too few for it.</summary>
    /// <returns>Whether he can play it.</returns>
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
