/*
 * Checks how ConvertHtmlTags turns the HTML of an article into text with the few tags a label
 * knows, and that broken HTML does not slow it down.
 */
using Worbix.Help;

namespace Worbix.Tests.Help;

public sealed class UtilityTests
{
    /// <summary>
    /// Entities are decoded twice, so &amp;amp;gt; becomes &amp;gt; and then &gt;. A tag that is
    /// never closed stays as it is.
    /// </summary>
    [Theory]
    [InlineData("<p class=\"a\">one&nbsp;two</p>", "onetwo\r\n")]
    [InlineData("one<br/>two<br />three<br>four", "one\r\ntwo\r\nthree\r\nfour")]
    [InlineData("<li dir=\"ltr\">first</li>", "• first")]
    [InlineData("text <div", "text <div")]
    [InlineData("<a href=\"x\">a link</a>", "<a>a link</a>")]
    [InlineData("<strong>now</strong> &amp;gt; then", "<color=#000000>now</color> > then")]
    public void Articles_become_texts_for_labels(string article, string text) => Assert.Equal(text, article.ConvertHtmlTags());

    [Fact]
    public async Task Articles_full_of_open_tags_are_converted_in_no_time()
    {
        // Had each open tag to be searched to the end of the text, the time would grow with the
        // square of the length. Task.Run is needed because WaitAsync can only give up on work that
        // runs elsewhere.
        var article = string.Concat(Enumerable.Repeat("<a", 100_000));
        Assert.Equal(article, await Task.Run(article.ConvertHtmlTags).WaitAsync(TimeSpan.FromSeconds(5)));
    }
}
