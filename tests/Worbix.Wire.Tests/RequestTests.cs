/*
 * Checks requests before they are sent: the endpoint of each record, the tracking variables and
 * the arguments of the constructors for user states. The first test finds the records by
 * reflection, so a new concrete subclass of Request is covered without a change here. The tracking
 * tests fill one RequestSettings step by step and compare its tracks, whose order matters.
 */
using Newtonsoft.Json.Linq;

namespace Worbix.Wire.Tests;

public sealed class RequestTests
{
    /// <summary>Each record has an endpoint, and the server can read the record from the client's request.</summary>
    [Fact]
    public void Every_request_record_travels()
    {
        var types = typeof(Request).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Request)) && !type.IsAbstract);
        // One sample serves all types. It has a userStateType and a batch of one element, as the
        // constructors for user states refuse a missing type and an empty batch.
        var sent = JObject.Parse("""{"userId":7,"userStateType":"a","requestBatch":[{"userStateType":"a"}]}""");

        Assert.All(types, type =>
        {
            var request = (Request)sent.ToObject(type, Json.Serializer)!;
            Assert.Equal(7, request.userId);
            Assert.Matches("^[a-z]+/", request.GetAttribute().uri);
            // Comparing the text written before and after the round trip covers the written fields
            // without needing equality on the records.
            Assert.Equal(Json.Write(request), Json.Write(JObject.Parse(Json.Write(request)).ToObject(type, Json.Serializer)));
        });
    }

    [Fact]
    public void A_descriptor_belongs_to_its_own_class_alone() =>
        Assert.Throws<InvalidOperationException>(() => APIAttribute.GetAttributeFromRequestType(typeof(SessionUserRequest)));

    [Fact]
    public void Later_tracking_variables_replace_earlier_ones()
    {
        var request = new RequestSettings();
        Assert.Null(request.tracks);

        // Setting "a" again removes the first entry and appends the new one, which is why "b"
        // comes first below. Values become text, with a decimal point for 1.5 and 0.5, and null
        // stays null.
        request.TrackVar("a", "1").TrackVar("b", 1.5).TrackVar("a", true).TrackVars(TrackVars.Create().Add("c", 3L).Add("d", null));
        request.AddTrackVarsFromDictionary(new Dictionary<string, object?> { ["e"] = 0.5m, ["f"] = null });

        Assert.Equal(
            [("b", "1.5"), ("a", "True"), ("c", "3"), ("d", null), ("e", "0.5"), ("f", null)],
            request.tracks!.Select(track => (track.key, track.value)));
        // Unlike TrackVar on a request, TrackVars refuses a key that it already has.
        Assert.Throws<ArgumentException>(() => TrackVars.Create().Add("a", 1).Add("a", 2));
    }

    [Fact]
    public void Global_variables_go_with_every_request_that_has_none_of_its_own()
    {
        var errors = new List<string>();
        Tessary.LogError = errors.Add;
        var level = 1;
        var request = new RequestSettings();
        request.TrackVar("own", "x");

        // The function for "level" runs once and turns 1 into 2. "own" is already set on the
        // request, so the global value is ignored. A function that throws leaves its key with null
        // and reports the message through LogError, so the request itself survives.
        request.AddGlobalTrackVar(new GlobalTrackVar("level", () => ++level));
        request.AddGlobalTrackVar(new GlobalTrackVar("own", "global"));
        request.AddGlobalTrackVar(new GlobalTrackVar("broken", () => throw new InvalidOperationException("no level yet")));

        Assert.Equal([("own", "x"), ("level", "2"), ("broken", null)], request.tracks!.Select(track => (track.key, track.value)));
        Assert.Contains("no level yet", Assert.Single(errors));
    }

    [Fact]
    public void A_request_about_user_states_is_checked_when_it_is_made()
    {
        foreach (var valid in new[] { null, "abc", "A-1_b", new string('a', 25) })
        {
            Assert.Equal(valid, new RequestReadUserState2("type", valid).userStateNamespace);
        }
        // The limits are 1 to 25 characters, while null means no namespace. The entry "a\n" would
        // pass a pattern that ends in $, since that also matches before a final line feed.
        foreach (var invalid in new[] { "", new string('a', 26), "a.b", "ä", "a\n" })
        {
            Assert.Equal($"Invalid namespace {invalid}", Message(() => new RequestReadUserState2("type", invalid)));
        }

        Assert.Equal("user state type must be provided", Message(() => new RequestWriteUserState2(null!, 1)));
        Assert.Equal("minimum batch size error", Message(() => new RequestReadUserStateBatched([])));
        // Eight elements are the most that a batch may have, and one the least.
        Assert.Equal("batch size too big", Message(() => new RequestWriteUserStateBatched(Batch(9))));
        Assert.Equal(8, new RequestWriteUserStateBatched(Batch(8)).requestBatch.Count);
        Assert.Equal("""{"a":1}""", new RequestWriteUserState2("progress", new { a = 1 }).userStateData);

        static string Message(Func<object> make) => Assert.Throws<ArgumentException>(make).Message;

        // The list repeats one and the same element, which is enough where its length is what
        // counts.
        static List<UserStateRequestElement> Batch(int count) =>
            Enumerable.Repeat(new UserStateRequestElement(1, "type", null, null), count).ToList();
    }
}
