/*
 * Lets a player ask for a copy of their stored data, ask for its removal or cancel that, check the
 * progress and accept new terms. All these requests get the same PrivacyResponse, with one status
 * record for the copy and one for the removal. Each record keeps the server's state as text, and
 * its GetState turns that into a DataRequestState through the shared PrivacyState.
 */
using Newtonsoft.Json;

namespace Worbix.Wire;

/// <summary>A request about the data that the server stores about the player. The answer contains the progress of all such requests.</summary>
public abstract class PrivacyRequest : Request<PrivacyResponse>;

[API("privacy/requestDataDump", description = "Request a data dump")]
public sealed class RequestDataDumpRequest : PrivacyRequest
{
    public string? email { get; set; }
}

[API("privacy/requestDataRemoval", persisted = true, description = "Request to be forgotten")]
public sealed class RequestDataRemovalRequest : PrivacyRequest
{
    public string? email { get; set; }
}

[API("privacy/cancelDataRemoval", persisted = true, description = "Cancel a request to be forgotten")]
public sealed class CancelDataRemovalRequest : PrivacyRequest;

[API("privacy/getPrivacyRequestStatus", isShown = true, description = "Check the status of the request for data or to be forgotten")]
public sealed class GetPrivacyRequestStatusRequest : PrivacyRequest;

[API("privacy/acceptTermsOfService", description = "Accept a new terms of service and privacy policy")]
public sealed class AcceptTermsRequest : PrivacyRequest;

public sealed class PrivacyResponse : Response
{
    public DataDumpRequestStatus? dataRequestStatus { get; set; }
    public DataRemovalRequestStatus? dataRemovalStatus { get; set; }

    /// <summary>
    /// Either status may be null independently of the other, so check this before reading the state
    /// of the copy.
    /// </summary>
    public bool HasDataDumpStatus => dataRequestStatus != null;
    public bool HasDataRemovalStatus => dataRemovalStatus != null;
}

public enum DataRequestState
{
    /// <summary>
    /// Zero, and so the enum's default. It is also the result for a missing or unknown state text.
    /// </summary>
    None,
    Pending,
    Ready,
    Expired,
    Processed,
}

public sealed class DataDumpRequestStatus : Response
{
    public long userId { get; set; }
    public string? email { get; set; }
    public string? state { get; set; }

    /// <summary>The password of the archive with the player's data.</summary>
    public string? password { get; set; }

    /// <summary>The archive with the player's data. Only set if the server sends no mail.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public byte[]? archive { get; set; }

    /// <summary>
    /// Null and empty text both count as no password.
    /// </summary>
    public bool HasPassword => !string.IsNullOrEmpty(password);

    /// <summary>
    /// "PROCESSED" is handled here because the shared reader doesn't know it; the same text in a
    /// removal status gives None.
    /// </summary>
    public DataRequestState GetState() => state == "PROCESSED" ? DataRequestState.Processed : PrivacyState.Read(state);

    /// <summary>
    /// Leaves out the password and the archive, so neither ends up in text made from this record.
    /// </summary>
    public override string ToString() => $"[DataDumpRequestStatus] userId: {userId}, email: {email}, state: {state}";
}

public sealed class DataRemovalRequestStatus : Response
{
    public long userId { get; set; }
    public string? state { get; set; }
    public string? email { get; set; }
    public long timeCreated { get; set; }

    public DataRequestState GetState() => PrivacyState.Read(state);

    public override string ToString() => $"[DataRemovalRequestStatus] userId: {userId}, email: {email}, state: {state}";
}

internal static class PrivacyState
{
    /// <summary>
    /// The match is exact and case-sensitive: "READY" gives Ready, while "ready", null and new
    /// words from the server give None without an exception.
    /// </summary>
    public static DataRequestState Read(string? state) => state switch
    {
        "PENDING" => DataRequestState.Pending,
        "READY" => DataRequestState.Ready,
        "EXPIRED" => DataRequestState.Expired,
        _ => DataRequestState.None,
    };
}
