using Worbix.Client;
using Worbix.Engine;

namespace Worbix.Trial;

/// <summary>The ways in which a request can end.</summary>
public enum Fate
{
    Answered,

    /// <summary>The server never hears of it.</summary>
    RequestLost,

    /// <summary>The server does its work, but the game never hears of it.</summary>
    AnswerLost,

    /// <summary>A proxy says that the server can't be reached.</summary>
    ProxyError,

    /// <summary>The answer is the login page of a network, such as a hotel's.</summary>
    LoginPage,
}

/// <summary>The things that can happen to the machines during a request.</summary>
public enum Strike
{
    None,
    ServerStops,
    GameIsClosed,
    GameIsKilled,
}

/// <summary>
/// The connection between the game and its server. On a good connection, it passes everything on at once. Otherwise it delays and loses requests, as
/// its seed says or as a test has planned. Delays run by the game's clock. The time that the server itself takes doesn't count on that clock, so that
/// equal seeds give equal days.
/// </summary>
public sealed class Weather(int seed = 0) : HttpExecutor
{
    /// <summary>After so long the game no longer waits for an answer.</summary>
    private const double Patience = 30;

    private readonly EngineRequestHttpExecutor _line = new();
    private readonly Random _random = new(seed);
    private readonly List<(string Path, Fate Fate, double Seconds)> _plans = [];
    private Task _lastAnswer = Task.CompletedTask;

    /// <summary>Whether all requests are answered at once.</summary>
    public bool IsFair { get; set; }

    /// <summary>The share of requests that are lost or get a wrong answer.</summary>
    public double Mishaps { get; set; }

    /// <summary>The most seconds that an answer takes. Most take far less.</summary>
    public double LongestDelay { get; set; }

    /// <summary>The fewest seconds that an answer takes.</summary>
    public double LeastDelay { get; set; }

    /// <summary>Tells when the server can't be reached. Then half of the requests fail at once, and the others wait in vain.</summary>
    public Func<bool>? IsAway { get; set; }

    /// <summary>The share of requests during which the server stops for a while, or the game ends.</summary>
    public double Strikes { get; set; }

    /// <summary>The next stop of the server or the game, and its time. <see cref="GameAndServer.TryAdvance"/> carries it out.</summary>
    public (Strike Kind, double Time) Next { get; set; }

    /// <summary>The paths of all requests, and how each has ended.</summary>
    public List<(string Path, Fate Fate)> Log { get; } = [];

    /// <summary>Plans what happens to the next request whose path ends like this, instead of what the seed would cause.</summary>
    /// <param name="path">For example "commerce/purchase2".</param>
    /// <param name="fate">How the request ends.</param>
    /// <param name="seconds">How long the game waits for the answer, or for the error.</param>
    public void Plan(string path, Fate fate, double seconds = 0) => _plans.Add((path, fate, seconds));

    public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers)
    {
        var (fate, seconds) = Foresee(url);
        Log.Add((new Uri(url).AbsolutePath, fate));
        var ends = Host.Current.Clock.Now + Math.Min(seconds, Patience);
        // On another thread, because the game may stand still until the answer is there.
        var answer = fate is Fate.Answered or Fate.AnswerLost ? Task.Run(() => Fetch(url, body, headers)) : null;
        _lastAnswer = answer is null ? _lastAnswer : Task.WhenAll(_lastAnswer, answer);
        return new Exchange(ends, seconds < Patience ? fate : answer is null ? Fate.RequestLost : Fate.AnswerLost, answer);
    }

    /// <summary>Waits until the server has answered all requests that are on their way.</summary>
    public void LetArrive() => _lastAnswer.Wait(TimeSpan.FromSeconds(Patience));

    private (Fate Fate, double Seconds) Foresee(string url)
    {
        if (_plans.FindIndex(plan => url.EndsWith(plan.Path, StringComparison.Ordinal)) is var index and >= 0)
        {
            var (_, planned, time) = _plans[index];
            _plans.RemoveAt(index);
            return (planned, time);
        }
        // Each request draws the same number of random values, so that the fate of one doesn't change that of the next.
        var (luck, kind, slowness) = (_random.NextDouble(), _random.Next(1, 5), _random.NextDouble());
        var (strike, when) = (_random.NextDouble(), _random.NextDouble());
        if (IsFair)
        {
            return (Fate.Answered, 0);
        }
        if (IsAway?.Invoke() == true)
        {
            return (Fate.RequestLost, luck < 0.5 ? 0.1 : Patience);
        }
        var seconds = Math.Max(LeastDelay, Math.Pow(slowness, 4) * LongestDelay);
        if (strike < Strikes && Next.Kind == Strike.None)
        {
            // The stop comes before the request has left, while it is on its way, or just after the answer.
            Next = ((Strike)_random.Next(1, 4), Host.Current.Clock.Now + when * (seconds + 0.5));
        }
        return (luck < Mishaps ? (Fate)kind : Fate.Answered, seconds);
    }

    private async Task<HttpResponse> Fetch(string url, byte[] body, Dictionary<string, string> headers)
    {
        var exchange = _line.Request(url, body, headers);
        while (!exchange.Done)
        {
            await Task.Delay(1);
        }
        return exchange;
    }

    private sealed class Exchange(double ends, Fate fate, Task<HttpResponse>? answer) : HttpResponse
    {
        // Before the game gets an answer or an error, the server has always done its work.
        public bool Done => Host.Current.Clock.Now >= ends && (answer is null || answer.Wait(TimeSpan.FromSeconds(Patience)));

        public bool Error => fate is Fate.RequestLost or Fate.AnswerLost || Answer is { Error: true };

        public string? ErrorMessage => Error ? Answer?.ErrorMessage ?? "The line is dead." : null;

        public int Status => fate switch
        {
            Fate.Answered => Answer!.Status,
            Fate.ProxyError => 502,
            Fate.LoginPage => 200,
            _ => 0,
        };

        public byte[] Body => fate switch
        {
            Fate.Answered => Answer!.Body,
            Fate.ProxyError => "<html><h1>Bad gateway</h1></html>"u8.ToArray(),
            Fate.LoginPage => "<html><h1>Welcome to our hotel</h1>Please log in.</html>"u8.ToArray(),
            _ => [],
        };

        private HttpResponse? Answer => answer?.Result;

        public void Dispose()
        {
        }
    }
}
