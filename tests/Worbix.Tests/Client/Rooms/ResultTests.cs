/*
 * Checks the rule that a TessaryResult gives its value only after the caller has asked for the
 * error, and that an error is passed on when the value is mapped.
 */
using Worbix.Client.Rooms;

namespace Worbix.Tests.Client;

public sealed class ResultTests
{
    [Fact]
    public void A_value_can_be_read_only_after_asking_for_the_error()
    {
        var result = TessaryResult<int>.CreateWithResult(3);
        // Even a successful result refuses to be read before HasError was called, so forgetting
        // the check shows up at once.
        Assert.Equal("error not checked", Assert.Throws<InvalidOperationException>(() => result.Result).Message);
        Assert.False(result.HasError());
        Assert.Equal(3, result.Result);
        // Select returns a new result that has to be checked itself, although its source already
        // was.
        Assert.Throws<InvalidOperationException>(() => result.Select(value => value + 1).Result);

        var error = new ServerError("entity not found", null);
        // The mapping throws if it is called, so getting past this line proves that Select skips
        // it for an error. The same error object is carried over to the new type.
        var failed = TessaryResult<int>.CreateWithError(error).Select<string>(_ => throw new NotSupportedException("There is nothing to map."));
        Assert.True(failed.HasError());
        Assert.Same(error, failed.GetError<ServerError>());
        Assert.StartsWith("result has an error=", Assert.Throws<InvalidOperationException>(() => failed.Result).Message);
        // The text given by the caller becomes the mark at the start of the message, which tells
        // where the request was made.
        Assert.StartsWith("mark=join failed with error ", Assert.Throws<InvalidOperationException>(() => failed.ThrowExceptionIfError("join")).Message);
    }
}
