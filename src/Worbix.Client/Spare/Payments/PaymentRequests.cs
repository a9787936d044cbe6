namespace Worbix.Client;

public sealed class PaymentRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <param name="firstName">The payee's first name.</param>
    /// <param name="lastName">The payee's last name.</param>
    /// <param name="mwCountry">The payee's country.</param>
    /// <param name="urlScheme">The scheme of the link by which the payout page returns to the game.</param>
    public async Task<PayoutResponse> StartFullPayout(string firstName, string lastName, string mwCountry, string urlScheme)
    {
        var answer = await Send(new RequestStartFullPayout
        {
            firstName = firstName, lastName = lastName, mwCountry = mwCountry, urlScheme = urlScheme,
        });
        return new PayoutResponse(answer.transactionId, answer.endUserUrl, answer.result);
    }
}

/// <param name="TransactionId">The id of the payout.</param>
/// <param name="EndUserUrl">The page where the player continues.</param>
/// <param name="Result">The state of the payout.</param>
public sealed record PayoutResponse(string? TransactionId, string? EndUserUrl, string? Result);
