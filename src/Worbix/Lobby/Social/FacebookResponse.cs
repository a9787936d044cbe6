using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Worbix.Lobby;

/// <summary>The fields that any answer of the social network may have.</summary>
public sealed class FacebookResponse
{
    [JsonProperty("error")]
    public FacebookError? Error { get; set; }
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed class FacebookError
{
    public string? Message { get; set; }

    public string? Type { get; set; }

    public int Code { get; set; }

    public int ErrorSubcode { get; set; }

    public string? FbtraceId { get; set; }
}
