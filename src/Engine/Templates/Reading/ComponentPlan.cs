namespace Yorunami.Engine;

/// <summary>A component that copies will get, and what is written for its members. Later settings replace earlier ones.</summary>
internal sealed class ComponentPlan(ObjectPlan owner, Type type, Origin origin)
{
    private readonly int slot = owner.Components.Count;

    public Type Type => type;
    public Origin Origin => origin;

    /// <summary>Each setting with the object from which its names are looked up: the one that it was written on.</summary>
    public OrderedDictionary<Member, (Setting Setting, ObjectPlan Scope)> Settings { get; } = [];

    public Component In(SceneObject[] copy) => copy[owner.Index].Components[slot];
}
