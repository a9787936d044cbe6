namespace Worbix.GameServer;

/// <summary>Carries a body to the server and its answer back.</summary>
public interface HttpExecutor
{
    /// <summary>An answer without a status says that the server was not reached.</summary>
    Task<WebAnswer> Request(string url, byte[] body, Dictionary<string, string> headers);
}

public static class HttpExecutorFactory
{
    public static HttpExecutor Create() => new EngineRequestHttpExecutor();
}

public sealed class EngineRequestHttpExecutor : HttpExecutor
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    public Task<WebAnswer> Request(string url, byte[] body, Dictionary<string, string> headers) => Web.Post(url, body, headers, Patience);
}

/// <summary>Stays on this machine: whatever is asked, the answer is the one it was given.</summary>
public sealed class MockHttpExecutor(WebAnswer answer) : HttpExecutor
{
    public Task<WebAnswer> Request(string url, byte[] body, Dictionary<string, string> headers) => Task.FromResult(answer);
}
