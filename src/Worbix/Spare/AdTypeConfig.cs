using Newtonsoft.Json;

namespace Worbix.Ads;

/// <param name="AdUserType">The group of players by the campaign that brought them.</param>
public sealed record AdTypeConfig([property: JsonProperty("uaUserType")] string? AdUserType);
