/*
 * Keeps the list of chat threads in step with the cache and the server. OnLogin fills it from the
 * cached overview and then starts an ObservableHandler, whose notifications lead to a refresh of
 * one thread or of the whole overview. An overview only tells which threads exist and how new they
 * are, so HandleNewOverview fetches the content of outdated ones separately. Threads that the
 * player starts wait in a second list until Confirm has their id. UpdateModule must be called
 * regularly, since it drives the handler.
 */
using System.Globalization;

namespace Worbix.Client;

/// <summary>
/// The player's chat threads. They are first read from the device, and then updated when they change on the server. A new thread is added at once,
/// before the server has confirmed it.
/// </summary>
public sealed class ChatMethods : SkylanceMethods<ChatSkylanceRequests>
{
    /// <summary>
    /// Holds the threads with an id. Those without one can't have a key here and are in
    /// _predictedChatThreads.
    /// </summary>
    private readonly OrderedDictionary<ChatThreadId, ChatThread> _chatThreads = [];
    private readonly List<ChatThread> _predictedChatThreads = [];
    /// <summary>
    /// The ids of threads that HandleNewOverview is refreshing. It prevents a second request for
    /// the same thread, and shows when the last one has ended.
    /// </summary>
    private readonly HashSet<ChatThreadId> _refreshing = [];
    private ObservableHandler? _changes;

    /// <summary>Raised when all threads have been updated.</summary>
    public event Action? OnOverviewRefresh;

    /// <summary>Raised when a thread was added or has changed.</summary>
    public event Action<ChatThread>? OnIndvidualChatThreadUpdated;

    public bool refreshAtLogin { get; init; }

    /// <summary>In seconds. If there was no change for this time, the threads are requested anyway. Null to switch this off.</summary>
    public float? automaticRefreshInterval { get; init; } = 60;

    private TessaryCache Cache => Services.TessaryCache;

    public override void OnLogin(LoginResult loginResult)
    {
        // OnLogin can run again, so nothing of the previous login may remain, including threads
        // that are still unconfirmed.
        _chatThreads.Clear();
        _predictedChatThreads.Clear();
        _refreshing.Clear();
        if (GetCachedOverviewChatThreads() is { } overview)
        {
            HandleNewOverview(overview, doThreadCallbacks: false);
        }
        if (refreshAtLogin)
        {
            RefreshAll().LogFailure();
        }

        // The old handler has to go before the field is overwritten, as there is no other
        // reference here to destroy it with.
        _changes?.Destroy();
        _changes = new ObservableHandler(Services.ClientPushHandler, new ChatThreadObservablePath(), automaticRefreshInterval);
        _changes.NotfiyListeners += path => Refresh(path).LogFailure();
    }

    public override void UpdateModule() => _changes?.Update();

    public async Task RefreshAll() => HandleNewOverview(await Requests.GetChatOverview(GetCachedOverviewChatThreads()), doThreadCallbacks: true);

    /// <summary>
    /// A thread that is already in the list is returned without a request, so it can be older than
    /// the server's copy.
    /// </summary>
    public async Task<ChatThread> GetChatThread(ChatThreadId chatThreadId) =>
        _chatThreads.GetValueOrDefault(chatThreadId) ?? await FetchChatThread(chatThreadId);

    public ChatThread HandleGet(CacheableChatThread cachedThread)
    {
        var id = ChatThreadId.Create(cachedThread.ChatThreadId);
        if (!_chatThreads.TryGetValue(id, out var thread))
        {
            // This constructor sets no id. The call of Update below takes it from the cached
            // thread.
            _chatThreads.Add(id, thread = new ChatThread(Requests, Cache, cachedThread.Type));
        }
        thread.Update(cachedThread);
        Guard.Raise(OnIndvidualChatThreadUpdated, thread);
        return thread;
    }

    /// <summary>
    /// The result is a new list, so callers can change it, or loop over it while threads come and
    /// go.
    /// </summary>
    public List<ChatThread> GetAllChatThreads() => [.. _chatThreads.Values, .. _predictedChatThreads];

    /// <param name="type">The type of the threads. If this is null, the messages in all threads are counted.</param>
    public int GetUnreadMessages(string? type) =>
        GetAllChatThreads().Where(thread => type is null || thread.Type == type).Sum(static thread => thread.GetUnreadMessages());

    public List<ChatThread> GetChatThreadsWithUser(long userId) => GetAllChatThreads().FindAll(thread => thread.Participants.Contains(userId));

