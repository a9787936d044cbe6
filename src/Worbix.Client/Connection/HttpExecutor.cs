namespace Worbix.Client;

/// <summary>Carries a body to the server and its answer back.</summary>
public interface HttpExecutor
{
    /// <summary>Comes back at once, with what tells how the exchange is getting on.</summary>
    HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers);
}

public static class HttpExecutorFactory
{
    static HttpExecutorFactory() => Host.Resetting += static () => Substitute = null;

    /// <summary>Takes the network's place until the program ends; for whoever tries the game out.</summary>
    public static HttpExecutor? Substitute { get; set; }

    public static HttpExecutor Create() => Substitute ?? new EngineRequestHttpExecutor();
}

public sealed class EngineRequestHttpExecutor : HttpExecutor
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers) =>
        new EngineRequestHttpResponse(Web.Post(url, body, headers, Patience, Tessary.MaxAnswerLength));
}

/// <summary>Stays on this machine: whatever is asked, the answer is the one it was given.</summary>
public sealed class MockHttpExecutor(HttpResponse httpResponse) : HttpExecutor
{
    public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers) => httpResponse;
}
