using Newtonsoft.Json;

namespace Worbix.Ads;

/// <param name="AdUserType">The player's group. It depends on the advertising campaign that brought them to the game.</param>
public sealed record AdTypeConfig([property: JsonProperty("uaUserType")] string? AdUserType);
