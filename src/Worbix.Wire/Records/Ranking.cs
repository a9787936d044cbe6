/*
 * Reads a player's rating on one ranking. The request names the ranking by template, namespace and
 * owner, and the records that come back repeat those fields through their base class RankingPlace.
 */
using Newtonsoft.Json;

namespace Worbix.Wire;

[API("ranking/read", description = "Reads the provided user's ranking")]
public sealed class RequestGetRanking : Request<RankingResponse>
{
    public string? templateName { get; set; }

    /// <summary>
    /// In JSON the field is "namespace", which is a reserved word in C#, so the property needs
    /// another name.
    /// </summary>
    [JsonProperty("namespace")]
    public string? rankingNamespace { get; set; }

    public string? ownerId { get; set; }
    public string? ownerType { get; set; }
}

public sealed class RankingResponse : Response
{
    public Ranking? Ranking { get; set; }
}

public abstract class RankingPlace
{
    public int applicationId { get; set; }
    public string? ownerId { get; set; }
    public string? ownerType { get; set; }

    [JsonProperty("namespace")]
    public string? rankingNamespace { get; set; }

    public string? templateName { get; set; }
}

public sealed class Ranking : RankingPlace
{
    public double rating { get; set; }
}

/// <summary>How a game in a room has changed a rating.</summary>
public sealed class RankingUpdate : RankingPlace
{
    /// <summary>
    /// The change is ratingAfter minus this: 1200 before and 1185 after mean a loss of 15.
    /// </summary>
    public double ratingBefore { get; set; }
    public double ratingAfter { get; set; }
}

public sealed class RankingTemplateName(string identifier)
{
    public string Identifier { get; } = identifier;
}
