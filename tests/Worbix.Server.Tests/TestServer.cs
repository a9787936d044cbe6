using Microsoft.Data.Sqlite;
using Worbix.Trial;

namespace Worbix.Server.Tests;

/// <summary>The server to which test clients send their requests.</summary>
public abstract class Destination
{
    public abstract DeploymentSettings Deployment { get; }

    public abstract string Address { get; }
}

/// <summary>A server with its own data folder. Tests can stop it and start it again.</summary>
public sealed class TestServer : Destination, IAsyncDisposable
{
    /// <summary>If the test fails, its report shows what was written here.</summary>
    private readonly ITestOutputHelper? _report = TestContext.Current.TestOutputHelper;
    private WorbixServer? _server;

    public string Folder { get; } = Directory.CreateTempSubdirectory("worbix-server-").FullName;

    public override DeploymentSettings Deployment { get; } = new();

    public MovedClock Clock { get; } = new();

    /// <summary>Whether the server runs inside a game. Takes effect at the server's next start.</summary>
    public bool IsInGame { get; set; }

    /// <summary>The server's address for other machines.</summary>
    public string? PublicAddress { get; init; }

    public List<string> Log { get; } = [];

    public override string Address => _server!.Address;

    public static async Task<TestServer> StartAsync(string? publicAddress = null)
    {
        var server = new TestServer { PublicAddress = publicAddress };
        await server.RestartAsync();
        return server;
    }

    public async Task RestartAsync()
    {
        await StopAsync();
        _server = await WorbixServer.StartAsync(new WorbixServerOptions
        {
            DataFolder = Folder, Deployment = Deployment, Clock = Clock, Log = Write, IsInGame = IsInGame, PublicAddress = PublicAddress,
        });
    }

    public async Task StopAsync()
    {
        if (_server != null)
        {
            await _server.DisposeAsync();
        }
        _server = null;
    }

    /// <summary>Stops the server, and reads or changes its database.</summary>
    /// <returns>The first value of the first row.</returns>
    public async Task<object?> QueryAsync(string sql)
    {
        await StopAsync();
        using (var file = new SqliteConnection($"Data Source={Folder}/worbix.db;Pooling=False"))
        {
            file.Open();
            using var query = file.CreateCommand();
            query.CommandText = sql;
            return query.ExecuteScalar();
        }
    }

    public async ValueTask DisposeAsync()
    {
        await StopAsync();
        Directory.Delete(Folder, recursive: true);
    }

    private void Write(string line)
    {
        lock (Log)
        {
            Log.Add(line);
            _report?.WriteLine(line);
        }
    }
}

/// <summary>One installation of the game, as the server sees it.</summary>
public sealed class TestClient(Destination server, string deviceId) : BareClient(server.Deployment, () => server.Address, deviceId)
{
    /// <summary>
    /// Registers a guest, who sends all later requests of this client. Their first money is spent at once, so that balances begin at 0.
    /// </summary>
    public static async Task<TestClient> RegisterAsync(Destination server, string? username = null, string? sender = null)
    {
        var client = new TestClient(server, Guid.NewGuid().ToString()) { Sender = sender };
        var user = new SessionUser { username = username, userNameForTag = username is null ? "Guest" : null, password = "5ec2e7" };
        client.User = await client.SendAsync(new RequestRegister { user = user });
        foreach (var (currency, product) in new[] { (1, "SpendOneCoin"), (8, "SpendOneChip") })
        {
            var wallet = await client.SendAsync(new RequestGetBalance { currency = $"{currency}" });
            await client.SendAsync(new RequestPurchase2
            {
                product = new CommerceProduct { name = product }, currency = $"{currency}", numberOfProducts = (int)wallet.amount,
            });
        }

        return client;
    }

    public async Task LoginAsync(SessionUser user) => User = await SendAsync(new RequestLogin { user = user });
}
