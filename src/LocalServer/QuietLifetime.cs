using Microsoft.Extensions.Hosting;

namespace GameLib.LocalServer;

/// <summary>Leaves the signals that end a program to the program: the server may run inside a game.</summary>
internal sealed class QuietLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
