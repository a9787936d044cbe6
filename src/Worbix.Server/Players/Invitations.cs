using System.Security.Cryptography;
using Worbix.Server.Hosting;

namespace Worbix.Server.Players;

/// <summary>Stores which player has invited which other player to the game.</summary>
internal sealed class Invitations(
    Database database, Friendships friendships, WorbixServerOptions options, Identity identity, Func<string?> networkAddress)
{
    /// <summary>Limits the new friends that a player gets by their link. Each can start a game at once.</summary>
    private readonly RateLimit<long> _newFriends = new(options.Clock, 80, TimeSpan.FromDays(1));

    /// <summary>Creates a link to a page of this server that explains how to get the game.</summary>
    public ShareTheLoveResponse CreateLink(long player, CreateShareLinkRequest request)
    {
        var end = options.Clock.GetUtcNow() + Invitation.Validity;
        return new ShareTheLoveResponse
        {
            link = $"{Invitation.Create(options.Deployment, "{server}", GetReference(player), end.ToUnixTimeSeconds(), identity.Text)}",
            networkAddress = networkAddress(),
            outsideAddress = options.OutsideAddress(),
        };
    }

    public ShareTheLoveLinkReferenceResponse CreateReference(long player, CreateShareLinkReferenceRequest request) =>
        new() { linkReference = GetReference(player) };

    public InstallCountResponse CountInstalls(long player, InstallCountRequest request) => new()
    {
        installCount = database.First<long>($"SELECT count(*) FROM accounts WHERE invited_by = {player}"),
    };

    /// <summary>Stores who invited the player first. The player can become a friend of everybody who invites them.</summary>
    public InstallationAttributionResponse Attribute(long player, CreateInstallationAttributionRequest request)
    {
        var inviter = database.First<long>($"SELECT id FROM accounts WHERE link_reference = {request.linkReference} AND id <> {player}");
        if (inviter == 0)
        {
            throw new RefusedException(ServerError.ENTITY_NOT_FOUND);
        }

        database.Execute($"UPDATE accounts SET invited_by = {inviter} WHERE id = {player} AND invited_by IS NULL");
        if (request.beFriends && friendships.Join(player, inviter))
        {
            _newFriends.Take(inviter);
        }
        return new InstallationAttributionResponse { inviterUserId = inviter };
    }

    /// <summary>The text that stands for the player in links. It never changes.</summary>
    private string GetReference(long player)
    {
        database.Execute(
            $"""
            UPDATE accounts SET link_reference = coalesce(link_reference, {RandomNumberGenerator.GetHexString(16, lowercase: true)})
            WHERE id = {player}
            """);
        return database.First<string>($"SELECT link_reference FROM accounts WHERE id = {player}")!;
    }
}
