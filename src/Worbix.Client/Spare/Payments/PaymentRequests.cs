namespace Worbix.Client;

public sealed class PaymentRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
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
/// <param name="EndUserUrl">The address of the page on which the player continues.</param>
/// <param name="Result">The state of the payout.</param>
public sealed record PayoutResponse(string? TransactionId, string? EndUserUrl, string? Result);
