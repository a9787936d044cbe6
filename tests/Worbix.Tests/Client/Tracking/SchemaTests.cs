/*
 * Checks the description of tracking events against the code that sends them. SetStandardEvents
 * fills a TrackingConfig from the records, Catalogue.AddNewEvents adds the events still missing,
 * and Catalogue.Compare lists the differences as text. The last test covers the snake case names.
 */
using Worbix.TrackingSchema;

namespace Worbix.Tests.Client;

public sealed class SchemaTests
{
    [Fact]
    public void The_description_of_all_events_agrees_with_the_code()
    {
        var schema = new TrackingConfig();
        schema.SetStandardEvents();
        // These totals must be adapted when a standard event or property is added. The 604 counts
        // a parameter again for every event that uses it.
        Assert.Equal((18, 97), (schema.StandardTrackingEvents.Count, schema.StandardTrackingParameters.Count));
        Assert.Equal(604, schema.StandardTrackingEvents.Sum(described => described.TrackingEventParameters.Count));

        // The first call adds events, the second finds nothing left to add.
        Assert.NotEmpty(Catalogue.AddNewEvents(schema));
        Assert.Empty(Catalogue.AddNewEvents(schema));
        Assert.Empty(Catalogue.Compare(schema));

        schema.StandardTrackingParameters.Find(parameter => parameter.Key == "xp")!.ParameterType = ParameterType.Int;
        schema.TrackingEvents[0].EventName = "Gone";
        Assert.Equal(["Gone: no method sends it", "xp: is described as Int, but made of Int64"], Catalogue.Compare(schema));
    }

    [Fact]
    public void What_was_added_by_hand_outlives_a_new_start_from_the_records()
    {
        var schema = new TrackingConfig();
        schema.SetStandardEvents();
        var (xp, ids) = (schema.GetTrackingParametersByName()["xp"], Ids());
        // The assertion stands for an edit by hand. It and the ids must survive both a second
        // SetStandardEvents and a round trip through JSON.
        xp.LongAssertions.Add(new LongAssertions(NumberAssertions<long>.AvailableAssertions.GreaterThanOrEqual, [0]));

        schema.SetStandardEvents();
        Assert.Same(xp, schema.GetParameterFromId(xp.UniqueId));
        Assert.Equal(ids, Ids());

        var stored = Json.Read<TrackingConfig>(Json.Write(schema).Replace("ParameterInterfaceName", "CustomParameterInterfaceName"))!;
        stored.SetStandardEvents();
        Assert.Equal([0], stored.GetParameterFromId(xp.UniqueId)!.LongAssertions.Single().LongList);
        Assert.Equal("ITrackingParameters", stored.ParameterInterfaceName);

        // Reads the schema at the time of the call, so the ids before and after can be compared.
        string[] Ids() => [.. schema.StandardTrackingEvents.Select(described => described.UniqueId), .. schema.StandardTrackingParameters.Select(parameter => parameter.UniqueId)];
    }

    /// <summary>
    /// Every capital after the first letter starts a new word, even within XML. Digits don't, and
    /// an existing underscore isn't doubled.
    /// </summary>
    [Theory]
    [InlineData("A", "A")]
    [InlineData("Ab", "ab")]
    [InlineData("GameModeTier1", "game_mode_tier1")]
    [InlineData("XMLData", "x_m_l_data")]
    [InlineData("game_id", "game_id")]
    public void Names_become_snake_case(string name, string expected) => Assert.Equal(expected, name.ToSnakeCase());
}
