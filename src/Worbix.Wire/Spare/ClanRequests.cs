/*
 * Describes the clan calls to the server, with the endpoint in each API attribute and the response
 * as the type argument. Creating, executing and refreshing are cacheable and return a ClanResult,
 * while listing, searching and deleting are plain requests. Changes to a clan travel as
 * ClanApiInvocation lists, whose actions have the same ClanAction type that
 * RequestAllAvailableClanActions returns. A search combines its fixed filters with a list of
 * ClanSearchExpression objects.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Worbix.Wire;

public static class ClanRequests
{
    [API("clan/listClanActions", queueId = "clan", description = "Fetch a list of all available clan actions")]
    public sealed class RequestAllAvailableClanActions : Request<ClanActions>;

    [API("clan/listClanTemplates", queueId = "clan", description = "Fetch a list of all available clan templates")]
    public sealed class RequestAllAvailableClanTemplates : Request<ClanTemplates>;

    [API("clan/createClan", queueId = "clan", description = "Create a new clan and apply an initial list of actions to it")]
    [JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
    public sealed class RequestCreateClan : CacheableRequest<ClanResult>
    {
        public long TemplateId { get; set; }
        /// <summary>
        /// The name already begins with a small letter, so the camel-case strategy leaves it alone.
        /// ClanSearchRequest.ClanName gets the same JSON name.
        /// </summary>
        public string? clanName { get; set; }
        public List<ClanApiInvocation>? ActionInvocations { get; set; }
    }

    [API("clan/execute", queueId = "clan", description = "Execute a list of actions on a clan")]
    [JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
    public sealed class RequestExecuteActions : CacheableRequest<ClanResult>
    {
        public long ClanId { get; set; }
        public List<ClanApiInvocation>? ActionInvocations { get; set; }
    }

    [API("clan/refresh", queueId = "clan", description = "Refresh a list of actions on a clan")]
    [JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
    public sealed class RefreshClan : CacheableRequest<ClanResult>
    {
        /// <param name="clanId">The clan.</param>
        /// <param name="cacheKey">The key of the copy that the client already has.</param>
        /// <param name="cacheTimestamp">The time stamp of that copy.</param>
        public RefreshClan(ClanId clanId, string? cacheKey, string? cacheTimestamp)
        {
            // Unwraps the id, because the JSON holds a bare number here. A null clanId fails at
            // this line with a NullReferenceException.
            ClanId = clanId.clanId;
            // The qualifier is needed, since the parameters hide the inherited members with the
            // same names.
            this.cacheKey = cacheKey;
            this.cacheTimestamp = cacheTimestamp;
        }

        /// <summary>
        /// Without the attribute, Json.NET would prefer the public constructor and try to read its
        /// clanId argument as a ClanId object, although the JSON has a number there.
        /// </summary>
        [JsonConstructor]
        private RefreshClan()
        {
        }

        public long ClanId { get; set; }
    }

    [API("clan/search", queueId = "clan", description = "Search for a set of clans")]
    [JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
    public sealed class ClanSearchRequest : Request<ClanSearchResult>
    {
        public string? ClanName { get; set; }
        public bool OnlyClansWithOpenSeats { get; set; }
        public int MaxPlayers { get; set; }
        public List<ClanSearchExpression>? SearchExpressions { get; set; }
    }

    [API("clan/delete", queueId = "clan", description = "Delete a clan (you must be leader and no other members in clan)")]
    [JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
    public sealed class ClanDeleteRequest : Request<Response>
    {
        public long ClanId { get; set; }
    }

    /// <summary>Finds clans by comparing one of their values with the argument. The operator is "EQUALS", "GREATER_THAN" or "LESS_THAN".</summary>
    [JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
    public sealed class ClanSearchExpression(string? parameter, string? @operator, object? argument)
    {
        public string? Parameter { get; set; } = parameter;
        public string? Operator { get; set; } = @operator;
        /// <summary>
        /// Typed as object so that it can hold a number, for example 10 with GREATER_THAN, or a
        /// text with EQUALS.
        /// </summary>
        public object? Argument { get; set; } = argument;
    }

    /// <summary>
    /// Pairs an action with one text argument. The action is a nested object, so id "a" with
    /// argument "b" becomes {"action":{"actionId":"a"},"argument":"b"}.
    /// </summary>
    [JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
    public sealed class ClanApiInvocation(ClanAction? action, string? argument)
    {
        public ClanAction? Action { get; set; } = action;
        public string? Argument { get; set; } = argument;
    }
}
