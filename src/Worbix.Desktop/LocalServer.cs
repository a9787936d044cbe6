using Tov.Core.Services;
using Worbix.Engine;
using Worbix.Wire;

namespace Worbix.Desktop;

/// <summary>The game server inside this process, for players who have none elsewhere. It starts beside the window.</summary>
internal sealed class LocalServer(DeploymentSettings deployment) : IService, IAsyncDisposable
{
    private readonly Task<Server.GameServer> _start = Task.Run(() => Server.GameServer.StartAsync(new Server.GameServerOptions
    {
        DataFolder = Path.Combine(App.DataPath, "Server"),
        Deployment = deployment,
    }));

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
