using System.Globalization;
using Newtonsoft.Json.Linq;
using Worbix.Server.Storage;
using Worbix.Wire;
using static Worbix.Wire.ClanRequests;

namespace Worbix.Server.Spare;

/// <summary>Clans as they stand in answers. Only members see what is written inside.</summary>
internal sealed class ClanRecords(Database database, string path)
{
    private const int MessagesShown = 100;
    private const int ClansFound = 50;

    private readonly List<ClanTemplate> _templates = Json.Read<List<ClanTemplate>>(File.ReadAllText(path))!;

    public ClanTemplates ListTemplates(long player, RequestAllAvailableClanTemplates request) => new() { AvailableTemplatesList = _templates };

    public ClanTemplate FindTemplate(long template) =>
        _templates.Find(known => known.TemplateId == template) ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

    public ClanResult Refresh(long player, RefreshClan request) => Read(request.ClanId, player);

    public ClanSearchResult Search(long player, ClanSearchRequest request)
    {
        var found = database.All(
            $"""
            SELECT id, public_dictionary, template, (SELECT count(*) FROM clan_members WHERE clan = id) AS size FROM clans
            WHERE ({request.ClanName} IS NULL OR instr(lower(name), lower({request.ClanName})))
                AND ({request.MaxPlayers} = 0 OR size <= {request.MaxPlayers})
            ORDER BY size DESC
            """,
            row => (Id: row.GetInt64(0), Dictionary: row.GetString(1), Template: row.GetInt64(2), Size: row.GetInt32(3)));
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
        var members = database.All(
            $"SELECT account, rank FROM clan_members WHERE clan = {clan} ORDER BY rank DESC, rowid",
            row => (Player: row.GetInt64(0), Rank: row.GetInt32(1)));
        var isMember = members.Exists(member => member.Player == reader);
        var record = database.First(
            $"SELECT name, public_dictionary, clan_dictionary, template, created, updated FROM clans WHERE id = {clan}",
            row => new Clan
            {
                Id = clan,
                Name = row.GetString(0),
                PublicDictionary = row.GetString(1),
                ClanDictionary = isMember ? row.GetString(2) : null,
                StaticDictionary = FindTemplate(row.GetInt64(3)).StaticDictionary,
                MaxMembers = FindTemplate(row.GetInt64(3)).MaxMembers,
                Created = row.GetInt64(4),
                Updated = row.GetInt64(5),
            }) ?? throw new RefusedException(ServerError.ENTITY_NOT_FOUND);

        record.Members = members.ConvertAll(member => new ClanMember { UserId = member.Player });
        record.MemberCount = members.Count;
        record.Leader = members.FirstOrDefault().Player;
        record.Moderators = [.. members.Where(member => member.Rank == 1).Select(member => member.Player)];
        record.Chat = isMember ? ReadChat(clan) : new ClanChat();
        record.NonMemberActionList = database.All(
            $"SELECT account, argument FROM clan_requests WHERE clan = {clan} AND (account = {reader} OR {isMember}) ORDER BY rowid",
            row => Json.Write(new { requestee = row.GetInt64(0), argument = row.GetString(1) }));
        return new ClanResult(record) { cacheKey = $"clan_{clan}", cacheTimestamp = $"{record.Updated}" };
    }

    private static bool Meets(JObject dictionary, ClanSearchExpression criterion)
    {
        if (dictionary[criterion.Parameter ?? ""] is not JValue { Value: not null } value || criterion.Argument is null)
        {
            return false;
        }

        // Numbers come as whole ones or with a point, as they like.
        var argument = new JValue(criterion.Argument);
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

        static string Text(JValue value) => value.ToString(CultureInfo.InvariantCulture);
    }

    private ClanChat ReadChat(long clan)
    {
        var reactions = database.All(
            $"SELECT id, emoji, account FROM clan_reactions JOIN clan_messages ON id = clan_reactions.message WHERE clan = {clan}",
            row => (Message: row.GetInt64(0), Reaction: new ClanMessageReaction { EmojiId = row.GetString(1), UserId = row.GetInt64(2) }))
            .ToLookup(entry => entry.Message, entry => entry.Reaction);
        var messages = database.All(
            $"SELECT id, sender, time, message FROM clan_messages WHERE clan = {clan} ORDER BY id DESC LIMIT {MessagesShown}",
            row => new ClanMessage
            {
                SenderUserId = row.GetInt64(1), Timestamp = row.GetInt64(2), Message = row.GetString(3), Reactions = [.. reactions[row.GetInt64(0)]],
            });
        messages.Reverse();
        return new ClanChat { LastUpdateOfChat = messages.LastOrDefault()?.Timestamp ?? 0, Messages = messages };
    }
}
