using System.Diagnostics;
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Worbix.Server;
using Worbix.Trial;
using Worbix.Wire;

namespace Worbix.Benchmarks;

/// <summary>
/// Compares how many small requests per second the game server and a bare server answer on one core. The bare server uses the same web framework, but
/// only decodes the request and encodes a fixed answer. Each server runs in its own process, and only the processor time of that process counts.
/// </summary>
internal static partial class ServerBenchmarks
{
    private const int Players = 16;

    // The servers take short turns, so that whatever else the machine does slows both alike.
    private const int RequestsPerRun = 4_000;
    private const int WarmUpRuns = 30;
    private const int CountedRuns = 50;

    public static async Task RunAsync(string[] args)
    {
        switch (args)
        {
            case ["bare", var folder, var answer]:
                await ServeBareAsync(Load(folder), Convert.FromBase64String(answer));
                break;
            case ["game", var folder]:
                await using (var server = await WorbixServer.StartAsync(
                    new WorbixServerOptions { DataFolder = folder, Deployment = Load(folder), Clock = new FastClock() }))
                {
                    await ServeAsync(server.Address);
                }
                break;
            default:
                await CompareAsync();
                await CompareHomesAsync();
                break;
        }
    }

    private static async Task CompareAsync()
    {
        var folder = Directory.CreateTempSubdirectory("worbix-load-").FullName;
        try
        {
            using var game = new Served("game", folder);
            var questions = new List<Question>();
            for (var i = 0; i < Players; i++)
            {
                var player = new BareClient(Load(folder), () => game.Address, Guid.NewGuid().ToString());
                player.User = await player.SendAsync(new RequestAutoRegister());
                questions.Add(Ask(player, new RequestGetMultipleBalances { currencies = [1, 8] }));
            }

            var answer = Encryption.ReadCompressedDataWithGzip(Encryption.Decrypt(await game.AnswerAsync(questions[0]), game.Client.Key, questions[0].Vector));
            using var bare = new Served("bare", folder, Convert.ToBase64String(answer));

            var bareSeconds = 0.0;
            var gameSeconds = 0.0;
            for (var run = 0; run < WarmUpRuns + CountedRuns; run++)
            {
                var counted = run < WarmUpRuns ? 0 : 1;
                bareSeconds += counted * await bare.MeasureAsync(questions, RequestsPerRun / Players);
                gameSeconds += counted * await game.MeasureAsync(questions, RequestsPerRun / Players);
            }

            const int Requests = RequestsPerRun * CountedRuns;
            Console.WriteLine(FormattableString.Invariant($"Requests a second and core, of {Requests:N0} by {Players} players at once:"));
            Console.WriteLine(FormattableString.Invariant($"bare server {Requests / bareSeconds,8:N0}"));
            Console.WriteLine(FormattableString.Invariant($"game server {Requests / gameSeconds,8:N0}, {bareSeconds / gameSeconds:P0} of it"));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static async Task ServeBareAsync(DeploymentSettings deployment, byte[] answer)
    {
        var key = Encryption.StringToByteArray(deployment.SharedKey);
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseUrls("http://127.0.0.1:0").UseKestrelCore();
        await using var web = builder.Build();
        web.Run(async context =>
        {
            var vector = Convert.FromHexString(context.Request.Headers["payload-session"]!);
            var body = new MemoryStream();
            await context.Request.Body.CopyToAsync(body);
            Encryption.ReadCompressedDataWithGzip(Encryption.Decrypt(body.ToArray(), key, vector));

            var encoded = Encryption.Encrypt(Encryption.CompressWithGzip(answer), key, vector);
            context.Response.ContentLength = encoded.Length;
            await context.Response.Body.WriteAsync(encoded);
        });
        await web.StartAsync();
        await ServeAsync($"{web.Urls.Single()}/api/");
    }

    /// <summary>Prints the server's address, then serves until the parent process closes the input.</summary>
    private static async Task ServeAsync(string address)
    {
        Console.WriteLine(address);
        await Console.In.ReadLineAsync();
    }

    private static DeploymentSettings Load(string folder) => DeploymentSettings.Load(Path.Combine(folder, "deployment.json"));

    private static Question Ask(BareClient player, Request request)
    {
        var vector = Encryption.SecuredRandom(16);
        return new Question(request.GetAttribute().uri, vector, player.Encode(request, vector));
    }

    /// <summary>A thousand times as fast as time, so that the players never reach the server's limits for ten minutes or a day.</summary>
    private sealed class FastClock : TimeProvider
    {
        private readonly long _start = Stopwatch.GetTimestamp();

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + (1000 * GetElapsedTime(_start));
    }

    /// <summary>A player's request. It is sent again and again.</summary>
    private sealed record Question(string Path, byte[] Vector, byte[] Body);

    private sealed class Served : IDisposable
    {
        private readonly Process _process;

        public Served(params string[] args)
        {
            _process = Process.Start(new ProcessStartInfo("dotnet", [typeof(ServerBenchmarks).Assembly.Location, "server", .. args])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,

                // The server runs as on a machine with a single core.
                Environment = { ["DOTNET_PROCESSOR_COUNT"] = "1", ["DOTNET_ThreadPool_ForceMaxWorkerThreads"] = "1" },
            })!;
            Address = _process.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"{args[0]} did not start");
            Client = new BareClient(Load(args[1]), () => Address, "");
        }

        public string Address { get; }

        public BareClient Client { get; }

        public async Task<byte[]> AnswerAsync(Question question)
        {
            var (status, body) = await Client.PostAsync(question.Path, question.Vector, question.Body);
            return status == HttpStatusCode.OK ? body : throw new InvalidOperationException($"The server said {status}");
        }

        /// <param name="questions">The requests, which are sent at the same time.</param>
        /// <param name="times">How often each of them is sent.</param>
        /// <returns>The seconds of processor time that this took.</returns>
        public async Task<double> MeasureAsync(List<Question> questions, int times)
        {
            _process.Refresh();
            var before = _process.TotalProcessorTime;
            await Task.WhenAll(questions.Select(async question =>
            {
                for (var i = 0; i < times; i++)
                {
                    await AnswerAsync(question);
                }
            }));
            _process.Refresh();
            return (_process.TotalProcessorTime - before).TotalSeconds;
        }

        public void Dispose()
        {
            _process.StandardInput.Close();
            _process.WaitForExit();
            _process.Dispose();
        }
    }
}
