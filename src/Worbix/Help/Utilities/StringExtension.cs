using System.Text;
using System.Text.RegularExpressions;

namespace Worbix.Help;

public static class StringExtension
{
    /// <summary>NonBacktracking keeps the search fast for every text.</summary>
    private static readonly Regex Openings = new("(<(?:div|span|p|font|ol|li|em|img|h[1-6]|a))[^>]*>", RegexOptions.NonBacktracking);

    // The order matters: "&amp;gt;" becomes "&gt;" first, and then ">".
    private static readonly (string Text, string Replacement)[] ToReplace =
    [
        ("<p>??</p>", ""), ("<br />", "\r\n"), ("<br/>", "\r\n"), ("<br>", "\r\n"), ("<p>", ""), ("</p>", "\r\n"),
        ("<ol>", ""), ("</ol>", ""), ("<li>", "• "), ("</li>", ""),
        ("<em>", "<color=#000000>"), ("</em>", "</color>"),
        ("<strong>", "<color=#000000>"), ("</strong>", "</color>"),
        ("<b>", "<color=#000000>"), ("</b>", "</color>"),
        ("<div>", ""), ("</div>", ""), ("<font>", ""), ("</font>", ""), ("<img>", ""), ("<span>", ""), ("</span>", ""),
        ("&nbsp;", ""), ("&amp;", "&"), ("&rsquo;", "'"), ("&ldquo;", "\""), ("&rdquo;", "\""),
        ("&ndash;", "-"), ("&mdash;", "-"), ("&gt;", ">"),
    ];

    extension(string source)
    {
        /// <summary>Turns a help article into a text for labels, which support fewer tags.</summary>
        public string ConvertHtmlTags()
        {
            var text = new StringBuilder(Openings.Replace(source, "$1>"));
            foreach (var (from, to) in ToReplace)
            {
                text.Replace(from, to);
            }
            return text.ToString();
        }

        /// <summary>Turns the name of a screen or an element into the spelling that reported events use.</summary>
        public string ApplyEventFormatting() => source.ToLowerInvariant().Replace(' ', '_').Replace("&", "and");

        public bool IsValidEmail() => StringExtensions.IsValidEmail(source);

        public bool IsValidUri() => StringExtensions.IsValidUri(source);

        public string Escape() => StringExtensions.Escape(source);
    }

    extension(string? source)
    {
        public bool IsNullOrEmpty() => string.IsNullOrEmpty(source);
    }
}
