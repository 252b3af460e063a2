namespace Yorunami.Engine;

/// <summary>
/// A part of the engine that belongs to one host and ends with it. <see cref="Host.Service{T}"/> makes it on first use.
/// </summary>
public abstract class HostService : IDisposable
{
    protected Host Host { get; } = Host.Current;

    public virtual void Dispose() => GC.SuppressFinalize(this);

    protected void RunIn(FramePhase phase, Action work) => Host.Join(phase, work);
}
