using System.Text.RegularExpressions;

namespace Tov.Core.Utils;

public static class StringExtensions
{
    public const string EmailAddressRegex = @"^([a-zA-Z0-9_'+*$%\^&!\.\-])+\@(([a-zA-Z0-9\-])+\.)+([a-zA-Z0-9:]{2,4})+$";

    /// <summary>With its nested repetitions a backtracking match would hang on a long mistyped address.</summary>
    private static readonly Regex Email = new(EmailAddressRegex, RegexOptions.NonBacktracking);

    private static readonly Regex CppTokens = new("%[ds]");

    /// <summary>The text as a part of a web address, a blank as "%20".</summary>
    public static string Escape(this string source) => Uri.EscapeDataString(source);

    public static bool IsValidEmail(this string source) => Email.IsMatch(source) && !source.EndsWith('\n');

    public static bool IsValidUri(this string source) =>
        Uri.TryCreate(source, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Turns "%d" and "%s" into "{0}", "{1}" and so on.</summary>
    public static string ConvertToIndexedFormat(this string source)
    {
        var index = 0;
        return CppTokens.Replace(source, _ => $"{{{index++}}}");
    }

    /// <summary>Fonts that lack the narrow no-break space have the wide one.</summary>
    public static string ConvertNbsp(this string source) => source.Replace('\u202F', '\u00A0');
}
