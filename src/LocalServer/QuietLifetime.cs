using Microsoft.Extensions.Hosting;

namespace GameLib.LocalServer;

/// <summary>Keeps the host from handling signals that end the program, as the server may run inside a game.</summary>
internal sealed class QuietLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
