/*
 * Stores threads, their members and their messages in three tables. Start and Send write through
 * Say inside doneRequests.Once and then return the thread as the private Read builds it. That Read
 * is also the membership check, since it throws for anyone who isn't in the thread. Each member
 * row remembers the last message seen, and together with the thread's time this forms the cache
 * stamp that clients send back.
 */
using Worbix.Server.Players;
using static Worbix.Wire.ChatRequests;

namespace Worbix.Server.Spare;

/// <summary>The messages between players outside of games and teams, in threads of two or more players.</summary>
internal sealed class ChatThreads(Database database, TimeProvider clock, PlayerRecords players, DoneRequests doneRequests)
{
    private const int MessagesShown = 200;
    /// <summary>
    /// Readers get this in place of the sender's id. The row keeps the real sender, so blocking
    /// that player hides these messages too.
    /// </summary>
    private const int SystemSender = -1;
    private const string Type = "players";

    public CacheableChatThreadOverviewList List(long player, RequestAllMyChatThreads request) => new() { ChatThreads = List(player) };

    public CacheableChatThread Read(long player, RequestGetChatThread request)
    {
        var thread = Read(player, request.ChatThreadId);
        // The stamp is compared after a full read, so non-members are refused even if they send a
        // matching one.
        return thread.cacheTimestamp == request.cacheTimestamp
            ? new CacheableChatThread { ChatThreadId = thread.ChatThreadId, status = "CACHE_OK" }
            : thread;
    }

    public CacheableChatThread Start(long player, RequestStartNewChatThread request) => Read(player, doneRequests.Once(player, request, () =>
    {
        var others = players.Read(request.RecipientList ?? []).Select(other => other.userId)
            .Where(other => other != player && !players.HasBlocked(other, player));
        HashSet<long> members = [player, .. others];
        // Only the player is left when all recipients are unknown, are the player, or were dropped
        // by the block check.
        if (members.Count == 1)
        {
            throw new RefusedException(ServerError.USER_NOT_FOUND);
        }

        // The members must match exactly, in any order: a thread of A, B and C isn't reused for A
        // and B. List puts the latest thread first, so that one wins among several.
        var known = request.TryFindExistingChatThread ? List(player).Find(thread => members.SetEquals(thread.ThreadMemberUserIdsList!)) : null;
        var id = known?.ChatThreadId ?? Create(members);
        Say(id, player, request.Message, request.SendAsSystemMessage);
        return id;
    }));

    public CacheableChatThread Send(long player, RequestSendMessageToThread request)
    {
        // The result is dropped on purpose. This call throws for non-members before anything is
        // written.
        Read(player, request.ChatThreadId);
        return Read(player, doneRequests.Once(player, request, () =>
        {
            Say(request.ChatThreadId, player, request.Message, request.SendAsSystemMessage);
            return request.ChatThreadId;
        }));
    }

    public Response MarkRead(long player, RequestMarkThreadAsRead request)
    {
        MarkRead(player, request.ChatThreadId);
        return new Response();
    }

    /// <summary>
    /// The subquery packs the members of a thread into one JSON array, so a single query is enough
    /// for all threads.
    /// </summary>
    private List<ChatThreadStripped> List(long player) => database.All<(long Id, long Updated, string Members)>(
        $"""
        SELECT id, updated, (SELECT json_group_array(account) FROM chat_members WHERE thread = id)
        FROM chat_threads WHERE id IN (SELECT thread FROM chat_members WHERE account = {player}) ORDER BY updated DESC
        """)
        .ConvertAll(thread => new ChatThreadStripped
        {
            ChatThreadId = thread.Id,
            LastUpdated = thread.Updated,
            ThreadMemberUserIdsList = Json.Read<List<long>>(thread.Members),
            Type = Type,
        });

    /// <summary>Only members can read a thread. Messages from players whom the reader has blocked are left out.</summary>
    private CacheableChatThread Read(long player, long id)
    {
        var (updated, seen) = database.First<(long, long)>(
            $"SELECT updated, seen FROM chat_threads JOIN chat_members ON thread = id WHERE id = {id} AND account = {player}");
        // Stored threads carry a time, so 0 means that no row matched: the thread doesn't exist or
        // the player isn't a member.
        if (updated == 0)
        {
            throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        }

        // NULL NOT IN a filled list is not true in SQL, so without coalesce messages without a
        // sender would vanish once the reader blocks someone.
        var messages = database.All<(long Id, long Sender, long Time, string Text)>(
            $"""
            SELECT id, iif(from_system, {SystemSender}, sender), time, message FROM chat_messages
            WHERE thread = {id} AND coalesce(sender, 0) NOT IN (SELECT blocked FROM blocked_users WHERE account = {player})
            ORDER BY id DESC LIMIT {MessagesShown}
            """)
            .ConvertAll(message => new ChatThreadMessage
            {
                SenderUserId = message.Sender, Timestamp = message.Time, Message = message.Text, SeenByRequestingUser = message.Id <= seen,
            });
        // The query sorts newest first so that its limit keeps the latest messages. Clients get
        // them oldest first.
        messages.Reverse();
        // The stamp changes with a new message and also when the player reads: "5000 40" becomes
        // "5000 42" once message 42 is seen.
        return new CacheableChatThread
        {
            ChatThreadId = id,
            LastUpdated = updated,
            Type = Type,
            MembersList = database.All<long>($"SELECT account FROM chat_members WHERE thread = {id}"),
            MessagesList = messages,
            cacheTimestamp = $"{updated} {seen}",
        };
    }

    /// <summary>
    /// In a thread without messages max gives NULL, which coalesce turns into 0. For a non-member
    /// no row matches and nothing changes.
    /// </summary>
    private void MarkRead(long player, long thread) => database.Execute(
        $"""
        UPDATE chat_members SET seen = (SELECT coalesce(max(id), 0) FROM chat_messages WHERE thread = {thread})
        WHERE thread = {thread} AND account = {player}
        """);

    private long Create(IEnumerable<long> members)
    {
        var id = database.Insert($"INSERT INTO chat_threads (updated) VALUES ({clock.EpochTimestamp})");
        foreach (var member in members)
        {
            database.Execute($"INSERT INTO chat_members (thread, account) VALUES ({id}, {member})");
        }
        return id;
    }

    private void Say(long thread, long player, string? message, bool isFromSystem)
    {
        // An empty message is ignored without an error, so Start can create a thread that has no
        // messages yet.
        if (InputLimits.LimitMessage(message) is not { Length: > 0 } text)
        {
            return;
        }

        // If the thread's time is already 5000 and the clock still says 5000, the thread moves on
        // to 5001.
        var now = clock.EpochTimestamp;
        database.Execute(
            $"""
            INSERT INTO chat_messages (thread, sender, from_system, time, message) VALUES ({thread}, {player}, {isFromSystem}, {now}, {text})
            """);

        // Clients only load threads with a later time than their copies. So each message gives its thread a later time.
        database.Execute($"UPDATE chat_threads SET updated = max({now}, updated + 1) WHERE id = {thread}");
        // Must follow the insert, so that the sender's own message counts as seen.
        MarkRead(player, thread);
    }
}
