/*
 * Carries plain purchase data: an exchange rate, a product with its prices, and the outcome of a
 * payment.
 */
namespace Worbix.Client;

public sealed class FacebookCurrencyModel
{
    public string? currency { get; set; }

    public double usdExchangeInverse { get; set; }
}

public sealed class FacebookProductModel
{
    public string? url { get; set; }

    public Dictionary<string, double> price { get; set; } = [];

    /// <summary>
    /// Checks only that an address and at least one price exist; a price of 0 still passes.
    /// </summary>
    public bool IsValid => !string.IsNullOrEmpty(url) && price.Count > 0;
}

public sealed class FacebookPurchaseModel
{
    public string? paymentId { get; set; }

    public string? signedRequest { get; set; }

    public string? status { get; set; }

    public bool isAsynchronous { get; set; }

    public bool success { get; set; }

    public string? error { get; set; }
}
