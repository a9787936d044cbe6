using Worbix.Server.Hosting;
using Worbix.Server.Players;

namespace Worbix.Server.Spare;

/// <summary>Maps requests to the methods that answer them. No screen of the game sends these requests today.</summary>
internal static class SpareEndpoints
{
    /// <param name="handler">The endpoints are added to this handler.</param>
    /// <param name="database">Stores what players do.</param>
    /// <param name="clock">The server's clock.</param>
    /// <param name="players">All players.</param>
    /// <param name="presence">Who is playing right now.</param>
    /// <param name="doneRequests">Makes sure that each request is done only once.</param>
    /// <param name="assets">The folder with the server's JSON files.</param>
    public static void Map(
        RequestHandler handler, Database database, TimeProvider clock, PlayerRecords players, Presence presence, DoneRequests doneRequests,
        string assets)
    {
        var threads = new ChatThreads(database, clock, players, doneRequests);
        handler.Map<ChatRequests.RequestAllMyChatThreads>(threads.List);
        handler.Map<ChatRequests.RequestGetChatThread>(threads.Read);
        handler.Map<ChatRequests.RequestStartNewChatThread>(threads.Start);
        handler.Map<ChatRequests.RequestSendMessageToThread>(threads.Send);
        handler.Map<ChatRequests.RequestMarkThreadAsRead>(threads.MarkRead);

        var statistics = new ClientStatistics(database, clock, players, presence, doneRequests);
        handler.Map<RequestGetStatistics>(statistics.Read);
        handler.Map<RequestUpdateStatistics>(statistics.Update);
        handler.Map<RequestGetLeaderboardForStatistic>(statistics.ReadLeaderboards);
        handler.Map<LeaderboardRequests.RequestGetLeaderboardPosition>(statistics.ReadPosition);
        handler.Map<RequestFindOnlineUsers>(statistics.FindOnline);

        var clans = new ClanRecords(database, Path.Combine(assets, "clans.json"));
        handler.Map<ClanRequests.RequestAllAvailableClanTemplates>(clans.ListTemplates);
        handler.Map<ClanRequests.RefreshClan>(clans.Refresh);
        handler.Map<ClanRequests.ClanSearchRequest>(clans.Search);

        var clanChanges = new ClanChanges(database, clock, doneRequests, clans);
        handler.Map<ClanRequests.RequestAllAvailableClanActions>(clanChanges.ListActions);
        handler.Map<ClanRequests.RequestCreateClan>(clanChanges.Create);
        handler.Map<ClanRequests.RequestExecuteActions>(clanChanges.Execute);
        handler.Map<ClanRequests.ClanDeleteRequest>(clanChanges.Delete);

        var questions = new Questions(Path.Combine(assets, "questions.json"), database, doneRequests);
        handler.Map<QuestionRequests.QuestionsWithDifficultyRequest>(questions.Pick);
        handler.Map<QuestionRequests.QuestionsWithDifficultyBatchedRequest>(questions.Pick);
        handler.Map<QuestionRequests.QuestionsStatisticsRequest>(questions.Count);

        // Nobody wins money on this server.
        handler.Map<RequestStartFullPayout>((player, request) => throw new RefusedException("nothing to pay out"));
    }
}
