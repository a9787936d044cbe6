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
internal sealed class LocalServer(string folder, Task<DeploymentSettings> deployment) : IService, IDisposable
{
    /// <summary>Between tries, in case the server can't start: a full disk may have room again.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(5);

    private readonly TaskCompletionSource _turn = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Task<WorbixServer?> _start = Task.FromResult<WorbixServer?>(null);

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
        ((Task)_start).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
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
        while (true)
        {
            try
            {
                if (await (_start = Task.Run(StartAsync)) is { } server)
                {
                    DeploymentSettings.Current.Address = server.Address;
                }
                ServerState.Trouble = null;
                return true;
            }
            catch (ServerRunningException other)
            {
                if (DeploymentSettings.Current.Address != other.Address)
                {
                    DeploymentSettings.Current.Address = other.Address;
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
                ServerState.Trouble = "SERVER_DATA_UNUSABLE";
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
        return await deployment is { Address: null } settings
            ? await WorbixServer.StartAsync(new WorbixServerOptions { DataFolder = folder, Deployment = settings, GivesAwayStoreProducts = true })
            : null;
    }
}
