using System.Collections.Immutable;

namespace Yorunami.Engine;

/// <summary>Takes all running components of one kind through a phase of every frame, in the order they were enabled.</summary>
internal abstract class RunningSet<T> : HostService where T : Component
{
    protected ImmutableArray<T> Members { get; private set; } = [];

    public void Add(T member) => Members = Members.Add(member);

    public void Remove(T member) => Members = Members.Remove(member);

    protected void ForEach(Action<T> step)
    {
        foreach (var member in Members)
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
    }
}
