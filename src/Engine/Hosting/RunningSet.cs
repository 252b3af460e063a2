using System.Buffers;

namespace Yorunami.Engine;

/// <summary>Takes all running components of one kind through a phase of every frame, in the order they were enabled.</summary>
internal abstract class RunningSet<T> : HostService where T : Component
{
    protected List<T> Members { get; } = [];

    public void Add(T member) => Members.Add(member);

    public void Remove(T member) => Members.Remove(member);

    /// <summary>Walks a copy, since a step may switch members on and off.</summary>
    protected void ForEach(Action<T> step)
    {
        var (copy, count) = (ArrayPool<T>.Shared.Rent(Members.Count), Members.Count);
        Members.CopyTo(copy);
        foreach (var member in copy.AsSpan(0, count))
        {
            try
            {
                if (member.IsRunning) step(member);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, member);
            }
        }
        ArrayPool<T>.Shared.Return(copy, clearArray: true);
    }
}
