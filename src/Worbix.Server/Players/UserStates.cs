namespace Worbix.Server.Players;

/// <summary>Texts that the server stores for each player. Only the client uses their content.</summary>
internal sealed class UserStates(Database database)
{
    /// <summary>The type of states that all players can read.</summary>
    public const string Public = "public_client_read_write_type";

    /// <summary>The type of states that clients can't write.</summary>
    private const string ReadOnly = "public_client_read_type";

    /// <summary>The most letters that a public state can have. The length is limited, because the state is also sent to other players.</summary>
    private const int LongestPublic = 4096;

    public UserStateResponse Read(long player, RequestReadUserState2 request) =>
        Answer(player, request, Read(player, request.userStateType, request.userStateNamespace));

    public UserStateResponse Write(long player, RequestWriteUserState2 request)
    {
        if (request.replaces is { } known && Read(player, request.userStateType, request.userStateNamespace) is { } newer
            && RequestWriteUserState2.GetFingerprint(newer) != known)
        {
            return Answer(player, request, newer);
        }
        Write(player, request.userStateType, request.userStateNamespace, request.userStateData);
        return Answer(player, request, request.userStateData);
    }

    public UserStateBatchResponse Read(long player, RequestReadUserStateBatched request) => new()
    {
        BatchedResponse = request.requestBatch.ConvertAll(element =>
        {
            var owner = GetOwner(player, element);
            return owner == player || element.userStateType is Public or ReadOnly
                ? Answer(owner, element, Read(owner, element.userStateType, element.userStateNamespace))
                : throw new RefusedException(ServerError.WRONG_USER);
        }),
    };

    public UserStateBatchResponse Write(long player, RequestWriteUserStateBatched request) => new()
    {
        BatchedResponse = request.requestBatch.ConvertAll(element =>
        {
            if (GetOwner(player, element) != player)
            {
                throw new RefusedException(ServerError.WRONG_USER);
            }
            Write(player, element.userStateType, element.userStateNamespace, element.userStateData);
            return Answer(player, element, element.userStateData);
        }),
    };

    private static long GetOwner(long player, UserStateRequestElement element) =>
        element.requestedUserId == 0 ? player : element.requestedUserId;

    private static UserStateResponse Answer(long owner, UserStateRequest request, string? data) => new()
    {
        RequestedUserId = owner, Type = request.userStateType, Namespace = request.userStateNamespace, userStateData = data,
    };

    private static UserStateResponseElement Answer(long owner, UserStateRequestElement element, string? data) => new()
    {
        RequestedUserId = owner, Type = element.userStateType, Namespace = element.userStateNamespace, Data = data,
    };

    private string? Read(long owner, string? type, string? name) => database.First<string>(
        $"SELECT data FROM user_states WHERE account = {owner} AND type = {type} AND namespace = {name ?? ""}");

    private void Write(long player, string? type, string? name, string? data)
    {
        if (type == ReadOnly)
        {
            throw new RefusedException(ServerError.WRONG_USER);
        }
        if (type == Public && data?.Length > LongestPublic)
        {
            throw new RefusedException(ServerError.INTERNAL_ERROR, $"A public state may have {LongestPublic} letters");
        }
        database.Execute($"INSERT OR REPLACE INTO user_states (account, type, namespace, data) VALUES ({player}, {type}, {name ?? ""}, {data})");
    }
}
