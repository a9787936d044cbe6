namespace Worbix.Client;

/// <summary>Pays the money that a player has won.</summary>
public sealed class PaymentMethods : SkylanceMethods<PaymentRequests>
{
    /// <param name="urlScheme">The scheme of the link with which the payment page opens the game again.</param>
    public Task<PayoutResponse> RequestStartFullPayout(string firstName, string lastName, string mwCountry, string urlScheme) =>
        Requests.StartFullPayout(firstName, lastName, mwCountry, urlScheme);
}
