using Worbix.Server;
using Worbix.Wire;

namespace Worbix.Balance;

/// <summary>A server and its simulated time. Players act one at a time. While one player pauses, the others act.</summary>
internal sealed class World : TimeProvider, IAsyncDisposable
{
    /// <summary>The Mondays on which players begin, one in each season. A campaign runs in the eight weeks after each of them.</summary>
    public static readonly DateTimeOffset[] Starts = [Monday(11, 30), Monday(2, 16), Monday(5, 25), Monday(8, 24)];

    private readonly string _folder = Directory.CreateTempSubdirectory("worbix-balance-").FullName;
    private readonly PriorityQueue<TaskCompletionSource, DateTimeOffset> _pauses = new();
    private DateTimeOffset _now;
    private TaskCompletionSource _turn = NewSource();
    private WorbixServer? _server;

    private World(int season) => _now = Start = Starts[season];

    public DateTimeOffset Start { get; }

    public DeploymentSettings Deployment { get; } = new();

    public string Address => _server!.Address;

    public int Day => (int)(_now - Start).TotalDays;

    /// <summary>How long the server took for each request.</summary>
    public List<(int Day, string Path, double Milliseconds)> Answers { get; } = [];

    /// <summary>The size of the server's files at the end of each day, in bytes.</summary>
    public List<long> Sizes { get; } = [];

    public override DateTimeOffset GetUtcNow() => _now;

    /// <summary>Simulates players, each on their own server or all on one.</summary>
    public static async Task<List<Player>> LiveAsync(IEnumerable<Skill> people, Func<Player, Task> live, bool isTogether = false)
    {
        var players = new List<Player>();
        await Parallel.ForEachAsync(
            (isTogether ? [people.ToArray()] : people.Select(static person => new[] { person })).Index(), new ParallelOptions { MaxDegreeOfParallelism = 4 },
            async (entry, _) =>
            {
                var (index, group) = entry;
                // The players' three strengths take turns. So three players, one of each strength, begin in the same season.
                await using var world = new World(index / 3 % Starts.Length);
                world._server = await WorbixServer.StartAsync(new WorbixServerOptions
                {
                    DataFolder = world._folder, Deployment = world.Deployment, Clock = world, Log = static _ => { },
                });
                Player[] living = [.. group.Select((skill, number) => new Player(world, skill) { Sender = $"10.0.0.{number}" })];
                await world.RunAsync(living, live);
                lock (players)
                {
                    players.AddRange(living);
                }
            });
        return players;
    }

    public Task WaitUntil(DateTimeOffset time)
    {
        var pause = NewSource();
        _pauses.Enqueue(pause, time);
        _turn.SetResult();
        return pause.Task;
    }

    public Task Wait(double seconds) => WaitUntil(_now.AddSeconds(seconds));

    public async ValueTask DisposeAsync()
    {
        await _server!.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }

    private static DateTimeOffset Monday(int month, int day) => new(2026, month, day, 0, 0, 0, TimeSpan.Zero);

    private static TaskCompletionSource NewSource() => new(TaskCreationOptions.RunContinuationsAsynchronously);

    private async Task RunAsync(Player[] players, Func<Player, Task> live)
    {
        foreach (var player in players)
        {
            _turn = NewSource();
            _ = LiveThenEnd(player);
            await _turn.Task;
        }

        while (_pauses.TryDequeue(out var pause, out var time))
        {
            _turn = NewSource();
            if (time.Date > _now.Date)
            {
                Sizes.Add(Directory.EnumerateFiles(_folder).Sum(static file => new FileInfo(file).Length));
            }

            _now = time > _now ? time : _now;
            pause.SetResult();
            await _turn.Task;
        }

        async Task LiveThenEnd(Player player)
        {
            try
            {
                await live(player);
                _turn.SetResult();
            }
            catch (Exception exception)
            {
                _turn.SetException(exception);
            }
        }
    }
}
