using Microsoft.Data.Sqlite;

namespace Worbix.Server.Tests;

/// <summary>The server's file: who uses it, and what stays in it.</summary>
public class DataFileTests
{
    [Fact]
    public async Task OldRowsGoWithTheFirstRequestOfADay()
    {
        await using var server = await TestServer.StartAsync();
        var (client, leaver) = (await TestClient.RegisterAsync(server), await TestClient.RegisterAsync(server));
        await client.SendAsync(new RequestRegisterCustomEvent { eventName = "old", requestId = "old" });
        await client.SendAsync(new ReportUserRequest { description = "rude", reportedUserId = leaver.User!.userId });
        await client.SendAsync(new RequestUpdateExperience { xpGained = 10, requestId = "gain" });
        await leaver.SendAsync(new RequestDataRemovalRequest());

        server.Clock.Ahead += TimeSpan.FromDays(31);
        await client.SendAsync(new RequestRegisterCustomEvent { eventName = "new", requestId = "new" });
        // He could still take it back.
        await leaver.SendAsync(new RequestReadUsers { userIds = [] });
        server.Clock.Ahead += TimeSpan.FromMinutes(1);
        Assert.Equal("wrong user", (await leaver.SendRefusedAsync(new RequestReadUsers { userIds = [] })).ServerMessage);
        Assert.Equal("gain,new,report", await ReadAsync());

        // Whoever plays on needs no new login, also after a year.
        server.Clock.Ahead += TimeSpan.FromDays(334);
        var now = Utils.GetEpochTimestamp() + (long)server.Clock.Ahead.TotalMilliseconds;
        await client.SendAsync(new RequestReadUsers { userIds = [] }, now);
        Assert.Equal("", await ReadAsync());

        async Task<string> ReadAsync()
        {
            await server.StopAsync();
            await using (var file = new SqliteConnection($"Data Source={server.Folder}/worbix.db;Pooling=False"))
            {
                file.Open();
                var query = file.CreateCommand();
                query.CommandText =
                    "SELECT coalesce(group_concat(name), '') FROM (SELECT name FROM events UNION SELECT request FROM done_requests ORDER BY 1)";
                var names = (string)query.ExecuteScalar()!;
                await file.CloseAsync();
                await server.RestartAsync();
                return names;
            }
        }
    }

    [Fact]
    public async Task OneServerUsesTheFileAndNobodyElseReadsIt()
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
