namespace Yorunami.Engine;

public sealed partial class SceneObject
{
    /// <summary>The first active object of that name anywhere, in tree order. A path continues below it.</summary>
    public static SceneObject? FindActive(string path)
    {
        var parts = path.Split('/', 2);
        return Scenes.Roots.SelectMany(root => root.SelfAndDescendants())
            .Where(candidate => candidate.IsActive && candidate.Name == parts[0])
            .Select(candidate => parts.Length == 1 ? candidate : candidate.Find(parts[1]))
            .FirstOrDefault(found => found is { IsActive: true });
    }

    /// <summary>The object at "a/b" below this one, inactive ones included.</summary>
    public SceneObject? Find(string path)
    {
        var found = this;
        foreach (var segment in path.AsSpan().Split('/')) found = found?.Child(path.AsSpan()[segment]);
        return found;
    }

    /// <summary>The first component of that class, base class or interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in Components)
            if (component is T match) return match;
        return null;
    }

    public IEnumerable<T> GetAll<T>() where T : class => Components.OfType<T>();

    public T? GetInTree<T>(bool includeInactive = false) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in Children)
            if ((includeInactive || child.ActiveSelf) && child.GetInTree<T>(includeInactive) is { } found) return found;
        return null;
    }

    public List<T> GetAllInTree<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, includeInactive);
        return found;
    }

    /// <summary>The nearest such component on this object or above it.</summary>
    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    public bool IsWithin(SceneObject ancestor) => ReferenceEquals(this, ancestor) || (Parent?.IsWithin(ancestor) ?? false);

    /// <summary>This object and all below it, parents first.</summary>
    public IEnumerable<SceneObject> SelfAndDescendants()
    {
        var pending = new Stack<SceneObject>([this]);
        while (pending.TryPop(out var next))
        {
            yield return next;
            for (var i = next.Children.Length - 1; i >= 0; i--) pending.Push(next.Children[i]);
        }
    }

    private void Collect<T>(List<T> found, bool includeInactive)
    {
        foreach (var component in Components)
            if (component is T match) found.Add(match);
        foreach (var child in Children)
            if (includeInactive || child.ActiveSelf) child.Collect(found, includeInactive);
    }

    private SceneObject? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in Children)
            if (name.SequenceEqual(child.Name)) return child;
        return null;
    }
}
