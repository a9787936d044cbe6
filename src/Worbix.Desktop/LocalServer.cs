using System.Net.Sockets;
using System.Security.Cryptography;
using Worbix.Client;
using Worbix.Engine;
using Worbix.Server;
using Worbix.Server.Storage;
using Worbix.Wire;

namespace Worbix.Desktop;

/// <summary>
/// The game server inside this process, for players whose settings contain no other server. If another server already runs on the same data, the game
/// uses that server.
/// </summary>
internal sealed class LocalServer(string folder, Task<DeploymentSettings> deployment, HostOption? host, bool isShowcase) : IService, IDisposable
{
    /// <summary>
    /// The ports that the server tries, one after the other. Other programs may use the first ones. They are far apart, because Windows reserves ports in
    /// blocks of 100, for example for virtual machines.
    /// </summary>
    private static readonly int[] Ports = [HostOption.UsualPort, 6080, 7080, 8080, 9080];

    /// <summary>If the server can't start, for example because the disk is full, the next try follows after this time.</summary>
    private static readonly TimeSpan TimeBetweenTries = TimeSpan.FromSeconds(5);

    /// <summary>
    /// A file that exists while friends may join the server. The file stays on the disk, so friends may also join after the next start. It contains the
    /// server's first port. Each start tries this port first, because the friends' links contain it.
    /// </summary>
    private readonly string _openMark = Path.Combine(folder, "open");

    private Task<WorbixServer?>? _start;

    /// <summary>Lets in friends who live elsewhere. Null if others can't join the server, or if the player has named its address.</summary>
    private Router? _router;

    /// <summary>True if the running server accepts connections from other computers.</summary>
    private bool _isOpen;

    /// <summary>
    /// True if the player's settings contain a server on another computer. This is read only once, because the address of the local server is later
    /// written into the same settings.
    /// </summary>
    private bool? _isElsewhere;

    public Task InitService() => StartOrJoin();

    /// <summary>Called when the game starts on a friend's server. If others may join this server, they can play here meanwhile.</summary>
    public void StartForFriends()
    {
        if (File.Exists(_openMark))
        {
            (_start ??= Task.Run(StartAsync)).LogFailure();
        }
    }

    public void Dispose()
    {
        ((Task?)_start)?.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        if (_start is { IsCompletedSuccessfully: true, Result: { } server })
        {
            CloseAsync(server).GetAwaiter().GetResult();
        }
    }

    private async Task StartOrJoin()
    {
        var localSettings = await deployment;
        while (true)
        {
            try
            {
                // If this program's server is already running, it is used again. It also runs while the player is connected to a friend's server.
                var start = _start = _start is { IsFaulted: false } ? _start : Task.Run(StartAsync);
                // If the player has changed the setting again meanwhile, this server is closed, and the next call tells of the new one.
                if (await start is { } server && start == _start)
                {
                    localSettings.Address = server.Address;
                    ServerState.IsOpen = _isOpen;
                    ServerState.AskRouter = () => _router?.Ask() ?? Task.CompletedTask;
                    ServerState.LetFriendsIn = host is null ? LetFriendsIn : null;
                }
                ServerState.Trouble = null;
                return;
            }
            catch (ServerRunningException other)
            {
                localSettings.Address = other.Address;
                ServerState.Trouble = null;
                return;
            }
            catch (DamagedDatabaseException exception) when (PutAside(exception.Path))
            {
                Log.Error($"{exception.Message}. It is kept beside the new one.");
                Outside.CrashReports.Record(exception);
                ServerState.HasLostItsData = true;
            }
            catch (Exception exception)
            {
                Log.Error($"The game server can't start: {exception.Message}");
                Outside.CrashReports.Record(exception);
                ServerState.Trouble = exception is OtherVersionException ? "SERVER_DATA_OTHER_VERSION" : "SERVER_DATA_UNUSABLE";
                await Task.Delay(TimeBetweenTries);
            }
        }
    }

    /// <summary>Restarts the server with the new setting, because it only decides at its start whether other computers can connect.</summary>
    private async Task LetFriendsIn(bool areWelcome)
    {
        var running = _start!;
        _start = Task.Run(() => RestartAsync(running, areWelcome));
        await StartOrJoin();
    }

    private async Task<WorbixServer?> RestartAsync(Task<WorbixServer?> running, bool areWelcome)
    {
        try
        {
            await CloseAsync((await running)!);
        }
        finally
        {
            // The file changes only now, because the start before this one may have written its port into it.
            if (areWelcome)
            {
                File.Create(_openMark).Dispose();
            }
            else
            {
                File.Delete(_openMark);
            }
        }
        return await StartAsync();
    }

    private async Task CloseAsync(WorbixServer server)
    {
        var farewell = _router?.DisposeAsync() ?? ValueTask.CompletedTask;
        _router = null;
        await server.DisposeAsync();
        await farewell;
    }

    /// <summary>Renames a damaged database and its files, so that the server can make a new one.</summary>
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
        if (SpareCopy.TryUse(folder))
        {
            ServerState.HasLostItsData = false;
            ServerState.News = static () => LocalizationManager.Localize("SERVER_DATA_FROM_COPY");
        }
        var firstPort = host is null && File.Exists(_openMark) ? File.ReadAllText(_openMark) : null;
        IEnumerable<int> ports = host is not null ? [host.Port]
            : firstPort is null ? []
            : int.TryParse(firstPort, out var known) ? Ports.Prepend(known).Distinct() : Ports;
        foreach (var port in ports)
        {
            try
            {
                var server = await WorbixServer.StartAsync(NewOptions($"http://*:{port}", host?.Address));
                Log.Info($"Others can play at {server.NetworkAddress}");
                if (host is not null)
                {
                    ServerState.News ??= () => LocalizationManager.Localize(server.NetworkAddress is null ? "HOST_NO_NETWORK" : "HOST_READY");
                }
                if (firstPort is "")
                {
                    File.WriteAllText(_openMark, $"{port}");
                }
                _isOpen = true;
                _router = host?.Address is null ? new Router(port, settings) : null;
                return server;
            }
            catch (Exception exception) when (exception.GetBaseException() is SocketException or CryptographicException)
            {
                Log.Error($"Others can't play at port {port}: {exception.Message}");
            }
        }
        if (host is not null)
        {
            var next = Ports.FirstOrDefault(port => port > host.Port, HostOption.UsualPort);
            ServerState.News ??= () => LocalizationManager.Localize("HOST_PORT_TAKEN", host.Port, next);
        }
        _isOpen = false;
        return await WorbixServer.StartAsync(NewOptions("http://127.0.0.1:0"));

        WorbixServerOptions NewOptions(string url, string? publicAddress = null) => new()
        {
            DataFolder = folder, Deployment = settings, Url = url, PublicAddress = publicAddress, OutsideAddress = () => _router?.Address,
            IsShowcase = isShowcase, IsInGame = true,
        };
    }
}
