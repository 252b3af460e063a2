namespace Yorunami.Engine;

/// <summary>State that belongs to one host and ends with it. Made on first use by <see cref="Host.Service{T}"/>.</summary>
public abstract class HostService : IDisposable
{
    protected Host Host { get; } = Host.Current;

    public virtual void Dispose() => GC.SuppressFinalize(this);

    /// <summary>Joins a phase of every frame.</summary>
    protected void RunIn(FramePhase phase, Action work) => Host.Join(phase, work);
}
