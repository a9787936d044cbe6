/*
 * Turns tournament rewards and purchases into tracking events by flattening their objects into
 * plain arguments. One claim or product can yield several events: one for each currency movement
 * and, for a claim, a summary submitted after them. GetCurrencyName supplies the name for the
 * currency events, and GetBalance reads the balance from Backend.Commerce at the moment of the
 * call.
 */
using Worbix.Wire.Games;

namespace Worbix.Client;

/// <summary>Reports the player's rewards and purchases.</summary>
public static partial class Tracking
{
    private const int UnknownDivision = 100;

    /// <summary>Reports each currency that the player gets, and then the whole reward.</summary>
    public static void TrackClaimTournamentReward(int division, TournamentReward reward)
    {
        // A negative division is sent as 100, while 0 and above pass unchanged: -1 becomes 100 and
        // 3 stays 3.
        var variables = new List<TrackedVariable?> { GetDivision(division >= 0 ? division : UnknownDivision) };
        foreach (var currencyReward in reward.currencyRewards ?? [])
        {
            // The key holds the currency's number, so a second reward in the same currency repeats
            // the key. Its amount is then left out of the summary, though it still gets its own
            // earned event.
            variables.Add(GetCurrencyAndValue($"Currency {currencyReward.currency}", Text(currencyReward.amount)));
            TrackCurrencyEarned(
                GetCurrencyName(currencyReward.currency), currencyReward.amount, GetBalance(currencyReward.currency),
                "TournamentOverview", "Claim tournament rewards", "Tournament");
        }
        variables.AddRange(reward.productRewards?.Select(product => GetProductName(product.productName)) ?? []);
        Submit("ClaimTournamentReward", variables);
    }

    public static TrackedVariable? GetCurrencyAndValue(string currency, string? value) =>
        TrackingMethods.AssertVariable(currency, [new StringAssertions(StringAssertions.AvailableAssertions.IsNotEmpty, [])], value);

    /// <summary>Reports the currency that the player has paid for a product, and the currency that they have got with it.</summary>
    public static void TrackCurrencySpent(CommerceProduct product)
    {
        var context = $"Product {product.name}";
        foreach (var price in product.prices?.Where(price => price.amount > 0) ?? [])
        {
            TrackCurrencySpent(GetCurrencyName(price.currency), (int)price.amount, GetBalance(price.currency), "PurchaseView", context, null);
        }
        if (product.walletAmount is { amount: > 0 } gain)
        {
            TrackCurrencyEarned(GetCurrencyName(gain.currency), (int)gain.amount, GetBalance(gain.currency), "PurchaseView", context, null);
        }
    }

    /// <summary>
    /// Ids and amounts are joined in the same product order, so position links them: 2 of product 7
    /// and 5 of product 9 give "7;9" and "2;5".
    /// </summary>
    public static void TrackPurchaseProductBundle(ProductBundle bundle, string? context) => TrackPurchaseProductBundle(
        bundle.Id, bundle.Name, bundle.PaymentType.ToString(), bundle.CurrencyPrice, bundle.InAppProductId,
        string.Join(';', bundle.Products.Select(product => product.Id)),
        string.Join(';', bundle.Products.Select(product => product.Amount)), context);

    public static void TrackFTUETutorialFunnel(
        int stepNumber, int subStepNumber, string? stepName, string? subStepName, string? tutorialName) =>
        TrackTutorialFunnel(stepNumber, subStepNumber, stepName, subStepName, tutorialName);

    private static string GetCurrencyName(int currency) => CurrencyMethods.NameById.GetValueOrDefault(currency) ?? Text(currency);

    /// <summary>
    /// A currency other than coins or chips, including an unknown id, has a balance of 0.
    /// </summary>
    internal static int GetBalance(int currency) => (int)(CurrencyMethods.NameById.GetValueOrDefault(currency) switch
    {
        CurrencyMethods.Coins => Backend.Commerce.AvailableCoins,
        CurrencyMethods.Chips => Backend.Commerce.AvailableChips,
        _ => 0,
    });
}
