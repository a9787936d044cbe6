/*
 * Builds the messages for accounts, player searches, rankings, reports and batched states, and
 * passes them on for sending. Methods that return a task hand over the one from Send or SendOnce
 * without awaiting it, so the caller receives the answer or the failure. The activity overloads
 * return nothing and give a new status to the queue executor instead.
 */
namespace Worbix.Client;

/// <summary>Requests that the game doesn't use at present.</summary>
public sealed partial class UserRequests
{
    /// <summary>
    /// Goes through SendOnce, unlike the other requests here. The user holds only the device id;
    /// RequestAutoRegister in UserMethods then logs in with the account that comes back.
    /// </summary>
    public Task<SessionUser> AutoRegister(string? deviceId, bool acceptedTermsOfService, bool applicationSpecific) =>
        SendOnce(new RequestAutoRegister
        {
            user = new SessionUser { deviceId = deviceId },
            acceptedTerms = acceptedTermsOfService,
            applicationSpecific = applicationSpecific,
        });

    /// <summary>
    /// The new name travels in userNameForTag, not in username. The caller takes the names to store
    /// from the returned user, not from its own input.
    /// </summary>
    public Task<SessionUser> UpdateUsername(string username, long userId) =>
        Send(new RequestUpdateUsername
        {
            user = new SessionUser { deviceId = Utils.GetDeviceId(), userNameForTag = username, userId = userId },
        });

    public Task<UserList> ReadUsersByFacebookIds(List<string> facebookIds) =>
        Send(new RequestFacebookUsersByIdWithoutStats { facebookIds = facebookIds });

    /// <summary>
    /// The message takes a collection of contexts, so the single one is wrapped.
    /// </summary>
    public Task<Response> ReportUser(string description, long reportedUserId, ReportContext reportContext) =>
        Send(new ReportUserRequest { description = description, reportedUserId = reportedUserId, reportContext = [reportContext] });

    public Task<AccountTokenResponse> GenerateAccountToken() => Send(new RequestGenerateAccountToken());

    public Task<Response> RecoverUserWithEmailAndAccountToken(string email) =>
        Send(new RequestUserRecoveryWithEmailAndAccountToken { user = new SessionUser { email = email } });

    /// <summary>
    /// Expects statistics that are already converted, as UserMethods does with ToRequest.
    /// </summary>
    public Task<FindOnlineUsersResponse> FindOnlineUsers(
        string onlineNamespace, long referenceValue, List<FindOnlineUsersStatisticsRequest> statisticsRequests, int desiredNumberOfUsers) =>
        Send(new RequestFindOnlineUsers
        {
            onlineNamespace = onlineNamespace,
            referenceValue = referenceValue,
            statisticsRequests = statisticsRequests,
            desiredNumberOfUsers = desiredNumberOfUsers,
        });

    public Task<RankingResponse> ReadUserRanking(RankingOwner owner, RankingTemplateName rankingTemplateName, string rankingNamespace) =>
        Send(new RequestGetRanking
        {
            templateName = rankingTemplateName.Identifier, rankingNamespace = rankingNamespace, ownerId = owner.Id, ownerType = owner.Type,
        });

    /// <summary>
    /// Leaves PresenceBucketUpdates unset; only the overload with a namespace fills it.
    /// </summary>
    public void UpdateApplicationActivity(int activityId, bool sendRequest) =>
        QueueExecutor.UpdateApplicationActivity(new ApplicationActivityStatus { ActivityId = activityId }, sendRequest);

    /// <summary>
    /// The cast sends the member's numeric value, so Online becomes 0. Reordering the members would
    /// change what the server receives.
    /// </summary>
    public void UpdateApplicationActivity(OnlineApplicationActivity activityId, bool sendRequest) =>
        UpdateApplicationActivity((int)activityId, sendRequest);

    /// <summary>
    /// Sends exactly one bucket update together with the activity.
    /// </summary>
    public void UpdateApplicationActivity(
        OnlineApplicationActivity activityId, string bucketNamespace, long referenceValue, bool sendRequest) =>
        QueueExecutor.UpdateApplicationActivity(
            new ApplicationActivityStatus
            {
                ActivityId = (int)activityId,
                PresenceBucketUpdates = [new OnlinePresenceBucketUpdate { Namespace = bucketNamespace, ReferenceValue = referenceValue }],
            },
            sendRequest);

    public Task<UserStateBatchResponse> ReadUserStateBatched(List<UserStateRequestElement> batchedRequestList) =>
        Send(new RequestReadUserStateBatched(batchedRequestList));

    /// <summary>
    /// Takes the same element type as the read above, so the message class alone makes this a
    /// write.
    /// </summary>
    public Task<UserStateBatchResponse> WriteUserStateBatched(List<UserStateRequestElement> batchedRequestList) =>
        Send(new RequestWriteUserStateBatched(batchedRequestList));
}
