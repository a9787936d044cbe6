/*
 * Covers the life of a player's account: finding or creating it, logging in, recovering it,
 * changing it, and looking up, blocking or reporting other players. Most requests about the own
 * account derive from SessionUserRequest, so they send a SessionUser and get one back. Requests
 * marked requiresLogin = false are the ones that find, create or recover an account. Two tasks
 * take several requests in order: recovery with a token, and the upload of a profile image.
 */
namespace Worbix.Wire;

/// <summary>A request about the player's own account. The answer contains the account after the request.</summary>
public abstract class SessionUserRequest : Request<SessionUser>
{
    public SessionUser? user { get; set; }
}

[API("user/autoRegister", description = "Auto registers a new user.", requiresLogin = false)]
public sealed class RequestAutoRegister : SessionUserRequest
{
    public bool applicationSpecific { get; set; }
    public bool userTransfer { get; set; }
    public bool acceptedTerms { get; set; }
}

/// <summary>
/// Unlike the login requests, this answers with a list, so it can return several accounts, each
/// paired with its wallets, and the caller has to handle none, one or many.
/// </summary>
[API("user/identify", description = "Tries to identify a user based on a number of parameters, all are optional", requiresLogin = false)]
public sealed class RequestIdentify : Request<IdentifyResponse>
{
    public string? facebookId { get; set; }
    public string? facebookBusinessToken { get; set; }
    public List<int>? walletCurrencies { get; set; }
    public bool includeUserStates { get; set; }
    public bool includeWallets { get; set; }
}

[API("user/device", description = "Checks if the user have registered a device that we can use.", requiresLogin = false)]
public sealed class RequestDeviceLogin : SessionUserRequest;

[API("user/login", description = "Logins the user.", requiresLogin = false)]
public sealed class RequestLogin : SessionUserRequest
{
    public bool updateDevice { get; set; }

    /// <summary>The player has cancelled the deletion of their data, but this device hasn't reported it to the server yet.</summary>
    public bool keepsData { get; set; }
}

[API("user/loginFacebookUser", description = "Logins a facebook user.", requiresLogin = false)]
public sealed class RequestFacebookLogin : SessionUserRequest;

[API("user/register", description = "Logins a facebook user.", requiresLogin = false)]
public sealed class RequestRegister : SessionUserRequest
{
    public bool acceptedTerms { get; set; }
}

[API("user/resetPassword", description = "Resets a users password.", requiresLogin = false)]
public sealed class RequestResetPassword : SessionUserRequest;

/// <summary>
/// First step of recovery. The answer is a plain Response with neither account nor token, because
/// the token travels by mail. The player brings it back, and RequestReadUserWithAccountToken then
/// exchanges it for the account.
/// </summary>
[API("user/userRecoveryWithEmailAndAccountToken",
    description = "Requests a account token to be sent to the registered email. Will send user_not_found ServerError if the email is not found.",
    requiresLogin = false)]
public sealed class RequestUserRecoveryWithEmailAndAccountToken : Request<Response>
{
    public SessionUser? user { get; set; }
}

/// <summary>
/// Second step of recovery: the token alone identifies the account, so no user record is sent. The
/// constructor parameter only sets the property's first value.
/// </summary>
[API("user/readUserWithAccountToken", description = "Reads a user with a previouslygenerated account token", requiresLogin = false)]
public sealed class RequestReadUserWithAccountToken(string? token) : Request<SessionUser>
{
    public string? token { get; set; } = token;
}

/// <summary>
/// Takes no input and answers with the token and its expiration. It lacks requiresLogin = false,
/// unlike the request that reads an account with a token.
/// </summary>
[API("user/generateAccountToken", description = "Generates a token used to migrate to a new device")]
public sealed class RequestGenerateAccountToken : Request<AccountTokenResponse>;

/// <summary>
/// Sends a whole SessionUser. To name just a few properties, use RequestUpdateUserDict, which goes
/// to the same address.
/// </summary>
[API("user/updateUser", description = "Updates the user", persisted = true)]
public sealed class RequestUpdateUser : SessionUserRequest;

/// <summary>Changes only those properties of the player that <see cref="user"/> contains.</summary>
[API("user/updateUser", description = "Updates the user using a dictionary", persisted = true)]
public sealed class RequestUpdateUserDict : Request<SessionUser>
{
    /// <summary>
    /// The keys are property names and the values may be of mixed types. An entry "avatarId" with 7
    /// names that one property only. A key with a null value is still an entry, which differs from
    /// leaving the key out.
    /// </summary>
    public Dictionary<string, object?>? user { get; set; }
}

