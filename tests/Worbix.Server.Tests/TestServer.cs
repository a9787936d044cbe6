using System.Net;
using Worbix.Wire;

namespace Worbix.Server.Tests;

/// <summary>Where test clients send their requests.</summary>
public abstract class Destination
{
    public abstract DeploymentSettings Deployment { get; }

    public abstract string Address { get; }
}

/// <summary>A server with a data folder of its own, which a test can stop and start again.</summary>
public sealed class TestServer : Destination, IAsyncDisposable
{
    private WorbixServer? _server;

    public string Folder { get; } = Directory.CreateTempSubdirectory("worbix-server-").FullName;

    public override DeploymentSettings Deployment { get; } = new();

    public ManualClock Clock { get; } = new();

    public List<string> Log { get; } = [];

    public override string Address => _server!.Address;

    public static async Task<TestServer> StartAsync()
    {
        var server = new TestServer();
        await server.RestartAsync();
        return server;
    }

    public async Task RestartAsync()
    {
        await StopAsync();
        _server = await WorbixServer.StartAsync(new WorbixServerOptions
        {
            DataFolder = Folder, Deployment = Deployment, Clock = Clock, Log = Write,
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
        }
    }
}

public sealed class ManualClock : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
}

/// <summary>One installation of the game, as the server sees it.</summary>
public sealed class TestClient(Destination server, string deviceId)
{
    private static readonly HttpClient Http = new();

    public byte[] Key { get; } = Encryption.StringToByteArray(server.Deployment.SharedKey);

    public SessionUser? User { get; private set; }

    /// <summary>Registers a guest, who from then on sends all requests. What players begin with is spent first, so that tests count from 0.</summary>
    public static async Task<TestClient> RegisterAsync(Destination server, string? username = null)
    {
        var client = new TestClient(server, Guid.NewGuid().ToString());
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

    /// <param name="request">What to send.</param>
    /// <param name="time">When, by the clock of the device; null for now.</param>
    public async Task<T> SendAsync<T>(Request<T> request, long? time = null)
        where T : Response =>
        await TrySendAsync(request, time) is { Answer: { } answer } ? answer : throw new InvalidOperationException("The server refused");

    /// <summary>Sends a request that the server is to refuse.</summary>
    public async Task<ServerError> SendRefusedAsync<T>(Request<T> request, long? time = null)
        where T : Response =>
        (await TrySendAsync(request, time)).Error ?? throw new InvalidOperationException("The server did as it was told");

    public async Task LoginAsync(SessionUser user) => User = await SendAsync(new RequestLogin { user = user });

    private async Task<(T? Answer, ServerError? Error)> TrySendAsync<T>(Request<T> request, long? time = null)
        where T : Response
    {
        request.userId = User?.userId ?? 0;
        request.session = User?.session;
        request.deviceId = deviceId;
        request.timestamp = $"{time ?? Utils.GetEpochTimestamp()}";
        request.ticket = server.Deployment.CreateTicket(request.GetAttribute().uri, request.version, request.session, request.timestamp);

        var vector = Encryption.SecuredRandom(16);
        var (status, body) = await PostAsync(request.GetAttribute().uri, vector, Tessary.SerializeBody(Key, vector, request));
        return status == HttpStatusCode.OK
            ? (Tessary.DeserializeResponse<T>(Key, vector, body), null)
            : (null, Tessary.DeserializeErrorResponse(Key, vector, body));
    }

    public async Task<(HttpStatusCode Status, byte[] Body)> PostAsync(string path, byte[] vector, byte[] body)
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, server.Address + path) { Content = new ByteArrayContent(body) };
        message.Headers.Add("payload-session", Encryption.ByteArrayToHexString(vector));
        using var response = await Http.SendAsync(message);
        return (response.StatusCode, await response.Content.ReadAsByteArrayAsync());
    }
}
