/*
 * Looks up each action of a request in one table, which gives the role it needs and the handler
 * that does it. Create and the public Execute run the actions inside DoneRequests.Once and read
 * the clan for the answer afterwards. Roles are not stored: GetRole works them out from the ranks
 * in clan_members whenever one is checked. Handlers and checks refuse by throwing
 * RefusedException, which ends the loop over the actions.
 */
using Newtonsoft.Json.Linq;
using static Worbix.Wire.ClanRequests;

namespace Worbix.Server.Spare;

/// <summary>
/// Carries out what players do with clans. A request contains a list of actions. Either all of them are done, or none. Members can write messages and
/// change the data that only members see. Moderators can change the public data, and decide who is a member. Only the leader can choose moderators
/// and the next leader.
/// </summary>
internal sealed partial class ClanChanges
{
    /// <summary>
    /// The greatest length of a clan's dictionary, which contains named values as JSON text. The length is limited, because clients that search for
    /// clans load the public dictionary of each clan that they find.
    /// </summary>
    private const int LongestDictionary = 16_384;

    private readonly Database _database;
    private readonly TimeProvider _clock;
    private readonly ClanRecords _clans;
    private readonly DoneRequests _doneRequests;
    /// <summary>
    /// The key is the action's id as clients send it. A handler gets the clan, the acting player
    /// and the argument text, which it parses itself.
    /// </summary>
    private readonly Dictionary<string, (Role Role, string Description, Action<long, long, string> Do)> _actions;

