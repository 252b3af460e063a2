using System.Buffers;

namespace Yorunami.Engine;

/// <summary>Steps all running components of one kind in every frame, in the order in which they were enabled.</summary>
internal abstract class RunningSet<T> : HostService where T : Component
{
    protected List<T> Members { get; } = [];

    public void Add(T member) => Members.Add(member);

    public void Remove(T member) => Members.Remove(member);

    protected void ForEach(Action<T> step)
    {
        // The loop walks a copy, since a step may switch members on and off.
        var count = Members.Count;
        var copy = ArrayPool<T>.Shared.Rent(count);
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
