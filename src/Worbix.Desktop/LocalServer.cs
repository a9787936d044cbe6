using Worbix.Client;
using Worbix.Engine;
using Worbix.Server;
using Worbix.Wire;

namespace Worbix.Desktop;

/// <summary>The game server inside this process, for players whose settings name none elsewhere.</summary>
internal sealed class LocalServer(string folder, Task<DeploymentSettings> deployment) : IService, IAsyncDisposable
{
    /// <summary>Between tries, in case the server can't start: a full disk may have room again.</summary>
    private static readonly TimeSpan Rest = TimeSpan.FromSeconds(5);

    private readonly TaskCompletionSource _turn = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Task<WorbixServer?> _start = Task.FromResult<WorbixServer?>(null);

    public void Start() => _turn.TrySetResult();

    public async Task InitService()
    {
        while (true)
        {
            try
            {
                if (await (_start = StartAsync()) is { } server)
                {
                    DeploymentSettings.Current.Address = server.Address;
                }
                return;
            }
            catch (Exception exception)
            {
                Log.Error($"The game server can't start: {exception.Message}");
                await Task.Delay(Rest);
            }
        }
    }

    public async ValueTask DisposeAsync()
    {
        _turn.TrySetCanceled();
        await ((Task)_start).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (_start is { IsCompletedSuccessfully: true, Result: { } server })
        {
            await server.DisposeAsync();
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