    public ChatThread StartNewChatThread(StartNewChatParameter parameter)
    {
        var thread = new ChatThread(Requests, Cache, parameter.Type) { Participants = [.. parameter.Recipients] };
        if (parameter.FirstMessage is { } message)
        {
            thread.Messages.Add(thread.NewMessage(message, parameter.FirstMessageAsSystemMessage));
        }
        // The thread is in the list before the event is raised, so that listeners already find it
        // there. Confirm then runs on its own, and its failure is only logged.
        _predictedChatThreads.Add(thread);
        Guard.Raise(OnIndvidualChatThreadUpdated, thread);
        Confirm(thread, parameter).LogFailure();
        return thread;
    }

    public CacheableChatThreadOverviewList? GetCachedOverviewChatThreads() =>
        Cache.GetCacheEntry<CacheableChatThreadOverviewList>(CacheableChatThreadOverviewList.GetCachedIdentifier());

    public CacheableChatThread? GetCachedChatThread(ChatThreadId chatThreadId) =>
        Cache.GetCacheEntry<CacheableChatThread>(CacheableChatThread.GetCachedIdentifier(chatThreadId.LongId));

    /// <summary>
    /// Before the first login there is no handler. The comparison is then null == false, which
    /// gives false.
    /// </summary>
    public bool IsAutomaticRefreshEnabled() => _changes?.IsPaused() == false;

    public void PauseAutomaticRefresh() => _changes?.Pause();

    public void ResumeAutomaticRefresh() => _changes?.Unpause();

    /// <summary>Returns the thread's id from a path such as "chats/chatThread/7".</summary>
    public ChatThreadId ConvertToChatThreadId(ObservablePath observablePath) =>
        ChatThreadId.Create(long.Parse(observablePath.Path[2], CultureInfo.InvariantCulture));

    /// <summary>
    /// A path with three parts names one thread: "chats/chatThread/7" fetches thread 7. Other
    /// lengths refresh the overview.
    /// </summary>
    private Task Refresh(ObservablePath path) => path.Path.Count == 3 ? FetchChatThread(ConvertToChatThreadId(path)) : RefreshAll();

    private async Task<ChatThread> FetchChatThread(ChatThreadId id)
    {
        var answer = await Requests.GetChatThread(id, GetCachedChatThread(id));
        return HandleGet(Cache.DoCache(answer) ?? answer);
    }

    private void HandleNewOverview(CacheableChatThreadOverviewList answer, bool doThreadCallbacks)
    {
        var overview = Cache.DoCache(answer)?.ChatThreads ?? [];
        foreach (var stripped in overview)
        {
            var id = ChatThreadId.Create(stripped.ChatThreadId);
            var cached = GetCachedChatThread(id);
            if (!_chatThreads.TryGetValue(id, out var thread))
            {
                // The overview gives the id, type and members. The messages come from the cached
                // copy, if there is one.
                _chatThreads.Add(id, thread = new ChatThread(Requests, Cache, stripped));
                if (cached is not null)
                {
                    thread.Update(cached);
                }
                if (doThreadCallbacks)
                {
                    Guard.Raise(OnIndvidualChatThreadUpdated, thread);
                }
            }
            // With a cached copy from 100 and an overview from 200, the thread is requested; with
            // 200 in both, it isn't. Add must come last, because an id that is added without a
            // refresh would never leave the set.
            if ((cached is null || cached.LastUpdated < stripped.LastUpdated) && _refreshing.Add(id))
            {
                Refresh(id, thread).LogFailure();
            }
        }
        // ToArray finishes the search before the first removal. Otherwise the loop would change
        // the collection that it is reading.
        foreach (var gone in _chatThreads.Keys.Except(overview.Select(static thread => ChatThreadId.Create(thread.ChatThreadId))).ToArray())
        {
            _chatThreads.Remove(gone);
        }
    }

    private async Task Refresh(ChatThreadId id, ChatThread thread)
    {
        try
        {
            await thread.Refresh();
        }
        finally
        {
            // Failed refreshes count as ended too. Remove returns false if a new login has cleared
            // the set meanwhile, so a late answer doesn't raise the event.
            if (_refreshing.Remove(id) && _refreshing.Count == 0)
            {
                Guard.Raise(OnOverviewRefresh);
            }
        }
    }

    /// <summary>Sends a new thread to the server. If the server refuses the thread, it stays on the device with its messages.</summary>
    private async Task Confirm(ChatThread thread, StartNewChatParameter parameter)
    {
        var answer = await Requests.StartNewChatThread(
            parameter.FirstMessage, parameter.FirstMessageAsSystemMessage, parameter.Recipients, parameter.TryFindExistingChatThread);
        // This is reached only after an answer, so a failed request leaves the thread in the list.
        // HandleRefresh must come before the next line, which uses the new id as its key. The
        // indexer replaces an entry that already has this id, where Add would throw.
        _predictedChatThreads.Remove(thread);
        thread.HandleRefresh(answer);
        _chatThreads[thread.Id!] = thread;
    }
}
