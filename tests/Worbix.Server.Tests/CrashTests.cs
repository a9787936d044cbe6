/*
 * Checks that the data survives a server that dies, and files that come from different moments.
 * The first test kills a separate server process, which ServerProcess starts and which a
 * TestClient can address like a TestServer. The second copies the database and its log while a
 * TestServer runs, as a crash would leave them, and then opens them in several combinations.
 */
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
            // This kills the server at the purchases 7, 22, 37 and 52.
            if (purchase % 15 == 7)
            {
                await Task.Delay(Random.Shared.Next(8));
                server.Kill();
                // WhenAny doesn't throw if the attempt has failed. Waiting ends it before the
                // server comes back at another address.
                await Task.WhenAny(sending);
                server.Start();
                // The request keeps its requestId, by which the server can tell that it has
                // already done it.
                sending = client.SendAsync(request);
            }

            await sending;
        }

        // Each purchase brings one coin, so 59 would mean a lost purchase and 61 a repeated one.
        Assert.Equal(Purchases, (await client.SendAsync(new RequestGetBalance { currency = "1" })).amount);
    }

    /// <summary>SQLite would mix the backup with the log that the crash has left, if the log has begun after the backup's last change.</summary>
    [Theory]
    [InlineData(0, false, "anna,ben")]
    [InlineData(0, true, "anna")]
    [InlineData(300, false, "anna")]
    public async Task A_backup_that_is_copied_over_the_files_of_a_crash_opens_and_so_do_these_files(int requests, bool isStartedAgain, string inBackup)
    {
        await using var server = await TestServer.StartAsync();
        var file = Path.Combine(server.Folder, "worbix.db");
        await TestClient.RegisterAsync(server, "anna");
        await server.StopAsync();
        var backup = await File.ReadAllBytesAsync(file);

        await server.RestartAsync();
        var ben = await TestClient.RegisterAsync(server, "ben");
        for (var request = 0; request < requests; request++)
        {
            await ben.SendAsync(new RequestRegisterCustomEvent { eventName = "round", requestId = $"{request}" });
        }
        if (isStartedAgain)
        {
            await server.RestartAsync();
        }
        await ben.SendAsync(new RequestUpdateExperience { xpGained = 10, requestId = "gain" });
        // The server is still running, so its latest changes may be only in the log. The two
        // copies belong together.
        File.Copy(file, file + ".crash");
        File.Copy(file + "-wal", file + ".log");

        await server.StopAsync();
        Assert.Equal(inBackup, await OpenAsync(backup));
        Assert.Equal("anna,ben", await OpenAsync(await File.ReadAllBytesAsync(file + ".crash")));

        // Somebody copies the files of the crash to a laptop, plays there, and copies the laptop's only file back.
        await StartAsync(await File.ReadAllBytesAsync(file + ".crash"));
        await TestClient.RegisterAsync(server, "cleo");
        await server.StopAsync();
        // OpenAsync puts the old log of the crash beside this newer file, and cleo must still be
        // there.
        Assert.Equal("anna,ben,cleo", await OpenAsync(await File.ReadAllBytesAsync(file)));

        async Task<object?> OpenAsync(byte[] content)
        {
            await StartAsync(content);
            Assert.Equal("ok", await server.QueryAsync("PRAGMA integrity_check"));
            return await server.QueryAsync("SELECT group_concat(username) FROM (SELECT username FROM accounts WHERE username IN ('anna', 'ben', 'cleo') ORDER BY 1)");
        }

        async Task StartAsync(byte[] content)
        {
            await File.WriteAllBytesAsync(file, content);
            // The copy throws if there is already a log, so the server must have stopped and
            // removed its own before.
            File.Copy(file + ".log", file + "-wal");
            await server.RestartAsync();
        }
    }

    private sealed class ServerProcess : Destination, IDisposable
    {
        private readonly string _folder = Directory.CreateTempSubdirectory("worbix-server-").FullName;
        private Process? _process;
        private string _address = "";

        public ServerProcess() => Deployment = DeploymentSettings.Load(Path.Combine(_folder, "deployment.json"));

        public override DeploymentSettings Deployment { get; }

        public override string Address => _address;

        /// <summary>
        /// Port 0 lets the system choose a free port, so the address changes with each start.
        /// ReadLine waits until the server has printed it as the last word of its first line.
        /// </summary>
        public void Start()
        {
            var program = Path.Combine(AppContext.BaseDirectory, "Worbix.Server.dll");
            _process = Process.Start(new ProcessStartInfo("dotnet", [program, _folder, "http://127.0.0.1:0"]) { RedirectStandardOutput = true })!;
            _address = _process.StandardOutput.ReadLine()!.Split(' ')[^1];
        }

        public void Kill()
        {
            _process!.Kill();
            // The files must be released before the next start, or before Dispose deletes the
            // folder.
            _process.WaitForExit();
        }

        public void Dispose()
        {
            Kill();
            Directory.Delete(_folder, recursive: true);
        }
    }
}
