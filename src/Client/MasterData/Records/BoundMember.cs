using System.Reflection;

namespace Yorunami.Client;

/// <summary>A public field or property that a cell can fill: a whole number, a text or a flag.</summary>
internal sealed class BoundMember(MemberInfo member, Type valueType, Action<object, object> set)
{
    private static readonly Dictionary<Type, List<BoundMember>> ByOwner = [];

    public string Name => member.Name;
    public bool IsField => member is FieldInfo;

    /// <summary>The header that its <see cref="AttName"/> gives it.</summary>
    public string? Alias { get; } = member.GetCustomAttribute<AttName>()?.FiledName;

    public static List<BoundMember> AllOf(Type owner) =>
        ByOwner.TryGetValue(owner, out var members) ? members : ByOwner[owner] = Find(owner);

    public void SetObj(object target, string cell) =>
        set(target, valueType == typeof(int) ? MDataCache.formatInt(cell) : valueType == typeof(bool) ? cell == "1" : cell);

    private static List<BoundMember> Find(Type owner)
    {
        var members = new List<BoundMember>();
        foreach (var member in owner.GetMembers(BindingFlags.Public | BindingFlags.Instance))
        {
            if (member is FieldInfo field && FitsACell(field.FieldType))
                members.Add(new BoundMember(field, field.FieldType, field.SetValue));
            else if (member is PropertyInfo { CanWrite: true } property && FitsACell(property.PropertyType))
                members.Add(new BoundMember(property, property.PropertyType, property.SetValue));
        }

        return members;
    }

    private static bool FitsACell(Type type) => type == typeof(int) || type == typeof(string) || type == typeof(bool);
}
