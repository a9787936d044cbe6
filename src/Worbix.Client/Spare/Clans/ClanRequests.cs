/*
 * Builds the wire message for each clan operation and passes it to Send, whose answer goes back to
 * the caller unchanged. It keeps no clan data itself; ClanMethods does that. Actions and search
 * conditions are converted to their wire form here, before the message is sent.
 */
using static Worbix.Wire.ClanRequests;

namespace Worbix.Client;

public sealed class ClanRequests(QueueExecutor queueExecutor, Utils utils) : SkylanceRequests(queueExecutor, utils)
{
    /// <summary>
    /// The names are sent to the server as text by convertToString, so renaming a member changes
    /// the request.
    /// </summary>
    public enum SearchOperator
    {
        EQUALS,
        GREATER_THAN,
        LESS_THAN,
    }

    /// <summary>
    /// ToString on an undefined value such as (SearchOperator)7 would return "7". The check throws
    /// an exception instead of sending that text.
    /// </summary>
    public static string convertToString(SearchOperator argOperator) => Enum.IsDefined(argOperator)
        ? argOperator.ToString()
        : throw new ArgumentException($"Operator {argOperator} not supported");

    public Task<ClanActions> ListClanActions() => Send(new RequestAllAvailableClanActions());

    public Task<ClanTemplates> ListClanTemplates() => Send(new RequestAllAvailableClanTemplates());

    public Task<ClanResult> CreateClan(long templateId, string name, IEnumerable<IActionInvocationConvertable> actionInvocations) =>
        Send(new RequestCreateClan { TemplateId = templateId, clanName = name, ActionInvocations = Convert(actionInvocations) });

    public Task<ClanResult> Execute(ClanId clanId, IEnumerable<IActionInvocationConvertable> actionInvocations) =>
        Send(new RequestExecuteActions { ClanId = clanId.clanId, ActionInvocations = Convert(actionInvocations) });

    /// <param name="cacheKey">The key of the copy on the device.</param>
    /// <param name="cacheTimestamp">The time stamp of that copy.</param>
    public Task<ClanResult> Refresh(ClanId clanId, string? cacheKey, string? cacheTimestamp) =>
        Send(new RefreshClan(clanId, cacheKey, cacheTimestamp));

    public Task<ClanSearchResult> Search(
        string? clanName, bool onlyClansWithOpenSeats, int maxPlayers, IEnumerable<SearchExpression> searchExpressions) =>
        Send(new ClanSearchRequest
        {
            ClanName = clanName,
            OnlyClansWithOpenSeats = onlyClansWithOpenSeats,
            MaxPlayers = maxPlayers,
            SearchExpressions = [.. searchExpressions.Select(expression => new ClanSearchExpression(
                expression.Param.CriteriaId, convertToString(expression.Operator), expression.Value))],
        });

    /// <summary>
    /// Searches by conditions alone, and full clans are included.
    /// </summary>
    public Task<ClanSearchResult> Search(int maxPlayers, IEnumerable<SearchExpression> searchExpressions) =>
        Search(null, onlyClansWithOpenSeats: false, maxPlayers, searchExpressions);

    public Task<Response> Delete(ClanId clanId) => Send(new ClanDeleteRequest { ClanId = clanId.clanId });

    /// <summary>
    /// Keeps the order of the actions, because the server executes them in that order. The list is
    /// built at once, so an exception from an action's Convert occurs before anything is sent.
    /// </summary>
    private static List<ClanApiInvocation> Convert(IEnumerable<IActionInvocationConvertable> actions) =>
        [.. actions.Select(action => action.Convert())];

    public sealed record SearchExpression(ClanSearchParam Param, SearchOperator Operator, object? Value);
}
