/*
 * Carries out clan requests directly on the database and keeps no clan in memory. Execute finds
 * each listed action in one table by its id, checks the player's role, and hands the clan, the
 * player and the raw argument to a method. After the last action it raises the clan's time of
 * change and reads the clan again for the answer. Roles are read from the database for each check,
 * so an action sees what the earlier ones in its list have done. A refusal is an exception; no
 * transaction is opened here, so undoing the earlier actions is up to the caller.
 */
using Newtonsoft.Json.Linq;
using Worbix.Server.Matches;
using Worbix.Server.Storage;
using Worbix.Wire;
using static Worbix.Wire.ClanRequests;

namespace Worbix.Server.Clans;

/// <summary>
/// What players do to clans. A request lists actions, of which all are done or none. Members talk and keep the clan's notes,
/// moderators decide who is in it, and the leader alone decides who moderates and leads.
/// </summary>
internal sealed class ClanChanges
{
    private readonly Database _database;
    private readonly TimeProvider _clock;
    private readonly ClanRecords _clans;
    /// <summary>
    /// Key: the id that a client sends. Do gets the clan, the acting player and the argument, in
    /// this order; the two ids are both long, so the compiler doesn't notice if they are swapped.
    /// </summary>
    private readonly Dictionary<string, (Role Role, string Description, Action<long, long, string> Do)> _actions;

    public ClanChanges(Database database, TimeProvider clock, ClanRecords clans)
    {
        (_database, _clock, _clans) = (database, clock, clans);
        // Each role is the lowest that may do the action. ListActions and Execute both read this
        // table, so an entry here is enough to offer an action and to allow it.
        _actions = new()
        {
            ["ChatMessageSend"] = (Role.Member, "Writes to the clan", Say),
            ["ChatMessageClientControlled"] = (Role.Member, "Writes what clients understand", Say),
            ["ChatMessageRemove"] = (Role.Member, "Takes a message back", Unsay),
            ["ChatMessageReaction"] = (Role.Member, "Reacts to a message", React),
            ["ChatMessageReactionRemove"] = (Role.Member, "Takes a reaction back", Unreact),
            ["ClanDictionaryUpdate"] = (Role.Member, "Replaces the members' dictionary", (clan, _, text) => Write(clan, text, isPublic: false)),
            ["ClanDictionaryUpdateAdditive"] = (Role.Member, "Adds to the members' dictionary", (clan, _, text) => Merge(clan, text, isPublic: false)),
            ["PublicDictionaryUpdate"] = (Role.Moderator, "Replaces the public dictionary", (clan, _, text) => Write(clan, text, isPublic: true)),
            ["PublicDictionaryUpdateAdditive"] = (Role.Moderator, "Adds to the public dictionary", (clan, _, text) => Merge(clan, text, isPublic: true)),
            ["MembershipRequest"] = (Role.Anybody, "Asks to join", Ask),
            ["MembershipRequestApprove"] = (Role.Moderator, "Lets a player join who asked", Approve),
            ["MembershipRequestDeny"] = (Role.Moderator, "Refuses a player who asked", (clan, _, text) => Withdraw(clan, GetId(text, "requestee"))),
            ["MembershipRequestCancel"] = (Role.Anybody, "No longer asks to join", (clan, player, _) => Withdraw(clan, player)),
            ["MembershipLeave"] = (Role.Member, "Leaves the clan", (clan, player, _) => Remove(clan, player)),
            ["MembershipMaxMembersLimit"] = (Role.Anybody, "Joins a clan with room", (clan, player, _) => Add(clan, player)),
            ["MembershipKickout"] = (Role.Moderator, "Removes a member", KickOut),
            ["ModeratorPromote"] = (Role.Leader, "Makes a member moderator", (clan, _, text) => SetModerator(clan, GetId(text), true)),
            ["ModeratorDemote"] = (Role.Leader, "Makes a moderator a plain member", (clan, _, text) => SetModerator(clan, GetId(text), false)),
            ["LeadershipHandover"] = (Role.Leader, "Makes a member leader", HandOver),
        };
    }

    /// <summary>
    /// The order counts, because roles are compared with &lt; and &gt;=. Anybody must stay first:
    /// it is the default value, which GetRole returns for a player who has no row in the clan.
    /// </summary>
    private enum Role
    {
        Anybody,
        Member,
        Moderator,
        Leader,
    }

    public ClanActions ListActions(long player, RequestAllAvailableClanActions request) => new()
    {
        AvailableActionsList =
        [
            .. _actions.Select(action => new ClanActionWithDescription { Action = new ClanAction(action.Key), Description = action.Value.Description }),
        ],
    };

    /// <summary>
    /// The creator becomes a member before the request's actions run. As the only member, this
    /// player counts as the leader in GetRole, so the first actions may need any role.
    /// </summary>
    public ClanResult Create(long player, RequestCreateClan request)
    {
        if (string.IsNullOrWhiteSpace(request.clanName))
            throw new RefusedException("the clan needs a name");

        var now = _clock.EpochTimestamp;
        _database.Execute(
            $"""
            INSERT INTO clans (template, name, created, updated)
            VALUES ({_clans.FindTemplate(request.TemplateId).TemplateId}, {request.clanName.Trim()}, {now}, {now})
            """);
        // Must come before Add, which inserts a row of its own and so changes last_insert_rowid().
        var clan = _database.First($"SELECT last_insert_rowid()", row => row.GetInt64(0));
        Add(clan, player);
        return Execute(clan, player, request.ActionInvocations);
    }

