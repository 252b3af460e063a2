using System.Collections.Immutable;

namespace Yorunami.Engine;

/// <summary>A node of the scene: a name, a transform, ordered children and components.</summary>
public sealed partial class SceneObject : EngineObject
{
    private const int LastPlace = int.MaxValue;

    private bool isDraft;
    private ChildList children;

    public SceneObject(string name, SceneObject? parent = null) : this(name, parent, parent is { isDraft: true }) { }

    private SceneObject(string name, SceneObject? parent, bool draft)
    {
        Name = name;
        isDraft = draft;
        Transform = new Transform(this);
        Layer = parent?.Layer ?? 0;

        // A constructor always makes an object. So one that is made below a destroyed object becomes a root.
        var isRefused = parent is not null && parent.RefuseWhenGone();
        Attach(isRefused ? null : parent);
        IsActive = !draft && (Parent?.IsActive ?? true);
    }

    public string Name { get; set; }
    public Transform Transform { get; }

    /// <summary>The drawing layer, 0 to 31.</summary>
    public int Layer { get; set; }

    public SceneObject? Parent { get; private set; }

    /// <summary>The children as they are now. A loop over them may move or destroy them.</summary>
    public ImmutableArray<SceneObject> Children => children.Snapshot;

    public ImmutableArray<Component> Components { get; private set; } = [];

    /// <summary>Whether the object's own active flag is set. An inactive ancestor doesn't change this flag.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Whether the active flag is set on the object and on all its ancestors.</summary>
    public bool IsActive { get; private set; }

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    internal Host Host { get; } = Host.Current;
    internal bool IsKept { get; private set; }

    /// <summary>Later children are drawn on top.</summary>
    public int SiblingIndex
    {
        get => Parent?.Children.IndexOf(this) ?? 0;
        set
        {
            if (RefuseWhenGone() || Parent is null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(value, this);
        }
    }

    /// <summary>
    /// Makes a draft: an object on whose components no method such as OnCreated is called until <see cref="Wake"/>. So a template
    /// can fill in all values first. Objects that are made below a draft belong to the draft.
    /// </summary>
    public static SceneObject Draft(string name, SceneObject? parent = null) => new(name, parent, draft: true);

    /// <summary>Calls OnCreated on all components of a draft, parents first, and then OnEnabled on those that run.</summary>
    public SceneObject Wake()
    {
        var tree = SelfAndDescendants().ToList();
        foreach (var member in tree) member.isDraft = false;
        SpreadActivity();
        var components = tree.SelectMany(member => member.Components).ToList();
        foreach (var component in components) component.Create();
        foreach (var component in components) component.RefreshRunning();
        return this;
    }

    /// <summary>
    /// Copies the object and all below it with their present values. A reference to a copied object becomes a reference to its
    /// copy.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null) => TreeCopy.Of(this, parent);

    public void SetActive(bool active)
    {
        if (RefuseWhenGone() || ActiveSelf == active) return;
        ActiveSelf = active;
        RefreshActivity();
    }

    /// <summary>Makes the object the parent's last child or, without a parent, a root.</summary>
    /// <param name="keepPlacement">Keeps the object's place in the world, instead of its values relative to the parent.</param>
    public void SetParent(SceneObject? parent, bool keepPlacement = false)
    {
        if (RefuseWhenGone() || (parent is not null && parent.RefuseWhenGone())) return;
        if (parent is not null && parent.IsWithin(this)) throw new InvalidOperationException($"{Path} cannot move below itself");
        var placement = Transform.WorldMatrix;
        var size = Transform.Size;
        Detach();
        Attach(parent);
        Transform.Invalidate();
        if (keepPlacement) Transform.Place(placement, size);
        RefreshActivity();
    }

    public void BringToFront() => SiblingIndex = LastPlace;

    /// <summary>Lets a root object survive every scene switch.</summary>
    public void Keep() => IsKept = true;

    public T Add<T>() where T : Component, new() => Adopt(new T());

    public Component Add(Type type) => Adopt((Component)Activator.CreateInstance(type)!);

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>
    /// Removes the object and all below it from the scene at once. On their components, OnDisabled and OnDestroyed are called in
    /// the frame's removal phase.
    /// </summary>
    public void Destroy() => Host.Steps.DeferLastHooks(TakeDown());

    /// <summary>
    /// Removes the object and all below it. On their components, OnDisabled and OnDestroyed are called before this call returns.
    /// </summary>
    public void DestroyNow()
    {
        foreach (var component in TakeDown()) component.RunLastHooks();
    }

    public override string ToString() => Path;

    internal void Remove(Component component) => Components = Components.Remove(component);

    private T Adopt<T>(T component) where T : Component
    {
        component.Owner = this;
        if (RefuseWhenGone())
        {
            component.MarkGone();
            return component;
        }
        Components = Components.Add(component);
        if (isDraft) return component;
        component.Create();
        component.RefreshRunning();
        return component;
    }

    private void Attach(SceneObject? parent)
    {
        Parent = parent;
        if (parent is null) Host.Scenes.Roots.Add(this);
        else parent.children.Insert(LastPlace, this);
    }

    private void Detach()
    {
        if (Parent is null) Host.Scenes.Roots.Remove(this);
        else Parent.children.Remove(this);
    }

    private void RefreshActivity()
    {
        var wasActive = IsActive;
        SpreadActivity();
        if (IsActive == wasActive) return;

        // The input needs to know this, since a press on an object ends when the object becomes inactive.
        if (!IsActive) Host.NoteDeactivation();
        RefreshComponents();
    }

    // Sets IsActive in the whole tree before the first component is called, so that a component may look at any object there.
    private void SpreadActivity()
    {
        var active = ActiveSelf && !isDraft && (Parent?.IsActive ?? true);
        if (active == IsActive) return;
        IsActive = active;
        foreach (var child in Children) child.SpreadActivity();
    }

    private void RefreshComponents()
    {
        foreach (var component in Components) component.RefreshRunning();
        foreach (var child in Children) child.RefreshComponents();
    }

    // The caller has to see to it that RunLastHooks is called on each of the returned components.
    private List<Component> TakeDown()
    {
        var components = new List<Component>();
        if (IsGone) return components;
        Detach();
        foreach (var member in SelfAndDescendants().ToList())
        {
            components.AddRange(member.Components);
            member.IsGone = true;
            member.IsActive = false;
            member.children = default;
            member.Components = [];
            member.Transform.MarkGone();
        }
        foreach (var component in components) component.MarkGone();
        return components;
    }

    // If the object has been destroyed already, this logs a warning and returns true. The caller then changes nothing.
    private bool RefuseWhenGone()
    {
        // When the program ends, all objects are destroyed at once. If they still try to change each other, that is no mistake,
        // and gets no warning.
        var isEnding = Host.CurrentOrNone is { IsPlaying: false };
        if (IsGone && !isEnding) EngineLog.Warning($"{Path} is destroyed; the change is ignored");
        return IsGone;
    }
}
