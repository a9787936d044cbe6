namespace Worbix.Wire;

[API("payments/startFullPayout", queueId = "payments", persisted = true,
    description = "Should be called when a user wants to trigger the real money payout procedure.")]
public sealed class RequestStartFullPayout : Request<StartPayoutResponse>
{
    public string? firstName { get; set; }
    public string? lastName { get; set; }
    public string? mwCountry { get; set; }

    /// <summary>The beginning of the link with which the payout page returns to the game.</summary>
    public string? urlScheme { get; set; }
}

public sealed class StartPayoutResponse : Response
{
    public string? transactionId { get; set; }
    public string? endUserUrl { get; set; }
    public string? result { get; set; }
}