    public ClanResult Execute(long player, RequestExecuteActions request) => Execute(request.ClanId, player, request.ActionInvocations);

    /// <summary>Only a leader who is alone may end a clan.</summary>
    public Response Delete(long player, ClanDeleteRequest request)
    {
        // A clan that no longer exists gives the normal answer, so a repeated request to delete it
        // isn't refused.
        var clan = request.ClanId;
        if (_database.Any($"SELECT 1 FROM clans WHERE id = {clan}"))
        {
            Require(clan, player, Role.Leader);
            if (_database.Any($"SELECT 1 FROM clan_members WHERE clan = {clan} AND account <> {player}"))
                throw new RefusedException("the clan has other members");
            _database.Execute($"DELETE FROM clans WHERE id = {clan}");
        }

        return new Response();
    }

    /// <summary>
    /// The final UPDATE has two uses. It makes the time of change grow even if the clock stands
    /// still: with 500 stored and a clock at 500, the clan gets 501. And its number of changed rows
    /// tells whether the clan still exists.
    /// </summary>
    private ClanResult Execute(long clan, long player, List<ClanApiInvocation>? invocations)
    {
        // Read before the actions, because the name is needed for the answer if they remove the
        // clan.
        var before = _clans.Read(clan, player);
        foreach (var invocation in invocations ?? [])
        {
            if (!_actions.TryGetValue(invocation.Action?.Id ?? "", out var action))
                throw new RefusedException("unknown action");
            // Checked just before each action, not once for the whole list. A leader who hands
            // over to another member and then promotes somebody in the same request is refused at
            // the second action.
            Require(clan, player, action.Role);
            action.Do(clan, player, invocation.Argument ?? "");
        }

        // The last member to leave takes the clan along.
        return _database.Execute($"UPDATE clans SET updated = max(updated + 1, {_clock.EpochTimestamp}) WHERE id = {clan}") == 1
            ? _clans.Read(clan, player)
            : new ClanResult(new Clan(new ClanId(clan)) { Name = before.clan!.Name, Members = [] });
    }

    private void Require(long clan, long player, Role role)
    {
        if (GetRole(clan, player) < role)
            throw new RefusedException(ServerError.WRONG_USER);
    }

    /// <summary>
    /// Leadership is worked out, not just stored: the leader is the member with the highest rank,
    /// and among equals the one with the lowest rowid. So when a leader leaves, the next member in
    /// this order leads without any further change. With ranks 1, 1 and 0, the first of the two
    /// moderators leads.
    /// </summary>
    private Role GetRole(long clan, long player) => _database.First(
        $"""
        SELECT rank, account = (SELECT account FROM clan_members WHERE clan = {clan} ORDER BY rank DESC, rowid LIMIT 1) FROM clan_members
        WHERE clan = {clan} AND account = {player}
        """,
        row => row.GetBoolean(1) ? Role.Leader : row.GetInt32(0) == 0 ? Role.Member : Role.Moderator);

    /// <summary>
    /// Reads any whole number from the argument's JSON object, also a message's time. A missing
    /// property gives 0.
    /// </summary>
    private static long GetId(string argument, string name = "id") => Json.Read<JObject>(argument)!.Value<long>(name);

    // ---- chat

    /// <summary>Messages are known by their time, so each has one of its own.</summary>
    private void Say(long clan, long player, string message) => _database.Execute(
        $"""
        INSERT INTO clan_messages (clan, sender, time, message)
        SELECT {clan}, {player}, max({_clock.EpochTimestamp}, coalesce(max(time) + 1, 0)), {message} FROM clan_messages WHERE clan = {clan}
        """);

    /// <summary>
    /// Members take back their own messages, moderators those of others. The sender comes from the
    /// argument, but FindMessage looks for that sender too, so a player who claims to be the sender
    /// of another's message finds nothing.
    /// </summary>
    private void Unsay(long clan, long player, string argument)
    {
        var sender = GetId(argument, "senderUserId");
        if (sender != player)
            Require(clan, player, Role.Moderator);
        _database.Execute($"DELETE FROM clan_messages WHERE id = {FindMessage(clan, argument)}");
    }

    private void React(long clan, long player, string argument)
    {
        // If no message matches, the id is 0 and the reaction is dropped without an error.
        if (FindMessage(clan, argument) is > 0 and var message)
        {
            _database.Execute(
                $"INSERT OR IGNORE INTO clan_reactions (message, account, emoji) VALUES ({message}, {player}, {GetEmoji(argument)})");
        }
    }

    private void Unreact(long clan, long player, string argument) => _database.Execute(
        $"DELETE FROM clan_reactions WHERE message = {FindMessage(clan, argument)} AND account = {player} AND emoji = {GetEmoji(argument)}");

