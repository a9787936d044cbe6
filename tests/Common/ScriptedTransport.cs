using Newtonsoft.Json.Linq;

namespace Worbix.Tests;

/// <summary>Replaces the server. The test itself answers each request.</summary>
internal sealed class ScriptedTransport : HttpExecutor
{
    public static readonly byte[] Key = Encryption.StringToByteArray(DeploymentSettings.Current.SharedKey);

    private readonly List<Exchange> _exchanges = [];

    /// <summary>Requests that screens send by themselves, such as "refreshCache". They get an empty answer at once, and are not recorded.</summary>
    public string[] Background { get; init; } = [];

    /// <summary>
    /// Lists the requests since this method was last called: the last part of each path, and the id of the player who is reported or invited.
    /// </summary>
    public string TakeSent()
    {
        var sent = string.Join(' ', _exchanges.Where(exchange => !exchange.Seen).Select(exchange => exchange.Name));
        _exchanges.ForEach(exchange => exchange.Seen = true);
        return sent;
    }

    public JObject LastBody => _exchanges[^1].Body;

    public Dictionary<string, string> LastHeaders => _exchanges[^1].Headers;

    public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers)
    {
        var vector = Encryption.StringToByteArray(headers["payload-session"]);
        var exchange = new Exchange(url, headers, vector, Tessary.DeserializeRequest<JObject>(Key, vector, body)!);
        if (Background.Contains(exchange.Name))
        {
            return new MockHttpResponse { Done = true, Status = 200, Body = Tessary.SerializeBody(Key, vector, new Response { status = "OK" }) };
        }
        _exchanges.Add(exchange);
        return new EngineRequestHttpResponse(exchange.Answer.Task);
    }

    /// <summary>Answers the oldest open request. If <paramref name="answer"/> is a text, the game gets it as an error of the server.</summary>
    public void Answer(object answer)
    {
        var vector = Open.Vector;
        answer = answer is string message ? new ServerErrorResponse { message = message } : answer;
        End(new WebAnswer(answer is ServerErrorResponse ? 500 : 200, Tessary.SerializeBody(Key, vector, answer), null));
    }

    public void End(WebAnswer answer) => Open.Answer.SetResult(answer);

    public void Fail() => End(new WebAnswer(0, [], "no connection"));

    private Exchange Open => _exchanges.First(exchange => !exchange.Answer.Task.IsCompleted);

    private sealed record Exchange(string Url, Dictionary<string, string> Headers, byte[] Vector, JObject Body)
    {
        public TaskCompletionSource<WebAnswer> Answer { get; } = new();

        public bool Seen { get; set; }

        public string Name => $"{Url[(Url.LastIndexOf('/') + 1)..]}{Body["reportedUserId"] ?? Body["friendUserId"]}";
    }
}
