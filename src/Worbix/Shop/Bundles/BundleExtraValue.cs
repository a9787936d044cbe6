namespace Worbix.Shop;

/// <summary>Calculates how much players save with a bundle.</summary>
public static class BundleExtraValue
{
    /// <summary>By how many percent the rewards are worth more than the price; 0 while that is unknown.</summary>
    /// <param name="price">In coins for a virtual payment, else in the player's money.</param>
    public static int Calculate(
        decimal price, PaymentType paymentType, IReadOnlyList<Reward> rewards, WorbixIAPManager iapManager, CommerceMethodsExtended commerceMethods) =>
        GetExtraBundleValue(
            CurrencyConverter.ToRealMoney(rewards, iapManager, commerceMethods),
            paymentType == PaymentType.Real ? price : price * (decimal)CurrencyConverter.GetCoinValueInRealMoney(iapManager, commerceMethods));

    internal static int GetExtraBundleValue(float value, decimal convertedPrice) =>
        convertedPrice > 0 ? (int)MathF.Round(value / (float)convertedPrice * 100) - 100 : 0;
}
