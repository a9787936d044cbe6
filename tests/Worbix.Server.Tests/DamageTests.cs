using Worbix.Server.Storage;
using Worbix.Trial;

namespace Worbix.Server.Tests;

public sealed class DamageTests : IDisposable
{
    private readonly DeploymentSettings _deployment = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("worbix-damage-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData(0)]
    [InlineData(20_000)]
    public async Task A_damaged_file_is_reported_as_such(int start)
    {
        await (await StartAsync()).DisposeAsync();
        var path = Path.Combine(_folder, "worbix.db");
        using (var file = File.OpenWrite(path))
        {
            file.Position = start;
            file.Write(new byte[40_000]);
        }

        Assert.Equal(path, (await Assert.ThrowsAsync<DamagedDatabaseException>(StartAsync)).Path);
        File.Move(path, path + ".damaged");
        await using var server = await StartAsync();
        // Devices may still store data under player ids from the damaged file. So new players get ids from 10,000 on.
        var anna = new BareClient(_deployment, () => server.Address, "device");
        Assert.InRange((await anna.SendAsync(new RequestRegister { user = new SessionUser { username = "anna", password = "secret" } })).userId, 10_000, 200_000);
    }

    [Fact]
    public async Task A_players_own_server_goes_on_with_a_copy_if_its_file_is_lost()
    {
        await using var server = await TestServer.StartAsync();
        server.IsInGame = true;
        await server.RestartAsync();
        var anna = await TestClient.RegisterAsync(server);
        server.Clock.Ahead += TimeSpan.FromMinutes(1);
        await anna.SendAsync(new RequestReadOwnUser());

        // A failing disk or a virus scanner may damage the file again before there is another copy.
        var latest = anna.User!.userId;
        for (var loss = 0; loss < 2; loss++)
        {
            await server.StopAsync();
            File.Delete(Path.Combine(server.Folder, "worbix.db"));
            Assert.True(SpareCopy.TryUse(server.Folder));
            await server.RestartAsync();
            await anna.SendAsync(new RequestReadOwnUser());

            // Ids that the lost file has given may still be on devices.
            var before = latest;
            latest = (await TestClient.RegisterAsync(server)).User!.userId;
            Assert.True(latest >= before + 1000);
        }
    }

    private Task<WorbixServer> StartAsync() =>
        WorbixServer.StartAsync(new WorbixServerOptions { DataFolder = _folder, Deployment = _deployment });
}
