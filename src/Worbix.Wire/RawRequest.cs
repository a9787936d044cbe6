using System.Runtime.CompilerServices;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Worbix.Wire;

/// <summary>A request as it waits in a queue or on disk. It consists of its endpoint and its fields, and needs no record class.</summary>
public sealed class RawRequest
{
    private static readonly Lazy<Dictionary<string, Type>> RequestTypes = new(() =>
        typeof(RawRequest).Assembly.GetTypes()
            .Where(type => type.IsDefined(typeof(APIAttribute), inherit: false))
            .ToDictionary(type => type.FullName!));

    private string? _json;

    /// <summary>The id of the request. A stored request keeps its id when the program starts again.</summary>
    public string Id { get; set; } = NewId();

    /// <summary>When the request was made, in milliseconds since 1970 (UTC).</summary>
    public long Created { get; set; } = Utils.GetEpochTimestamp();

    public string QueueId { get; set; } = "";
    public string URI { get; set; } = "";
    public bool Persisted { get; set; }
    public string? Description { get; set; }
    public bool RequiresLogin { get; set; }
    public bool LimitedRetries { get; set; }
    public int RetryLimit { get; set; }

    /// <summary>How often sending the request has failed so far.</summary>
    public int Retries { get; set; }

    public bool AllowDuplicate { get; set; }

    /// <summary>The endpoint of the request's record class. Null for a stored request whose class no longer exists.</summary>
    [JsonIgnore]
    public APIAttribute? Endpoint => field ??= RequestType is { } type ? APIAttribute.GetAttributeFromRequestType(type) : null;

    [JsonIgnore]
    public bool IsDeed => Endpoint?.isDeed != false;

    /// <summary>Requests with a lower rank are sent first.</summary>
    [JsonIgnore]
    public int Rank => IsDeed ? 0 : Endpoint!.isShown ? 1 : 2;

    /// <summary>The record class of the request. Null for a stored request whose class no longer exists.</summary>
    [JsonIgnore]
    public Type? RequestType { get; set; }

    [JsonIgnore]
    public JObject RequestData { get; private set; } = [];

    public string Json
    {
        get => _json ??= Worbix.Wire.Json.Write(RequestData);
        set
        {
            RequestData = Worbix.Wire.Json.Read<JObject>(value) ?? [];
            _json = value;
        }
    }

    [JsonIgnore]
    public long userId { get => (long)Get()!; set => Set(value); }

    [JsonIgnore]
    public string? timestamp { get => (string?)Get(); set => Set(value); }

    [JsonIgnore]
    public string? localTimestamp { get => (string?)Get(); set => Set(value); }

    [JsonIgnore]
    public string? localTimeZone { get => (string?)Get(); set => Set(value); }

    [JsonIgnore]
    public string? session { get => (string?)Get(); set => Set(value); }

    [JsonIgnore]
    public string? ticket { get => (string?)Get(); set => Set(value); }

    [JsonIgnore]
    public string? version { get => (string?)Get(); set => Set(value); }

    // The class's name in a stored request. Only our own request classes are found, so that a changed file can't load any other class.
    [JsonProperty("RequestType")]
    private string? RequestTypeName
    {
        get => RequestType?.FullName;
        set => RequestType = RequestTypes.Value.GetValueOrDefault(value ?? "");
    }

    public static string NewId() => Guid.NewGuid().ToString("N");

    internal static RawRequest Create(Request request)
    {
        var endpoint = request.GetAttribute();
        return new RawRequest
        {
            Id = request.requestId ?? NewId(),
            URI = endpoint.uri,
            Description = endpoint.description,
            Persisted = endpoint.persisted,
            RequiresLogin = endpoint.requiresLogin,
            QueueId = endpoint.queueId,
            AllowDuplicate = endpoint.allowDuplicate,
            RequestType = request.GetType(),
            RequestData = Utils.ConvertObjectToDictionaryViaJson(request, Worbix.Wire.Json.Serializer),
        };
    }

    private JToken? Get([CallerMemberName] string key = "") => RequestData[key];

    private void Set(JToken? value, [CallerMemberName] string key = "")
    {
        RequestData[key] = value;
        _json = null;
    }
}

/// <summary>An encrypted request, ready to be sent. Each request has a different initialisation vector ("salt").</summary>
public sealed class SerializedRequest
{
    public required string URI { get; init; }
    public string? Description { get; init; }
    public bool Persisted { get; init; }
    public required byte[] EncryptionKey { get; init; }
    public required byte[] EncryptionSalt { get; init; }
    public required byte[] EncryptedBody { get; init; }

    public override string ToString() =>
        $"command->{URI}, salt->{Encryption.ByteArrayToHexString(EncryptionSalt)}, body->{Encryption.ByteArrayToHexString(EncryptedBody)}";
}
