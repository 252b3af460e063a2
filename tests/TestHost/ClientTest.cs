namespace Yorunami.TestHost;

/// <summary>A test with a headless host of its own, which leaves the client as fresh as in a new process.</summary>
public abstract class ClientTest : IDisposable
{
    protected HeadlessHost Host { get; } = new();

    public virtual void Dispose()
    {
        Host.Dispose();
        ClientStatics.Reset();
        GC.SuppressFinalize(this);
    }
}
