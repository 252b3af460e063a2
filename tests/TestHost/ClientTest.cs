namespace Yorunami.TestHost;

/// <summary>
/// The base of tests that run parts of the client without a window. Each test has a host of its own, in which the client is as
/// fresh as in a new process.
/// </summary>
public abstract class ClientTest : IDisposable
{
    protected HeadlessHost Host { get; } = new();

    public virtual void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
    }
}
