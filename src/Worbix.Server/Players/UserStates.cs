using Worbix.Server.Storage;
using Worbix.Wire;

namespace Worbix.Server.Players;

/// <summary>Texts that the game keeps for each player on the server. What they say is the game's affair.</summary>
internal sealed class UserStates(Database database)
{
    /// <summary>The kind that all players can read of each other.</summary>
    public const string Public = "public_client_read_write_type";

    public UserStateResponse Read(long player, RequestReadUserState2 request) => new()
    {
        RequestedUserId = player,
        Type = request.userStateType,
        Namespace = request.userStateNamespace,
        userStateData = database.First(
            $"""
            SELECT data FROM user_states
            WHERE account = {player} AND type = {request.userStateType} AND namespace = {request.userStateNamespace ?? ""}
            """,
            row => row[0] as string),
    };

    public UserStateResponse Write(long player, RequestWriteUserState2 request)
    {
        database.Execute(
            $"""
            INSERT OR REPLACE INTO user_states (account, type, namespace, data)
            VALUES ({player}, {request.userStateType}, {request.userStateNamespace ?? ""}, {request.userStateData})
            """);
        return new UserStateResponse
        {
            RequestedUserId = player,
            Type = request.userStateType,
            Namespace = request.userStateNamespace,
            userStateData = request.userStateData,
        };
    }
}
