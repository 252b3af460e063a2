namespace Yorunami.Engine;

/// <summary>
/// A component that each copy of a template gets, with the settings of its members. Later settings replace earlier ones.
/// </summary>
internal sealed class ComponentPlan(ObjectPlan owner, Type type, Origin origin)
{
    private readonly int slot = owner.Components.Count;

    public Type Type => type;
    public Origin Origin => origin;

    /// <summary>The settings, each with the object on which it was written. Names in it are looked up from there.</summary>
    public OrderedDictionary<Member, (Setting Setting, ObjectPlan Scope)> Settings { get; } = [];

    /// <summary>This component in a copy.</summary>
    public Component In(SceneObject[] copy) => copy[owner.Index].Components[slot];
}
