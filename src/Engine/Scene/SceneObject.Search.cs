namespace Yorunami.Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Finds the first active object at a path, in tree order. The path's first name may stand anywhere in the scene, and the
    /// others follow below it.
    /// </summary>
    public static SceneObject? FindActive(string path)
    {
        var parts = path.Split('/', 2);
        foreach (var candidate in Scenes.Roots.SelectMany(root => root.SelfAndDescendants()))
        {
            if (!candidate.IsActive || candidate.Name != parts[0]) continue;

            var found = parts.Length == 1 ? candidate : candidate.Find(parts[1]);
            if (found is { IsActive: true }) return found;
        }

        return null;
    }

    /// <summary>Finds the object at a path such as "a/b" below this one, inactive ones included.</summary>
    public SceneObject? Find(string path)
    {
        var found = this;
        foreach (var range in path.AsSpan().Split('/')) found = found?.Child(path.AsSpan()[range]);
        return found;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in Components)
            if (component is T match) return match;
        return null;
    }

    public IEnumerable<T> GetAll<T>() where T : class => Components.OfType<T>();

    /// <summary>Finds the first component of a type on this object or below it.</summary>
    /// <param name="includeInactive">Also looks at inactive objects below. This object itself may always be inactive.</param>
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

    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    public bool IsWithin(SceneObject ancestor) => ReferenceEquals(this, ancestor) || (Parent?.IsWithin(ancestor) ?? false);

    /// <summary>Parents come first.</summary>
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
