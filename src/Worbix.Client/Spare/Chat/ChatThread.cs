namespace Worbix.Client;

/// <summary>A conversation between players. A new thread has no id until the server has confirmed it. Until then, its messages aren't sent.</summary>
public sealed class ChatThread(ChatSkylanceRequests requests, TessaryCache cache, string? type)
{
    private readonly List<Action> _waitingForId = [];

    public ChatThread(ChatSkylanceRequests requests, TessaryCache cache, ChatThreadStripped overview)
        : this(requests, cache, overview.Type)
    {
        Id = ChatThreadId.Create(overview.ChatThreadId);
        Participants = [.. overview.ThreadMemberUserIdsList ?? []];
    }

    public event Action<ChatThread>? OnUpdate;

    public ChatThreadId? Id { get; private set; }

    public string? Type { get; } = type;

    public List<long> Participants { get; internal set; } = [];

    /// <summary>All messages. The oldest comes first.</summary>
    public List<ChatMessage> Messages { get; } = [];

    public long LastUpdated { get; private set; }

    internal CacheableChatThread? Cached => Id is null ? null : cache.GetCacheEntry<CacheableChatThread>(CacheableChatThread.GetCachedIdentifier(Id.LongId));

    public async Task Refresh()
    {
        if (Id is { } id)
        {
            HandleRefresh(await requests.GetChatThread(id, Cached));
        }
    }

    public void HandleRefresh(CacheableChatThread answer)
    {
        if (cache.DoCache(answer) is { } thread)
        {
            Update(thread);
        }
    }

    /// <summary>Replaces the thread's data with the server's copy.</summary>
    public void Update(CacheableChatThread cachedThread)
    {
        Participants = [.. cachedThread.MembersList ?? []];
        Messages.Clear();
        Messages.AddRange((cachedThread.MessagesList ?? []).Select(static message => new ChatMessage(message)));
        if (Id is null)
        {
            Id = ChatThreadId.Create(cachedThread.ChatThreadId);
            _waitingForId.ForEach(static action => action());
            _waitingForId.Clear();
        }
        LastUpdated = cachedThread.LastUpdated;
        Guard.Raise(OnUpdate, this);
    }

    public Task MarkAsRead()
    {
        if (Id is not { } id)
        {
            return Task.CompletedTask;
        }

        Messages.ForEach(static message => message.MarkSeen());
        if (Cached is { MessagesList: { } messages } cached)
        {
            messages.ForEach(static message => message.SeenByRequestingUser = true);
            cache.PutCacheEntry(cached);
        }
        Guard.Raise(OnUpdate, this);
        return requests.MarkThreadAsRead(id);
    }

    public Task SendMessage(string message) => SendMessage(message, systemMessage: false);

    public Task SendSystemMessage(string message) => SendMessage(message, systemMessage: true);

    /// <summary>Adds the message to the thread at once, and sends it. The task ends when the server has received the message.</summary>
    public async Task SendMessage(string message, bool systemMessage)
    {
        Messages.Add(NewMessage(message, systemMessage));
        var isReady = new TaskCompletionSource();
        RunWhenReady(isReady.SetResult);
        await isReady.Task;
        HandleRefresh(await requests.SendMessageToThread(Id!, message, systemMessage));
    }

    /// <summary>Runs the action as soon as the server has confirmed the thread.</summary>
    public void RunWhenReady(Action action)
    {
        if (Id is null)
        {
            _waitingForId.Add(action);
        }
        else
        {
            action();
        }
    }

    /// <summary>The number of messages after the last message that the player has seen.</summary>
    public int GetUnreadMessages() => Messages.Count - 1 - Messages.FindLastIndex(static message => message.Seen);

    internal ChatMessage NewMessage(string message, bool systemMessage) => new(
        message, systemMessage ? ChatMessage.SystemSender : requests.GetUserId(), WallClock.Source.GetUtcNow().ToUnixTimeMilliseconds());
}
