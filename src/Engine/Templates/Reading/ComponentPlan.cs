namespace Yorunami.Engine;

/// <summary>
/// A component that each copy of a template gets, with the settings of its members. Later settings replace earlier ones.
/// </summary>
internal sealed class ComponentPlan(ObjectPlan owner, Type type, Origin origin)
{
    private readonly int index = owner.Components.Count;

    public Type Type => type;
    public Origin Origin => origin;

    /// <summary>
    /// What the template writes for each member, with the object to whose element it was written. If the value names another
    /// object, that is looked for from this object on.
    /// </summary>
    public OrderedDictionary<Member, (Setting Setting, ObjectPlan Scope)> Settings { get; } = [];

    /// <summary>This component in a copy.</summary>
    public Component In(SceneObject[] copy) => copy[owner.Index].Components[index];
}
