/*
 * Checks how the state of a multiplayer game is read, copied, changed and written.
 * JsonMultiplayerGameState turns text into a state and back, MutableMultiplayerGameState takes
 * such a state as its source and lets it be changed, and DictionaryGenericPayload holds records as
 * dictionaries. The text Whole is both the input and the measure: it must come out the same after
 * reading, and again after a copy has been changed.
 */
using System.Text;
using Worbix.Wire.Rooms;

namespace Worbix.Wire.Tests;

public sealed class GameStateTests
{
    /// <summary>
    /// Compared character by character once the line breaks are gone, so order and spelling of the
    /// names count. The "3" must stay a text and so must the date. 40 invocations are counted
    /// though only 2 are listed, so the total can't be taken from the list.
    /// </summary>
    private const string Whole =
        """
        {"gameMetadata":{"initializationUtcTimeInMilliseconds":0,"serverParameters":{"maxRounds":"3"},"clientParameters":{}},
        "dictionaryState":{"CurrentRoundIndex":1,"since":"2024-01-01T00:00:00"},"byteState":"",
        "commandInvocationStack":{"totalInvocations":40,"invocations":[
        {"command":"join_game","utcTimeInMilliSeconds":5,"dictionaryPayload":null,"bytePayload":"e30=","participantUserId":7},
        {"command":"ranking_updates","utcTimeInMilliSeconds":6,"dictionaryPayload":{"a":[1,{"b":null}]},"bytePayload":null,"participantUserId":-1}]},
        "participantStates":{"states":[{"userId":7,"dictionaryState":null,"byteState":"AQI="}]}}
        """;

    /// <summary>
    /// What is written for parts that are missing: empty objects and lists for metadata,
    /// invocations and participants, but null for the dictionary and byte states.
    /// </summary>
    private const string Nothing =
        """
        {"gameMetadata":{"initializationUtcTimeInMilliseconds":0,"serverParameters":{},"clientParameters":{}},"dictionaryState":null,
        "byteState":null,"commandInvocationStack":{"totalInvocations":0,"invocations":[]},"participantStates":{"states":[]}}
        """;

    /// <summary>
    /// Parts that are null, left out or have null inside all come to the same text. In the last row
    /// a time of 1000 is read, yet 0 is expected.
    /// </summary>
    [Theory]
    [InlineData(Whole, Whole)]
    [InlineData(Nothing, Nothing)]
    [InlineData("""{"gameMetadata":null,"dictionaryState":null,"byteState":null,"commandInvocationStack":null,"participantStates":null}""", Nothing)]
    [InlineData("""{"gameMetadata":{"initializationUtcTimeInMilliseconds":1000},"participantStates":{"states":null}}""", Nothing)]
    public void States_are_written_as_they_are_read(string read, string written) =>
        Assert.Equal(written.ReplaceLineEndings(""), new JsonMultiplayerGameState(JsonMultiplayerGameState.FromJson(read)).ToJson());

    [Fact]
    public void A_changed_copy_leaves_its_source_alone()
    {
        var source = JsonMultiplayerGameState.FromJson(Whole);
        var copy = new MutableMultiplayerGameState(source);

        // Raises both counts by one: the total from 40 to 41, and the invocations at hand from 2
        // to 3.
        copy.MutableCommandInvocationStack.AddCommandInvocation(new CommonCommandInvocation { Command = "submit_round" });
        copy.MutableParticipantStates.GetMutableParticipantState(7).MutableState.SetByteArray([3]);
        // The source has no participant 8; asking for a mutable one adds it, while 7 is found and
        // changed.
        copy.MutableParticipantStates.GetMutableParticipantState(8).MutableGenericState.SetPayload(new Progress { Score = 2 });
        copy.MutableGenericState.SetPayload(new Progress { Score = 9 });

        Assert.Equal((41, 3), (copy.CommandInvocationStack.TotalInvocations, copy.CommandInvocationStack.AvailableInvocations));
        Assert.Equal(
            ["submit_round", "ranking_updates", "join_game"], copy.CommandInvocationStack.EnumeratorFromTheEnd().Select(done => done.Command));
        // Looks for any of the names given and returns the latest match. "resign" never occurred,
        // which does no harm beside "join_game" but throws when it is the only name.
        Assert.Equal("join_game", copy.CommandInvocationStack.GetLastInvocation("join_game", "resign").Command);
        Assert.Throws<InvalidOperationException>(() => copy.CommandInvocationStack.GetLastInvocation("resign"));
        Assert.Equal([7, 8], copy.ParticipantStates.GetAllParticipantState().Select(state => state.UserId));
        Assert.Equal([3], copy.ParticipantStates.GetParticipantState(7)!.State.GetByteArray());
        Assert.Equal(9, copy.GenericState.GetPayload<Progress>().Score);
        // Had the copy shared a list or a participant with its source, one of the changes would
        // show here.
        Assert.Equal(Whole.ReplaceLineEndings(""), new JsonMultiplayerGameState(source).ToJson());

        // Clearing resets the total as well, not just the invocations at hand.
        copy.ClearCommandInvocationStack();
        Assert.Equal(0, copy.CommandInvocationStack.TotalInvocations);
    }

    [Fact]
    public void Payloads_hold_records_under_the_names_the_game_expects()
    {
        // A payload that was never set gives null for a record if asked with GetPayloadOrNull, but
        // throws when its dictionary is wanted.
        var payload = new DictionaryGenericPayload();
        Assert.Null(payload.GetPayloadOrNull<Progress>());
        Assert.Throws<ArgumentException>(payload.GetPayloadDictionary);

        // Names of properties get a small first letter in the dictionary, while keys inside
        // ByPlayer stay as they are.
        payload.SetPayload(new Progress { Score = 3, ByPlayer = new() { ["Anna"] = 1 } });
        Assert.Equal("""{"score":3,"byPlayer":{"Anna":1}}""", Json.Write(payload.GetPayloadDictionary()));
        var read = payload.GetPayload<Progress>();
        // The record is kept after the first reading, so callers share one object until another
        // payload is set.
        Assert.Same(read, payload.GetPayload<Progress>());

        // Names are matched regardless of case, so "SCORE" fills Score. The record read before
        // keeps its 3, because the new payload gives a new object.
        payload.SetPayload(new Dictionary<string, object?> { ["SCORE"] = 4 });
        Assert.Equal((3, 4), (read.Score, payload.GetPayload<Progress>().Score));

        // Unlike the dictionary, the byte form keeps the capital letters of the properties; it
        // also writes out null.
        Assert.Equal("""{"Score":5,"ByPlayer":null}""", Encoding.UTF8.GetString(BytePayloadUtil.ToJson(new Progress { Score = 5 })));
    }

    private sealed class Progress
    {
        public int Score { get; set; }

        public Dictionary<string, int>? ByPlayer { get; set; }
    }
}
