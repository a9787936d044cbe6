using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>A message that the server sends without a request from the client.</summary>
public class ClientPushMessage
{
    private static readonly Dictionary<string, Type> TypeMapping = new() { ["NOTIFY_OBSERVABLE"] = typeof(NotifyObservableMessage) };

    [JsonProperty("type")]
    public string? Type { get; set; }

    public static Type? GetTypeForStringType(string type) => TypeMapping.GetValueOrDefault(type);

    public override string ToString() => $"ClientPushMessage{{Type={Type}}}";
}

/// <summary>Sent by the server when some of its data has changed. The path says which data.</summary>
public sealed class NotifyObservableMessage : ClientPushMessage
{
    [JsonProperty("observablePath")]
    public string? ObservablePathAsString { get; set; }

    [JsonIgnore]
    public ObservablePath ObservablePath => new((ObservablePathAsString ?? "").Split('/'));
}
