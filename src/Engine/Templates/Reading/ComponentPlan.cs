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
    /// The values that the template sets, by member. Each comes with the object whose element sets it: if the value names another
    /// object, the search for that begins there.
    /// </summary>
    public OrderedDictionary<Member, (Setting Setting, ObjectPlan Scope)> Settings { get; } = [];

    public Component In(SceneObject[] copy) => copy[owner.Index].Components[index];
}
