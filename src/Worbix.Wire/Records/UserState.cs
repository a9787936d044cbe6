using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Worbix.Wire;

/// <summary>Reads or writes one of the texts that the server stores for each player.</summary>
/// <param name="userStateType">The kind of state, for example "public_client_read_write_type".</param>
/// <param name="userStateNamespace">Distinguishes several states of the same kind.</param>
public abstract class UserStateRequest(string userStateType, string? userStateNamespace) : Request<UserStateResponse>
{
    public string userStateType { get; } = UserStateValidator.ValidateType(userStateType);
    public string? userStateNamespace { get; } = UserStateValidator.ValidateNamespace(userStateNamespace);

    /// <summary>The JSON text to write. Null when reading.</summary>
    public string? userStateData { get; set; }
}

[API("userstate/readUserState2", queueId = "userstate",
    description = "Reads the user state data from the server, user state type required")]
public sealed class RequestReadUserState2(string userStateType, string? userStateNamespace)
    : UserStateRequest(userStateType, userStateNamespace);

[API("userstate/writeUserState2", isLong = true, queueId = "userstate",
    description = "Writes the user state data from the server, user state type required")]
public sealed class RequestWriteUserState2 : UserStateRequest
{
    public RequestWriteUserState2(string userStateType, object? userState)
        : this(userStateType, null, userState)
    {
    }

    public RequestWriteUserState2(string userStateType, string? userStateNamespace, object? userState)
        : base(userStateType, userStateNamespace) =>
        userStateData = Json.Write(userState);

    [JsonConstructor]
    private RequestWriteUserState2(string userStateType, string? userStateNamespace)
        : base(userStateType, userStateNamespace)
    {
    }

    /// <summary>
    /// The fingerprint of the text that the new text replaces. If another device has changed the text meanwhile, the fingerprint is wrong. The server
    /// then keeps its own text, and sends it back. If the fingerprint is null, the new text replaces any text.
    /// </summary>
    public string? replaces { get; set; }

    public static string? GetFingerprint(string? text) => text is null ? null : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}

/// <summary>Reads or writes up to eight states at once.</summary>
public abstract class UserStateBatchRequest(List<UserStateRequestElement> requestBatch) : Request<UserStateBatchResponse>
{
    public List<UserStateRequestElement> requestBatch { get; } = UserStateValidator.ValidateBatchSize(requestBatch);
}

[API("userstate/readUserStateBatched", queueId = "userstate",
    description = "Reads the user state data from the server, max 8 user states")]
public sealed class RequestReadUserStateBatched(List<UserStateRequestElement> requestBatch) : UserStateBatchRequest(requestBatch);

[API("userstate/writeUserStateBatched", isLong = true, queueId = "userstate",
    description = "Writes the user state data to the server, max 8 user states")]
public sealed class RequestWriteUserStateBatched(List<UserStateRequestElement> requestBatch) : UserStateBatchRequest(requestBatch);

public sealed class UserStateRequestElement(
    long requestedUserId, string userStateType, string? userStateNamespace, string? userStateData)
{
    public long requestedUserId { get; } = requestedUserId;
    public string userStateType { get; } = UserStateValidator.ValidateType(userStateType);
    public string? userStateNamespace { get; } = UserStateValidator.ValidateNamespace(userStateNamespace);
    public string? userStateData { get; } = userStateData;
}

public sealed class UserStateResponse : Response
{
    [JsonProperty("requestedUserId")]
    public long RequestedUserId { get; set; }

    [JsonProperty("userStateType")]
    public string? Type { get; set; }

    [JsonProperty("userStateNamespace")]
    public string? Namespace { get; set; }

    public string? userStateData { get; set; }

    public T GetUserState<T>()
        where T : new() =>
        UserState.Read<T>(userStateData);
}

public sealed class UserStateBatchResponse : Response
{
    [JsonProperty("batchedResponse")]
    public List<UserStateResponseElement>? BatchedResponse { get; set; }
}

public sealed class UserStateResponseElement
{
    [JsonProperty("requestedUserId")]
    public long RequestedUserId { get; set; }

    [JsonProperty("userStateType")]
    public string? Type { get; set; }

    [JsonProperty("userStateNamespace")]
    public string? Namespace { get; set; }

    [JsonProperty("userStateData")]
    public string? Data { get; set; }

    public T GetData<T>()
        where T : new() =>
        UserState.Read<T>(Data);
}

internal static class UserState
{
    /// <summary>
    /// Reads a player's state. If there is none, the player starts with a new state. If a newer version has changed the type of a field, only that field
    /// is left out.
    /// </summary>
    public static T Read<T>(string? data)
        where T : new()
    {
        var serializer = Json.CreateSerializer();
        serializer.Error += static (_, fault) => fault.ErrorContext.Handled = true;
        try
        {
            // The JSON is parsed first, because a serializer that reads text loses its place at a value of another type.
            return data is not null && Json.Read<JToken>(data) is { } fields && fields.ToObject<T>(serializer) is { } state ? state : new T();
        }
        catch (JsonException)
        {
            return new T();
        }
    }
}
