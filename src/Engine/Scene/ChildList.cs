using System.Collections.Immutable;

namespace Yorunami.Engine;

/// <summary>
/// An object's children. They are copied only when somebody looks after a change, so it costs nothing to move one in or
/// out of a hidden crowd, as a long list does while it scrolls.
/// </summary>
internal struct ChildList
{
    private List<SceneObject>? members;
    private ImmutableArray<SceneObject> snapshot;

    public ImmutableArray<SceneObject> Snapshot => snapshot.IsDefault ? snapshot = members is null ? [] : [.. members] : snapshot;

    /// <param name="index">Beyond an end, it counts as that end.</param>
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
