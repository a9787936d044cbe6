namespace Worbix.Client;

public static class UriExtensions
{
    /// <summary>The parameters of a link, without decoding. Several values of one name are joined by commas.</summary>
    public static Dictionary<string, string> GetQueryParameters(this Uri uri) =>
        uri.Query.TrimStart('?').Split(['&', ';'], StringSplitOptions.RemoveEmptyEntries)
            .Select(piece => piece.Split('=', StringSplitOptions.RemoveEmptyEntries))
            .Where(parts => parts.Length > 0)
            .GroupBy(parts => parts[0], parts => string.Join('=', parts[1..]))
            .ToDictionary(values => values.Key, values => string.Join(',', values));
}
