using Worbix.Client;
using Worbix.Engine;

namespace Worbix.Trial;

/// <summary>The ways in which a request can end.</summary>
public enum Fate
{
    Answered,

    RequestLost,

    /// <summary>The server carries out the request, but the game never receives the answer.</summary>
    AnswerLost,

    /// <summary>A proxy reports that the server can't be reached.</summary>
    ProxyError,

    /// <summary>The answer is the login page of a network, such as a hotel's.</summary>
    LoginPage,
}

/// <summary>The simulated failures that can happen during a request.</summary>
public enum Strike
{
    None,
    ServerStops,
    GameIsClosed,
    GameIsKilled,
}

/// <summary>
/// The connection between the game and its server. A good connection sends everything at once. A bad connection delays and loses requests, depending
/// on its seed or on the test's plan. Delays are measured with the game's clock. The time that the server needs doesn't count, so that equal seeds
/// have equal results.
/// </summary>
public sealed class Weather(int seed = 0) : HttpExecutor
{
    /// <summary>The time after which the game no longer waits for an answer, in seconds.</summary>
    private const double Patience = 30;

    /// <summary>Created with the first request. By then, the game knows on which server the player plays.</summary>
    private readonly Lazy<HttpExecutor> _line = new(HttpExecutorFactory.CreateLine);
    private readonly Random _random = new(seed);
    private readonly List<(string Path, Fate Fate, double Seconds)> _plans = [];
    private Task _lastAnswer = Task.CompletedTask;

    /// <summary>True for a perfect connection, on which every request gets its answer without a delay.</summary>
    public bool IsFair { get; set; }

    /// <summary>The share of requests that are lost or get a wrong answer.</summary>
    public double Mishaps { get; set; }

    /// <summary>The longest time that an answer takes, in seconds. Most answers are much faster.</summary>
    public double LongestDelay { get; set; }

    /// <summary>The shortest time that an answer takes, in seconds.</summary>
    public double LeastDelay { get; set; }

    /// <summary>Returns true while the server can't be reached. Then half of the requests fail at once, and the others get no answer.</summary>
    public Func<bool>? IsAway { get; set; }

    /// <summary>The share of requests during which the server stops for a while, or the game is closed or killed.</summary>
    public double Strikes { get; set; }

    /// <summary>The next event that stops the server or the game, and its time. <see cref="GameAndServer.TryAdvance"/> then stops it.</summary>
    public (Strike Kind, double Time) Next { get; set; }

    /// <summary>The paths of all requests, and how each has ended.</summary>
    public List<(string Path, Fate Fate)> Log { get; } = [];

    /// <summary>Sets what happens to the next request with this path, instead of a random result.</summary>
    /// <param name="path">The end of the path, for example "commerce/purchase2".</param>
    /// <param name="fate">How the request ends.</param>
    /// <param name="seconds">How long the game waits for the answer, or for the error.</param>
    public void Plan(string path, Fate fate, double seconds = 0) => _plans.Add((path, fate, seconds));

    public HttpResponse Request(string url, byte[] body, Dictionary<string, string> headers)
    {
        var (fate, seconds) = Foresee(url);
        Log.Add((new Uri(url).AbsolutePath, fate));
        var ends = Host.Current.Clock.Now + Math.Min(seconds, Patience);
        // The request is sent on another thread, because the game's thread may be blocked until the answer arrives.
        var answer = fate is Fate.Answered or Fate.AnswerLost ? Task.Run(() => Fetch(url, body, headers)) : null;
        _lastAnswer = answer is null ? _lastAnswer : Task.WhenAll(_lastAnswer, answer);
        return new Exchange(ends, seconds < Patience ? fate : answer is null ? Fate.RequestLost : Fate.AnswerLost, answer);
    }

    /// <summary>Waits until the server has answered all requests that were sent.</summary>
    public void LetArrive() => _lastAnswer.Wait(TimeSpan.FromSeconds(Patience));

    private (Fate Fate, double Seconds) Foresee(string url)
    {
        if (_plans.FindIndex(plan => url.EndsWith(plan.Path, StringComparison.Ordinal)) is var index and >= 0)
        {
            var (_, planned, time) = _plans[index];
            _plans.RemoveAt(index);
            return (planned, time);
        }
        // Each request uses the same number of random values. So the result of one request doesn't change that of the next.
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
            // Plans to stop the server or the game at a random time, which is at most half a second after the answer.
            Next = ((Strike)_random.Next(1, 4), Host.Current.Clock.Now + when * (seconds + 0.5));
        }
        return (luck < Mishaps ? (Fate)kind : Fate.Answered, seconds);
    }

    private async Task<HttpResponse> Fetch(string url, byte[] body, Dictionary<string, string> headers)
    {
        var exchange = _line.Value.Request(url, body, headers);
        while (!exchange.Done)
        {
            await Task.Delay(1);
        }
        return exchange;
    }

    private sealed class Exchange(double ends, Fate fate, Task<HttpResponse>? answer) : HttpResponse
    {
        // The game waits for the server even if the answer will be lost. Otherwise, equal seeds could have different results.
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
