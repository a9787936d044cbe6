using System.Diagnostics;
using Worbix.Server.Storage;

namespace Worbix.Server.Tests;

public class DataFileTests
{
    [Fact]
    public async Task Old_rows_go_with_the_first_request_of_a_day()
    {
        await using var server = await TestServer.StartAsync();
        var (client, leaver) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        await client.SendAsync(new RequestRegisterCustomEvent { eventName = "old", requestId = "old" });
        await client.SendAsync(new ReportUserRequest { description = "rude", reportedUserId = leaver.User!.userId });
        await client.SendAsync(new RequestUpdateExperience { xpGained = 10, requestId = "gain" });
        await leaver.SendAsync(new RequestDataRemovalRequest());

        server.Clock.Ahead += TimeSpan.FromDays(31);
        await client.SendAsync(new RequestRegisterCustomEvent { eventName = "new", requestId = "new" });
        // The day's first request was sent just above. The server deletes accounts a minute later, so the leaver's account still exists.
        await leaver.SendAsync(new RequestReadUsers { userIds = [] });
        server.Clock.Ahead += TimeSpan.FromMinutes(1);
        Assert.Equal(ServerError.USER_NOT_FOUND, (await leaver.SendRefusedAsync(new RequestReadUsers { userIds = [] })).ServerMessage);
        Assert.Equal("gain,new,report", await ReadAsync());

        // With the 31 days above, a year has passed since the login. Players who have used the server meanwhile needn't log in again.
        server.Clock.Ahead += TimeSpan.FromDays(334);
        var now = Utils.GetEpochTimestamp() + (long)server.Clock.Ahead.TotalMilliseconds;
        await client.SendAsync(new RequestReadUsers { userIds = [] }, now);
        Assert.Equal("", await ReadAsync());

        async Task<string> ReadAsync()
        {
            var names = (string)(await server.QueryAsync(
                "SELECT coalesce(group_concat(name), '') FROM (SELECT name FROM events UNION SELECT request FROM done_requests ORDER BY 1)"))!;
            await server.RestartAsync();
            return names;
        }
    }

    [Theory]
    [InlineData(22)]
    [InlineData(1000)]
    public async Task File_of_another_version_stays_as_it_is(int version)
    {
        await using var server = await TestServer.StartAsync();
        // The other version's file may have a table in a form that this version's SQLite doesn't know.
        await server.QueryAsync(
            $"PRAGMA writable_schema = ON; UPDATE sqlite_schema SET sql = 'CREATE TABLE clans (id) NEW FORM' WHERE name = 'clans'; PRAGMA user_version = {version}");
        await Assert.ThrowsAsync<OtherVersionException>(server.RestartAsync);
        Assert.Equal((long)version, await server.QueryAsync("PRAGMA user_version"));
    }

    [Fact]
    public async Task Server_that_could_not_start_keeps_nothing_open()
    {
        await using var server = await TestServer.StartAsync();
        await server.StopAsync();
        await Assert.ThrowsAsync<FormatException>(() => WorbixServer.StartAsync(new WorbixServerOptions
        {
            DataFolder = server.Folder, Deployment = new DeploymentSettings { SharedKey = "no key" },
        }));
        await server.RestartAsync();
    }

    /// <summary>People may copy only the database file. So when the server has stopped, no other file may contain the latest changes.</summary>
    [Fact]
    public async Task Server_that_is_told_to_stop_leaves_one_file()
    {
        if (OperatingSystem.IsWindows())
        {
            // On Windows, a program can't ask another program to end, so there is nothing to test.
            return;
        }
        var folder = Directory.CreateTempSubdirectory("worbix-alone-").FullName;
        using var program = Process.Start(new ProcessStartInfo(
            Path.Combine(AppContext.BaseDirectory, "Worbix.Server"), [folder, "http://127.0.0.1:0"]) { RedirectStandardOutput = true })!;
        Assert.Contains("answers", await program.StandardOutput.ReadLineAsync());
        Assert.True(File.Exists($"{folder}/worbix.db-wal"));

        using var kill = Process.Start("sh", ["-c", $"kill {program.Id}"]);
        await program.WaitForExitAsync();
        Assert.Equal(0, program.ExitCode);
        Assert.Equal([$"{folder}/deployment.json", $"{folder}/worbix.db"], Directory.GetFiles(folder).Order());
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task One_server_uses_the_file_and_nobody_else_reads_it()
    {
        await using var server = await TestServer.StartAsync();

        var refused = await Assert.ThrowsAsync<ServerRunningException>(() =>
            WorbixServer.StartAsync(new WorbixServerOptions { DataFolder = server.Folder, Deployment = server.Deployment }));

        Assert.Equal(server.Address, refused.Address);
        await TestClient.RegisterAsync(server);
        if (!OperatingSystem.IsWindows())
        {
            foreach (var file in Directory.GetFiles(server.Folder, "worbix.db*"))
            {
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
            }
        }
    }
}
