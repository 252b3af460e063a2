using System.Collections.Immutable;

namespace Yorunami.Engine;

/// <summary>
/// An object's children. Loops walk a copy, which is made only when somebody asks for it after a change. So adding and removing
/// children costs nothing while nobody looks, as in a long list that scrolls.
/// </summary>
internal struct ChildList
{
    private List<SceneObject>? members;
    private ImmutableArray<SceneObject> snapshot;

    public ImmutableArray<SceneObject> Snapshot
    {
        get
        {
            if (snapshot.IsDefault) snapshot = members is null ? [] : [.. members];
            return snapshot;
        }
    }

    public void Insert(int index, SceneObject child)
    {
        members ??= [];
        members.Insert(Math.Clamp(index, 0, members.Count), child);
        snapshot = default;
    }

    public void Remove(SceneObject child)
    {
        members?.Remove(child);
        snapshot = default;
    }
}
