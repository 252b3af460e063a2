using System.Runtime.InteropServices;
using Microsoft.Extensions.Hosting;

namespace Yorunami.Server;

/// <summary>
/// Ends the server in good order when the system asks it to. A server that a game has started ignores the signals that a terminal
/// sends to all its programs, because other games may still need the server.
/// </summary>
internal sealed class ServerSignals(IHostApplicationLifetime application, ServerSettings settings) : IHostLifetime, IDisposable
{
    private PosixSignalRegistration[] heard = [];

    public Task WaitForStartAsync(CancellationToken cancellation)
    {
        PosixSignal[] signals = [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP];
        heard = [.. signals.Select(signal => PosixSignalRegistration.Create(signal, Hear))];
        return Task.CompletedTask;
    }

    public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;

    public void Dispose() => Array.ForEach(heard, signal => signal.Dispose());

    private void Hear(PosixSignalContext context)
    {
        context.Cancel = true;
        if (!settings.IsAttended || context.Signal == PosixSignal.SIGTERM) application.StopApplication();
    }
}
