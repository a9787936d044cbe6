namespace Worbix.Server.Players;

/// <summary>Answers players' requests about the data that the server stores about them.</summary>
internal sealed class Privacy(Database database, TimeProvider clock, DataCopies copies, DoneRequests done)
{
    private const string Removal = "removal";

    public PrivacyResponse AcceptTerms(long player, AcceptTermsRequest request)
    {
        database.Execute($"UPDATE accounts SET accepted_terms = 1 WHERE id = {player}");
        return ReadStatus(player);
    }

    /// <summary>Returns a copy of the player's data. The answer contains the archive, because this server sends no mail.</summary>
    public PrivacyResponse RequestData(long player, RequestDataDumpRequest request)
    {
        var (archive, password) = copies.Create(player);
        return new PrivacyResponse
        {
            dataRequestStatus = new DataDumpRequestStatus { userId = player, state = "READY", password = password, archive = archive },
        };
    }

    public PrivacyResponse RequestRemoval(long player, RequestDataRemovalRequest request)
    {
        if (done.IsLatest(player, request, Removal))
        {
            database.Execute(
                $"UPDATE accounts SET removal_requested = coalesce(removal_requested, {clock.EpochTimestamp}) WHERE id = {player}");
        }
        return ReadStatus(player);
    }

    public PrivacyResponse CancelRemoval(long player, CancelDataRemovalRequest request)
    {
        if (done.IsLatest(player, request, Removal))
        {
            database.Execute($"UPDATE accounts SET removal_requested = NULL WHERE id = {player}");
        }
        return ReadStatus(player);
    }

    public PrivacyResponse ReadStatus(long player, GetPrivacyRequestStatusRequest request) => ReadStatus(player);

    private PrivacyResponse ReadStatus(long player) => new()
    {
        dataRemovalStatus = database.First<long?>($"SELECT removal_requested FROM accounts WHERE id = {player}") is { } requested
            ? new DataRemovalRequestStatus { userId = player, state = "PENDING", timeCreated = requested }
            : null,
    };
}
