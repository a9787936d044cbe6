/*
 * Changes who belongs to a clan, in clan_members, and who has asked to join, in clan_requests.
 * Approve and the direct way of joining meet in Add, which checks for room and clears the request;
 * KickOut and leaving meet in Remove, which also deletes an empty clan.
 */
namespace Worbix.Server.Spare;

internal sealed partial class ClanChanges
{
    private void Ask(long clan, long player, string argument)
    {
        if (GetRole(clan, player) == Role.Anybody)
        {
            _database.Execute($"INSERT OR IGNORE INTO clan_requests (clan, account, argument) VALUES ({clan}, {player}, {InputLimits.LimitMessage(argument)})");
        }
    }

    private void Approve(long clan, long player, string argument)
    {
        var requestee = GetId(argument, "requestee");
        // Without a stored request nothing happens, so a moderator cannot add a player who did not
        // ask.
        if (_database.Any($"SELECT 1 FROM clan_requests WHERE clan = {clan} AND account = {requestee}"))
        {
            Add(clan, requestee);
        }
    }

    private void Withdraw(long clan, long player) =>
        _database.Execute($"DELETE FROM clan_requests WHERE clan = {clan} AND account = {player}");

    private void Add(long clan, long player)
    {
        var (members, template) = _database.First<(int, long)>(
            $"SELECT (SELECT count(*) FROM clan_members WHERE clan = id), template FROM clans WHERE id = {clan}");
        // Someone who is already a member passes even when the clan is full, because no place is
        // taken.
        if (GetRole(clan, player) == Role.Anybody && members >= _clans.FindTemplate(template).MaxMembers)
        {
            throw new RefusedException("the clan is full");
        }

        _database.Execute($"INSERT OR IGNORE INTO clan_members (clan, account) VALUES ({clan}, {player})");
        Withdraw(clan, player);
    }

    private void KickOut(long clan, long player, string argument)
    {
        var member = GetId(argument);
        // Equal roles are refused too: a moderator cannot remove another moderator, nor the leader
        // himself.
        if (GetRole(clan, member) >= GetRole(clan, player))
        {
            throw new RefusedException(ServerError.WRONG_USER);
        }
        Remove(clan, member);
    }

    private void Remove(long clan, long player)
    {
        _database.Execute($"DELETE FROM clan_members WHERE clan = {clan} AND account = {player}");
        _database.Execute($"DELETE FROM clans WHERE id = {clan} AND NOT EXISTS (SELECT 1 FROM clan_members WHERE clan = id)");
    }

    /// <summary>
    /// The flag is stored as rank 1 or 0. A row with rank 2 stays as it is.
    /// </summary>
    private void SetModerator(long clan, long member, bool isModerator) =>
        _database.Execute($"UPDATE clan_members SET rank = {isModerator} WHERE clan = {clan} AND account = {member} AND rank < 2");

    private void HandOver(long clan, long player, string argument)
    {
        var member = GetId(argument);
        // This must come before the update, which would otherwise take rank 2 from the old leader
        // and give it to nobody.
        if (GetRole(clan, member) == Role.Anybody)
        {
            throw new RefusedException(ServerError.USER_NOT_FOUND);
        }
        // The remainder turns an old leader's 2 into 0 and leaves moderators at 1 and members at
        // 0.
        _database.Execute($"UPDATE clan_members SET rank = iif(account = {member}, 2, rank % 2) WHERE clan = {clan}");
    }
}
