namespace Worbix.Client;

/// <summary>Carries a body to the server and its answer back.</summary>
public interface HttpExecutor
{
    /// <summary>Returns at once. The returned object tells when the answer has arrived.</summary>
    HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers);
}

public static class HttpExecutorFactory
{
    static HttpExecutorFactory() => Host.Resetting += static () => Substitute = null;

    /// <summary>Takes the network's place until the program ends, for tests and tools.</summary>
    public static HttpExecutor? Substitute { get; set; }

    public static HttpExecutor Create() => Substitute ?? new EngineRequestHttpExecutor();
}

public sealed class EngineRequestHttpExecutor : HttpExecutor
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers) =>
        new EngineRequestHttpResponse(Web.Post(url, body, headers, Patience, Tessary.MaxAnswerLength));
}

/// <summary>Sends nothing. Every request gets the answer that was given here.</summary>
public sealed class MockHttpExecutor(HttpResponse httpResponse) : HttpExecutor
{
    public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers) => httpResponse;
}
