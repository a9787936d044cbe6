/*
 * Describes the chat calls to the server: each nested request names its endpoint in the API
 * attribute and its response as the type argument. Fetching a thread, starting one and sending a
 * message share CacheableChatThread as their result. The cached classes build their identifier
 * from the thread id or from a fixed text. The overview list holds lighter ChatThreadStripped
 * entries; to get messages, a client takes an entry's ChatThreadId and requests that thread.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Worbix.Wire;

public static class ChatRequests
{
    [API("chatthread/getAllMyChatThreads", queueId = "chatthread", allowDuplicate = false,
        description = "Fetch a cacheable list of all chat threads this user is member of")]
    public sealed class RequestAllMyChatThreads : CacheableRequest<CacheableChatThreadOverviewList>;

    [API("chatthread/getChatThread", queueId = "chatthread", description = "Fetch a cacheable copy of a chat thread")]
    [JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
    public sealed class RequestGetChatThread : CacheableRequest<CacheableChatThread>
    {
        /// <summary>
        /// The naming strategy turns this into chatThreadId in the JSON, the name that
        /// RequestSendMessageToThread sets by attribute.
        /// </summary>
        public long ChatThreadId { get; set; }
    }

    [API("chatthread/startNewChatThread", queueId = "chatthread", description = "Fetch a cacheable copy of a chat thread")]
    public sealed class RequestStartNewChatThread : CacheableRequest<CacheableChatThread>
    {
        [JsonProperty("message")]
        public string? Message { get; set; }

        /// <summary>
        /// The JSON name differs from the property: the entries are sent as recipientUserIds, so
        /// they must be user ids.
        /// </summary>
        [JsonProperty("recipientUserIds")]
        public List<long>? RecipientList { get; set; }

        [JsonProperty("tryFindExistingThread")]
        public bool TryFindExistingChatThread { get; set; }

        [JsonProperty("system")]
        public bool SendAsSystemMessage { get; set; }
    }

    [API("chatthread/sendMessageToThread", queueId = "chatthread", description = "Send message to an existing thread")]
    public sealed class RequestSendMessageToThread : CacheableRequest<CacheableChatThread>
    {
        [JsonProperty("chatThreadId")]
        public long ChatThreadId { get; set; }

        [JsonProperty("message")]
        public string? Message { get; set; }

        [JsonProperty("system")]
        public bool SendAsSystemMessage { get; set; }
    }

    /// <summary>
    /// The result type is the plain Response instead of CacheableChatThread, so the answer brings
    /// no updated copy of the thread.
    /// </summary>
    [API("chatthread/markThreadAsRead", queueId = "chatthread", description = "Marks a chat thread as read")]
    [JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
    public sealed class RequestMarkThreadAsRead : Request<Response>
    {
        public long ChatThreadId { get; set; }
    }
}

public sealed class CacheableChatThread : CachedResponse
{
    [JsonProperty("chatThreadId")]
    public long ChatThreadId { get; set; }

    /// <summary>
    /// The JSON name is lastUpdate here but lastUpdated in ChatThreadStripped, so the two
    /// attributes can't be exchanged.
    /// </summary>
    [JsonProperty("lastUpdate")]
    public long LastUpdated { get; set; }

    [JsonProperty("type")]
    public string? Type { get; set; }

    [JsonProperty("members")]
    public List<long>? MembersList { get; set; }

    [JsonProperty("messages")]
    public List<ChatThreadMessage>? MessagesList { get; set; }

    public override object CacheIdentifier => GetCachedIdentifier(ChatThreadId);

    /// <summary>
    /// Being static, this gives the key without a loaded thread: id 42 becomes chatThread_42.
    /// CacheIdentifier calls it too, which keeps both keys equal.
    /// </summary>
    public static string GetCachedIdentifier(long chatThreadId) => $"chatThread_{chatThreadId}";
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class ChatThreadMessage
{
    public string? Message { get; set; }
    public long SenderUserId { get; set; }
    public long Timestamp { get; set; }
    public bool SeenByRequestingUser { get; set; }
}

/// <summary>All chat threads of the player, without their messages.</summary>
public sealed class CacheableChatThreadOverviewList : CachedResponse
{
    [JsonProperty("chatThreadsStripped")]
    public List<ChatThreadStripped>? ChatThreads { get; set; }

    public override object CacheIdentifier => GetCachedIdentifier();

    /// <summary>
    /// Takes no argument because the key is fixed: two lists have equal identifiers, whatever
    /// threads they contain.
    /// </summary>
    public static string GetCachedIdentifier() => "myChatThreadsList";
}

public sealed class ChatThreadStripped
{
    [JsonProperty("chatThreadId")]
    public long ChatThreadId { get; set; }

    [JsonProperty("threadMemberUserIds")]
    public List<long>? ThreadMemberUserIdsList { get; set; }

    [JsonProperty("type")]
    public string? Type { get; set; }

    [JsonProperty("lastUpdated")]
    public long LastUpdated { get; set; }
}
