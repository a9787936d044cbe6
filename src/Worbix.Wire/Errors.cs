namespace Worbix.Wire;

/// <summary>An error that a receiver gets instead of an answer when a request has failed.</summary>
public class Error(string message)
{
    public string Message { get; } = message;

    public override string ToString() => Message;
}

public enum ConnectorErrorReason
{
    ConnectionLost,
    ConnectionNotFound,
    SerializationError,
    DeserializationError,
    InvalidHTTPStatusCode,

    /// <summary>The player has logged out before the answer arrived. The request is sent after their next login.</summary>
    KeptForLater,

    /// <summary>The player has logged out before the answer arrived, and the request isn't needed any more.</summary>
    LoggedOut,
}

/// <summary>The request did not reach the server, or its answer could not be read.</summary>
public sealed class ConnectorError(string message, ConnectorErrorReason reason) : Error(message)
{
    public ConnectorErrorReason Reason { get; } = reason;
}

/// <summary>The server has refused the request. The message is one of these constants, or a text that only one endpoint uses.</summary>
public sealed class ServerError(string? message, string? description)
    : Error($"Server returned an error \"{message}\" with description \"{description}\"")
{
    public const string WRONG_PASSWORD = "wrong password";
    public const string UNKOWN_USERNAME = "unknown username";
    public const string USER_ALREADY_EXIST = "user already exists";
    public const string FORCE_UPGRADE = "force upgrade";
    public const string INTERNAL_ERROR = "internal error";
    public const string WRONG_USER = "wrong user";
    public const string USER_NOT_FOUND = "user_not_found";
    public const string ENTITY_NOT_FOUND = "entity not found";
    public const string NOT_ENOUGH_CURRENCY = "not enough currency";
    public const string USER_HAS_NO_EMAIL = "user_has_no_email";
    public const string SENDING_EMAIL_FAILED = "cannot_send_mail";
    public const string TEAM_FULL = "the team is full";
    public const string INVALID_TEAMNAME = "invalid teamname";
    public const string EXPLICIT_CONTENT = "explicit content";
    public const string DEVICE_ALREADY_LINKED = "device already linked";
    public const string EMAIL_ALREADY_REGISTERED = "email already registered";
    public const string INVALID_EMAIL_FORMAT = "email has an invalid format";
    public const string INVALID_ACCOUNT_TOKEN = "invalid account token";
    public const string TOO_MANY_ATTEMPTS = "too many attempts";

    /// <summary>The player's session has ended, so the server has refused the request. This text is the error's key, not its message.</summary>
    public const string SESSION_ENDED = "session ended";

    /// <summary>The device's clock is so far behind that the server can't tell new requests from old ones. This text is the error's key.</summary>
    public const string WRONG_CLOCK = "wrong clock";

    public ServerError(ServerErrorResponse response)
        : this(response.message, response.description)
    {
        ServerKey = response.key;
        ServerDetailedKey = response.detailedKey;
    }

    public string? ServerMessage { get; } = message;
    public string? ServerDescription { get; } = description;
    public string? ServerKey { get; }
    public string? ServerDetailedKey { get; }
}

/// <summary>The body of an answer with status 500.</summary>
public sealed class ServerErrorResponse
{
    public string? message { get; set; }
    public string? description { get; set; }
    public string? key { get; set; }
    public string? detailedKey { get; set; }
}
