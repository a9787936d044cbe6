namespace Worbix.GameServer;

/// <summary>Carries a body to the server and its answer back.</summary>
public interface HttpExecutor
{
    /// <summary>An answer without a status says that the server was not reached.</summary>
    Task<WebAnswer> Request(string url, byte[] body, Dictionary<string, string> headers);
}

public sealed class EngineRequestHttpExecutor : HttpExecutor
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    public Task<WebAnswer> Request(string url, byte[] body, Dictionary<string, string> headers) => Web.Post(url, body, headers, Patience);
}
