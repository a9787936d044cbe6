namespace Worbix.Client;

/// <summary>The answer to a request. The other members are valid when <see cref="Done"/> is true.</summary>
public interface HttpResponse : IDisposable
{
    bool Done { get; }

    /// <summary>True if the server wasn't reached. If the server has refused the request, this is false.</summary>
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

    /// <summary>Does nothing, because there is no connection to close.</summary>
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
