using Microsoft.Extensions.Hosting;

namespace Worbix.Server.Hosting;

/// <summary>Leaves Ctrl+C and the like to the program in which the server is a guest.</summary>
internal sealed class GuestLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
