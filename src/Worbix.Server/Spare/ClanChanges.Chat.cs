/*
 * Keeps a clan's chat in clan_messages and clan_reactions, through handlers that the action table
 * calls after its role check. Clients name a message by sender and time, and FindMessage turns
 * these into the row id. Say takes the clock's time or the clan's last time plus 1, whichever is
 * greater: with both at 1000, it stores 1001.
 */
using Newtonsoft.Json.Linq;

namespace Worbix.Server.Spare;

internal sealed partial class ClanChanges
{
    private const int LongestEmoji = 50;

    /// <summary>The time of a message is also its id, so no two messages have the same time.</summary>
    private void Say(long clan, long player, string message) => _database.Execute(
        $"""
        INSERT INTO clan_messages (clan, sender, time, message)
        SELECT {clan}, {player}, max({_clock.EpochTimestamp}, coalesce(max(time) + 1, 0)), {InputLimits.LimitMessage(message)}
        FROM clan_messages WHERE clan = {clan}
        """);

    private void Unsay(long clan, long player, string argument)
    {
        var sender = GetId(argument, "senderUserId");
        // The action table asks only for a member, which is enough for the player's own message.
        // Another sender's message needs a moderator.
        if (sender != player)
        {
            Require(clan, player, Role.Moderator);
        }
        _database.Execute($"DELETE FROM clan_messages WHERE id = {FindMessage(clan, argument)}");
    }

    private void React(long clan, long player, string argument)
    {
        // A message that is not found is skipped without an error.
        if (FindMessage(clan, argument) is > 0 and var message)
        {
            _database.Execute(
                $"INSERT OR IGNORE INTO clan_reactions (message, account, emoji) VALUES ({message}, {player}, {GetEmoji(argument)})");
        }
    }

    private void Unreact(long clan, long player, string argument) => _database.Execute(
        $"DELETE FROM clan_reactions WHERE message = {FindMessage(clan, argument)} AND account = {player} AND emoji = {GetEmoji(argument)}");

    /// <summary>
    /// The pattern also fails on null, so a missing emojiId is refused like one with 51 characters.
    /// </summary>
    private static string GetEmoji(string argument) =>
        Json.Read<JObject>(argument)!.Value<string>("emojiId") is { Length: <= LongestEmoji } emoji ? emoji : throw new RefusedException("unknown emoji");

    private long FindMessage(long clan, string argument) => _database.First<long>(
        $"""
        SELECT id FROM clan_messages
        WHERE clan = {clan} AND sender = {GetId(argument, "senderUserId")} AND time = {GetId(argument, "messageTimeStamp")}
        """);
}
