using System.Collections.Concurrent;
using System.Reflection;

namespace Yorunami.Client;

/// <summary>A public field or property that can be filled from a cell. It is a whole number, a text or a flag.</summary>
internal sealed class BoundMember(MemberInfo member, Type valueType)
{
    private static readonly ConcurrentDictionary<Type, List<BoundMember>> ByOwner = [];

    public string Name => member.Name;
    public bool IsField => member is FieldInfo;

    public string? AttColumn { get; } = member.GetCustomAttribute<AttName>()?.FiledName;

    public static List<BoundMember> AllOf(Type owner) => ByOwner.GetOrAdd(owner, Find);

    public void SetObj(object target, string cell)
    {
        if (valueType == typeof(int))
            Set(target, MDataCache.formatInt(cell));
        else if (valueType == typeof(bool))
            Set(target, cell == "1");
        else
            Set(target, cell);
    }

    // A delegate sets the value, because PropertyInfo.SetValue compiles a stub for every property, which takes longer.
    private void Set<T>(object target, T value)
    {
        if (member is PropertyInfo property)
            property.SetMethod!.CreateDelegate<Action<T>>(target)(value);
        else
            ((FieldInfo)member).SetValue(target, value);
    }

    private static List<BoundMember> Find(Type owner)
    {
        var members = new List<BoundMember>();
        foreach (var member in owner.GetMembers(BindingFlags.Public | BindingFlags.Instance))
        {
            var type = member switch
            {
                PropertyInfo { CanWrite: true } property => property.PropertyType,
                FieldInfo publicField => publicField.FieldType,
                _ => null,
            };
            if (type == typeof(int) || type == typeof(string) || type == typeof(bool))
                members.Add(new BoundMember(member, type));
        }

        return members;
    }
}
