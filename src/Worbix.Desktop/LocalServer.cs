using Tov.Core.Services;
using Worbix.Server;
using Worbix.Wire;

namespace Worbix.Desktop;

/// <summary>The game server inside this process, for players who have none elsewhere. It starts beside the window.</summary>
internal sealed class LocalServer(string folder, DeploymentSettings deployment) : IService, IAsyncDisposable
{
    private readonly Task<WorbixServer> _start =
        Task.Run(() => WorbixServer.StartAsync(new WorbixServerOptions { DataFolder = folder, Deployment = deployment }));

    public async Task InitService() => deployment.Address = (await _start).Address;

    public async ValueTask DisposeAsync()
    {
        await ((Task)_start).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (_start.IsCompletedSuccessfully)
        {
            await _start.Result.DisposeAsync();
        }
    }
}
