namespace Yorunami.Engine;

/// <summary>
/// Describes an object that each copy of a template gets. The settings from nested templates and styles are included.
/// </summary>
internal sealed class ObjectPlan
{
    public ObjectPlan(string name, ObjectPlan? parent)
    {
        Name = name;
        Parent = parent;
        parent?.Children.Add(this);
    }

    public string Name { get; set; }
    public ObjectPlan? Parent { get; }
    public List<ObjectPlan> Children { get; } = [];
    public List<ComponentPlan> Components { get; } = [];
    public OrderedDictionary<string, ClipPlan> Clips { get; } = [];
    public Placement Placement { get; } = new();
    public bool Active { get; set; } = true;
    public int? Layer { get; set; }

    /// <summary>The index of this object in the list of all objects of a copy.</summary>
    public int Index { get; set; }

    /// <summary>The size that the template gives to the parent. For a root, it is the size of the screen.</summary>
    public Vector2 ParentSize => Parent?.Placement.SizeWithin(Parent.ParentSize) ?? Screen.ReferenceSize;

    public ComponentPlan GetOrAdd(Type type, Origin origin)
    {
        if (Get(type) is { } known) return known;
        Components.Add(new ComponentPlan(this, type, origin));
        return Components[^1];
    }

    public ComponentPlan? Get(Type type) => Components.Find(component => component.Type.IsAssignableTo(type));

    public IEnumerable<ObjectPlan> SelfAndDescendants() => Children.SelectMany(child => child.SelfAndDescendants()).Prepend(this);

    public IEnumerable<ObjectPlan> SelfAndAncestors() => (Parent?.SelfAndAncestors() ?? []).Prepend(this);

    /// <summary>The nearest come first.</summary>
    public IEnumerable<ObjectPlan> Descendants()
    {
        for (var level = Children; level.Count > 0; level = [.. level.SelectMany(plan => plan.Children)])
            foreach (var plan in level) yield return plan;
    }

    /// <summary>
    /// Finds an object by a path. "a/b" is the child "b" of the nearest object "a" at any depth below this one. "." is this
    /// object, and ".." is its parent.
    /// </summary>
    public ObjectPlan? FindBelow(string path)
    {
        var segments = path.Split('/');
        var starts = segments[0] is "." or ".." ? [this] : Descendants().Prepend(this);
        foreach (var start in starts)
        {
            var found = start;
            foreach (var segment in segments) found = Step(found, segment);
            if (found is not null) return found;
        }

        return null;
    }

    public ObjectPlan RequiredBelow(string path) => FindBelow(path) ?? throw NoObject(path);

    /// <summary>
    /// Finds an object by a path: below this one if possible, otherwise below its parent, and so on up to the root. The path may
    /// also be just the name of this object or of one above it.
    /// </summary>
    public ObjectPlan Find(string path)
    {
        if (FindBelow(path) is { } below) return below;
        if (Name == path) return this;
        if (Parent is not null) return Parent.Find(path);
        throw NoObject(path);
    }

    public void ApplyTo(SceneObject thing)
    {
        Placement.ApplyTo(thing.Transform);
        thing.SetActive(Active);
        if (Layer is { } layer) thing.Layer = layer;
        foreach (var component in Components) thing.Add(component.Type);
    }

    private static FormatException NoObject(string path) => new($"there is no object '{path}'");

    private static ObjectPlan? Step(ObjectPlan? from, string segment) => segment switch
    {
        "." => from,
        ".." => from?.Parent,
        _ => from?.Children.Find(child => child.Name == segment),
    };
}
