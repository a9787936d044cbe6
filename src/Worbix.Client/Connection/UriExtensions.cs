namespace Worbix.Client;

public static class UriExtensions
{
    /// <summary>Returns a link's parameters. The values aren't decoded. If a name occurs several times, its values are joined with commas.</summary>
    public static Dictionary<string, string> GetQueryParameters(this Uri uri) =>
        uri.Query.TrimStart('?').Split(['&', ';'], StringSplitOptions.RemoveEmptyEntries)
            .Select(piece => piece.Split('=', StringSplitOptions.RemoveEmptyEntries))
            .Where(parts => parts.Length > 0)
            .GroupBy(parts => parts[0], parts => string.Join('=', parts[1..]))
            .ToDictionary(values => values.Key, values => string.Join(',', values));
}
