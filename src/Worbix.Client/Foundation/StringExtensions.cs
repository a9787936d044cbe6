using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace Worbix.Client;

public static class StringExtensions
{
    public const string EmailAddressRegex = @"^([a-zA-Z0-9_'+*$%\^&!\.\-])+\@(([a-zA-Z0-9\-])+\.)+([a-zA-Z0-9:]{2,4})+$";

    /// <summary>Because of the pattern's nested repetitions, a backtracking search could take forever for a long wrong address.</summary>
    private static readonly Regex Email = new(EmailAddressRegex, RegexOptions.NonBacktracking);

    private static readonly Regex CppTokens = new("%[ds]");

    /// <summary>Encodes the text for a web address. A space becomes "%20".</summary>
    public static string Escape(this string source) => Uri.EscapeDataString(source);

    public static bool IsValidEmail(this string source) => Email.IsMatch(source) && !source.EndsWith('\n');

    public static bool IsValidUri(this string source) =>
        Uri.TryCreate(source, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Replaces "%d" and "%s" with "{0}", "{1}" and so on.</summary>
    public static string ConvertToIndexedFormat(this string source)
    {
        var index = 0;
        return CppTokens.Replace(source, _ => $"{{{index++}}}");
    }

    /// <summary>Replaces narrow no-break spaces with normal ones, because some fonts don't contain the narrow ones.</summary>
    public static string ConvertNbsp(this string source) => source.Replace('\u202F', '\u00A0');

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? str) => string.IsNullOrEmpty(str);

    public static string Italic(this string str) => $"<i>{str}</i>";

    public static string Bold(this string str) => $"<b>{str}</b>";

    /// <param name="color">The colour in the format "#FFD76A".</param>
    public static string Color(this string str, string color) => $"<color={color}>{str}</color>";

    /// <summary>Returns the names and values of all public fields and properties of T, each on its own line.</summary>
    public static string ToString<T>(this T obj)
    {
        var fields = typeof(T).GetFields().Select(field => (field.Name, Value: field.GetValue(obj)));
        var properties = typeof(T).GetProperties()
            .Where(static property => property.CanRead && property.GetIndexParameters().Length == 0)
            .Select(property => (property.Name, Value: property.GetValue(obj)));
        return string.Concat(fields.Concat(properties).Select(static member => $"{member.Name}: {member.Value}\n"));
    }
}