    private static string GetEmoji(string argument) => Json.Read<JObject>(argument)!.Value<string>("emojiId") ?? "";

    /// <summary>
    /// Sender and time together name a message, as clients know no row ids. The clan is part of the
    /// search, so an action in one clan can't reach the messages of another.
    /// </summary>
    private long FindMessage(long clan, string argument) => _database.First(
        $"""
        SELECT id FROM clan_messages
        WHERE clan = {clan} AND sender = {GetId(argument, "senderUserId")} AND time = {GetId(argument, "messageTimeStamp")}
        """,
        row => row.GetInt64(0));

    // ---- dictionaries

    private void Write(long clan, string text, bool isPublic)
    {
        // Reading and writing the text again stops anything that can't be read as a JSON object
        // before it reaches the column, where Merge expects one.
        var dictionary = Json.Write(Json.Read<JObject>(text));
        if (isPublic)
            _database.Execute($"UPDATE clans SET public_dictionary = {dictionary} WHERE id = {clan}");
        else
            _database.Execute($"UPDATE clans SET clan_dictionary = {dictionary} WHERE id = {clan}");
    }

    /// <summary>
    /// Merges the top level only: {"a":1,"b":2} and {"b":3} give {"a":1,"b":3}, while an object
    /// inside is replaced as a whole.
    /// </summary>
    private void Merge(long clan, string text, bool isPublic)
    {
        var dictionary = Json.Read<JObject>(_database.First(
            $"SELECT iif({isPublic}, public_dictionary, clan_dictionary) FROM clans WHERE id = {clan}", row => row.GetString(0))!)!;
        foreach (var (key, value) in Json.Read<JObject>(text)!)
            dictionary[key] = value;
        Write(clan, Json.Write(dictionary), isPublic);
    }

    // ---- membership

    private void Ask(long clan, long player, string argument)
    {
        // Members who ask again are ignored, not refused.
        if (GetRole(clan, player) == Role.Anybody)
            _database.Execute($"INSERT OR IGNORE INTO clan_requests (clan, account, argument) VALUES ({clan}, {player}, {argument})");
    }

    /// <summary>
    /// Without a request from the player nothing happens, so moderators can't bring in somebody who
    /// never asked. Add removes the request.
    /// </summary>
    private void Approve(long clan, long player, string argument)
    {
        var requestee = GetId(argument, "requestee");
        if (_database.Any($"SELECT 1 FROM clan_requests WHERE clan = {clan} AND account = {requestee}"))
            Add(clan, requestee);
    }

    private void Withdraw(long clan, long player) =>
        _database.Execute($"DELETE FROM clan_requests WHERE clan = {clan} AND account = {player}");

    private void Add(long clan, long player)
    {
        var (members, template) = _database.First(
            $"SELECT (SELECT count(*) FROM clan_members WHERE clan = id), template FROM clans WHERE id = {clan}",
            row => (row.GetInt32(0), row.GetInt64(1)));
        // The limit holds for new members only. With a limit of 50, the 50th may join and the 51st
        // is refused, but a member who joins again passes even if the clan is full, and the INSERT
        // is then ignored.
        if (GetRole(clan, player) == Role.Anybody && members >= _clans.FindTemplate(template).MaxMembers)
            throw new RefusedException("the clan is full");

        _database.Execute($"INSERT OR IGNORE INTO clan_members (clan, account) VALUES ({clan}, {player})");
        Withdraw(clan, player);
    }

    private void KickOut(long clan, long player, string argument)
    {
        var member = GetId(argument);
        // The member's role must be lower than the player's, so moderators can't remove each other
        // or the leader, and nobody can remove themselves this way.
        if (GetRole(clan, member) >= GetRole(clan, player))
            throw new RefusedException(ServerError.WRONG_USER);
        Remove(clan, member);
    }

    private void Remove(long clan, long player)
    {
        _database.Execute($"DELETE FROM clan_members WHERE clan = {clan} AND account = {player}");
        // Ends the clan with its last member. Execute notices this when its UPDATE finds no row.
        _database.Execute($"DELETE FROM clans WHERE id = {clan} AND NOT EXISTS (SELECT 1 FROM clan_members WHERE clan = id)");
    }

    /// <summary>
    /// True and false are stored as 1 and 0. A member whose rank is 2 keeps it.
    /// </summary>
    private void SetModerator(long clan, long member, bool isModerator) =>
        _database.Execute($"UPDATE clan_members SET rank = {isModerator} WHERE clan = {clan} AND account = {member} AND rank < 2");

    private void HandOver(long clan, long player, string argument)
    {
        var member = GetId(argument);
        if (GetRole(clan, member) == Role.Anybody)
            throw new RefusedException(ServerError.USER_NOT_FOUND);
        // One statement changes the whole clan, so there is just one rank 2 afterwards. The
        // remainder turns the former leader's 2 into 0 and keeps 0 and 1: ranks 2, 1, 0 become 0,
        // 1, 2 if the third member takes over.
        _database.Execute($"UPDATE clan_members SET rank = iif(account = {member}, 2, rank % 2) WHERE clan = {clan}");
    }
}
