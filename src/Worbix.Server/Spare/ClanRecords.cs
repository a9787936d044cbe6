/*
 * Builds the answers about clans from the database and from templates that are loaded once, when
 * the object is created. Refresh, Search and ClanChanges all get their clans from Read, so the
 * rules on what a reader may see are in one place. Search narrows the clans by name and size in
 * SQL, then by free seats and dictionary values in memory, and calls Read for those that remain.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using static Worbix.Wire.ClanRequests;

namespace Worbix.Server.Spare;

/// <summary>Reads clans in the form that clients get. Only members get a clan's messages and the data in <see cref="Clan.ClanDictionary"/>.</summary>
internal sealed class ClanRecords(Database database, string path)
{
    private const int MessagesShown = 100;
    private const int ClansFound = 50;

    private readonly List<ClanTemplate> _templates = Json.Read<List<ClanTemplate>>(File.ReadAllText(path))!;

    public ClanTemplates ListTemplates(long player, RequestAllAvailableClanTemplates request) => new() { AvailableTemplatesList = _templates };

    /// <summary>
    /// Callers can use the result without a null check. A template that clans still use must stay
    /// in the file, because Read refuses a clan whose template is not found.
    /// </summary>
    public ClanTemplate FindTemplate(long template) =>
        _templates.Find(known => known.TemplateId == template) ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    public ClanResult Refresh(long player, RefreshClan request) => Read(request.ClanId, player);

    public ClanSearchResult Search(long player, ClanSearchRequest request)
    {
        // A null name and a MaxPlayers of 0 each switch their condition off. SQLite lets WHERE use
        // the alias size. The largest clans come first, so they are the ones kept when the results
        // are cut.
        var found = database.All<(long Id, string Dictionary, long Template, int Size)>(
            $"""
            SELECT id, public_dictionary, template, (SELECT count(*) FROM clan_members WHERE clan = id) AS size FROM clans
            WHERE ({request.ClanName} IS NULL OR instr(lower(name), lower({request.ClanName})))
                AND ({request.MaxPlayers} = 0 OR size <= {request.MaxPlayers})
            ORDER BY size DESC
            """);
        // Free seats depend on the template and the criteria on JSON text, so both are checked
        // here. The cut comes after these filters; otherwise clans that do not match would use up
        // the 50 places. A clan must meet all criteria.
        return new ClanSearchResult
        {
            SearchResult =
            [
                .. found.Where(clan => !request.OnlyClansWithOpenSeats || clan.Size < FindTemplate(clan.Template).MaxMembers)
                    .Where(clan => request.SearchExpressions is not { Count: > 0 } criteria
                        || criteria.TrueForAll(criterion => Meets(Json.Read<JObject>(clan.Dictionary)!, criterion)))
                    .Take(ClansFound)
                    .Select(clan => Read(clan.Id, player).clan!),
            ],
        };
    }

    public ClanResult Read(long clan, long reader)
    {
        // This is the order that GetRole uses, so the first row is the leader. A clan without
        // members would show leader 0.
        var members = database.All<(long Player, int Rank)>(
            $"SELECT account, rank FROM clan_members WHERE clan = {clan} ORDER BY rank DESC, rowid");
        // Decides on three things below: the members' dictionary, the chat, and the requests to
        // join. Members see all requests, while others see only their own.
        var isMember = members.Exists(member => member.Player == reader);
        var stored = database.First<StoredClan>($"SELECT * FROM clans WHERE id = {clan}")
            ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        var template = FindTemplate(stored.Template);
        var record = new Clan
        {
            Id = clan,
            Name = stored.Name,
            PublicDictionary = stored.PublicDictionary,
            ClanDictionary = isMember ? stored.ClanDictionary : null,
            StaticDictionary = template.StaticDictionary,
            MaxMembers = template.MaxMembers,
            Created = stored.Created,
            Updated = stored.Updated,
            Members = members.ConvertAll(member => new ClanMember { UserId = member.Player }),
            MemberCount = members.Count,
            Leader = members.FirstOrDefault().Player,
            Moderators = [.. members.Where(member => member.Rank == 1).Select(member => member.Player)],
            Chat = isMember ? ReadChat(clan) : new ClanChat(),
            NonMemberActionList = database.All<(long Player, string Argument)>(
                $"SELECT account, argument FROM clan_requests WHERE clan = {clan} AND (account = {reader} OR {isMember}) ORDER BY rowid")
                .ConvertAll(request => Json.Write(new { requestee = request.Player, argument = request.Argument })),
        };
        // ClanChanges raises Updated whenever it runs a list of actions, so the timestamp differs
        // after each such change.
        return new ClanResult(record) { cacheKey = $"clan_{clan}", cacheTimestamp = $"{record.Updated}" };
    }

    private static bool Meets(JObject dictionary, ClanSearchExpression criterion)
    {
        // A key that is missing, is null or holds an object or array fails the criterion, whatever
        // the operator is. So does a criterion without an argument.
        if (dictionary[criterion.Parameter ?? ""] is not JValue { Value: not null } value || criterion.Argument is null)
        {
            return false;
        }

        // Both sides must parse as numbers to be compared as such: "10" is then greater than "9",
        // though as text it comes first. If either side is not a number, both are compared as
        // text, character by character.
        var argument = new JValue(criterion.Argument);
        // Numbers are compared by value, because clients may write the same number as "5" or "5.0".
        var order = double.TryParse(Text(value), CultureInfo.InvariantCulture, out var left)
            && double.TryParse(Text(argument), CultureInfo.InvariantCulture, out var right)
                ? left.CompareTo(right)
                : string.CompareOrdinal(Text(value), Text(argument));
        return criterion.Operator switch
        {
            "EQUALS" => order == 0,
            "GREATER_THAN" => order > 0,
            "LESS_THAN" => order < 0,
            _ => throw new RefusedException("unknown operator"),
        };

        // The invariant culture writes a decimal point, which the parsing above expects.
        static string Text(JValue value) => value.ToString(CultureInfo.InvariantCulture);
    }

    private ClanChat ReadChat(long clan)
    {
        // A lookup gives an empty sequence for an unknown key, so messages without reactions need
        // no special case.
        var reactions = database.All<(long Message, string Emoji, long Player)>(
            $"SELECT id, emoji, account FROM clan_reactions JOIN clan_messages ON id = clan_reactions.message WHERE clan = {clan}")
            .ToLookup(reaction => reaction.Message, reaction => new ClanMessageReaction { EmojiId = reaction.Emoji, UserId = reaction.Player });
        // Descending order makes the limit keep the newest 100 messages instead of the oldest.
        var messages = database.All<(long Id, long Sender, long Time, string Text)>(
            $"SELECT id, sender, time, message FROM clan_messages WHERE clan = {clan} ORDER BY id DESC LIMIT {MessagesShown}")
            .ConvertAll(message => new ClanMessage
            {
                SenderUserId = message.Sender, Timestamp = message.Time, Message = message.Text, Reactions = [.. reactions[message.Id]],
            });
        // Puts the oldest message first again. The next line relies on this, as it takes the last
        // message for the newest; a chat without messages gets 0.
        messages.Reverse();
        return new ClanChat { LastUpdateOfChat = messages.LastOrDefault()?.Timestamp ?? 0, Messages = messages };
    }

    private sealed record StoredClan(string Name, string PublicDictionary, string ClanDictionary, long Template, long Created, long Updated);
}
