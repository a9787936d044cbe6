namespace Worbix.Client;

public interface HttpExecutor
{
    /// <summary>Sends a request, and returns without waiting for the answer. The returned object contains the answer when it has arrived.</summary>
    HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers);
}

public static class HttpExecutorFactory
{
    static HttpExecutorFactory() => Host.Resetting += static () => Substitute = null;

    /// <summary>Replaces the network in tests and tools.</summary>
    public static HttpExecutor? Substitute { get; set; }

    public static HttpExecutor Create() => Substitute ?? CreateLine();

    /// <summary>The network itself. For a friend's server, this begins to search for it.</summary>
    public static HttpExecutor CreateLine() => ServerChoice.IsAway ? new VisitHttpExecutor() : new EngineRequestHttpExecutor();
}

public sealed class EngineRequestHttpExecutor : HttpExecutor
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers) =>
        new EngineRequestHttpResponse(Send(url, body, headers));

    internal static Task<WebAnswer> Send(string url, byte[] body, Dictionary<string, string> headers) =>
        Web.Post(url, body, headers, Patience, Welcome.Check(DeploymentSettings.Current.Identity));
}

/// <summary>Sends nothing. Every request gets the same given answer.</summary>
public sealed class MockHttpExecutor(HttpResponse httpResponse) : HttpExecutor
{
    public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers) => httpResponse;
}
