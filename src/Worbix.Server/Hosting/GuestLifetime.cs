using Microsoft.Extensions.Hosting;

namespace Worbix.Server.Hosting;

/// <summary>Leaves signals such as Ctrl+C to the program that runs the server.</summary>
internal sealed class GuestLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
