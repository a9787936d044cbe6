/*
 * Checks how link queries are split into parameters and which question requests are refused before
 * anything is awaited.
 */
using QuestionRequests = Worbix.Client.QuestionRequests;
using Utils = Worbix.Client.Utils;

namespace Worbix.Tests.Client;

public sealed class RequestTests : GameTest
{
    /// <summary>
    /// Both &amp; and ; separate pairs, only the first = splits one, repeated keys gather their
    /// values, escapes stay encoded, and a pair without a key is dropped.
    /// </summary>
    [Theory]
    [InlineData("?a=1&b=2;a=3", "a:1,3 b:2")]
    [InlineData("?x=p=q&y&=v&=", "x:p=q y: v:")]
    [InlineData("?n=%20", "n:%20")]
    [InlineData("", "")]
    public void A_link_tells_its_parameters(string query, string parameters) =>
        Assert.Equal(parameters, string.Join(' ', new Uri($"worbix://invite{query}").GetQueryParameters().Select(entry => $"{entry.Key}:{entry.Value}")));

    /// <summary>
    /// The difficulty lists have two items, so the third count, 0, is not checked. In the second
    /// case both the count and the difficulty are invalid, and the count is reported.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5, 5, 0 }, 2, null)]
    [InlineData(new[] { 5, 0 }, 0, "Questions to fetch must be higher than zero")]
    [InlineData(new[] { 5, 5 }, 0, "fromDifficulty should be lower than toDifficulty")]
    public void Questions_are_asked_for_as_far_as_the_shortest_list_reaches_unless_they_cannot_be(int[] counts, int toDifficulty, string? error)
    {
        var refusal = Record.Exception(() =>
        {
            _ = NewRequests().GetQuestionsWithVaryingDifficulty("en", [1, 2, 3], "text", counts, [1, 1], [2, toDifficulty], [[], []]);
        });

        Assert.Equal(error, refusal?.Message);
    }

    private static QuestionRequests NewRequests() => new(
        new QueueExecutor("http://127.0.0.1/api/", "key", new MemoryPersistence(), new ScriptedTransport(), ScriptedTransport.Key),
        new Utils(SkylanceConfig.Instance));
}
