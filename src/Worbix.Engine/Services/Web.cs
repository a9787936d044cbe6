namespace Worbix.Engine;

/// <summary>Requests to other machines, with a time limit each. Their results come back on the main thread.</summary>
public static class Web
{
    public static Task<WebAnswer> Get(string address, TimeSpan? limit = null) => throw new NotImplementedException();

    public static Task<WebAnswer> Post(string address, byte[] body, IEnumerable<KeyValuePair<string, string>> headers, TimeSpan? limit = null) =>
        throw new NotImplementedException();
}

/// <param name="Status">The HTTP status; 0 when no answer came.</param>
/// <param name="Error">Why no answer came, else null.</param>
public sealed record WebAnswer(int Status, byte[] Body, string? Error);
