namespace Worbix.Client;

/// <summary>Pays out money that the player has won.</summary>
public sealed class PaymentMethods : SkylanceMethods<PaymentRequests>
{
    /// <param name="firstName">The payee's first name.</param>
    /// <param name="lastName">The payee's last name.</param>
    /// <param name="mwCountry">The payee's country.</param>
    /// <param name="urlScheme">The scheme of the link by which the payout page returns to the game.</param>
    public Task<PayoutResponse> RequestStartFullPayout(string firstName, string lastName, string mwCountry, string urlScheme) =>
        Requests.StartFullPayout(firstName, lastName, mwCountry, urlScheme);
}
