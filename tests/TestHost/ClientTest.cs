namespace Yorunami.TestHost;

/// <summary>A test with a headless host of its own, in which the client is as fresh as in a new process.</summary>
public abstract class ClientTest : IDisposable
{
    protected HeadlessHost Host { get; } = new();

    public virtual void Dispose()
    {
        Host.Dispose();
        GC.SuppressFinalize(this);
    }
}
