using Tov.Core.Services;
using Worbix.Server;
using Worbix.Wire;

namespace Worbix.Desktop;

/// <summary>The game server inside this process, for players whose settings name none elsewhere.</summary>
internal sealed class LocalServer : IService, IAsyncDisposable
{
    private readonly TaskCompletionSource _turn = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly Task<WorbixServer?> _start;

    public LocalServer(string folder, Task<DeploymentSettings> deployment) => _start = StartAsync(folder, deployment);

    public void Start() => _turn.TrySetResult();

    public async Task InitService()
    {
        if (await _start is { } server)
        {
            DeploymentSettings.Current.Address = server.Address;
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

    private async Task<WorbixServer?> StartAsync(string folder, Task<DeploymentSettings> deployment)
    {
        await _turn.Task;
        return await deployment is { Address: null } settings
            ? await WorbixServer.StartAsync(new WorbixServerOptions { DataFolder = folder, Deployment = settings })
            : null;
    }
}