    public ClanChanges(Database database, TimeProvider clock, DoneRequests doneRequests, ClanRecords clans)
    {
        (_database, _clock, _doneRequests, _clans) = (database, clock, doneRequests, clans);
        // Refusing and cancelling a request both end in Withdraw. The first takes the player from
        // the argument and needs a moderator, the second uses the acting player, so anybody may do
        // it.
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
    /// The order counts, because roles are compared with &lt; and &gt;=. Anybody must stay 0, the
    /// number that GetRole yields for a player without a row in clan_members.
    /// </summary>
    private enum Role
    {
        Anybody,
        Member,
        Moderator,
        Leader,
    }

    /// <summary>
    /// Lists the whole table, whatever the player's role is; the role is checked only when an
    /// action is carried out.
    /// </summary>
    public ClanActions ListActions(long player, RequestAllAvailableClanActions request) => new()
    {
        AvailableActionsList =
        [
            .. _actions.Select(action => new ClanActionWithDescription { Action = new ClanAction(action.Key), Description = action.Value.Description }),
        ],
    };

    public ClanResult Create(long player, RequestCreateClan request)
    {
        var name = InputLimits.CheckName(request.clanName, "the clan needs a name");
        var id = _doneRequests.Once(player, request, () =>
        {
            var now = _clock.EpochTimestamp;
            // FindTemplate refuses an unknown template before the row is inserted.
            var clan = _database.Insert(
                $"""
                INSERT INTO clans (template, name, created, updated)
                VALUES ({_clans.FindTemplate(request.TemplateId).TemplateId}, {name}, {now}, {now})
                """);
            // The creator must be added before the actions run. As the only member he counts as
            // leader, so the first actions can already include those that need a moderator or
            // leader.
            Add(clan, player);
            Execute(clan, player, request.ActionInvocations);
            return clan;
        });
        return _clans.Read(id, player);
    }

    public ClanResult Execute(long player, RequestExecuteActions request)
    {
        var clan = request.ClanId;
        var name = _doneRequests.Once(player, request, () =>
        {
            // Reading first refuses an unknown clan before any action runs. It also keeps the name
            // for the answer, since the actions may delete the clan.
            var before = _clans.Read(clan, player).clan!;
            Execute(clan, player, request.ActionInvocations);
            return before.Name;
        });

        // When the last member leaves, the clan is deleted. The answer then contains a clan without members.
        return _database.Any($"SELECT 1 FROM clans WHERE id = {clan}")
            ? _clans.Read(clan, player)
            : new ClanResult(new Clan(new ClanId(clan)) { Name = name, Members = [] });
    }

    /// <summary>Deletes a clan. Only its leader can do this, and only if there are no other members.</summary>
    public Response Delete(long player, ClanDeleteRequest request)
    {
        var clan = request.ClanId;
        // A clan that does not exist gets the same answer as one just deleted, so a repeated
        // request succeeds.
        if (_database.Any($"SELECT 1 FROM clans WHERE id = {clan}"))
        {
            Require(clan, player, Role.Leader);
            if (_database.Any($"SELECT 1 FROM clan_members WHERE clan = {clan} AND account <> {player}"))
            {
                throw new RefusedException("the clan has other members");
            }
            _database.Execute($"DELETE FROM clans WHERE id = {clan}");
        }

        return new Response();
    }

    /// <summary>
    /// Runs the actions in the order of the list. An action without an id is looked up as "" and
    /// refused as unknown.
    /// </summary>
    private void Execute(long clan, long player, List<ClanApiInvocation>? invocations)
    {
        foreach (var invocation in InputLimits.CheckList(invocations))
        {
            if (!_actions.TryGetValue(invocation.Action?.Id ?? "", out var action))
            {
                throw new RefusedException("unknown action");
            }
            // The role is read again for each action, because an earlier one may have changed it.
            // A player can join and then write in one request, but cannot write after leaving.
            Require(clan, player, action.Role);
            action.Do(clan, player, invocation.Argument ?? "");
        }
        // The value rises by at least 1 per request, even within one clock tick: 500 becomes 501
        // if the clock still shows 500, and 900 if it shows 900. ClanRecords sends it to clients
        // as the cache timestamp.
        _database.Execute($"UPDATE clans SET updated = max(updated + 1, {_clock.EpochTimestamp}) WHERE id = {clan}");
    }

    private void Require(long clan, long player, Role role)
    {
        if (GetRole(clan, player) < role)
        {
            throw new RefusedException(ServerError.WRONG_USER);
        }
    }

    /// <summary>
    /// The leader is the member with the highest rank, and among equals the one with the lowest
    /// rowid. So a clan with members has a leader even if nobody has rank 2. With ranks 0, 1, 1 in
    /// rowid order, the second member leads, the third is a moderator and the first a plain member.
    /// ClanRecords.Read sorts in the same way, and both must agree.
    /// </summary>
    private Role GetRole(long clan, long player) => (Role)_database.First<int>(
        $"""
        SELECT CASE
            WHEN account = (SELECT account FROM clan_members WHERE clan = {clan} ORDER BY rank DESC, rowid LIMIT 1) THEN {(int)Role.Leader}
            WHEN rank = 0 THEN {(int)Role.Member}
            ELSE {(int)Role.Moderator}
        END
        FROM clan_members WHERE clan = {clan} AND account = {player}
        """);

    /// <summary>
    /// A missing name gives 0 rather than an error.
    /// </summary>
    private static long GetId(string argument, string name = "id") => Json.Read<JObject>(argument)!.Value<long>(name);

    private void Write(long clan, string text, bool isPublic)
    {
        // Parsing and writing again keeps out text that is not a JSON object, and the length is
        // measured on the text that gets stored.
        var dictionary = Json.Write(Json.Read<JObject>(text));
        if (dictionary.Length > LongestDictionary)
        {
            throw new RefusedException("the dictionary is too long");
        }
        if (isPublic)
        {
            _database.Execute($"UPDATE clans SET public_dictionary = {dictionary} WHERE id = {clan}");
        }
        else
        {
            _database.Execute($"UPDATE clans SET clan_dictionary = {dictionary} WHERE id = {clan}");
        }
    }

    /// <summary>
    /// Replaces or adds top-level keys only. Merging {"b":{"y":2}} into {"a":1,"b":{"x":1}} gives
    /// {"a":1,"b":{"y":2}}. Because the result goes through Write, the length limit holds for the
    /// merged dictionary, not just for the new part.
    /// </summary>
    private void Merge(long clan, string text, bool isPublic)
    {
        var dictionary = Json.Read<JObject>(_database.First<string>(
            $"SELECT iif({isPublic}, public_dictionary, clan_dictionary) FROM clans WHERE id = {clan}")!)!;
        foreach (var (key, value) in Json.Read<JObject>(text)!)
        {
            dictionary[key] = value;
        }
        Write(clan, Json.Write(dictionary), isPublic);
    }
}
