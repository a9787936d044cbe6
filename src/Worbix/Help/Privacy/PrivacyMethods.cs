/*
 * Puts each privacy request on the queue and hands its answer back as a PrivacyResponseModel. Tell
 * turns the queue's pair of response and error into that model, so callers check Success first and
 * then read the statuses, which may still be null.
 */
using Worbix.Wire;

namespace Worbix.Help;

/// <summary>The requests about the data that the game server keeps about a player.</summary>
public sealed class PrivacyMethods(IQueueExecutor queueExecutor)
{
    /// <summary>Tries only once, because the player is waiting for the answer.</summary>
    public void RequestDataDump(string email, Action<PrivacyResponseModel> receiver) => queueExecutor.QueueRequest(
        new RequestDataDumpRequest { email = email }, Tell(receiver), limitedRetries: true, retryLimit: 0);

    public void RequestDataRemoval(Action<PrivacyResponseModel> receiver, string? email) =>
        Send(new RequestDataRemovalRequest { email = email }, receiver);

    public void CancelDataRemoval(Action<PrivacyResponseModel> receiver) => Send(new CancelDataRemovalRequest(), receiver);

    public void GetPrivacyRequestStatus(Action<PrivacyResponseModel> receiver) => Send(new GetPrivacyRequestStatusRequest(), receiver);

    public void AcceptTermsOfService(Action<PrivacyResponseModel> receiver) => Send(new AcceptTermsRequest(), receiver);

    /// <summary>
    /// Gives no retry arguments, so the queue's defaults apply here, unlike in RequestDataDump.
    /// </summary>
    private void Send(PrivacyRequest request, Action<PrivacyResponseModel> receiver) => queueExecutor.QueueRequest(request, Tell(receiver));

    /// <summary>
    /// Without an error the message is null, which Success reads as a good answer.
    /// </summary>
    private static RequestReceiver<PrivacyResponse> Tell(Action<PrivacyResponseModel> receiver) =>
        (response, error) => receiver(new PrivacyResponseModel(response, error?.Message));
}

/// <summary>The server's answer, or why there is none.</summary>
public sealed class PrivacyResponseModel(PrivacyResponse? response, string? errorMessage)
{
    /// <summary>
    /// Depends on the message alone. PrivacyManager.ExpectRemoval uses this: it builds a model with
    /// a null message, which counts as successful before the server has answered.
    /// </summary>
    public bool Success => string.IsNullOrEmpty(ErrorMessage);

    public string? ErrorMessage { get; } = errorMessage;

    public bool HasDataDumpStatus => DataDumpStatus is not null;

    public DataDumpRequestStatus? DataDumpStatus => response?.dataRequestStatus;

    public bool HasDataRemovalStatus => DataRemovalStatus is not null;

    public DataRemovalRequestStatus? DataRemovalStatus => response?.dataRemovalStatus;
}
