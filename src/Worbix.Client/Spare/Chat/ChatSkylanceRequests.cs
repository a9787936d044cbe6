/*
 * Builds the request for each chat action and passes it to Send. ChatMethods asks for overviews,
 * single threads and new threads, while ChatThread sends messages, marks itself as read and
 * refreshes itself. The answers aren't cached here; the callers do that.
 */
using static Worbix.Wire.ChatRequests;

namespace Worbix.Client;

/// <summary>Sends the requests for chat threads. They contain the version of the device's copy, so that the server only sends newer data.</summary>
public sealed class ChatSkylanceRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <summary>
    /// The cached overview is null if the device has no copy yet.
    /// </summary>
    public Task<CacheableChatThreadOverviewList> GetChatOverview(CacheableChatThreadOverviewList? cached) =>
        Send(new RequestAllMyChatThreads().CopyCacheKeys(cached));

    public Task<CacheableChatThread> GetChatThread(ChatThreadId chatThreadId, CacheableChatThread? cached) =>
        Send(new RequestGetChatThread { ChatThreadId = chatThreadId.LongId }.CopyCacheKeys(cached));

    public Task<CacheableChatThread> SendMessageToThread(ChatThreadId chatThreadId, string message, bool systemMessage) =>
        Send(new RequestSendMessageToThread { ChatThreadId = chatThreadId.LongId, Message = message, SendAsSystemMessage = systemMessage });

    public Task MarkThreadAsRead(ChatThreadId chatThreadId) => Send(new RequestMarkThreadAsRead { ChatThreadId = chatThreadId.LongId });

    /// <summary>
    /// The answer is the whole thread, from which ChatMethods takes the id and the messages.
    /// </summary>
    public Task<CacheableChatThread> StartNewChatThread(
        string? message, bool sendAsSystemMessage, List<long> recipientList, bool tryFindExistingChatThread) =>
        Send(new RequestStartNewChatThread
        {
            Message = message,
            SendAsSystemMessage = sendAsSystemMessage,
            RecipientList = recipientList,
            TryFindExistingChatThread = tryFindExistingChatThread,
        });

    /// <summary>
    /// ChatThread needs this as the sender of messages that it shows before the server has
    /// answered.
    /// </summary>
    public long GetUserId() => QueueExecutor.UserId;
}
