/*
 * Holds the data that the clan requests exchange with the server: actions, templates, search
 * results and the clan itself. ClanResult is the cached answer around one Clan, which in turn
 * contains its members, chat and messages. The Clan's dictionaries and non-member actions arrive
 * as JSON text inside strings, so they need a second parse; ClanResult does this for the
 * non-member actions on every call of getNonMemberRequests. ClanId wraps a number for callers,
 * while Clan stores the bare number.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Worbix.Wire;

public sealed class ClanActions : Response
{
    [JsonProperty("actions")]
    public List<ClanActionWithDescription>? AvailableActionsList { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class ClanActionWithDescription
{
    public string? Description { get; set; }
    public ClanAction? Action { get; set; }
}

/// <summary>
/// The parameter has the JSON name actionId, not the property's name, so Json.NET can pass the
/// value straight to this only constructor.
/// </summary>
public sealed class ClanAction(string? actionId)
{
    [JsonProperty("actionId")]
    public string? Id { get; set; } = actionId;
}

public sealed class ClanTemplates : Response
{
    [JsonProperty("templates")]
    public List<ClanTemplate>? AvailableTemplatesList { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class ClanTemplate
{
    public int ApplicationId { get; set; }
    public long TemplateId { get; set; }
    public int MaxMembers { get; set; }

    /// <summary>Data that is the same for all clans with this template, as JSON.</summary>
    public string? StaticDictionary { get; set; }

    /// <summary>
    /// The explicit name replaces searchDefinitions, which the camel-case strategy would produce.
    /// </summary>
    [JsonProperty("searchParameters")]
    public List<CriteriaSearchDefinition>? SearchDefinitions { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class CriteriaSearchDefinition
{
    public string? GamePropertyName { get; set; }
    public ClanSearchParam? SearchParam { get; set; }
}

public sealed class ClanSearchParam
{
    [JsonProperty("searchParameter")]
    public string? CriteriaId { get; set; }
}

public sealed class ClanTemplateId
{
    [JsonProperty("id")]
    public long Id { get; set; }
}

public sealed class ClanId(long id)
{
    /// <summary>
    /// Json.NET picks this public constructor and then sets the id from the JSON. If the JSON has
    /// none, the id stays 0.
    /// </summary>
    public ClanId()
        : this(0)
    {
    }

    [JsonProperty("id")]
    public long clanId { get; set; } = id;
}

public sealed class ClanSearchResult : Response
{
    [JsonProperty("result")]
    public List<Clan>? SearchResult { get; set; }
}

public sealed class ClanResult(Clan? clan) : CachedResponse
{
    public ClanResult()
        : this(null)
    {
    }

    /// <summary>
    /// In the initialiser, clan means the constructor parameter; in the other members it means this
    /// property, so they see later assignments.
    /// </summary>
    public Clan? clan { get; set; } = clan;

    /// <summary>
    /// A key that isn't null wins, even an empty one. Otherwise the id decides: clan 7 gives
    /// clan_7, and a missing clan gives clan_ with nothing after it.
    /// </summary>
    public override object CacheIdentifier => cacheKey ?? $"clan_{clan?.Id}";

    /// <summary>Requests to join the clan, from players who aren't members.</summary>
    public List<NonClanMemberRequest> getNonMemberRequests() =>
        clan?.NonMemberActionList?.ConvertAll(text => new NonClanMemberRequest(Json.Read<Dictionary<string, object?>>(text)!)) ?? [];
}

public sealed class NonClanMemberRequest(Dictionary<string, object?> request)
{
    public Dictionary<string, object?> request { get; } = request;
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class Clan
{
    /// <summary>
    /// Needed beside the other constructor, which Json.NET would otherwise choose and which takes a
    /// ClanId object, whereas the JSON field clanId is a number.
    /// </summary>
    public Clan()
    {
    }

    /// <summary>
    /// Sets the id alone. The name, members and dictionaries stay null, and the counts stay 0.
    /// </summary>
    public Clan(ClanId clanId) => Id = clanId.clanId;

    [JsonProperty("clanId")]
    public long Id { get; set; }
    public string? Name { get; set; }
    public List<ClanMember>? Members { get; set; }
    public long Leader { get; set; }

    /// <summary>Data that everybody can read, as JSON.</summary>
    public string? PublicDictionary { get; set; }

    /// <summary>Data that only members can read, as JSON.</summary>
    public string? ClanDictionary { get; set; }

    /// <summary>Data that is the same for all clans with the same template, as JSON.</summary>
    public string? StaticDictionary { get; set; }
    public int MemberCount { get; set; }
    public int MaxMembers { get; set; }
    /// <summary>
    /// Starts as an empty chat, so a Clan built in code has one, but an explicit null in the JSON
    /// can still replace it.
    /// </summary>
    public ClanChat? Chat { get; set; } = new();
    public List<long>? Moderators { get; set; }
    /// <summary>
    /// Each entry is the JSON text of one object. ClanResult.getNonMemberRequests makes one request
    /// of each entry, in the same order, and returns an empty list when this is null.
    /// </summary>
    public List<string>? NonMemberActionList { get; set; }
    public long Updated { get; set; }
    public long Created { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class ClanChat
{
    [JsonProperty("lastUpdate")]
    public long LastUpdateOfChat { get; set; }
    public List<ClanMessage>? Messages { get; set; } = [];
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class ClanMessage
{
    public long SenderUserId { get; set; }
    public long Timestamp { get; set; }
    public string? Message { get; set; }
    public List<ClanMessageReaction>? Reactions { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class ClanMessageReaction
{
    /// <summary>
    /// The JSON name is emojieId and must be kept in this spelling, since the strategy would
    /// otherwise derive emojiId.
    /// </summary>
    [JsonProperty("emojieId")]
    public string? EmojiId { get; set; }
    public long UserId { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class ClanMember
{
    public long UserId { get; set; }
}