[API("user/updateUsername", description = "Updates the username for a user", persisted = true)]
public sealed class RequestUpdateUsername : SessionUserRequest;

[API("user/registerPushId", description = "registers a deviceToken (push id)")]
public sealed class RequestRegisterPushId : SessionUserRequest;

[API("user/unregisterPushId", description = "unregister a push token")]
public sealed class RequestUnregisterPushId : SessionUserRequest;

/// <summary>
/// Has no fields to fill in, since it concerns the player's own account, and answers with the full
/// SessionUser instead of the public User.
/// </summary>
[API("user/readOwnUser", allowDuplicate = false, isShown = true, description = "Reads the player's own account, which another device may have changed.")]
public sealed class RequestReadOwnUser : Request<SessionUser>;

[API("user/readUsers", isShown = true, description = "Reads Multiple Users from the server.")]
public sealed class RequestReadUsers : Request<UserList>
{
    /// <summary>
    /// Ids are text here although User.userId is a number, so callers convert them: 42 becomes
    /// "42".
    /// </summary>
    public List<string>? userIds { get; set; }
}

[API("user/readOtherUser", description = "Reads one user from the server.")]
public sealed class RequestReadUser : Request<User>
{
    /// <summary>
    /// A list even though the answer is a single User, so one id has to be wrapped in a list.
    /// </summary>
    public List<string>? userIds { get; set; }
}

[API("user/readUsersByFacebookIds", description = "return all users that match the given facebook ids")]
public sealed class RequestFacebookUsersById : Request<UserList>
{
    public List<string>? facebookIds { get; set; }
}

/// <summary>
/// Has the same field and answer type as RequestFacebookUsersById; only the address differs.
/// </summary>
[API("user/readUsersByFacebookIdsWithoutStats", description = "return all users that match the given facebook ids")]
public sealed class RequestFacebookUsersByIdWithoutStats : Request<UserList>
{
    public List<string>? facebookIds { get; set; }
}

/// <summary>
/// First of three steps. The answer gives the address and the form fields; the client then sends
/// the image there, and finally reports with RequestUserImageUploadComplete.
/// </summary>
[API("user/imageUpload", description = "request upload parameters for a new user image")]
public sealed class RequestUserImageUpload : Request<UserImageUpload>;

/// <summary>
/// Send this only after the image has been uploaded. It carries no upload id, so it can't say which
/// upload it means.
/// </summary>
[API("user/imageUploadComplete", description = "called when the user image upload is done")]
public sealed class RequestUserImageUploadComplete : Request<Response>;

/// <summary>
/// The user sent is the other player, as a public User, but the answer is the player's own
/// SessionUser, whose blockedUsers list belongs to that record.
/// </summary>
[API("user/blockUser", description = "blocks a user")]
public sealed class RequestBlockUser : Request<SessionUser>
{
    public User? user { get; set; }
}

[API("user/unblockUser", description = "unblocks a user")]
public sealed class RequestUnblockUser : Request<SessionUser>
{
    public User? user { get; set; }
}

[API("user/report", description = "Report a user for misbehaving", persisted = true)]
public sealed class ReportUserRequest : Request<Response>
{
    public string? description { get; set; }
    public long reportedUserId { get; set; }
    public List<ReportContext>? reportContext { get; set; }
}

/// <summary>
/// Values are numbered by position, from 0 for BAD_USERNAME to 3 for OTHER, so inserting one in the
/// middle renumbers those after it. A ReportContext whose type was never set reads as BAD_USERNAME.
/// </summary>
public enum ReportContextType
{
    BAD_USERNAME,
    CHAT_ABUSE,
    BAD_PROFILE_IMAGE,
    OTHER,
}

/// <summary>A player's complaint about another player.</summary>
public sealed class ReportContext
{
    public ReportContextType type { get; set; }
    public string? message { get; set; }
    public long chatThreadId { get; set; }

    /// <summary>
    /// Sets the thread id along with the type, which the other factory methods leave at 0. The
    /// message stays null.
    /// </summary>
    public static ReportContext createChatReport(long chatThreadId) =>
        new() { type = ReportContextType.CHAT_ABUSE, chatThreadId = chatThreadId };

    public static ReportContext createBadProfileImageReport() => new() { type = ReportContextType.BAD_PROFILE_IMAGE };

    public static ReportContext cretaeBadUsernameReport() => new() { type = ReportContextType.BAD_USERNAME };

    /// <summary>
    /// The one factory method that takes a message, because OTHER says nothing about the reason by
    /// itself. A null message is accepted.
    /// </summary>
    public static ReportContext createGenericReport(string? message) => new() { type = ReportContextType.OTHER, message = message };
}
