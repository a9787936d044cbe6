using System.Diagnostics;

namespace Worbix.Server.Tests;

public class CrashTests
{
    [Fact]
    public async Task Purchases_count_once_however_often_the_server_dies()
    {
        const int Purchases = 60;
        using var server = new ServerProcess();
        server.Start();
        var client = await TestClient.RegisterAsync(server);
        for (var purchase = 0; purchase < Purchases; purchase++)
        {
            var request = new RequestPurchase2
            {
                product = new CommerceProduct { name = "AddOneCoin" }, currency = "1", numberOfProducts = 1, requestId = $"{purchase}",
            };

            // Every few purchases, the server is killed while it processes one, or right after.
            var sending = client.SendAsync(request);
            if (purchase % 15 == 7)
            {
                await Task.Delay(Random.Shared.Next(8));
                server.Kill();
                await Task.WhenAny(sending);
                server.Start();
                sending = client.SendAsync(request);
            }

            await sending;
        }

        Assert.Equal(Purchases, (await client.SendAsync(new RequestGetBalance { currency = "1" })).amount);
    }

    private sealed class ServerProcess : Destination, IDisposable
    {
        private readonly string _folder = Directory.CreateTempSubdirectory("worbix-server-").FullName;
        private Process? _process;
        private string _address = "";

        public ServerProcess() => Deployment = DeploymentSettings.Load(Path.Combine(_folder, "deployment.json"));

        public override DeploymentSettings Deployment { get; }

        public override string Address => _address;

        public void Start()
        {
            var program = Path.Combine(AppContext.BaseDirectory, "Worbix.Server.dll");
            _process = Process.Start(new ProcessStartInfo("dotnet", [program, _folder, "http://127.0.0.1:0"]) { RedirectStandardOutput = true })!;
            _address = _process.StandardOutput.ReadLine()!.Split(' ')[^1];
        }

        public void Kill()
        {
            _process!.Kill();
            _process.WaitForExit();
        }

        public void Dispose()
        {
            Kill();
            Directory.Delete(_folder, recursive: true);
        }
    }
}
