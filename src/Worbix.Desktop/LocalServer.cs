using System.Net.Sockets;
using Worbix.Client;
using Worbix.Engine;
using Worbix.Server;
using Worbix.Server.Storage;
using Worbix.Wire;

namespace Worbix.Desktop;

/// <summary>
/// The game server inside this process, for players whose settings name none elsewhere. Where one runs on the same data by itself, the
/// game plays there.
/// </summary>
internal sealed class LocalServer(string folder, Task<DeploymentSettings> deployment, HostOption? host, bool isShowcase) : IService, IDisposable
{
    /// <summary>Between tries, in case the server can't start: a full disk may have room again.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(5);

    private readonly TaskCompletionSource _turn = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Task<WorbixServer?>? _start;

    /// <summary>What the player's file says. Later, the settings have the address of the server that was found.</summary>
    private bool? _isElsewhere;

    public void Start() => _turn.TrySetResult();

    public async Task InitService()
    {
        if (!await StartOrJoin())
        {
            TakeOver();
        }
    }

    public void Dispose()
    {
        _turn.TrySetCanceled();
        ((Task?)_start)?.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        if (_start is { IsCompletedSuccessfully: true, Result: { } server })
        {
            server.DisposeAsync().AsTask().GetAwaiter().GetResult();
        }
    }

    /// <summary>The other server may end while the game is open.</summary>
    private async void TakeOver()
    {
        do
        {
            await Task.Delay(Rest);
        }
        while (!await StartOrJoin());
    }

    /// <returns>False where another server has the data.</returns>
    private async Task<bool> StartOrJoin()
    {
        // Not those in use: the player may have gone to a friend's server meanwhile.
        var settings = await deployment;
        while (true)
        {
            try
            {
                // It runs on while the player is on a friend's server.
                if (await (_start = _start is { IsFaulted: false } ? _start : Task.Run(StartAsync)) is { } server)
                {
                    settings.Address = server.Address;
                }
                ServerState.Trouble = null;
                return true;
            }
            catch (ServerRunningException other)
            {
                if (settings.Address != other.Address)
                {
                    settings.Address = other.Address;
                    ServerState.Trouble = null;
                }
                return false;
            }
            catch (DamagedDatabaseException exception) when (PutAside(exception.Path))
            {
                Log.Error($"{exception.Message}. It is kept beside the new one.");
                ServerState.HasLostItsData = true;
            }
            catch (Exception exception)
            {
                Log.Error($"The game server can't start: {exception.Message}");
                ServerState.Trouble = exception is OtherVersionException ? "SERVER_DATA_OTHER_VERSION" : "SERVER_DATA_UNUSABLE";
                await Task.Delay(Rest);
            }
        }
    }

    /// <summary>With the files that belong to it.</summary>
    private static bool PutAside(string database)
    {
        try
        {
            foreach (var ending in (ReadOnlySpan<string>)["-wal", "-shm", ""])
            {
                if (File.Exists(database + ending))
                {
                    File.Move(database + ending, $"{database}.damaged{ending}", overwrite: true);
                }
            }
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private async Task<WorbixServer?> StartAsync()
    {
        await _turn.Task;
        var settings = await deployment;
        _isElsewhere ??= settings.Address is not null;
        if (_isElsewhere == true)
        {
            if (host is not null)
            {
                Log.Error($"Others can't play here: {Path.Combine(folder, "deployment.json")} names a server elsewhere");
            }
            return null;
        }
        if (host is null)
        {
            return await WorbixServer.StartAsync(NewOptions());
        }
        try
        {
            var server = await WorbixServer.StartAsync(NewOptions($"http://*:{host.Port}", host.Address));
            Log.Info($"Others can play at {server.NetworkAddress}");
            ServerState.News = ServerState.Hosting = () => LocalizationManager.Localize(server.NetworkAddress is null ? "HOST_NO_NETWORK" : "HOST_READY");
            return server;
        }
        catch (Exception exception) when (exception.GetBaseException() is SocketException)
        {
            Log.Error($"Others can't play here: {exception.Message}");
            ServerState.News = ServerState.Hosting = () => string.Format(LocalizationManager.Localize("HOST_PORT_TAKEN"), host.Port, host.Port + 1);
            return await WorbixServer.StartAsync(NewOptions());
        }

        WorbixServerOptions NewOptions(string url = "http://127.0.0.1:0", string? publicAddress = null) => new()
        {
            DataFolder = folder, Deployment = settings, GivesAwayStoreProducts = true, Url = url, PublicAddress = publicAddress, IsShowcase = isShowcase,
        };
    }
}
