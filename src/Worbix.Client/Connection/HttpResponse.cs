namespace Worbix.Client;

/// <summary>An exchange with the server. The other members are valid once <see cref="Done"/> is true.</summary>
public interface HttpResponse : IDisposable
{
    bool Done { get; }

    /// <summary>The server was not reached. A refusal by the server is no error here.</summary>
    bool Error { get; }

    string? ErrorMessage { get; }

    int Status { get; }

    byte[] Body { get; }
}

public sealed class EngineRequestHttpResponse(Task<WebAnswer> exchange) : HttpResponse
{
    public bool Done => exchange.IsCompleted;

    public bool Error => Status == 0;

    public string? ErrorMessage => Answer is { } answer ? answer.Error : exchange.Exception?.Message;

    public int Status => Answer?.Status ?? 0;

    public byte[] Body => Answer?.Body ?? [];

    private WebAnswer? Answer => exchange.IsCompletedSuccessfully ? exchange.Result : null;

    public string? GetHeader(string name) => Answer?.Headers.GetValueOrDefault(name);

    /// <summary>Does nothing, because an answer that has arrived holds no connection open.</summary>
    public void Dispose()
    {
    }
}

public sealed class MockHttpResponse : HttpResponse
{
    public bool Done { get; set; }

    public bool Error { get; set; }

    public string? ErrorMessage { get; set; }

    public int Status { get; set; }

    public byte[] Body { get; set; } = [];

    public void Dispose()
    {
    }
}
